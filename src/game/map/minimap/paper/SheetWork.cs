/*
 * Computes in its constructor what MiniMapSheet.Show needs for a tile: meshes for shores, water
 * and lines, the pixels of the ground, and the names. It makes no scene objects and writes only to
 * its own fields. Positions count from the tile's north west corner with Y growing southward,
 * whereas meshes and pixel rows start in the south.
 */
using Country;

namespace Brevant;

/// <summary>The data of one tile of the folding map that other threads prepare.</summary>
sealed class SheetWork
{
    /// <summary>
    /// 64 steps and one more dot, so that the first and last dots lie exactly on the tile's edges
    /// and neighbours of the same zoom get equal colours there.
    /// </summary>
    public const int ReliefSide = 65;

    /// <summary>
    /// Null where the tile has nothing to draw in that layer.
    /// </summary>
    public readonly Mesh? Shores,
        Water,
        Lines;
    public readonly byte[] Relief = new byte[ReliefSide * ReliefSide * 4];
    public readonly IReadOnlyList<Label> Names;

    public SheetWork(TileMap map, MapViewData view)
    {
        var side = map.Tile.Side;
        // Without a DispTile each tile counts as shown. A tile that isn't shown gets a full square
        // of water, which covers the relief left unpainted.
        if (view.DispTile?.Shows(map.Tile) == false)
        {
            Names = [];
            Water = MiniMapSheet.SquareOf((float)side);
            return;
        }
        Names = map.Labels;
        var water = new FlatMesh(side, 0);
        if (view.AreaWater.FillInfo.IsFill)
            water.AddArea(map.Water);
        Water = water.IsEmpty ? null : water.Make();
        if (view.AreaWater.IsOutline)
            Shores = DrawShores(map, view.AreaWater.OutLine);
        Lines = DrawLines(map.Tile, view);
        PaintRelief(map.Tile, view.GroundMaterial!.Values);
    }

    /// <summary>
    /// Water is cut off at the tile's edge, and such a cut is no shore. With a side of 100, the
    /// line from (100, 20) to (100, 60) is on the border, but the one from (100, 20) to (90, 60)
    /// isn't.
    /// </summary>
    static bool IsOnBorder(Spot a, Spot b, double side) =>
        a.X == b.X && (a.X <= 0 || a.X >= side) || a.Y == b.Y && (a.Y <= 0 || a.Y >= side);

    /// <summary>
    /// `before` starts at the last corner, so the side that closes each ring is drawn too.
    /// </summary>
    static Mesh? DrawShores(TileMap map, SegmentDisplayInfo shore)
    {
        var ink = new InkMesh(map.Tile.Side);
        foreach (var ring in map.Water)
            for (int i = 0, before = ring.Length - 1; i < ring.Length; before = i++)
                if (!IsOnBorder(ring[before], ring[i], map.Tile.Side))
                    ink.AddLine(ring[before], ring[i], shore.width, ColorOf(shore));
        return ink.Make();
    }

    static Mesh? DrawLines(Tile tile, MapViewData view)
    {
        var ink = new InkMesh(tile.Side);
        // Lines are grouped by their middle, so one may reach beyond this tile; it is drawn here
        // at full length.
        var lines = MainLines.In(tile).Select(line => line with { A = line.A - tile.Corner, B = line.B - tile.Corner });
        var kinds = lines.ToLookup(line => line.Kind);
        var (river, streets) = (view.LineWater.Road, view.Segment);
        // Only rivers pass their real width, so they can grow beyond the least width.
        foreach (var line in kinds[RoadKind.None])
            ink.AddLine(line.A, line.B, river.width, ColorOf(river), line.Metres);
        (RoadKind Kind, SegmentDisplayInfo Line, SegmentDisplayInfo Border)[] inks =
        [
            (RoadKind.Arterial, streets.Road, streets.Border),
            (RoadKind.Highway, streets.ArterialRoad, streets.ArterialRoadBorder),
            (RoadKind.Expressway, streets.HighwayRoad, streets.HighwayRoadBorder),
            (RoadKind.Rail, streets.Rail, streets.RailBorder),
        ];
        // A kind whose own width is 0 loses its border too. Kinds with a higher PosY come later in
        // the mesh, to lie over the others.
        foreach (var (kind, fill, border) in inks.Where(look => look.Line.width > 0).OrderBy(look => look.Line.PosY))
        {
            // All borders of a kind go before its fills, so no border cuts across a joint. A fill
            // of 4 with a border of 1 gives a line of 6 below, which shows 1 on each side.
            if (border.width > 0)
                foreach (var line in kinds[kind])
                    ink.AddLine(line.A, line.B, fill.width + 2 * border.width, ColorOf(border));
            foreach (var line in kinds[kind])
                ink.AddLine(line.A, line.B, fill.width, ColorOf(fill), isDashed: kind == RoadKind.Rail);
        }
        return ink.Make();
    }

    /// <summary>
    /// White stands in when the look has no material.
    /// </summary>
    static Color ColorOf(SegmentDisplayInfo look) => look.material?.Color ?? Color.White;

    /// <summary>Paints the ground: paper colour where people live, green where woods are, and hills lit from the north west.</summary>
    void PaintRelief(Tile tile, ShaderValues colors)
    {
        Color paper = colors.GetColor("_Paper"),
            houses = colors.GetColor("_Houses"),
            woods = colors.GetColor("_Woods");
        var ground = MapData.Atlas.Ground;
        // Heights are compared over at least 400 each way, even where the dots lie closer
        // together.
        double step = tile.Side / (ReliefSide - 1),
            slope = Math.Max(400, step);
        for (var y = 0; y < ReliefSide; y++)
        for (var x = 0; x < ReliefSide; x++)
        {
            var at = tile.Corner + new Spot(x * step, tile.Side - y * step);
            // Steepness from .12 to .34 becomes 0 to 1, so .23 gives .5; people from .35 to .6
            // likewise. Flat empty land is a quarter green, steep land fully, and a full town not
            // at all.
            double hilly = Math.Clamp((ground.Steep(at) - .12) / .22, 0, 1),
                town = Math.Clamp((ground.People(at) - .35) / .25, 0, 1),
                green = (.25 + .75 * hilly) * (1 - town),
                light = 1;
            if (hilly > 0)
            {
                // `aside` points south east. Ground that rises that way faces the light: with a
                // slope of 400, a rise of 36 gives 36 / 360 = .1, so light is 1.1 where hilly is
                // 1.
                var aside = new Spot(slope, slope);
                var rise = ground.Height(at + aside) - ground.Height(at - aside);
                light += Math.Clamp(rise / (slope * .9), -.12, .12) * hilly;
            }
            var dot = (y * ReliefSide + x) * 4;
            Relief[dot] = Tone(paper.R, houses.R, woods.R);
            Relief[dot + 1] = Tone(paper.G, houses.G, woods.G);
            Relief[dot + 2] = Tone(paper.B, houses.B, woods.B);
            Relief[dot + 3] = 255;

            byte Tone(double few, double many, double trees)
            {
                var tone = few + (many - few) * town;
                // Light can reach 1.12, so a bright tone would pass 255 and wrap round in the byte
                // without the limit.
                return (byte)Math.Min(Math.Round((tone + (trees - tone) * green) * light * 255), 255);
            }
        }
    }
}
