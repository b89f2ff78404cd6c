/*
 * Lays out the streets and blocks of one grid cell, all within the constructor. It starts from one
 * block inside the four borders and cuts it in stages: diagonal main roads, green strips beside
 * expressways, strips for railways, and last the streets, by repeated halving in Divide. Cuts go
 * through Cut, which splits the ring of sides and records the new wall in Walls. Parts marked
 * Verge or Track are passed over by later cuts, so the order of the stages matters.
 */
namespace Country;

/// <summary>Streets and blocks between four main corners, made by cutting a field again and again.</summary>
sealed class Quarter
{
    readonly Plan plan;
    /// <summary>
    /// Divide draws from this all through its recursion, so one draw more or less changes the later
    /// cuts of the quarter.
    /// </summary>
    Dice dice;

    public int I { get; }
    public int J { get; }

    /// <summary>Top, right, bottom, left; top and bottom run to the right, the others down.</summary>
    public Wall[] Borders { get; }
    public List<Wall> Walls { get; } = [];
    public List<Block> Blocks { get; } = [];

    /// <summary>Middle lines of the railways, from border to border.</summary>
    public List<(Spot A, Spot B, int From, int To)> Tracks { get; } = [];

    /// <summary>Whether the whole quarter is a park with a pond in its middle.</summary>
    public bool Pond { get; }

    /// <summary>The street with the shops, in some quarters.</summary>
    public Wall? Arcade { get; }

    public Quarter(Plan plan, int i, int j)
    {
        this.plan = plan;
        I = i;
        J = j;
        dice = new(Chance.Bits(i, j, 31));
        Spot a = plan.Corner(i, j),
            b = plan.Corner(i + 1, j),
            c = plan.Corner(i + 1, j + 1),
            d = plan.Corner(i, j + 1);
        // The right border is made under the indices of the neighbour at i + 1 and the bottom one
        // under j + 1, so both quarters at a border get the same ends, kind and gates.
        Borders = [Border(i, j, 0, a, b), Border(i + 1, j, 1, b, c), Border(i, j + 1, 0, d, c), Border(i, j, 1, a, d)];
        // Bottom and left are walked from 1 back to 0, which makes the ring clockwise; Part relies
        // on that order.
        List<Block> parts =
        [
            new([new(Borders[0], 0, 1), new(Borders[1], 0, 1), new(Borders[2], 1, 0), new(Borders[3], 1, 0)]),
        ];

        if (plan.Network.Roads.TryGetValue((i, j, 2), out var road))
            CutAll(parts, a, c, road.Kind);
        if (plan.Network.Roads.TryGetValue((i, j, 3), out road))
            CutAll(parts, b, d, road.Kind);
        // Verges come before tracks: CutAll skips what is marked here, so a railway does not cut
        // up the green strips.
        Shield(parts);
        if (plan.Network.Tracks.TryGetValue((i, j), out var tracks))
            foreach (var (from, to) in tracks)
                Lay(parts, from, to);

        // round a pond lies a park; now and then a city keeps a whole quarter as one, too
        Pond = plan.Ponds.Contains((i, j));
        bool lived = plan.Lived(i, j),
            park =
                Pond
                || parts.Count == 1
                    && Chance.Share(i, j, 33) < .015
                    && plan.Ground.People(Plan.Bend(parts[0].Middle)) > .45;
        foreach (var part in parts)
            if (part.Track || part.Verge || !lived || park)
                Blocks.Add(part);
            else
                Divide(part, 0);
        // Has to follow the loop, which adds the streets to Walls. Find gives the first wall of
        // that kind, or null.
        Arcade = Chance.Share(i, j, 36) < .6 ? Walls.Find(wall => wall.Kind == RoadKind.Road) : null;
    }

