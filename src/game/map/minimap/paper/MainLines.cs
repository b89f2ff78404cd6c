using Country;

namespace Brevant;

/// <summary>The main roads, railways and rivers of the whole country, grouped by the tile in which a line's middle lies.</summary>
static class MainLines
{
    const int Zoom = 12;

    public record struct Line(Spot A, Spot B, RoadKind Kind, double Metres);

    static readonly Lazy<ILookup<Tile, Line>> s_Lines = new(() =>
        Rivers()
            .Concat(MapData.Atlas.MainLines().Select(line => new Line(line.A, line.B, line.Kind, 0)))
            .ToLookup(line => Tile.Of((line.A + line.B) * .5, Zoom))
    );

    static IEnumerable<Line> Rivers()
    {
        foreach (var (_, width, way) in MapData.Atlas.Facts.Rivers)
            for (var i = 1; i < way.Length; i++)
                yield return new(way[i - 1], way[i], RoadKind.None, width);
    }

    /// <summary>All lines in a tile of this zoom or a smaller one. Rivers have no kind.</summary>
    public static IEnumerable<Line> In(Tile tile)
    {
        var side = 1 << Zoom - tile.Zoom;
        for (var y = 0; y < side; y++)
        for (var x = 0; x < side; x++)
            foreach (var line in s_Lines.Value[new(tile.X * side + x, tile.Y * side + y, Zoom)])
                yield return line;
    }
}
