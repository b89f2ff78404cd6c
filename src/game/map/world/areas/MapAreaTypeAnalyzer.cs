/*
 * Keeps for each map tile a grid of 86 by 86 bytes, in which each bit flag tells that roads,
 * water, regions or buildings touch that square. `RegisterTile` has to come first: it sets the
 * tile length on which all conversions rest, and makes the grid without which a tile's features
 * are passed over. The `DidCreate` methods turn lines, meshes and buildings into squares, and all
 * of them end in `Mark`, which may also open grids for neighbours. `CleanAreaData` later drops the
 * grids far from the tiles registered last.
 */
using Brevant;
using Country;

/// <summary>Draws features into the grids of their tiles, and over a border into those of the neighbours.</summary>
public sealed class MapAreaTypeAnalyzer(float mapScale) : IMapAreaTypeAnalyzer
{
    const int areaGridDivision = 86;
    const float removeAreaDataDistance = 3.5f,
        removeAreaDataSqrDistance = removeAreaDataDistance * removeAreaDataDistance;

    /// <summary>Triangles below this many square units of the world are left out.</summary>
    const float LeastArea = 1;

    /// <summary>
    /// The order counts: `DrawLines` takes the first 1, 5 or 9 entries, so the middle comes first,
    /// then the four sides, then the corners.
    /// </summary>
    static readonly (int X, int Y)[] s_Around =
    [
        (0, 0),
        (0, -1),
        (-1, 0),
        (1, 0),
        (0, 1),
        (-1, -1),
        (1, -1),
        (-1, 1),
        (1, 1),
    ];

    /// <summary>The tiles that have come since the last `CleanAreaData`.</summary>
    readonly HashSet<MapTileCoord> tileTable = [];
    /// <summary>
    /// Also holds neighbours that only `Mark` has opened, so it can have tiles that `tileTable`
    /// lacks. Flags are only ever added to a grid; they go when the whole grid is removed.
    /// </summary>
    readonly Dictionary<MapTileCoord, byte[,]> areaDataTable = [];

    public int GridDivision => areaGridDivision;
    public float TileLength { get; private set; }
    float GridLength => TileLength / areaGridDivision;

    public void RegisterTile(MapTileCoord tile)
    {
        // The first tile sets the length for all later ones.
        if (TileLength == 0)
            TileLength = (float)new Tile(tile.X, tile.Y, tile.Zoom).Side * mapScale;
        tileTable.Add(tile);
        GridOf(tile);
    }

    byte[,] GridOf(MapTileCoord tile) =>
        areaDataTable.TryGetValue(tile, out var grid)
            ? grid
            : areaDataTable[tile] = new byte[areaGridDivision, areaGridDivision];

    /// <summary>
    /// Gives the spread of the brush: 0, as for footpaths and ferries, draws a line one square
    /// wide.
    /// </summary>
    public void DidCreateSegment(MapFeature feature) =>
        DrawLines(
            feature,
            MapAreaType.segment,
            (MapSegmentUsage)feature.Usage switch
            {
                MapSegmentUsage.Unspecified or MapSegmentUsage.LocalRoad => 1,
                MapSegmentUsage.ArterialRoad
                or MapSegmentUsage.Highway
                or MapSegmentUsage.ControlledAccessHighway
                or MapSegmentUsage.Rail => 2,
                _ => 0,
            }
        );

    public void DidCreateLineWater(MapFeature feature) => DrawLines(feature, MapAreaType.water, 1);

    public void DidCreateAreaWater(MapFeature feature) => FillMesh(feature, MapAreaType.water);

    public void DidCreateRegion(MapFeature feature) => FillMesh(feature, MapAreaType.region);

    public void DidCreateModifiedExtrudedStructure(MapBuildingArgs building)
    {
        if (!areaDataTable.ContainsKey(building.Tile))
            return;
        // The minus turns clockwise as seen from above, with y to the north: at 90 degrees a side
        // of (5, 0) becomes (0, -5).
        var turn = Matrix3x2.CreateRotation(-building.Angle * MathF.PI / 180);
        Vector2 side = Vector2.Transform(building.HalfSize with { Y = 0 }, turn),
            depth = Vector2.Transform(building.HalfSize with { X = 0 }, turn),
            a = building.Origin - side - depth,
            c = building.Origin + side + depth;
        FillTriangle(building.Tile, MapAreaType.hill, a, building.Origin - side + depth, c);
        FillTriangle(building.Tile, MapAreaType.hill, a, building.Origin + side - depth, c);
    }

    public void ForEachTiles(Action<MapTileCoord> action)
    {
        // The action must not register a new tile, since adding to the set breaks off this
        // enumeration with an exception.
        foreach (var tile in tileTable)
            action(tile);
    }

    /// <summary>
    /// Hands out the grid itself, so later marks show up in it. It is indexed by x to the east,
    /// then y to the north; null for a tile without a grid.
    /// </summary>
    public byte[,]? GetAreaTypeGrid(MapTileCoord tile) => areaDataTable.GetValueOrDefault(tile);

    public void CleanAreaData()
    {
        if (tileTable.Count == 0)
            return;
        // The mean of the tiles registered since the last cleaning, so it must be taken before the
        // set is cleared.
        var middle = new Vector2(
            (float)tileTable.Average(tile => (double)tile.X),
            (float)tileTable.Average(tile => (double)tile.Y)
        );
        tileTable.Clear();
        // Distances are in tiles. From a middle of (10, 10), tile (13, 11) stays with 9 + 1 = 10
        // against 12.25, and (13, 12) goes with 13. A `Dictionary` allows removal while its keys
        // are enumerated.
        foreach (var tile in areaDataTable.Keys)
            if (Vector2.DistanceSquared(middle, new(tile.X, tile.Y)) >= removeAreaDataSqrDistance)
                areaDataTable.Remove(tile);
    }