    /// <summary>No street ends at an expressway: a green strip lies beside it, and a lane beside that where people live.</summary>
    void Shield(List<Block> parts)
    {
        // Where a diagonal meets a border at about 45 degrees, a cut 25 beside it begins about 25
        // * 1.42 = 35.5 from the corner.
        const double wide = 25,
            slant = wide * 1.42;
        bool Fast(int way) =>
            plan.Network.Roads.TryGetValue((I, J, way), out var road) && road.Kind == RoadKind.Expressway;
        // a place on a border, so far from its beginning or, below 0, from its end
        Spot Off(int border, double away) => Borders[border].At((away < 0 ? 1 : 0) + away / Borders[border].Length);
        Spot a = Borders[0].A,
            b = Borders[0].B,
            c = Borders[2].B,
            d = Borders[2].A;
        // A strip's inner edge joins the two neighbouring borders: for the top one it runs from 25
        // down the left border to 25 down the right. On a border 500 long, Off turns 25 into .05
        // and -25 into .95.
        for (var k = 0; k < 4; k++)
            if (Borders[k].Kind == RoadKind.Expressway)
                Strip(
                    Borders[k].A,
                    Borders[k].B,
                    Off(k % 2 == 0 ? 3 : 0, k is 0 or 3 ? wide : -wide),
                    Off(k % 2 == 0 ? 1 : 2, k is 0 or 3 ? wide : -wide)
                );
        if (Fast(2))
        {
            Strip(a, c, Off(0, slant), Off(1, -slant));
            Strip(a, c, Off(3, slant), Off(2, -slant));
        }
        if (Fast(3))
        {
            Strip(b, d, Off(0, -slant), Off(3, -slant));
            Strip(b, d, Off(1, slant), Off(2, slant));
        }

        void Strip(Spot first, Spot last, Spot from, Spot to)
        {
            // Cut first, then mark: the middle of a strip 25 wide is about 12.5 from the
            // expressway, under the limit of 20.
            CutAll(parts, from, to, Lane(from, to));
            for (var k = 0; k < parts.Count; k++)
                if (Math.Abs(Spot.Cross((last - first).Unit, parts[k].Middle - first)) < wide * .8)
                    parts[k] = parts[k] with { Verge = true };
        }
    }

    /// <summary>
    /// Where few people live the cut still divides the land, but as None it has no width.
    /// </summary>
    RoadKind Lane(Spot a, Spot b) =>
        plan.Ground.People(Plan.Bend(Spot.Between(a, b, .5))) > .26 ? RoadKind.Local : RoadKind.None;

    Wall Border(int i, int j, int way, Spot a, Spot b)
    {
        var gates = new double[(int)(3 + Chance.Share(i, j, 32 + way) * 3)];
        // Gates stand at even gaps, moved by up to .175 of a gap: with 4 gates the first is at 1/5
        // = .2, give or take .035.
        for (var k = 0; k < gates.Length; k++)
            gates[k] = (k + 1 + (Chance.Share(i * 8 + k, j, 34 + way) - .5) * .35) / (gates.Length + 1);
        return new(a, b, plan.Border(i, j, way)) { Gates = gates };
    }

    /// <summary>Cuts a strip for a railway, with a lane on both sides where people live.</summary>
    void Lay(List<Block> parts, int from, int to)
    {
        // Keys name a border as the top or left one of a quarter, so both neighbours find the same
        // gate. Without an entry the track crosses at the middle.
        double Gate(int side) =>
            plan.Network.Gates.GetValueOrDefault(
                side switch
                {
                    0 => (I, J, 0),
                    1 => (I + 1, J, 1),
                    2 => (I, J + 1, 0),
                    _ => (I, J, 1),
                },
                .5
            );
        double s = Gate(from),
            t = Gate(to),
            half = RoadKind.Rail.Half() + 3.5;
        Wall one = Borders[from],
            two = Borders[to];
        Spot a = one.At(s),
            b = two.At(t),
            way = (b - a).Unit;
        Tracks.Add((a, b, from, to));
        var lane = Lane(a, b);
        // the same distance along the border for both quarters that it divides
        double Along(Wall wall, bool right) =>
            half / wall.Length * (Spot.Dot(wall.B - wall.A, way.Right) > 0 == right ? 1 : -1);
        // Two cuts, each 6 + 3.5 = 9.5 from the track as measured along the border; on one 475
        // long that is a share of .02. The strip between them is marked below by its middle.
        CutAll(parts, one.At(s + Along(one, false)), two.At(t + Along(two, false)), lane);
        CutAll(parts, one.At(s + Along(one, true)), two.At(t + Along(two, true)), lane);
        for (var k = 0; k < parts.Count; k++)
            if (Math.Abs(Spot.Cross(way, parts[k].Middle - a)) < half * .9)
                parts[k] = parts[k] with { Track = true };
    }

