using System.Globalization;
using System.Text;
using Brevant;
using Country;

namespace LocalServers.Assets.Recipes;

/// <summary>The ways that the map proposes to far places: a net of the country's main roads, and the squares that no robot crosses on foot.</summary>
sealed class WaysRecipe : IRecipe
{
    const string Folder = "Map/Field/";

    /// <summary>Zoom of the squares, which are some 4 km wide.</summary>
    const int Zoom = 13;

    /// <summary>Kilometres between two points of the net.</summary>
    const double Step = 22;

    /// <summary>A way over the sea counts as so much longer.</summary>
    const double Ferry = 3;

    /// <summary>Looks at a square in so many places each way. It is closed when all of them lie in the sea.</summary>
    const int Looks = 3;

    static readonly LatLng NorthWest = new(45.7, 122.7),
        SouthEast = new(24, 146);

    public IEnumerable<ContentFile> Files(ContentFolder content) =>
        [Made("MapRouteData", Routes), Made("MapFieldData", Squares)];

    static ContentFile Made(string name, Func<string> make) =>
        ContentFile.Made($"{Folder}{name}.json", typeof(Atlas), () => Encoding.UTF8.GetBytes(make())) with
        {
            CanWait = true,
        };

    static string Routes()
    {
        var net = RoadNet.Make(new Atlas().MainLines(), Step * 1000, Ferry);
        var places = net.Points.Select(LatLng.Of).ToArray();
        var tiles = places.Select(place => MapMathUtil.LatLngToTile(place, MapRouteData.ZoomLevel));
        return string.Create(
            CultureInfo.InvariantCulture,
            $$"""
            {
              "Latlng": [{{string.Join(
                ",",
                places.Select(place =>
                    FormattableString.Invariant($$"""{"Lat":{{place.Lat:0.#####}},"Lng":{{place.Lng:0.#####}}}""")
                )
            )}}],
              "Position": [{{string.Join(",", tiles.Select(tile => $$"""{"X":{{tile.X}},"Y":{{tile.Y}}}"""))}}],
              "Matrix": [{{string.Join(",", net.NextHops())}}]
            }
            """
        );
    }

    static string Squares()
    {
        var atlas = new Atlas();
        var ground = atlas.Ground;
        var (low, high) = (MapMathUtil.LatLngToTile(NorthWest, Zoom), MapMathUtil.LatLngToTile(SouthEast, Zoom));
        // a tile of this zoom in the country's units
        var side = new Tile(0, 0).Side * (1 << 16 - Zoom);
        int Closed(int x, int y)
        {
            for (var i = 0; i < Looks * Looks; i++)
                if (
                    ground.DryFromAfar(
                        new((x + (i % Looks + .5) / Looks) * side, (y + (i / Looks + .5) / Looks) * side)
                    ) > 0
                )
                    return 0;
            return 1;
        }
        var coasts = atlas
            .Facts.Coast.Concat(atlas.Facts.Lakes)
            .SelectMany(ring => ring.SelectMany((a, i) => Along(a, ring[(i + 1) % ring.Length], side)))
            .ToHashSet();
        IEnumerable<int> Row(int y)
        {
            var last = -1;
            for (var x = low.X; x <= high.X; x++)
            {
                // Far from all shores a square is like the one before it, and most lie on the high sea.
                if (last < 0 || coasts.Contains((x, y)) || coasts.Contains((x - 1, y)))
                    last = Closed(x, y);
                yield return last;
            }
        }
        var rows = Enumerable
            .Range(low.Y, high.Y - low.Y + 1)
            .Select(y => $$"""{"Column":[{{string.Join(",", Row(y))}}]}""");
        return $$"""
            {"ZoomLevel": {{Zoom}}, "MinX": {{low.X}}, "MinY": {{low.Y}}, "MaxX": {{high.X}}, "MaxY": {{high.Y}}, "Row": [
            {{string.Join(",\n", rows)}}
            ]}
            """;
    }

    /// <summary>The squares through which a line runs, and those beside them.</summary>
    static IEnumerable<(int X, int Y)> Along(Spot a, Spot b, double side)
    {
        var steps = (int)Math.Ceiling((b - a).Length / side) + 1;
        return from step in Enumerable.Range(0, steps + 1)
            let at = Spot.Between(a, b, (double)step / steps)
            from near in Enumerable.Range(0, 9)
            select ((int)Math.Floor(at.X / side) + near % 3 - 1, (int)Math.Floor(at.Y / side) + near / 3 - 1);
    }
}
