/*
 * Rasterizes map features into byte grids of 86 by 86 squares, in which each square collects type
 * bits. RegisterTile must come before the features of a tile, because it sets the common sizes and
 * opens the grid; features of unknown tiles are ignored. Roads are walked as lines and widened,
 * water and regions are filled triangle by triangle, and both end in Mark, which picks the right
 * grid. CleanAreaData closes a round: it empties the list of new tiles and drops distant grids.
 */
namespace Brevant;

/// Draws roads, water, parks and houses of the loaded tiles into coarse grids, one for each tile. What crosses a border goes on in the neighbour's grid.
public class MapAreaTypeAnalyzer : IMapAreaTypeAnalyzer
{
    const int areaGridDivision = 86;

    /// In tiles.
    const float removeAreaDataDistance = 3.5f;

    /// <summary>
    /// Only the tiles registered since the last CleanAreaData.
    /// </summary>
    readonly Dictionary<MapTileCoord, MapTile> tileTable = [];
    /// <summary>
    /// Outlives tileTable, and may hold grids of tiles not registered yet, which Mark opens when a
    /// feature crosses the border.
    /// </summary>
    readonly Dictionary<MapTileCoord, AreaData> areaDataTable = [];
    Vector3 mapScale;
    float gridLength;

    sealed record AreaData(Vector3 TileCenterPosition)
    {
        public readonly byte[,] AreaType = new byte[areaGridDivision, areaGridDivision];
    }

    public int GridDivision => areaGridDivision;
    public float TileLength { get; private set; }

    /// The first one tells how large all are.
    public void RegisterTile(MapTile tile)
    {
        // Zero means that no tile has come yet. Later tiles are measured with the sizes of the
        // first.
        if (TileLength == 0)
            (mapScale, TileLength, gridLength) = (
                tile.MapScale,
                tile.BorderLength,
                tile.BorderLength / areaGridDivision
            );
        tileTable[tile.TileCoord] = tile;
        // TryAdd keeps a grid that a neighbour has already drawn into; replacing it would lose
        // those marks.
        areaDataTable.TryAdd(tile.TileCoord, new(tile.CenterPosition));
    }

    public void DidCreateSegment(MapFeatureArgs args)
    {
        if (!areaDataTable.TryGetValue(args.Tile, out var area))
            return;
        // How far a road is widened: 0 marks the square alone, 1 makes it a cross of 5 squares, 2
        // a block of 9.
        int spread = (MapSegmentUsage)args.Usage switch
        {
            MapSegmentUsage.Unspecified or MapSegmentUsage.LocalRoad => 1,
            MapSegmentUsage.ArterialRoad
            or MapSegmentUsage.Highway
            or MapSegmentUsage.ControlledAccessHighway
            or MapSegmentUsage.Rail => 2,
            _ => 0,
        };
        foreach (var line in args.Lines)
            for (int i = 0; i + 1 < line.Length; i++)
                Walk(CellOf(args, area, line[i]), CellOf(args, area, line[i + 1]), (x, y) =>
                    MarkAround(args.Tile, x, y, spread, MapAreaType.segment)
                );
    }

    public void DidCreateAreaWater(MapFeatureArgs args) => Fill(args, MapAreaType.water);

    public void DidCreateRegion(MapFeatureArgs args) => Fill(args, MapAreaType.region);

    (int X, int Y) CellOf(MapFeatureArgs args, AreaData area, Vector2 place)
    {
        // The points are map units relative to the feature's object, so they are scaled and added
        // to its world position. Their Y runs along the world's Z.
        var corner = args.Object!.Transform.Position;
        return ConvertToGridIndex(
            area.TileCenterPosition,
            new(corner.X + place.X * mapScale.X, corner.Z + place.Y * mapScale.X)
        );
    }

