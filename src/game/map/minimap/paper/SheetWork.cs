using Country;

namespace Brevant;

/// <summary>The data of one tile of the folding map that other threads prepare.</summary>
sealed class SheetWork
{
    public const int ReliefSide = 65;

    static readonly Color Shore = Parse("#FFFDF4"),
        River = Parse("#8FD0F4");

    /// <summary>Colours and widths of lines, from the lowest kind to the uppermost.</summary>
    static readonly (RoadKind Kind, Color Border, float BorderWidth, Color Fill, float Width)[] Inks =
    [
        (RoadKind.Arterial, default, 0, Parse("#FFFFFF"), 5),
        (RoadKind.Highway, Parse("#E2B54A"), 11, Parse("#FFE08A"), 7.5f),
        (RoadKind.Rail, Parse("#77729A"), 7, Parse("#FFFFFF"), 4),
        (RoadKind.Expressway, Parse("#D98A12"), 14, Parse("#FFC42E"), 10),
    ];

    public readonly Mesh? Shores,
        Water,
        Lines;
    public readonly byte[] Relief = new byte[ReliefSide * ReliefSide * 4];
    public readonly IReadOnlyList<Label> Names;

    public SheetWork(TileMap map)
    {
        var side = map.Tile.Side;
        Names = map.Labels;
        var water = new FlatMesh(side, 0);
        water.AddArea(map.Water);
        Water = water.IsEmpty ? null : water.Make();
        var shores = new InkMesh(side);
        foreach (var ring in map.Water)
            for (int i = 0, before = ring.Length - 1; i < ring.Length; before = i++)
                if (!IsOnBorder(ring[before], ring[i], side))
                    shores.AddLine(ring[before], ring[i], 7, Shore);
        Shores = shores.Make();
        Lines = Draw(map.Tile);
        PaintRelief(map.Tile);
    }

    static Color Parse(string text) => Color.TryParse(text, out var color) ? color : throw new FormatException(text);

    static bool IsOnBorder(Spot a, Spot b, double side) =>
        a.X == b.X && (a.X <= 0 || a.X >= side) || a.Y == b.Y && (a.Y <= 0 || a.Y >= side);

    static Mesh? Draw(Tile tile)
    {
        var ink = new InkMesh(tile.Side);
        var lines = MainLines.In(tile).Select(line => line with { A = line.A - tile.Corner, B = line.B - tile.Corner });
        var kinds = lines.ToLookup(line => line.Kind);
        foreach (var river in kinds[RoadKind.None])
            ink.AddLine(river.A, river.B, 3, River, river.Metres);
        foreach (var (kind, border, borderWidth, fill, width) in Inks)
        {
            if (kind == RoadKind.Arterial && tile.Zoom < 12)
                continue;
            if (borderWidth > 0)
                foreach (var line in kinds[kind])
                    ink.AddLine(line.A, line.B, borderWidth, border);
            foreach (var line in kinds[kind])
                ink.AddLine(line.A, line.B, width, fill, isDashed: kind == RoadKind.Rail);
        }
        return ink.Make();
    }

    /// <summary>Paints the ground: paper colour where people live, green where woods are, and hills lit from the north west.</summary>
    void PaintRelief(Tile tile)
    {
        var ground = MapData.Atlas.Ground;
        double step = tile.Side / (ReliefSide - 1),
            slope = Math.Max(400, step);
        for (var y = 0; y < ReliefSide; y++)
        for (var x = 0; x < ReliefSide; x++)
        {
            var at = tile.Corner + new Spot(x * step, tile.Side - y * step);
            double hilly = Math.Clamp((ground.Steep(at) - .12) / .22, 0, 1),
                town = Math.Clamp((ground.People(at) - .35) / .25, 0, 1),
                green = (.25 + .75 * hilly) * (1 - town),
                light = 1;
            if (hilly > 0)
            {
                var aside = new Spot(slope, slope);
                var rise = ground.Height(at + aside) - ground.Height(at - aside);
                light += Math.Clamp(rise / (slope * .9), -.12, .12) * hilly;
            }
            var dot = (y * ReliefSide + x) * 4;
            Relief[dot] = Tone(0xFB, 0xFF, 0xA9);
            Relief[dot + 1] = Tone(0xF1, 0xE9, 0xDD);
            Relief[dot + 2] = Tone(0xD9, 0xCF, 0x9C);
            Relief[dot + 3] = 255;

            byte Tone(double paper, double houses, double woods)
            {
                var tone = paper + (houses - paper) * town;
                return (byte)Math.Min((tone + (woods - tone) * green) * light, 255);
            }
        }
    }
}
