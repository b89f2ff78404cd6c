namespace Country;

/// <summary>
/// The main roads and railways of the whole country, laid once and read from a table.
/// Roads run along the corners of the town plan, railways cross the borders between its quarters, so they never lie on each other.
/// </summary>
sealed class Network
{
    static readonly (int X, int Y)[] Steps = [(1, 0), (0, 1), (-1, 0), (0, -1), (1, 1), (-1, 1), (-1, -1), (1, -1)];

    /// <summary>How far a corner moves out of the grid so that its main road runs smoothly.</summary>
    public Dictionary<(int, int), Spot> Bends { get; } = [];

    /// <summary>Main roads by the upper left corner of their quarter and the way they take: 0 along the top, 1 down the left side, 2 and 3 across.</summary>
    public Dictionary<(int, int, int), (RoadKind Kind, int Route)> Roads { get; } = [];

    /// <summary>Where railways cross a border (named like the roads), as a share of its length.</summary>
    public Dictionary<(int, int, int), double> Gates { get; } = [];

    /// <summary>Railways in a quarter, from side to side: 0 top, 1 right, 2 bottom, 3 left.</summary>
    public Dictionary<(int, int), List<(int From, int To)>> Tracks { get; } = [];

    public List<(Spot A, Spot B, RoadKind Kind)> Lines { get; } = [];
    public List<(int Route, RoadKind Kind, (int, int) From, (int, int) To)> Routes { get; } = [];

    /// <summary>Quarters with a station, and the sides to which their lines leave.</summary>
    public Dictionary<(int, int), List<int>> Stations { get; } = [];

    readonly HashSet<(int, int)> crossings = [];

    /// <param name="facts">Tells the squares of towns; railways pass close to those at their stations.</param>
    /// <param name="table">Other ways than the built-in ones.</param>
    public Network(Facts? facts = null, IEnumerable<string>? table = null)
    {
        foreach (var town in facts?.Towns ?? [])
            crossings.Add(Plan.Crossing(town));
        var route = 0;
        foreach (var line in table ?? Facts.Lines("ways"))
        {
            var part = line.Split(' ');
            var kind = (RoadKind)int.Parse(part[1]);
            var way = new (int X, int Y)[part[4].Length + 1];
            way[0] = (int.Parse(part[2]), int.Parse(part[3]));
            for (var i = 1; i < way.Length; i++)
            {
                var step = Steps[part[4][i - 1] - '0'];
                way[i] = (way[i - 1].X + step.X, way[i - 1].Y + step.Y);
            }
            var shift = kind == RoadKind.Rail ? 1 : .5;
            for (var i = 0; i < way.Length - 1; i += 3)
            {
                var (a, b) = (way[i], way[Math.Min(i + 3, way.Length - 1)]);
                Lines.Add(
                    (
                        new((a.X + shift) * Plan.Side, (a.Y + shift) * Plan.Side),
                        new((b.X + shift) * Plan.Side, (b.Y + shift) * Plan.Side),
                        kind
                    )
                );
            }
            if (kind == RoadKind.Rail)
                AddTrack(way);
            else
            {
                Routes.Add((route, kind, way[0], way[^1]));
                AddRoad(way, kind, route++);
            }
        }
        // lines that end at the same station go on into each other; a single one runs on to the next street
        foreach (var (quarter, sides) in Stations)
        {
            int first = sides[0],
                second = sides.Contains((first + 2) % 4) || sides.Count == 1 ? (first + 2) % 4 : sides[1];
            Join(quarter, first, second);
            foreach (var side in sides)
                if (side != first && side != second)
                    Join(quarter, side, first);
        }
    }

    void AddRoad((int X, int Y)[] way, RoadKind kind, int route)
    {
        for (var i = 0; i < way.Length; i++)
        {
            var move = (Middle(way, i) - new Spot(way[i].X, way[i].Y)) * Plan.Side;
            Bends.TryAdd(way[i], move.Length > 135 ? move.Unit * 135 : move);
            if (i == 0)
                continue;
            var (a, b) = (way[i - 1], way[i]);
            var corner = (X: Math.Min(a.X, b.X), Y: Math.Min(a.Y, b.Y));
            var way4 =
                a.Y == b.Y ? 0
                : a.X == b.X ? 1
                : (b.X - a.X) * (b.Y - a.Y) > 0 ? 2
                : 3;
            // expressways end a kilometre before the square of a town
            Roads.TryAdd(
                (corner.X, corner.Y, way4),
                (kind == RoadKind.Expressway && (i < 3 || i > way.Length - 3) ? RoadKind.Highway : kind, route)
            );
        }
    }