    void Fill(MapFeatureArgs args, byte type)
    {
        if (!areaDataTable.TryGetValue(args.Tile, out var area))
            return;
        List<Vector3> points = [];
        List<int> corners = [];
        var mesh = args.Object!.Get<MapFeature>()!.Mesh;
        mesh.ReadPositions(points);
        mesh.ReadTriangles(0, corners);
        for (int i = 0; i + 2 < corners.Count; i += 3)
        {
            var (a, b, c) = (Flat(points[corners[i]]), Flat(points[corners[i + 1]]), Flat(points[corners[i + 2]]));
            var (ab, ac) = ((b - a) * mapScale.X, (c - a) * mapScale.X);
            // Half the cross product is the area in square world units, and triangles below 1 are
            // left out. Sides of 2 and 1 at a right angle give 1 and are drawn; 1 and 1 give 0.5
            // and aren't.
            if (MathF.Abs(ab.X * ac.Y - ab.Y * ac.X) / 2 >= 1)
                FillTriangle(args.Tile, CellOf(args, area, a), CellOf(args, area, b), CellOf(args, area, c), type);
        }
    }

    static Vector2 Flat(Vector3 point) => new(point.X, point.Z);

    /// <summary>
    /// Walks the three edges to find the leftmost and rightmost square of each row, then fills
    /// between them. For (0,0), (4,0), (0,2) the rows become 0 to 4, 0 to 2 and 0 to 0.
    /// </summary>
    void FillTriangle(MapTileCoord tile, (int X, int Y) a, (int X, int Y) b, (int X, int Y) c, byte type)
    {
        int low = Math.Min(a.Y, Math.Min(b.Y, c.Y)),
            high = Math.Max(a.Y, Math.Max(b.Y, c.Y));
        var rows = new (int From, int To)[high - low + 1];
        // An inverted range, so the first square seen in a row sets both ends.
        Array.Fill(rows, (int.MaxValue, int.MinValue));
        foreach (var (from, to) in (ReadOnlySpan<((int, int), (int, int))>)[(a, b), (b, c), (c, a)])
            Walk(from, to, (x, y) => rows[y - low] = (Math.Min(rows[y - low].From, x), Math.Max(rows[y - low].To, x)));
        for (int row = 0; row < rows.Length; row++)
        for (int x = rows[row].From; x <= rows[row].To; x++)
            Mark(tile, x, low + row, type);
    }

    /// All squares between two, with both.
    static void Walk((int X, int Y) from, (int X, int Y) to, Action<int, int> visit)
    {
        // Bresenham's line: the error decides whether to step along X, Y or both. From (0,0) to
        // (3,1) it visits (0,0), (1,0), (2,1) and (3,1).
        int wide = Math.Abs(to.X - from.X),
            high = Math.Abs(to.Y - from.Y),
            error = wide - high;
        while (true)
        {
            visit(from.X, from.Y);
            // Tested after the visit, so a line whose ends share a square still marks it once.
            if (from == to)
                return;
            // Taken once for both tests, since the first step changes the error that the second
            // would otherwise see.
            int twice = 2 * error;
            if (twice > -high)
            {
                error -= high;
                from.X += Math.Sign(to.X - from.X);
            }
            if (twice < wide)
            {
                error += wide;
                from.Y += Math.Sign(to.Y - from.Y);
            }
        }
    }

    /// 1 marks the neighbours too, 2 also those at the corners.
    void MarkAround(MapTileCoord tile, int x, int y, int spread, byte type)
    {
        int reach = Math.Min(spread, 1);
        for (int dy = -reach; dy <= reach; dy++)
        for (int dx = -reach; dx <= reach; dx++)
            if (Math.Abs(dx) + Math.Abs(dy) <= spread)
                Mark(tile, x + dx, y + dy, type);
    }

