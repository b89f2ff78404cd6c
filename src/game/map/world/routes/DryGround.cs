using Country;

namespace Brevant;

/// <summary>A grid round a place that tells where one can walk with dry feet, and finds the shortest way. Lengths are in units of the country.</summary>
sealed class DryGround
{
    const double Side = 16;

    /// <summary>A step through water counts as this many steps on land.</summary>
    const float WetFeet = 60;

    /// <summary>If even the best way crosses more water than this, it is the sea, and the straight way is as good as any.</summary>
    const double Sea = 1000;

    /// <summary>Ground nearer to the water than this counts as wet.</summary>
    const double Edge = 4,
        BridgeWidth = 16;

    static readonly (int X, int Y)[] s_Neighbours =
    [
        (1, 0),
        (1, 1),
        (0, 1),
        (-1, 1),
        (-1, 0),
        (-1, -1),
        (0, -1),
        (1, -1),
    ];

    readonly Spot m_Middle;
    readonly int m_Half,
        m_Row;
    readonly bool[] m_Bridges;
    readonly HashSet<Tile> m_Asked = [];

    /// <summary>The factor by which a step counts longer in each square; 0 before it has been worked out.</summary>
    readonly float[] m_Costs;

    public DryGround(Spot middle, double reach)
    {
        m_Middle = middle;
        m_Half = (int)(reach / Side);
        m_Row = 2 * m_Half + 1;
        m_Bridges = new bool[m_Row * m_Row];
        m_Costs = new float[m_Row * m_Row];
    }

    /// <summary>Only tiles in which water is in the way are asked for their bridges.</summary>
    void FindBridges(Tile tile)
    {
        if (!m_Asked.Add(tile))
            return;
        foreach (var (from, to) in Bridge.PiecesIn(MapData.Get(tile)))
            for (double along = 0, length = (to - from).Length; along < length + Side; along += Side / 2)
                MarkBridge(Spot.Between(from, to, Math.Min(along / length, 1)));
    }

    void MarkBridge(Spot at)
    {
        var (x, y) = SquareOf(at);
        for (var i = Math.Max(x - 1, 0); i <= Math.Min(x + 1, m_Row - 1); i++)
        for (var j = Math.Max(y - 1, 0); j <= Math.Min(y + 1, m_Row - 1); j++)
            m_Bridges[j * m_Row + i] |= (PlaceOf(i, j) - at).Length < BridgeWidth;
    }

    (int X, int Y) SquareOf(Spot at) =>
        ((int)Math.Round((at.X - m_Middle.X) / Side) + m_Half, (int)Math.Round((at.Y - m_Middle.Y) / Side) + m_Half);

    Spot PlaceOf(int x, int y) => m_Middle + new Spot((x - m_Half) * Side, (y - m_Half) * Side);

    float CostOf(int x, int y)
    {
        ref var cost = ref m_Costs[y * m_Row + x];
        if (cost > 0)
            return cost;
        var at = PlaceOf(x, y);
        var isDry = MapData.Atlas.Ground.Dry(at) > Edge;
        if (!isDry)
            FindBridges(Tile.Of(at));
        return cost = isDry || m_Bridges[y * m_Row + x] ? 1 : WetFeet;
    }

    /// <summary>The corners of the shortest way from the middle to the goal, or to the edge of the ground on the way there.</summary>
    public Spot[] WayTo(Spot goal)
    {
        var lengths = new float[m_Row * m_Row];
        Array.Fill(lengths, float.MaxValue);
        var before = new int[m_Row * m_Row];
        var start = m_Half * m_Row + m_Half;
        lengths[start] = 0;
        before[start] = -1;
        var open = new PriorityQueue<int, double>();
        open.Enqueue(start, 0);
        while (open.TryDequeue(out var square, out var estimate))
        {
            var (x, y) = (square % m_Row, square / m_Row);
            var left = (goal - PlaceOf(x, y)).Length;
            if (estimate > lengths[square] + left + 1 && square != start)
                continue;
            var isEdge = x == 0 || y == 0 || x == m_Row - 1 || y == m_Row - 1;
            if (lengths[square] > Sea * WetFeet || isEdge && left > (goal - m_Middle).Length)
                break;
            if (isEdge || left < Side)
                return Corners(before, square, isEdge ? PlaceOf(x, y) : goal);
            foreach (var (right, down) in s_Neighbours)
            {
                var next = (y + down) * m_Row + x + right;
                var length =
                    lengths[square]
                    + (float)(Side * Math.Sqrt(right * right + down * down))
                        * (CostOf(x, y) + CostOf(x + right, y + down))
                        / 2;
                if (length >= lengths[next])
                    continue;
                lengths[next] = length;
                before[next] = square;
                open.Enqueue(next, length + (goal - PlaceOf(x + right, y + down)).Length);
            }
        }
        return [m_Middle, goal];
    }

    /// <summary>Simplifies the way: leaves out all squares on a straight and dry line between two others.</summary>
    Spot[] Corners(int[] before, int last, Spot end)
    {
        var squares = new List<int>();
        for (var square = last; square >= 0; square = before[square])
            squares.Add(square);
        squares.Reverse();
        var corners = new List<Spot> { m_Middle };
        for (var from = 0; from < squares.Count - 1; )
        {
            var to = from + 1;
            for (var step = 1 << 6; step > 0; step /= 2)
                while (to + step < squares.Count && IsStraight(squares[from], squares[to + step]))
                    to += step;
            corners.Add(PlaceOf(squares[to] % m_Row, squares[to] / m_Row));
            from = to;
        }
        corners[^1] = end;
        return [.. corners];
    }

    /// <summary>Whether the straight way is as dry as its ends.</summary>
    bool IsStraight(int from, int to)
    {
        var (a, b) = (PlaceOf(from % m_Row, from / m_Row), PlaceOf(to % m_Row, to / m_Row));
        for (double along = Side / 2, length = (b - a).Length; along < length; along += Side / 2)
        {
            var (x, y) = SquareOf(Spot.Between(a, b, along / length));
            if (CostOf(x, y) > 1)
                return false;
        }
        return true;
    }
}
