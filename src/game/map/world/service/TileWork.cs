/*
 * Turns the shared data of one tile into what the main thread needs to make objects. `Prepare`
 * comes first and collects features and buildings; `MakeFootprints` and `MakeGround` are called
 * after it where a drawer or terrain asks for them. The data counts y from the upper edge to the
 * south, while everything made here counts from the lower left corner to the north, so rows and y
 * values are flipped on the way.
 */
using Country;

namespace Brevant;

/// <summary>What is prepared of a tile on other threads: meshes and a painted mask, but no objects.</summary>
sealed class TileWork
{
    public const double Side = 512;
    const int HeightSide = TileMap.HeightSide;

    public TileMap Map;
    /// <summary>
    /// The mesh is a function, because the style is known only when `MapService` makes the feature.
    /// </summary>
    public readonly List<(MapFeatureArgs Args, Func<MapFeatureStyle, FlatMesh> Mesh)> Features = [];
    public readonly List<MapBuildingArgs> Buildings = [];
    public Mesh? Ground;
    public MapTerrainHeights? Heights;
    public byte[]? Mask;

    /// <summary>What the drawer wants to show.</summary>
    public object? Drawn;

    /// <summary>Where its houses stand, for those who look for a free place.</summary>
    public Mesh? Footprints;

    public static TileWork Prepare(Tile tile)
    {
        var work = new TileWork { Map = MapData.Get(tile) };
        work.AddSegments();
        work.AddAreas();
        foreach (var building in work.Map.Buildings)
            work.Buildings.Add(work.ArgsOf(building));
        return work;
    }

    public void MakeFootprints()
    {
        var flat = new FlatMesh(MapSide, Top);
        foreach (var building in Map.Buildings)
        {
            // `along` points from the middle to the front and `across` to its right; the four
            // corners below go round the house in order.
            Spot along = building.Front * building.HalfDepth,
                across = building.Front.Right * building.HalfWidth;
            flat.AddQuad(
                building.At - along - across,
                building.At - along + across,
                building.At + along + across,
                building.At + along - across
            );
        }
        // Null without houses, and then `MapService` makes no object for them.
        Footprints = flat.IsEmpty ? null : flat.Make();
    }

    MapTileCoord Coord => new(Map.Tile.X, Map.Tile.Y, Map.Tile.Zoom);
    double MapSide => Map.Tile.Side;

    /// <summary>The height of flat features: above the ground, so that casts from the sky to any place meet them.</summary>
    float Top => Map.Heights.Length > 0 ? Map.Heights.Max() + 1 : 0;

    /// <summary>
    /// Roads of the same kind and name become one feature for the tile. Pieces of 40, 120 and 80
    /// units are listed as 120, 80, 40, so the first line is the longest.
    /// </summary>
    void AddSegments()
    {
        foreach (var group in Map.Roads.GroupBy(road => (road.Kind, road.Name)))
        {
            (Spot A, Spot B)[] pieces =
            [
                .. group
                    .Select(road => (A: Map.Nodes[road.From], B: Map.Nodes[road.To]))
                    .OrderByDescending(piece => (piece.B - piece.A).Length),
            ];
            var kind = group.Key.Kind;
            Add(
                MapFeatureKind.Segment,
                (int)kind,
                group.Key.Name,
                Array.ConvertAll(pieces, piece => Line(piece.A, piece.B)),
                style =>
                {
                    var mesh = new FlatMesh(MapSide, Top);
                    // A style width of 8 gives a half width of 4; with 0, the kind of road
                    // decides.
                    foreach (var (a, b) in pieces)
                        mesh.AddStrip(a, b, style.Width > 0 ? style.Width / 2 : kind.Half());
                    return mesh;
                }
            );
        }
    }

    void AddAreas()
    {
        // All water of the tile is one feature, and so are all woods; parks and forests with their
        // own entry get one each.
        AddArea(MapFeatureKind.AreaWater, 0, null, Map.Water);
        AddArea(MapFeatureKind.Region, (int)MapRegionUsage.Forest, null, Map.Woods);
        // `Usage` takes the number of `RegionKind` here but of `MapRegionUsage` elsewhere, so a
        // change to either enum touches those who read it.
        foreach (var region in Map.Regions)
            if (region.Kind is RegionKind.Park or RegionKind.Forest)
                AddArea(MapFeatureKind.Region, (int)region.Kind, region.Name, [region.Ring]);
        // A label is only a point, so it gets a triangle with legs of one unit to have an area at
        // all.
        foreach (var label in Map.Labels)
            AddArea(
                MapFeatureKind.Region,
                (int)(label.Prefecture ? MapRegionUsage.AdministrativeArea : MapRegionUsage.Locality),
                label.Name,
                [
                    [label.At, label.At + new Spot(1, 0), label.At + new Spot(0, 1)],
                ]
            );
    }

    /// <summary>
    /// Without rings there is no feature. The style is ignored, as an area has no width.
    /// </summary>
    void AddArea(MapFeatureKind kind, int usage, string? name, IReadOnlyList<Spot[]> rings)
    {
        if (rings.Count == 0)
            return;
        Add(kind, usage, name, [.. rings.Select(ring => Array.ConvertAll(ring, ToTile))], _ =>
        {
            var mesh = new FlatMesh(MapSide, Top);
            mesh.AddArea(rings);
            return mesh;
        });
    }

    /// <summary>
    /// The `PlaceId` is built from tile, kind, usage and name, so it is the same after each load,
    /// but a street that crosses into another tile has a different one there.
    /// </summary>
    void Add(MapFeatureKind kind, int usage, string? name, Vector2[][] lines, Func<MapFeatureStyle, FlatMesh> mesh) =>
        Features.Add(
            (
                new()
                {
                    Kind = kind,
                    Usage = usage,
                    Name = name ?? "",
                    PlaceId = $"{Map.Tile.Zoom}/{Map.Tile.X}/{Map.Tile.Y}/{kind}/{usage}/{name}",
                    Tile = Coord,
                    Lines = lines,
                },
                mesh
            )
        );

