/*
 * Add shifts a line into the tile's own coordinates and clips it twice, to a square 17 wider on
 * each side for map.Rim and to the tile itself for map.Roads. Near narrows low and high, the
 * shares of the line that remain. Streets join through the nodes dictionary, so those that meet
 * must go through one Paver.
 */
namespace Country;

/// <summary>Cuts streets at the edge of the tile and joins those that meet.</summary>
sealed class Paver(TileMap map, Spot corner)
{
    readonly double Side = map.Tile.Side;
    readonly Dictionary<(Spot, bool), int> nodes = [];

    public void Add(Spot from, Spot to, RoadKind kind, string? name, bool bridge)
    {
        // neighbouring tiles cut the same line at the same place
        Spot a = from - corner,
            b = to - corner;
        double low = 0,
            high = 1;
        if (!Near(17))
            return;
        Spot first = Spot.Between(a, b, low),
            last = Spot.Between(a, b, high);
        if (!Inside(first) || !Inside(last))
            map.Rim.Add((Shape.Step(first), Shape.Step(last), kind));
        (low, high) = (0, 1);
        // Clip only narrows the range, hence the restart from the whole line.
        if (!Near(0))
            return;
        int start = Node(low > 0 ? Spot.Between(a, b, low) : a),
            end = Node(high < 1 ? Spot.Between(a, b, high) : b);
        if (start != end)
            map.Roads.Add(new(start, end, kind, name, bridge));

        bool Inside(Spot at) => at.X >= 0 && at.X <= Side && at.Y >= 0 && at.Y <= Side;

        bool Near(double rim) =>
            Clip(-rim - a.X, b.X - a.X)
            && Clip(a.X - Side - rim, a.X - b.X)
            && Clip(-rim - a.Y, b.Y - a.Y)
            && Clip(a.Y - Side - rim, a.Y - b.Y);

        // Keeps shares t with need <= gain * t. From X -100 to 300 at rim 0, need 100 and gain 400
        // raise low to .25.
        bool Clip(double need, double gain)
        {
            if (gain == 0)
                return need <= 0;
            var share = need / gain;
            if (gain > 0)
                low = Math.Max(low, share);
            else
                high = Math.Min(high, share);
            return low < high;
        }

        int Node(Spot at)
        {
            // Railways get their own nodes, even where a street has one.
            var key = (Shape.Step(at), kind == RoadKind.Rail);
            if (nodes.TryGetValue(key, out var node))
                return node;
            map.Nodes.Add(key.Item1);
            return nodes[key] = map.Nodes.Count - 1;
        }
    }
}
