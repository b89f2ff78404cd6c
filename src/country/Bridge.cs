namespace Country;

/// <summary>A bridge over water that one crosses on foot.</summary>
public sealed record Bridge(Spot Near, Spot Middle, Spot Far)
{
    /// <summary>Shorter bridges are ignored, since they only cross brooks.</summary>
    const double Shortest = 30;

    /// <summary>How far to search; the second distance is for players who live far from any river.</summary>
    static readonly double[] Reaches = [1500, 3500];

    /// <summary>The penalty for a bridge that lies across the direction of the walk instead of along it, as extra length.</summary>
    const double Crooked = 900;

    /// <summary>The bridge that best lies on a walk of this length; null where there is no river.</summary>
    /// <param name="look">Makes or knows a tile.</param>
    public static Bridge? Best(Func<Tile, TileMap> look, Spot here, double away, int seed)
    {
        var lot = new Random(seed);
        var near = Reaches
            .Select(reach => Around(look, here, reach).ToArray())
            .FirstOrDefault(found => found.Length > 0, []);
        return near.MinBy(bridge =>
            Math.Abs((bridge.Near - here).Length - away)
            + Crooked * (1 - Spot.Dot((bridge.Near - here).Unit, (bridge.Far - bridge.Near).Unit))
            + lot.NextDouble() * away / 2
        );
    }

    /// <summary>All bridges over rivers in the tiles within reach. One that goes on in a tile farther away would end over the water, and is left out.</summary>
    public static IEnumerable<Bridge> Around(Func<Tile, TileMap> look, Spot here, double reach)
    {
        var (low, high) = (Tile.Of(here - new Spot(reach, reach)), Tile.Of(here + new Spot(reach, reach)));
        var pieces = new List<(Spot A, Spot B)>();
        for (var x = low.X; x <= high.X; x++)
        for (var y = low.Y; y <= high.Y; y++)
            pieces.AddRange(PiecesIn(look(new(x, y))));
        while (pieces.Count > 0)
            if (Join(pieces) is { Length: > Shortest } way && IsWater(way.Middle) && !IsWater(way.A) && !IsWater(way.B))
                yield return (way.A - here).Length < (way.B - here).Length
                    ? new(way.A, way.Middle, way.B)
                    : new(way.B, way.Middle, way.A);
    }

    static bool IsWater(Spot at) => Atlas.Shared.Ground.Dry(at) < 0;

    /// <summary>The straight pieces of all bridges in a tile, including those over brooks.</summary>
    public static IEnumerable<(Spot A, Spot B)> PiecesIn(TileMap map) =>
        from road in map.Roads
        where road.Bridge && road.Kind is not (RoadKind.Rail or RoadKind.Expressway)
        select (map.Tile.Corner + map.Nodes[road.From], map.Tile.Corner + map.Nodes[road.To]);

    /// <summary>Removes the pieces of one bridge from the list and joins them end to end.</summary>
    static (Spot A, Spot Middle, Spot B, double Length) Join(List<(Spot A, Spot B)> pieces)
    {
        var way = new List<Spot> { pieces[0].A, pieces[0].B };
        pieces.RemoveAt(0);
        for (var next = 0; next >= 0; )
        {
            next = pieces.FindIndex(piece => Meet(piece.A, way[^1]) || Meet(piece.B, way[^1]));
            if (next < 0)
            {
                way.Reverse();
                next = pieces.FindIndex(piece => Meet(piece.A, way[^1]) || Meet(piece.B, way[^1]));
            }
            if (next < 0)
                break;
            way.Add(Meet(pieces[next].A, way[^1]) ? pieces[next].B : pieces[next].A);
            pieces.RemoveAt(next);
        }
        var length = way.Zip(way.Skip(1)).Sum(step => (step.Second - step.First).Length);
        var left = length / 2;
        foreach (var (from, to) in way.Zip(way.Skip(1)))
        {
            var step = (to - from).Length;
            if (left <= step)
                return (way[0], Spot.Between(from, to, left / step), way[^1], length);
            left -= step;
        }
        return (way[0], way[^1], way[^1], length);
    }

    static bool Meet(Spot one, Spot other) => (one - other).Length < 1;
}