    /// <summary>
    /// The angle is in degrees clockwise from north. As y grows to the south, a front of (0, -1)
    /// gives 0, (1, 0) gives 90 and (0, 1) gives 180.
    /// </summary>
    MapBuildingArgs ArgsOf(Building building) =>
        new()
        {
            Tile = Coord,
            Origin = ToTile(building.At),
            HalfSize = new((float)building.HalfWidth, (float)building.HalfDepth),
            Angle = (float)(Math.Atan2(building.Front.X, -building.Front.Y) * 180 / Math.PI),
            Height = (float)building.Height,
            Name = building.Name ?? "",
            PlaceId = $"{Map.Tile.X}/{Map.Tile.Y}/{building.At.X}/{building.At.Y}",
            Usage = building.Kind switch
            {
                BuildingKind.Office => MapBuildingUsage.Bank,
                BuildingKind.Shop => MapBuildingUsage.Shopping,
                BuildingKind.School => MapBuildingUsage.School,
                _ => MapBuildingUsage.Unspecified,
            },
        };

    Vector2[] Line(Spot a, Spot b) => [ToTile(a), ToTile(b)];

    /// <summary>
    /// With a side of 512, the spot (100, 500) becomes (100, 12).
    /// </summary>
    Vector2 ToTile(Spot at) => new((float)at.X, (float)(MapSide - at.Y));

    /// <summary>The ground's own mesh, in map units.</summary>
    public void MakeGround()
    {
        // The data's rows run from north to south, so row 0 here is its last one. It must hold
        // `HeightSide` x `HeightSide` values: with fewer, `Array.Copy` throws and the tile's work
        // fails.
        var heights = new float[HeightSide * HeightSide];
        for (var z = 0; z < HeightSide; z++)
            Array.Copy(Map.Heights, (HeightSide - 1 - z) * HeightSide, heights, z * HeightSide, HeightSide);
        Heights = new(heights, HeightSide) { Size = new((float)Side, 1, (float)Side) };
        const float step = (float)Side / (HeightSide - 1);
        var points = new Vector3[heights.Length];
        var normals = new Vector3[heights.Length];
        var uvs = new Vector2[heights.Length];
        for (var i = 0; i < points.Length; i++)
        {
            int x = i % HeightSide,
                z = i / HeightSide;
            points[i] = new(x * step, heights[i], z * step);
            // Runs from 0 to 1 over the tile, so the mask covers it exactly once.
            uvs[i] = new(x / (HeightSide - 1f), z / (HeightSide - 1f));
            // at the border there is only one neighbour
            float east = (Heights.GetHeight(x + 1, z) - Heights.GetHeight(x - 1, z)) / (IsInner(x) ? 2 : 1),
                north = (Heights.GetHeight(x, z + 1) - Heights.GetHeight(x, z - 1)) / (IsInner(z) ? 2 : 1);
            // The slopes are height differences for one cell, so `step` stands for the upward
            // part. With cells of 32 units, a rise of 32 to the east gives (-32, 32, 0), which
            // leans 45 degrees to the west.
            normals[i] = Vector3.Normalize(new(-east, step, -north));
        }
        Ground = new Mesh { AssetName = "Ground" };
        Ground.SetPositions(points);
        Ground.SetNormals(normals);
        Ground.SetUvs(0, uvs);
        Ground.SetTriangles(0, GridCorners);
        MeshCollider.LookThrough(Ground);
    }

    /// <summary>The height of the ground as it is drawn: the country's own heights are smoother.</summary>
    public static float HeightAt(TileMap map, double x, double y)
    {
        // Cells count as 32 units wide, which must equal `step` in `MakeGround`. The limit just
        // below the last point keeps `i + 1` and `j + 1` inside the grid.
        double u = Math.Clamp(x / 32, 0, HeightSide - 1.001),
            w = Math.Clamp((Side - y) / 32, 0, HeightSide - 1.001);
        int i = (int)u,
            j = (int)w;
        u = u - i;
        w = w - j;
        // The diagonal from lower left to upper right splits the cell into two triangles, and
        // `corner` is the third point of the one that is hit.
        float low = At(i, j),
            high = At(i + 1, j + 1),
            corner = u >= w ? At(i + 1, j) : At(i, j + 1);
        var (first, second) = u >= w ? (u, w) : (w, u);
        // Goes along the triangle's two edges: with low 10, corner 14, high 20, u 0.75 and w 0.25,
        // it is 10 + 4 * 0.75 + 6 * 0.25 = 14.5.
        return (float)(low + (corner - low) * first + (high - corner) * second);

        // Flips the rows as `MakeGround` does.
        float At(int column, int row) => map.Heights[(HeightSide - 1 - row) * HeightSide + column];
    }

    static bool IsInner(int at) => at is > 0 and < HeightSide - 1;

    /// <summary>
    /// Two triangles for each cell, clockwise as seen from above, sharing the diagonal from 0 to
    /// `HeightSide + 1`. `HeightAt` relies on this split; with the other diagonal its heights would
    /// differ from the drawn ground.
    /// </summary>
    static readonly int[] GridCorners =
    [
        .. from z in Enumerable.Range(0, HeightSide - 1)
        from x in Enumerable.Range(0, HeightSide - 1)
        let at = z * HeightSide + x
        from corner in new[] { 0, HeightSide, HeightSide + 1, 0, HeightSide + 1, 1 }
        select at + corner,
    ];
}