    /// <summary>
    /// Runs backwards because right halves are added at the end, where the loop no longer comes by.
    /// Snap 0 keeps planned lines in place, and a null from Cut leaves the block as it was.
    /// </summary>
    void CutAll(List<Block> parts, Spot a, Spot b, RoadKind kind)
    {
        for (var k = parts.Count - 1; k >= 0; k--)
            if (!parts[k].Track && !parts[k].Verge && Cut(parts[k], a, (b - a).Unit, kind, 0) is var (left, right))
            {
                parts[k] = left;
                parts.Add(right);
            }
    }

    void Divide(Block block, int depth)
    {
        var middle = Plan.Bend(block.Middle);
        double people = plan.Ground.People(middle),
            area = block.Area;
        var village = people < .26 && plan.Ground.Village(middle);
        // With 5600, a block below 5600 * 1.45 = 8120 stays whole; an even cut at that size gives
        // halves of 4060.
        double wanted =
            village ? 7600
            : people > .8 ? 6800
            : people > .26 ? 5600
            : people > .15 ? 9500
            : 15000;
        var wood = plan.Ground.Wooded(middle);
        if (
            area < wanted * 1.45
            || wood && plan.Ground.Wooded(block.Sides.ConvertAll(side => Plan.Bend(side.Start)), middle)
        )
        {
            Blocks.Add(block);
            return;
        }

        // across the longer way, starting at a side
        var longest = block.Sides[0];
        foreach (var side in block.Sides)
            if ((side.End - side.Start).Length > (longest.End - longest.Start).Length)
                longest = side;
        Spot along = (longest.End - longest.Start).Unit,
            across = along.Right;
        var (low, high) = Extent(block, along);
        var (near, far) = Extent(block, across);
        double length = high - low,
            width = far - near;
        var wide = width > length * .92;
        // Length 102 and width 94 count as wide, since 94 > 93.84, but 94 is under 96, so such a
        // block stays whole.
        if (Math.Max(length, width) < 100 || (wide ? width : length) < 96)
        {
            Blocks.Add(block);
            return;
        }
        double share = dice.Next(.44, .56),
            size = wide ? width : length;
        // rows of a useful depth rather than halves
        if (people > .26 && size is > 150 and < 230)
            share = dice.Next() < .5 ? .4 : .6;
        var way = wide ? along : across;
        // along and across are at right angles, so a place on each adds up to a point again.
        var through = wide
            ? along * ((low + high) / 2) + across * (near + width * share)
            : along * (low + length * share) + across * ((near + far) / 2);
        // Woods, and thinly peopled land from the third cut on, are parted without a street. A
        // Road comes from the first cut of a part, deeper ones give Local.
        var kind =
            wood || people < .15 && depth > 1 && !village ? RoadKind.None
            : depth == 0 && people > .3 ? RoadKind.Road
            : RoadKind.Local;
        if (Cut(block, through, way, kind, 16) is not var (left, right))
        {
            Blocks.Add(block);
            return;
        }
        Divide(left, depth + 1);
        Divide(right, depth + 1);
    }

    static (double, double) Extent(Block block, Spot way)
    {
        double low = double.MaxValue,
            high = double.MinValue;
        foreach (var side in block.Sides)
        {
            var at = Spot.Dot(side.Start, way);
            (low, high) = (Math.Min(low, at), Math.Max(high, at));
        }
        return (low, high);
    }

