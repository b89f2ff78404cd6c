namespace Country;

/// <summary>A straight piece of a street, and where it lies on its wall.</summary>
readonly record struct Street(Spot A, Spot B, RoadKind Kind, Wall Wall, double From, double To);

/// <summary>What stands in a quarter: streets that lead somewhere, plots, buildings, parks and fields.</summary>
sealed partial class Built
{
    /// <summary>Half the length of a station.</summary>
    const double LargeStation = 46,
        SmallStation = 28;

    readonly Plan plan;
    readonly Ground ground;
    readonly string? station;
    readonly List<Front> fronts = [];
    Spot[] pond = [];
    readonly Roadside roadside;
    readonly Builder builder;
    Dice dice;

    public Quarter Quarter { get; }
    public List<Street> Streets { get; } = [];
    public List<(Spot A, Spot B)> Tracks { get; } = [];
    public List<Region> Regions { get; } = [];
    public List<Building> Buildings { get; } = [];
    public List<Thing> Things { get; } = [];
    public string? Arcade { get; }

    /// <summary>The squares of towns at the corners: upper left, upper right, lower left, lower right.</summary>
    public Square?[] Squares { get; }

    public Built(Plan plan, int i, int j, string? station)
    {
        this.plan = plan;
        ground = plan.Ground;
        this.station = station;
        Quarter = new(plan, i, j);
        dice = new(Chance.Bits(i, j, 41));
        Squares = [plan.Square(i, j), plan.Square(i + 1, j), plan.Square(i, j + 1), plan.Square(i + 1, j + 1)];
        roadside = new(ground, Things, Squares, new(Chance.Bits(i, j, 46)));
        builder = new(ground, Buildings, Squares, i, j);
        foreach (var (a, b, from, to) in Quarter.Tracks)
        {
            Spot[] line = [.. plan.Turn(i, j, from, b), .. plan.Turn(i, j, to, a).Reverse()];
            for (var k = 1; k < line.Length; k++)
                foreach (var piece in Pieces(line[k - 1], line[k], 60))
                {
                    Tracks.Add(piece);
                    // not where it crosses a street
                    if (Math.Min((piece.A - Plan.Bend(a)).Length, (piece.B - Plan.Bend(b)).Length) > 25)
                        roadside.Mast(piece.A, piece.B);
                }
            if (plan.Ends(i, j, from))
                roadside.Buffer(Plan.Bend(line[0]), b - a);
            if (plan.Ends(i, j, to))
                roadside.Buffer(Plan.Bend(line[^1]), a - b);
            // a border belongs to two quarters, and only one of them adds the barriers
            foreach (var (side, gate) in ((int, Spot)[])[(from, a), (to, b)])
                if (side is 0 or 3 && Quarter.Borders[side].Kind != RoadKind.None)
                    roadside.Crossing(Quarter.Borders[side], gate);
        }
        if (Quarter.Pond)
            Walk();
        Pave();
        if (Quarter.Arcade is { } arcade && ground.People(Plan.Bend(arcade.At(.5))) > .4)
        {
            Arcade = Names.Park(ref dice) + "商店街";
            roadside.Arcade(arcade);
        }
        var square = station is null || Quarter.Tracks.Count == 0 ? null : Stop();
        foreach (var block in Quarter.Blocks)
            if (!block.Track)
                Fill(block, block == square);
        if (Quarter.Pond || Math.Abs(ground.Dry(Plan.Bend(new((i + 1) * Plan.Side, (j + 1) * Plan.Side)))) < 480)
            roadside.Shore(new((i + .5) * Plan.Side, (j + .5) * Plan.Side), Quarter.Pond);
        Tidy();
    }

    /// <summary>Many quarters are kept, so each keeps only what tiles are made of.</summary>
    void Tidy()
    {
        Quarter.Blocks.Clear();
        Quarter.Blocks.TrimExcess();
        fronts.Clear();
        fronts.TrimExcess();
        Streets.TrimExcess();
        Regions.TrimExcess();
        Buildings.TrimExcess();
        Things.TrimExcess();
    }

    /// <summary>Applies the bends of the land to a straight line of the plan, and returns it as straight pieces.</summary>
    internal static IEnumerable<(Spot A, Spot B)> Pieces(Spot a, Spot b, double longest)
    {
        var count = Math.Max(1, (int)Math.Ceiling((b - a).Length / longest));
        var last = Plan.Bend(a);
        for (var k = 1; k <= count; k++)
        {
            var next = Plan.Bend(Spot.Between(a, b, k / (double)count));
            yield return (last, next);
            last = next;
        }
    }

    internal bool Dry(Spot a, Spot b, double half) =>
        ground.Dry(a) > half && ground.Dry(b) > half && ground.Dry(Spot.Between(a, b, .5)) > half;

