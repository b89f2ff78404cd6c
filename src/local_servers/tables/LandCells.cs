using Brevant;
using Brevant.Net;
using Country;

namespace LocalServers.Tables;

/// <summary>The cells of the hexagon grid in which the country has land. The robot walks nowhere else.</summary>
static class LandCells
{
    /// <summary>A client's calendar must still reach this date in any time zone.</summary>
    public static readonly DateTime Forever = new(2100, 1, 1, 0, 0, 0, DateTimeKind.Utc);

    const int Level = 5;

    /// <summary>Distance between the places that are checked for land, in units of the country. A cell is some seven thousand wide.</summary>
    const double Step = 2200;

    /// <summary>The same along shores, which may cross a cell's corner.</summary>
    const double ShoreStep = 300;

    static readonly Lazy<MasterHex[]> Cells = new(Find);

    public static MasterHex[] All => Cells.Value;

    public static Facts Facts { get; } = new();

    static MasterHex[] Find()
    {
        var found = new HashSet<(long, long)>();
        foreach (var ring in Facts.Coast)
        {
            foreach (var (from, to) in ring.Zip(ring.Skip(1).Append(ring[0])))
                for (double along = 0, length = (to - from).Length; along <= length; along += ShoreStep)
                    Add(found, Spot.Between(from, to, length == 0 ? 0 : along / length));
            Fill(found, ring);
        }
        return
        [
            .. found
                .Order()
                .Select(cell => new MasterHex
                {
                    Code = $"{cell.Item1}_{cell.Item2}",
                    X = (int)cell.Item1,
                    Y = (int)cell.Item2,
                    EndAt = Forever,
                }),
        ];
    }

    static void Fill(HashSet<(long, long)> found, Spot[] ring)
    {
        double low = ring.Min(at => at.Y),
            high = ring.Max(at => at.Y);
        var crossings = new List<double>();
        for (var y = low + Step / 2; y < high; y += Step)
        {
            crossings.Clear();
            for (int i = 0, before = ring.Length - 1; i < ring.Length; before = i++)
                if (ring[i].Y > y != ring[before].Y > y)
                    crossings.Add(
                        ring[i].X + (ring[before].X - ring[i].X) * (y - ring[i].Y) / (ring[before].Y - ring[i].Y)
                    );
            crossings.Sort();
            for (var i = 0; i + 1 < crossings.Count; i += 2)
            for (var x = crossings[i]; x < crossings[i + 1]; x += Step)
                Add(found, new(x, y));
        }
    }

    static void Add(HashSet<(long, long)> found, Spot at)
    {
        var (latitude, longitude) = Globe.ToDegrees(at);
        MapMathUtil.LatLngToHexLocation(latitude, longitude, Level, out var x, out var y);
        found.Add((x, y));
    }
}