    /// <summary>Cuts a block in two along a line, which becomes a street. Its ends snap to a street on the other side when one is near.</summary>
    (Block, Block)? Cut(Block block, Spot through, Spot way, RoadKind kind, double snap)
    {
        var sides = block.Sides;
        int first = -1,
            second = -1;
        // Above 0 is right of the line. In cuts without snapping, a corner within 1e-6 is put on
        // the line, lest a rounding error look like a crossing.
        Span<double> off = stackalloc double[sides.Count];
        for (var k = 0; k < sides.Count; k++)
        {
            off[k] = Spot.Cross(way, sides[k].Start - through);
            if (snap == 0 && Math.Abs(off[k]) < 1e-6)
                off[k] = 0;
        }
        // The last side wraps round to the first corner, so changes come in pairs, and second is
        // missing just when the line misses the block.
        for (var k = 0; k < sides.Count; k++)
            if (off[k] > 0 != off[(k + 1) % sides.Count] > 0)
                (first, second) = first < 0 ? (k, -1) : (first, second < 0 ? k : second);
        if (second < 0)
            return null;
        // the end at the more important street comes first
        int lead = sides[first].Wall.Gates.Length >= sides[second].Wall.Gates.Length ? first : second,
            follow = lead == first ? second : first;
        // The second end is sought on a line from the snapped first one, so a snap there shifts
        // the street instead of tilting it.
        var start = Snap(sides[lead], Meet(sides[lead], through, way), snap, snap > 0);
        var from = sides[lead].Wall.At(start);
        var end = Snap(sides[follow], Meet(sides[follow], from, way), snap, snap > 0);
        var to = sides[follow].Wall.At(end);
        if ((to - from).Length < 12)
            return null;
        var wall = new Wall(from, to, kind);
        // The wall runs from lead to follow: the left part walks it back, the right part forwards,
        // and both rings stay clockwise.
        var left = Part(lead, start, follow, end, new(wall, 1, 0));
        var right = Part(follow, end, lead, start, new(wall, 0, 1));
        if (
            left.Sides.Count < 3
            || right.Sides.Count < 3
            || snap > 0 && Math.Min(left.Area, right.Area) < 1200
            || Math.Min(left.Area, right.Area) < 20
        )
            return null;
        // Up to here no wall or list was changed, so a refused cut leaves no trace.
        sides[lead].Wall.Add(start);
        sides[follow].Wall.Add(end);
        Walls.Add(wall);
        return (left, right);

        // from one cut round to the other, then back along the new wall
        Block Part(int a, double from, int b, double to, Side last)
        {
            List<Side> part = [];
            Take(sides[a] with { From = from });
            for (var k = (a + 1) % sides.Count; k != b; k = (k + 1) % sides.Count)
                Take(sides[k]);
            Take(sides[b] with { To = to });
            part.Add(last);
            return new(part);

            void Take(Side side)
            {
                // A cut through a corner leaves a side with no length, which must not enter the
                // ring.
                if (Math.Abs(side.From - side.To) * side.Wall.Length > .01)
                    part.Add(side);
            }
        }
    }

    /// <summary>Where a line meets a side, as a share of its wall.</summary>
    static double Meet(Side side, Spot through, Spot way)
    {
        // With a = -3 and b = 9 the share is -3 / -12 = .25, which on a side from 1 to 0 is place
        // .75. The clamp holds a line that misses the side at its nearer end.
        double a = Spot.Cross(way, side.Start - through),
            b = Spot.Cross(way, side.End - through);
        var share = Math.Abs(a - b) < 1e-9 ? .5 : Math.Clamp(a / (a - b), 0, 1);
        return side.From + (side.To - side.From) * share;
    }

    static double Snap(Side side, double share, double near, bool gates)
    {
        double best = near,
            found = share,
            length = side.Wall.Length,
            low = Math.Min(side.From, side.To),
            high = Math.Max(side.From, side.To);
        if (near == 0)
        {
            // without snapping, lines only join nodes that differ by a rounding error
            foreach (var node in side.Wall.Nodes)
                if (Math.Abs(node - share) * length < 1e-4)
                    return node;
            return share;
        }
        foreach (var node in side.Wall.Nodes)
            if (node >= low && node <= high)
                Try(node, 1);
        // Gates weigh .4, so with near at 16 they pull from up to 40 away: a gate at 20 counts as
        // 8 and beats a node at 10.
        if (gates)
            foreach (var gate in side.Wall.Gates)
                if (gate > low + 20 / length && gate < high - 20 / length)
                    Try(gate, .4);
        return found;

        void Try(double place, double weight)
        {
            // best starts at near, so places farther off leave the share unchanged; on a tie the
            // one tried first stays.
            var away = Math.Abs(place - share) * length * weight;
            if (away < best)
            {
                best = away;
                found = place;
            }
        }
    }
}