    /// <summary>A path round the pond, with ways to it from the streets.</summary>
    void Walk()
    {
        var middle = new Spot((Quarter.I + 1) * Plan.Side, (Quarter.J + 1) * Plan.Side);
        var ring = pond = new Spot[16];
        Spot way = new(0, -1);
        for (var k = 0; k < ring.Length; k++, way = way.Sixteenth)
        {
            double far = 60;
            while (far < 240 && ground.Dry(Plan.Bend(middle + way * far)) < 13)
                far += 9;
            ring[k] = middle + way * far;
        }
        var any = false;
        for (var k = 0; k < 4; k++)
            if (Quarter.Borders[k].Kind is not (RoadKind.None or RoadKind.Expressway))
            {
                any = true;
                Quarter.Borders[k].Add(.5);
                Quarter.Walls.Add(new(Quarter.Borders[k].At(.5), ring[k * 4], RoadKind.Path));
            }
        for (var k = 0; any && k < ring.Length; k++)
            Quarter.Walls.Add(new(ring[k], ring[(k + 1) % ring.Length], RoadKind.Path));
    }

    void Pave()
    {
        foreach (var wall in Quarter.Walls)
        {
            if (wall.Kind == RoadKind.None)
                continue;
            for (var k = 1; k < wall.Nodes.Count; k++)
                foreach (var (a, b) in Pieces(wall.At(wall.Nodes[k - 1]), wall.At(wall.Nodes[k]), 150))
                    if (wall.Kind.Main() || Dry(a, b, wall.Kind.Half() + 5))
                        Streets.Add(new(a, b, wall.Kind, wall, wall.Nodes[k - 1], wall.Nodes[k]));
        }
        // streets that the water cut off are taken back to the last corner
        HashSet<Spot> firm = [];
        foreach (var border in Quarter.Borders)
            if (border.Kind != RoadKind.None)
                foreach (var node in border.Nodes)
                    if (Plan.Bend(border.At(node)) is var at && ground.Dry(at) > border.Kind.Half())
                        firm.Add(at);
        for (var again = true; again; )
        {
            var ends = new Dictionary<Spot, int>();
            foreach (var street in Streets)
            {
                ends[street.A] = ends.GetValueOrDefault(street.A) + 1;
                ends[street.B] = ends.GetValueOrDefault(street.B) + 1;
            }
            again =
                Streets.RemoveAll(street =>
                    !street.Kind.Main()
                    && (
                        ends[street.A] == 1 && !firm.Contains(street.A)
                        || ends[street.B] == 1 && !firm.Contains(street.B)
                    )
                ) > 0;
        }
    }

    /// <summary>A station lies over its tracks and looks to the town's square; the block in front of it is free.</summary>
    Block? Stop()
    {
        var (a, b, _, _) = Quarter.Tracks[0];
        var corner = Math.Max(0, Array.FindIndex(Squares, square => square is not null));
        var town = plan.Corner(Quarter.I + corner % 2, Quarter.J + corner / 2);
        var way = (b - a).Unit;
        if (Spot.Dot(town - a, way.Right) < 0)
            way *= -1;
        if (Platform(a, b, town) is not var (middle, half, free))
            return null;
        Spot from = Plan.Bend(middle - way * half),
            to = Plan.Bend(middle + way * half);
        var at = Spot.Between(from, to, .5);
        // the masts beside the rails would stand in its roof
        Things.RemoveAll(thing => thing.Kind == ThingKind.Pole && (thing.At - at).Length < half + 2);
        var big = half == LargeStation;
        Buildings.Add(
            new(
                BuildingKind.Station,
                big ? Form.Steps : Form.Arch,
                at,
                (to - from).Unit.Right,
                half,
                Math.Clamp(free, 3, 5.5),
                big ? 17 : 9,
                0,
                station + "駅"
            )
        );
        var square = middle + way.Right * 42;
        return Quarter
            .Blocks.Where(block => !block.Track && !block.Verge)
            .MinBy(block => (block.Middle - square).Length);
    }

    /// <summary>Where a station has room between the streets beside the rails and those that cross them: near the town, and a large one if it can be.</summary>
    (Spot Middle, double Half, double Free)? Platform(Spot a, Spot b, Spot town)
    {
        (Spot, double, double)? found = null;
        double best = double.MinValue,
            length = (b - a).Length,
            nearest = town.Along(a, b);
        var large = ground.People(Plan.Bend(Spot.Between(a, b, .5))) > .6;
        foreach (var half in large ? [LargeStation, SmallStation] : (double[])[SmallStation])
        {
            var edge = Math.Min(.5, (half + 20) / length);
            var reach = (b - a).Unit * half;
            for (var k = 0; k <= 20; k++)
            {
                var share = edge + (1 - 2 * edge) * k / 20;
                var middle = Spot.Between(a, b, share);
                if (ground.Dry(Plan.Bend(middle)) < 30)
                    continue;
                double free = Free(middle - reach, middle + reach),
                    worth = free + half / 10 - Math.Abs(share - nearest) * length / 100;
                if (worth <= best)
                    continue;
                best = worth;
                found = (middle, half, free);
            }
        }
        return found;
    }

    /// <summary>The distance between a line of the plan and the nearest street's edge; negative where a street crosses it.</summary>
    double Free(Spot from, Spot to)
    {
        Spot a = Plan.Bend(from),
            b = Plan.Bend(to);
        var free = double.MaxValue;
        for (var k = 0; k <= 10; k++)
            foreach (var street in Streets)
                free = Math.Min(free, Spot.Between(a, b, k / 10.0).To(street.A, street.B) - street.Kind.Half());
        return free;
    }
}
