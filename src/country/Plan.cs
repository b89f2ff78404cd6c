namespace Country;

/// <summary>
/// The town plan: a bent grid of quarters, each about 500 metres wide, that covers the whole country.
/// Everything here follows from the numbers of a corner or a border alone, so neighbours always agree.
/// </summary>
sealed class Plan(Ground ground, Network network)
{
    public const int Side = 512;
    readonly Dictionary<(int I, int J), Town> towns = [];

    /// <summary>The corner that is the main crossing of a town.</summary>
    public static (int I, int J) Crossing(Town town) =>
        ((int)Math.Round(town.At.X / Side - .5), (int)Math.Round(town.At.Y / Side - .5));

    /// <summary>Quarters with a pond.</summary>
    public HashSet<(int, int)> Ponds { get; } = [];

    public void Found(Facts facts)
    {
        foreach (var town in facts.Towns)
            towns.TryAdd(Crossing(town), town);
        foreach (var (at, _) in facts.Ponds)
            Ponds.Add(((int)at.X / Side - 1, (int)at.Y / Side - 1));
    }

    /// <summary>The free square round a corner, if a town has its crossing there. It keeps off water and railways.</summary>
    public Square? Square(int i, int j)
    {
        if (!towns.TryGetValue((i, j), out var town))
            return null;
        Spot corner = Corner(i, j),
            at = Bend(corner),
            off = at - new Spot((i + .5) * Side, (j + .5) * Side);
        var size = Math.Min(
            46 + 44 * town.Dense,
            Math.Min(ground.Dry(at) - 14, Side / 2 - 1 - Math.Max(Math.Abs(off.X), Math.Abs(off.Y)))
        );
        for (var k = 0; k < 4; k++)
            if (network.Tracks.TryGetValue((i - k % 2, j - k / 2), out var tracks))
                foreach (var (from, to) in tracks)
                    size = Math.Min(
                        size,
                        corner.To(Gate(i - k % 2, j - k / 2, from), Gate(i - k % 2, j - k / 2, to)) - 22
                    );
        return new(town.Name, at, Math.Max(size, 28));
    }

    /// <summary>Where a railway crosses a side of a quarter.</summary>
    public Spot Gate(int i, int j, int side)
    {
        var (x, y, way) = side switch
        {
            0 => (i, j, 0),
            1 => (i + 1, j, 1),
            2 => (i, j + 1, 0),
            _ => (i, j, 1),
        };
        return Spot.Between(
            Corner(x, y),
            way == 0 ? Corner(x + 1, y) : Corner(x, y + 1),
            network.Gates.GetValueOrDefault((x, y, way), .5)
        );
    }

    public Ground Ground => ground;
    public Network Network => network;

    /// <summary>Where a corner lies before the land is bent. It keeps off the water and follows its main road.</summary>
    public Spot Corner(int i, int j)
    {
        var home = new Spot((i + .5) * Side, (j + .5) * Side);
        if (!network.Bends.TryGetValue((i, j), out var move))
        {
            // rice plains and city centres are regular, hills and old suburbs are not
            double people = ground.People(home),
                free = people < .16
                    ? 24 + 80 * Chance.Smooth(ground.Steep(home) * 4)
                    : 95 - 60 * Chance.Smooth(people * 2.4 - .8);
            move = new((Chance.Share(i, j, 21) * 2 - 1) * free, (Chance.Share(i, j, 22) * 2 - 1) * free);
        }
        if (towns.ContainsKey((i, j)))
            move = default;
        for (var turn = 0; turn < 3; turn++)
        {
            var dry = ground.Dry(Bend(home + move));
            if (dry > 34 || dry < -150)
                break;
            var away = new Spot(
                ground.Dry(Bend(home + move + new Spot(12, 0))) - dry,
                ground.Dry(Bend(home + move + new Spot(0, 12))) - dry
            );
            move += away.Unit * (42 - dry);
        }
        return home + (move.Length > 150 ? move.Unit * 150 : move);
    }

