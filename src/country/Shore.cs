namespace Country;

/// <summary>Outlines of water in a square, from distances to the shore on a grid that neighbouring squares share.</summary>
static class Shore
{
    /// <summary>
    /// The table for marching squares: the lines through a cell, from side to side (top, right, bottom, left), with the water on their right.
    /// The index is the sum of the wet corners: 1, 2, 4 and 8 clockwise from the upper left one.
    /// </summary>
    static readonly string[] Lines =
    [
        "",
        "TL",
        "RT",
        "RL",
        "BR",
        "TRBL",
        "BT",
        "BL",
        "LB",
        "TB",
        "LTRB",
        "RB",
        "LR",
        "TR",
        "LT",
        "",
    ];

    /// <param name="dry">Distance to the water at a grid point; negative in water.</param>
    /// <param name="count">Cells in a row.</param>
    /// <param name="step">The side of a cell.</param>
    public static List<Spot[]> Trace(Func<int, int, double> dry, int count, double step)
    {
        // one more row of dry points lies on the edge itself, so every outline closes along it
        var side = count + 3;
        var level = new double[side, side];
        var any = false;
        for (var j = 0; j < side; j++)
        for (var i = 0; i < side; i++)
        {
            var edge = i == 0 || j == 0 || i == side - 1 || j == side - 1;
            level[i, j] = edge ? 1 : dry(i - 1, j - 1);
            any |= level[i, j] < 0;
        }
        List<Spot[]> rings = [];
        if (!any)
            return rings;

        var next = Follow(level);
        while (next.Count > 0)
        {
            var start = next.Keys.First();
            List<Spot> ring = [];
            for (var edge = start; next.Remove(edge, out var follow); edge = follow)
            {
                var at = Cross(edge);
                if (ring.Count == 0 || (ring[^1] - at).Length > .05)
                    ring.Add(at);
            }
            if (ring.Count > 2)
                rings.Add([.. ring]);
        }
        return rings;

        Spot Cross((int I, int J, int Way) edge)
        {
            var (i, j) = edge.Way == 0 ? (edge.I + 1, edge.J) : (edge.I, edge.J + 1);
            double a = level[edge.I, edge.J],
                b = level[i, j],
                share = a / (a - b);
            return Spot.Between(new(Place(edge.I), Place(edge.J)), new(Place(i), Place(j)), share);
        }
        double Place(int index) => Math.Clamp(index - 1, 0, count) * step;
    }

    /// <summary>
    /// For each edge of the grid that an outline crosses, the edge that it crosses next.
    /// An edge is named by its first point, and 0 along the row or 1 down.
    /// </summary>
    static Dictionary<(int I, int J, int Way), (int, int, int)> Follow(double[,] level)
    {
        var next = new Dictionary<(int, int, int), (int, int, int)>();
        var side = level.GetLength(0);
        for (var j = 0; j + 1 < side; j++)
        for (var i = 0; i + 1 < side; i++)
        {
            var lines = Lines[
                (level[i, j] < 0 ? 1 : 0)
                    | (level[i + 1, j] < 0 ? 2 : 0)
                    | (level[i + 1, j + 1] < 0 ? 4 : 0)
                    | (level[i, j + 1] < 0 ? 8 : 0)
            ];
            for (var k = 0; k < lines.Length; k += 2)
                next[Edge(i, j, lines[k])] = Edge(i, j, lines[k + 1]);
        }
        return next;
    }

    static (int, int, int) Edge(int i, int j, char side) =>
        side switch
        {
            'T' => (i, j, 0),
            'R' => (i + 1, j, 1),
            'B' => (i, j + 1, 0),
            _ => (i, j, 1),
        };
}
