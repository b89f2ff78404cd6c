namespace Country;

/// <summary>Outlines of water in a square, from distances to the shore on a grid that neighbouring squares share.</summary>
static class Shore
{
    /// <param name="dry">Distance to the water at a grid point; negative in water.</param>
    /// <param name="count">Cells in a row.</param>
    /// <param name="step">The side of a cell.</param>
    public static List<Spot[]> Trace(Func<int, int, double> dry, int count, double step)
    {
        // one more row of dry points lies on the edge itself, so every outline closes along it
        int side = count + 3;
        var level = new double[side, side];
        bool any = false;
        for (int j = 0; j < side; j++)
        for (int i = 0; i < side; i++)
        {
            bool edge = i == 0 || j == 0 || i == side - 1 || j == side - 1;
            level[i, j] = edge ? 1 : dry(i - 1, j - 1);
            any |= level[i, j] < 0;
        }
        List<Spot[]> rings = [];
        if (!any)
            return rings;

        // lines run with the water on their right and are named by the grid edges on which they begin and end
        var next = new Dictionary<(int, int, int), (int, int, int)>();
        for (int j = 0; j + 1 < side; j++)
        for (int i = 0; i + 1 < side; i++)
        {
            int wet =
                (level[i, j] < 0 ? 1 : 0)
                | (level[i + 1, j] < 0 ? 2 : 0)
                | (level[i + 1, j + 1] < 0 ? 4 : 0)
                | (level[i, j + 1] < 0 ? 8 : 0);
            if (wet is 0 or 15)
                continue;
            (int, int, int) top = (i, j, 0),
                right = (i + 1, j, 1),
                bottom = (i, j + 1, 0),
                left = (i, j, 1);
            switch (wet)
            {
                case 1:
                    next[top] = left;
                    break;
                case 2:
                    next[right] = top;
                    break;
                case 3:
                    next[right] = left;
                    break;
                case 4:
                    next[bottom] = right;
                    break;
                case 5:
                    next[top] = right;
                    next[bottom] = left;
                    break;
                case 6:
                    next[bottom] = top;
                    break;
                case 7:
                    next[bottom] = left;
                    break;
                case 8:
                    next[left] = bottom;
                    break;
                case 9:
                    next[top] = bottom;
                    break;
                case 10:
                    next[left] = top;
                    next[right] = bottom;
                    break;
                case 11:
                    next[right] = bottom;
                    break;
                case 12:
                    next[left] = right;
                    break;
                case 13:
                    next[top] = right;
                    break;
                case 14:
                    next[left] = top;
                    break;
            }
        }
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
}