    /// Up to one tile beyond this one. Tiles count to the south, squares to the north.
    void Mark(MapTileCoord tile, int x, int y, byte type)
    {
        // Rounds down where integer division would cut towards zero. Column -1 gives -1 and lands
        // in column 85 of the western neighbour; column 86 gives 1 and lands in column 0 of the
        // eastern one.
        int right = (int)MathF.Floor((float)x / areaGridDivision),
            up = (int)MathF.Floor((float)y / areaGridDivision);
        if (Math.Abs(right) > 1 || Math.Abs(up) > 1)
            return;
        var there = new MapTileCoord(tile.X + right, tile.Y - up, tile.Zoom);
        // Opens the neighbour's grid ahead of its registration, with a middle worked out from this
        // tile, which must therefore have a grid itself.
        if (!areaDataTable.TryGetValue(there, out var area))
            areaDataTable[there] = area = new(
                areaDataTable[tile].TileCenterPosition + new Vector3(TileLength * right, 0, TileLength * up)
            );
        // Or-ing keeps what other features have marked, and makes marking a square twice harmless.
        area.AreaType[x - right * areaGridDivision, y - up * areaGridDivision] |= type;
    }

    /// <summary>
    /// The action must not register new tiles, since adding to the dictionary breaks the
    /// enumeration.
    /// </summary>
    public void ForEachTiles(Action<MapTile> action)
    {
        foreach (var tile in tileTable.Values)
            action(tile);
    }

    /// <summary>
    /// Hands out the grid itself and no copy, so later marks show up in it.
    /// </summary>
    public byte[,]? GetAreaTypeGrid(MapTile tile) => areaDataTable.GetValueOrDefault(tile.TileCoord)?.AreaType;

    /// Forgets what is far from the tiles that are new since the last time.
    public void CleanAreaData()
    {
        // Without new tiles there is no middle to measure from, and Average throws on an empty
        // sequence; the grids all stay.
        if (tileTable.Count == 0)
            return;
        var middle = new Vector2(
            (float)tileTable.Keys.Average(tile => tile.X),
            (float)tileTable.Keys.Average(tile => tile.Y)
        );
        tileTable.Clear();
        // Distances are in tile numbers. From a middle of (10,10), tile (13,11) at about 3.16
        // stays and (13,12) at about 3.61 goes.
        foreach (var tile in areaDataTable.Keys.ToArray())
            if (Vector2.Distance(new(tile.X, tile.Y), middle) >= removeAreaDataDistance)
                areaDataTable.Remove(tile);
    }

    /// <summary>
    /// Counts from the tile's south-west corner, and needs a registered tile for the sizes. With a
    /// length of 516 a square is 6 wide, and the tile's middle falls into square 43. Results
    /// outside 0 to 85 are kept, because Mark uses them to find the neighbour.
    /// </summary>
    public (int X, int Y) ConvertToGridIndex(Vector3 tileCenter, Vector2 position) =>
        (
            (int)MathF.Floor((position.X - tileCenter.X + TileLength / 2) / gridLength),
            (int)MathF.Floor((position.Y - tileCenter.Z + TileLength / 2) / gridLength)
        );

    /// <summary>
    /// For indexing a tile's own grid directly: places beyond the border get the nearest edge
    /// square.
    /// </summary>
    public (int X, int Y) ConvertToGridIndexClamp(Vector3 tileCenter, Vector2 position)
    {
        var (x, y) = ConvertToGridIndex(tileCenter, position);
        return (Math.Clamp(x, 0, areaGridDivision - 1), Math.Clamp(y, 0, areaGridDivision - 1));
    }

    /// <summary>
    /// Gives the middle of the square, hence the added half, at height 0. With a length of 516,
    /// square 43 lies 3 units past the tile's middle.
    /// </summary>
    public Vector3 ConvertToWorldPosition(Vector3 tileCenter, int gridX, int gridY) =>
        new(
            tileCenter.X - TileLength / 2 + gridLength * (gridX + 0.5f),
            0,
            tileCenter.Z - TileLength / 2 + gridLength * (gridY + 0.5f)
        );
}