    /// <summary>
    /// Divides by `mapScale` because `Square` multiplies by it again. Positions outside the tile
    /// give indices below 0 or above 85; `ConvertToGridIndexClamp` moves those to the nearest edge.
    /// </summary>
    public (int X, int Y) ConvertToGridIndex(Vector3 tileCenter, Vector2 position) =>
        Square((position - new Vector2(tileCenter.X, tileCenter.Z) + new Vector2(TileLength / 2)) / mapScale);

    public (int X, int Y) ConvertToGridIndexClamp(Vector3 tileCenter, Vector2 position)
    {
        var (x, y) = ConvertToGridIndex(tileCenter, position);
        return (Math.Clamp(x, 0, areaGridDivision - 1), Math.Clamp(y, 0, areaGridDivision - 1));
    }

    public Vector3 ConvertToWorldPosition(Vector3 tileCenter, int x, int y)
    {
        var corner = tileCenter - new Vector3(TileLength / 2, 0, TileLength / 2);
        // The half leads to the middle of the square rather than its corner. The height is always
        // 0.
        return new(corner.X + GridLength * (x + .5f), 0, corner.Z + GridLength * (y + .5f));
    }

    /// <summary>The square of a place that is counted from the tile's lower left corner, in map units.</summary>
    (int X, int Y) Square(Vector2 place)
    {
        var at = place * (mapScale / GridLength);
        return ((int)MathF.Floor(at.X), (int)MathF.Floor(at.Y));
    }

    /// <summary>With a `spread` of 1 lines are three squares wide, without the corners; with 2 also there.</summary>
    void DrawLines(MapFeature feature, byte flag, int spread)
    {
        if (!areaDataTable.ContainsKey(feature.Tile))
            return;
        var brush = s_Around.AsSpan(0, 1 + 4 * spread);
        foreach (var line in feature.Lines)
            for (var i = 1; i < line.Length; i++)
                foreach (var (x, y) in Walk(Square(line[i - 1]), Square(line[i])))
                foreach (var (aside, up) in brush)
                    Mark(feature.Tile, x + aside, y + up, flag);
    }

    void FillMesh(MapFeature feature, byte flag)
    {
        if (!areaDataTable.ContainsKey(feature.Tile))
            return;
        List<Vector3> points = [];
        List<int> corners = [];
        feature.Mesh.ReadPositions(points);
        feature.Mesh.ReadTriangles(0, corners);
        for (var i = 0; i + 2 < corners.Count; i += 3)
            FillTriangle(feature.Tile, flag, At(i), At(i + 1), At(i + 2));

        Vector2 At(int corner) => new(points[corners[corner]].X, points[corners[corner]].Z);
    }

    void FillTriangle(MapTileCoord tile, byte flag, Vector2 a, Vector2 b, Vector2 c)
    {
        Vector2 first = (b - a) * mapScale,
            second = (c - a) * mapScale;
        // Twice the area is the cross product of two sides, already scaled to the world. Its sign
        // depends on the winding, hence `Abs`.
        if (Math.Abs(first.X * second.Y - first.Y * second.X) / 2 < LeastArea)
            return;
        // The leftmost and rightmost square of each row that the three edges touch. A triangle has
        // no hollows, so everything between belongs to it: with corners (0, 0), (4, 0) and (0, 4),
        // row 2 runs from 0 to 2.
        Dictionary<int, (int From, int To)> rows = [];
        var (d, e, f) = (Square(a), Square(b), Square(c));
        foreach (var (x, y) in Walk(d, e).Concat(Walk(e, f)).Concat(Walk(f, d)))
        {
            var (from, to) = rows.GetValueOrDefault(y, (x, x));
            rows[y] = (Math.Min(from, x), Math.Max(to, x));
        }
        foreach (var (y, (from, to)) in rows)
            for (var x = from; x <= to; x++)
                Mark(tile, x, y, flag);
    }

    /// <summary>Marks a square of the tile, or of one of its eight neighbours. What lies farther away is left out.</summary>
    void Mark(MapTileCoord tile, int x, int y, byte flag)
    {
        // Rounds down, as plain integer division would make 0 of -1 / 86. An x of -1 gives -1
        // here, and so square -1 + 86 = 85 of the western neighbour.
        int aside = FloorDivide(x),
            up = FloorDivide(y);
        if (Math.Abs(aside) > 1 || Math.Abs(up) > 1)
            return;
        // Tiles are counted to the south.
        var grid = GridOf(tile with { X = tile.X + aside, Y = tile.Y - up });
        grid[x - aside * areaGridDivision, y - up * areaGridDivision] |= flag;

        static int FloorDivide(int at) => (int)MathF.Floor((float)at / areaGridDivision);
    }

    /// <summary>All squares on a line, with both ends.</summary>
    static IEnumerable<(int X, int Y)> Walk((int X, int Y) from, (int X, int Y) to)
    {
        // Bresenham's line: `error` weighs steps in x against steps in y, and both may happen in
        // one round. From (0, 0) to (3, 1) it gives (0, 0), (1, 0), (2, 1), (3, 1).
        int width = Math.Abs(to.X - from.X),
            height = Math.Abs(to.Y - from.Y),
            error = width - height;
        var (x, y) = from;
        while (true)
        {
            yield return (x, y);
            if ((x, y) == to)
                yield break;
            // Taken once for both tests, since the first one changes `error`.
            var twice = 2 * error;
            if (twice > -height)
            {
                error -= height;
                x += Math.Sign(to.X - from.X);
            }
            if (twice < width)
            {
                error += width;
                y += Math.Sign(to.Y - from.Y);
            }
        }
    }
}