    void AddTrack((int X, int Y)[] way)
    {
        var before = -1;
        var gates = new (int X, int Y, int Way)[way.Length - 1];
        for (var i = 1; i < way.Length; i++)
        {
            var (a, b) = (way[i - 1], way[i]);
            var side =
                b.X > a.X ? 1
                : b.X < a.X ? 3
                : b.Y > a.Y ? 2
                : 0;
            gates[i - 1] = side switch
            {
                0 => (a.X, a.Y, 0),
                1 => (b.X, a.Y, 1),
                2 => (a.X, b.Y, 0),
                _ => (a.X, a.Y, 1),
            };
            if (before < 0)
                End(a, side);
            else
                Join(a, before, side);
            before = (side + 2) % 4;
        }
        if (before >= 0)
            End(way[^1], before);
        Straighten(way, gates);
    }

    /// <summary>Slides the gates along their borders until the line through them bends softly.</summary>
    void Straighten((int X, int Y)[] way, (int X, int Y, int Way)[] gates)
    {
        var free = Array.ConvertAll(gates, gate => Gates.TryAdd(gate, .5));
        foreach (var (gate, (x, y)) in ((int, (int, int))[])[(0, way[0]), (gates.Length - 1, way[^1])])
        {
            // a station's square lies at one of the corners of its quarter
            var corner = Array.FindIndex([(x, y), (x + 1, y), (x, y + 1), (x + 1, y + 1)], crossings.Contains);
            if (corner < 0 || !free[gate])
                continue;
            free[gate] = false;
            Gates[gates[gate]] = (gates[gate].Way == 0 ? corner % 2 : corner / 2) == 0 ? .27 : .73;
        }
        // the middles of the stations are the ends
        var line = new Spot[gates.Length + 2];
        (line[0], line[^1]) = (new(way[0].X + .5, way[0].Y + .5), new(way[^1].X + .5, way[^1].Y + .5));
        for (var k = 0; k < gates.Length; k++)
            line[k + 1] = At(gates[k], Gates[gates[k]]);
        for (var turn = 0; turn < 40; turn++)
        for (var k = 1; k <= gates.Length; k++)
        {
            if (!free[k - 1])
                continue;
            Spot low = line[k - 1],
                high = line[k + 1],
                along = high - low;
            var wish =
                k == 1 || k == gates.Length
                    ? (low + high) * .5
                    : (low + high) * (2 / 3.0) - (line[k - 2] + line[k + 2]) * (1 / 6.0);
            // on along the line to the border
            var (x, y, side) = gates[k - 1];
            line[k] = At(
                gates[k - 1],
                Math.Clamp(
                    side == 0
                        ? Slide(wish.X, along.X, along.Y, y - wish.Y) - x
                        : Slide(wish.Y, along.Y, along.X, x - wish.X) - y,
                    .13,
                    .87
                )
            );
        }
        for (var k = 0; k < gates.Length; k++)
            if (free[k])
                Gates[gates[k]] = gates[k].Way == 0 ? line[k + 1].X - gates[k].X : line[k + 1].Y - gates[k].Y;

        static Spot At((int X, int Y, int Way) gate, double share) =>
            gate.Way == 0 ? new(gate.X + share, gate.Y) : new(gate.X, gate.Y + share);
    }

    static double Slide(double from, double gain, double across, double off) =>
        from + (Math.Abs(across) < .2 ? 0 : gain / across * off);

    void End((int, int) quarter, int side)
    {
        if (!Stations.TryGetValue(quarter, out var sides))
            Stations[quarter] = sides = [];
        if (!sides.Contains(side))
            sides.Add(side);
    }

    void Join((int, int) quarter, int from, int to)
    {
        if (!Tracks.TryGetValue(quarter, out var list))
            Tracks[quarter] = list = [];
        // a side that can already be reached needs no second curve
        var reached = new HashSet<int> { from };
        for (var turn = 0; turn < 3; turn++)
            foreach (var (a, b) in list)
                if (reached.Contains(a) || reached.Contains(b))
                    reached.UnionWith([a, b]);
        if (!reached.Contains(to))
            list.Add((from, to));
    }

    /// <summary>A corner of the way, averaged with its neighbours for a smoother line.</summary>
    static Spot Middle((int X, int Y)[] way, int at)
    {
        var reach = Math.Min(4, Math.Min(at, way.Length - 1 - at));
        Spot sum = default;
        double weight = 0;
        for (var k = -reach; k <= reach; k++)
        {
            double pull = reach + 1 - Math.Abs(k);
            sum += new Spot(way[at + k].X, way[at + k].Y) * pull;
            weight += pull;
        }
        return sum * (1 / weight);
    }
}