    static (int I, int J) Beside(int i, int j, int side) =>
        side switch
        {
            0 => (i, j - 1),
            1 => (i + 1, j),
            2 => (i, j + 1),
            _ => (i - 1, j),
        };

    /// <summary>True when the railway that leaves a quarter through this side doesn't go on in the next quarter.</summary>
    public bool Ends(int i, int j, int side) =>
        network
            .Tracks.GetValueOrDefault(Beside(i, j, side))
            ?.Exists(track => (track.From + 2) % 4 == side || (track.To + 2) % 4 == side) != true;

    /// <summary>
    /// The soft turn of a railway from a side of a quarter to the straight line inside. The next quarter's turn begins at the same place, so that the two meet.
    /// A railway that doesn't go on in the next quarter ends before the street between them.
    /// </summary>
    public Spot[] Turn(int i, int j, int side, Spot next)
    {
        var (x, y) = Beside(i, j, side);
        Spot gate = Gate(i, j, side),
            mine = Way(i, j, side),
            other = Way(x, y, (side + 2) % 4),
            own = (next - gate).Unit;
        if (other == default)
            return [gate + own * 60];
        // short lines leave less room
        var room = Math.Min(mine.Length, other.Length) * .45;
        var first = own == mine.Unit;
        mine = mine.Unit;
        other = other.Unit;
        var bow = (mine + other) * .25;
        var reach = Math.Min(Math.Min(70, room), 5 / (bow.Length + .001));
        return first
            ? [gate + bow * reach, gate + (bow + mine * 2) * (.25 * reach), gate + mine * reach]
            : [gate + bow * reach];

        Spot Way(int i, int j, int side)
        {
            foreach (var (from, to) in network.Tracks.GetValueOrDefault((i, j)) ?? [])
                if (from == side || to == side)
                    return Gate(i, j, from == side ? to : from) - gate;
            return default;
        }
    }

    /// <summary>Distorts the plan smoothly, so that straight streets bend a little and neighbours still fit together.</summary>
    public static Spot Bend(Spot at) => at + new Spot(Chance.Wave(at, 620, 23) * 26, Chance.Wave(at, 620, 24) * 26);

    /// <summary>Whether a quarter has streets of its own.</summary>
    public bool Lived(int i, int j)
    {
        var open = 0;
        for (var k = 0; k < 5; k++)
            if (
                !ground.Wooded(
                    new(
                        (i + 1 + (k == 4 ? 0 : k % 2 * .6 - .3)) * Side,
                        (j + 1 + (k == 4 ? 0 : k / 2 * .6 - .3)) * Side
                    )
                )
            )
                open++;
        return open > 0;
    }

    /// <summary>The street along a border: way 0 runs along the top of quarter (i, j), way 1 down its left side.</summary>
    public RoadKind Border(int i, int j, int way)
    {
        if (network.Roads.TryGetValue((i, j, way), out var road))
            return road.Kind;
        if (!Lived(i, j) && !(way == 0 ? Lived(i, j - 1) : Lived(i - 1, j)))
            return RoadKind.None;
        var middle = new Spot((i + (way == 0 ? 1 : .5)) * Side, (j + (way == 0 ? .5 : 1)) * Side);
        var people = ground.People(middle);
        if (people < .25 && ground.Wooded(middle))
            return RoadKind.None;
        var line = way == 0 ? j : i;
        return people > .52 && (line & 1) == 0 ? RoadKind.Arterial
            : people > .2 ? RoadKind.Road
            : RoadKind.Local;
    }

    /// <summary>Whether only one street comes to a corner.</summary>
    public bool Alone(int i, int j)
    {
        var streets = 0;
        foreach (var border in ((int, int, int)[])[(i, j, 0), (i - 1, j, 0), (i, j, 1), (i, j - 1, 1)])
            if (Border(border.Item1, border.Item2, border.Item3) != RoadKind.None)
                streets++;
        foreach (var across in ((int, int, int)[])[(i, j, 2), (i - 1, j - 1, 2), (i - 1, j, 3), (i, j - 1, 3)])
            if (network.Roads.ContainsKey(across))
                streets++;
        return streets == 1;
    }
}
