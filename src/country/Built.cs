namespace Country;

/// <summary>A straight piece of a street, and where it lies on its wall.</summary>
readonly record struct Street(Spot A, Spot B, RoadKind Kind, Wall Wall, double From, double To);

/// <summary>What stands in a quarter: streets that lead somewhere, plots, buildings, parks and fields.</summary>
sealed class Built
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

    void Fill(Block block, bool square)
    {
        var ring = block.Sides.ConvertAll(side => Plan.Bend(side.Start));
        var plot = Plot(block, ring);
        var area = plot.Count < 3 ? 0 : Shape.Area(plot);
        if (area < 120)
            return;
        var middle = Shape.Middle(plot);
        double people = ground.People(middle),
            luck = dice.Next(),
            dry = ground.Dry(middle),
            steep = ground.Steep(middle),
            far = 0;
        if (dry < -420)
            return;
        // far from water and woods, later checks for them are skipped
        foreach (var at in ring)
            far = Math.Max(far, (at - middle).Length);
        roadside.Dry = builder.Dry = dry > far * 1.7 + 40;
        builder.Open = people > .6 || steep < .05;
        FindFronts(block, ring);
        var wood = steep > .1 && ground.Wooded(middle);
        var scene =
            square || people > .8 ? Scene.City
            : wood && !Quarter.Pond ? Scene.Wood
            : people > .26 || Quarter.Pond ? Scene.Suburb
            : ground.Village(middle) ? Scene.Village
            : Scene.Field;
        foreach (var front in fronts)
            roadside.Line(front, scene, block.Verge);

        if (block.Verge || wood && ground.Wooded(ring, middle))
            return;
        if (Quarter.Pond)
            Pond(plot, people);
        else if (wood)
            Farm(plot);
        else if (people > .4 && ground.Harbour(ring))
            Quay(ring, plot);
        else if (dry < -20)
            return;
        else if (area > 90000 && people > .45)
            Park(plot, "中央公園");
        else if (square)
        {
            Cover(RegionKind.Plaza, plot);
            roadside.Forecourt(plot);
        }
        else if (people > .8)
            Centre(plot, luck);
        else if (people > .26)
            Suburb(plot, middle, area, people, luck);
        // villages are islands in the fields, with a grove beside them
        else if (Near(plot))
        {
            if (luck < .88)
                Place(BuildingKind.Farm, plot, 720, .85);
            else
                Cover(RegionKind.Forest, Shape.Round(plot));
        }
        else if (luck < .26 && ground.Village(middle + (plot[0] - middle) * 2.4) || luck < .85 && Ground.Grove(middle))
            Cover(RegionKind.Forest, Shape.Round(plot));
        else
            Farm(plot);
    }

    /// <summary>What its streets leave of a block.</summary>
    static IReadOnlyList<Spot> Plot(Block block, List<Spot> ring)
    {
        IReadOnlyList<Spot> plot = ring;
        for (var k = 0; k < ring.Count && plot.Count > 2; k++)
        {
            var kind = block.Sides[k].Wall.Kind;
            plot = Shape.Keep(
                plot,
                ring[k],
                (ring[(k + 1) % ring.Count] - ring[k]).Unit,
                kind == RoadKind.None ? 0 : kind.Half() + (kind.Half() > 5 ? 4 : 2.5)
            );
        }
        return plot;
    }

    /// <summary>Collects the sides of a block on which a street was really built, since houses face those.</summary>
    void FindFronts(Block block, List<Spot> ring)
    {
        fronts.Clear();
        for (var k = 0; k < ring.Count; k++)
        {
            Spot a = ring[k],
                b = ring[(k + 1) % ring.Count];
            var wall = block.Sides[k].Wall;
            if (wall.Kind != RoadKind.None && Stands(block.Sides[k], a, b))
                fronts.Add(
                    new(
                        a,
                        (b - a).Unit,
                        wall.Kind.Half() + 3,
                        wall == Quarter.Arcade && Arcade is not null,
                        block.Sides[k]
                    )
                );
        }
    }

    void Pond(IReadOnlyList<Spot> plot, double people)
    {
        var home = new Spot((Quarter.I + 1) * Plan.Side, (Quarter.J + 1) * Plan.Side);
        if (people < .3)
            Farm(plot);
        Cover(
            RegionKind.Park,
            people < .3 ? [.. pond.Select(at => Plan.Bend(at + (at - home).Unit * 60))] : Shape.Round(plot),
            "池公園"
        );
    }

    /// <summary>A quay is paved all over, so its sheds need no street.</summary>
    void Quay(List<Spot> ring, IReadOnlyList<Spot> plot)
    {
        Cover(RegionKind.Plaza, ring);
        if (fronts.Count == 0)
            for (var k = 0; k < plot.Count; k++)
                fronts.Add(new(plot[k], (plot[(k + 1) % plot.Count] - plot[k]).Unit, 0, false, default));
        Place(BuildingKind.Warehouse, plot, 1500, .72);
    }

    void Centre(IReadOnlyList<Spot> plot, double luck)
    {
        if (luck < .06)
            Park(plot, "公園");
        else if (luck < .075)
        {
            Park(plot, "公園");
            builder.Alone(BuildingKind.Tower, plot, Names.Park(ref dice) + "タワー");
        }
        else
        {
            Cover(RegionKind.Plaza, plot);
            Place(BuildingKind.Office, plot, 1150, .94);
        }
    }

    void Suburb(IReadOnlyList<Spot> plot, Spot middle, double area, double people, double luck)
    {
        if (luck < .05 && area > 1800)
            Park(plot, "公園");
        else if (luck < .08 && area > 3800)
        {
            Cover(RegionKind.School, plot);
            builder.Alone(
                BuildingKind.School,
                Shape.Keep(plot, middle, Shape.Along(plot), 2),
                Names.Park(ref dice) + "小学校"
            );
        }
        else if (luck < .095)
        {
            Park(plot, null);
            builder.Alone(BuildingKind.Temple, plot, Names.Temple(ref dice));
        }
        else if (luck < .102 && people > .5)
        {
            Park(plot, null);
            builder.Alone(BuildingKind.Tower, plot, Names.Park(ref dice) + "タワー");
        }
        else if (luck < .125 && people < .6 && area > 3000)
        {
            Cover(RegionKind.Plaza, plot);
            builder.Alone(BuildingKind.Factory, plot, Names.Park(ref dice) + "工場");
        }
        else if (luck < .17 && people < .45)
            Farm(plot);
        else
            Place(BuildingKind.House, plot, people > .55 ? 560 : 440, people > .4 ? .96 : .88);
    }

    /// <summary>Whether houses stand in any corner of a plot.</summary>
    bool Near(IReadOnlyList<Spot> plot)
    {
        foreach (var corner in plot)
            if (ground.Settled(corner))
                return true;
        return ground.Settled(Shape.Middle(plot));
    }

    /// <summary>Whether the street along a side was built and kept. Those round the quarter cross brooks.</summary>
    bool Stands(Side side, Spot a, Spot b)
    {
        if (side.Wall.Kind.Main())
            return true;
        double half = side.Wall.Kind.Half() + 3,
            share = (side.From + side.To) / 2;
        if (Array.IndexOf(Quarter.Borders, side.Wall) >= 0)
            return ground.Dry(Spot.Between(a, b, .5)) > half || ground.Dry(a) > half && ground.Dry(b) > half;
        return Streets.Exists(street => street.Wall == side.Wall && street.From <= share && street.To >= share);
    }

    void Cover(RegionKind kind, IReadOnlyList<Spot> plot, string? name = null) =>
        Regions.Add(new(kind, [.. plot], (byte)dice.Next(4), name is null ? null : Names.Park(ref dice) + name));

    void Park(IReadOnlyList<Spot> plot, string? name)
    {
        Cover(RegionKind.Park, Shape.Round(plot), name);
        roadside.Garden(plot);
    }

    void Farm(IReadOnlyList<Spot> plot)
    {
        List<List<Spot>> parts = [];
        Shape.Divide(plot, 3200, ref dice, parts);
        // each plain has its crop, which changes with the way
        var crop = dice.Next() < .7 ? (int)((Chance.Wave(Shape.Middle(plot), 900, 52) + 1) * 2.49) : dice.Next(5);
        foreach (var part in parts)
        {
            // single farms stand among the fields, in their own trees
            var middle = Shape.Middle(part);
            if (dice.Next() < .07 && Nearest(middle) is var (front, away) && away < 60 && !ground.Wooded(middle))
            {
                builder.Build(BuildingKind.Farm, part, middle, front.Way.Right * -1);
                roadside.Yard(part);
            }
            else
                Field(part, crop);
        }
    }

    (Front Front, double Away) Nearest(Spot at)
    {
        var nearest = double.MaxValue;
        Front front = default;
        foreach (var one in fronts)
            if (Spot.Cross(one.Way, at - one.From) - one.Off is var away && away < nearest)
            {
                nearest = away;
                front = one;
            }
        return (front, nearest);
    }

    void Field(List<Spot> part, int crop)
    {
        // woods grow over the edges of fields
        if (Shape.Shrink(part, 1.2) is not { Count: > 2 } field || ground.Wooded(field, Shape.Middle(field)))
            return;
        Regions.Add(new(RegionKind.Field, [.. field], (byte)(dice.Next() < .8 ? crop : dice.Next(5))));
        roadside.Field(field);
    }

    void Place(BuildingKind kind, IReadOnlyList<Spot> plot, double size, double share)
    {
        if (plot.Count < 3)
            return;
        List<List<Spot>> parts = [];
        Shape.Divide(plot, size, ref dice, parts);
        var crop = dice.Next(5);
        var edge = kind is BuildingKind.House or BuildingKind.Farm && ground.People(Shape.Middle(plot)) < .36;
        foreach (var part in parts)
        {
            if (dice.Next() > share)
                continue;
            var middle = Shape.Middle(part);
            // towns and villages fray out into gardens
            if (edge && !ground.Settled(middle))
            {
                if (dice.Next() < .6)
                    Field(part, crop);
                continue;
            }
            // the front looks to the nearest street; plots behind others stay gardens
            var (front, nearest) = Nearest(middle);
            if (nearest > Math.Sqrt(Shape.Area(part)) * .95)
                continue;
            builder.Build(
                front.Shops && kind != BuildingKind.Office ? BuildingKind.Shop : kind,
                part,
                middle,
                front.Way.Right * -1
            );
        }
    }
}
