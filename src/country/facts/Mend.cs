/*
 * Works on the lines of a text table, each a word such as town, station or pond with fields parted
 * by spaces. Each public method builds its facts and its ground from the lines it gets and returns
 * the changed lines, so one can feed the next; Places and Squares also write into the array they
 * are given. All think in squares of 512 units: a town's crossing is the middle of a square,
 * stations and ponds lie where four squares meet. Ponds avoids crossings, stations and tracks
 * where it finds them, so a town moved afterwards may end up at a pond.
 */
using Country;

/// <summary>Mends the table of facts: towns and stations out of the water, ponds for everybody.</summary>
static class Mend
{
    /// <summary>
    /// Eight directions of length 1 or nearly so (.7 and .7 give .99), to probe the ground on a
    /// circle. Land counts how many of them are dry, so its limits hang on there being eight.
    /// </summary>
    static readonly Spot[] Round =
    [
        new(1, 0),
        new(.7, .7),
        new(0, 1),
        new(-.7, .7),
        new(-1, 0),
        new(-.7, -.7),
        new(0, -1),
        new(.7, -.7),
    ];

    /// <summary>Moves what lies in water to the nearest good land, at the shore if it lay there. Of two towns within 1.6 km the larger one stays.</summary>
    public static string[] Places(string[] table)
    {
        int moved = 0,
            dropped = 0;
        // a town that moves bends the shore a little, so look again
        for (var turn = 0; turn < 4; turn++)
        {
            var ground = new Ground(new Facts(table));
            var towns = new List<Spot>();
            for (var k = 0; k < table.Length; k++)
            {
                var part = table[k].Split(' ');
                var town = part[0] == "town";
                if (!town && part[0] != "station")
                    continue;
                // The place is the fourth word of a town's line but the third of a station's, for
                // a town has its prefecture before it.
                var place = town ? 3 : 2;
                double[] at = [.. part[place].Split(',').Select(double.Parse)];
                var real = new Spot(at[0], at[1]);
                if (Land(ground, real, town) is not { } land)
                {
                    // No good land was found. The line is emptied and not removed, so that k stays
                    // right; the end of the turn sweeps it out.
                    table[k] = "";
                    dropped++;
                    continue;
                }
                if (land != real)
                {
                    part[place] = $"{land.X},{land.Y}";
                    moved++;
                }
                // The list holds the towns kept so far in this turn, so the line that stands first
                // stays, and the larger town wins only where the table names it first. Apart grows
                // with the latitude as the map stretches: about 1340 units at the equator, 1635 at
                // 35 degrees.
                if (town && towns.Exists(other => (Crossing(other) - Crossing(land)).Length < Apart(land)))
                {
                    table[k] = "";
                    dropped++;
                    continue;
                }
                if (town)
                    towns.Add(land);
                table[k] = string.Join(' ', part);
            }
            table = [.. table.Where(line => line != "")];
        }
        Console.WriteLine($"{moved} moves, {dropped} left out");
        // middle-sized towns without a station of their own get one
        var all = new Facts(table);
        foreach (var town in all.Towns)
            if (
                town.People >= 18000
                && town.Prefecture >= 0
                && all.Stations.TrueForAll(station => (station.At - town.At).Length > 2600)
            )
            {
                // Added to the facts as well as to the table, so that the next town within 2600
                // units finds this station and gets none of its own.
                all.Stations.Add(new(town.Name[..^1], town.At, 0));
                table = [.. table, $"station {town.Name[..^1]} {town.At.X},{town.At.Y}"];
            }
        return table;
    }

    /// <summary>1.6 km in units.</summary>
    static double Apart(Spot at) => 1600 * .8373 / Math.Cos(Globe.ToDegrees(at).Latitude * Math.PI / 180);

    /// <summary>
    /// The middle of the square in which the town lies: x 1000 is 1.95 squares, so it goes to 1.5
    /// squares, or 768.
    /// </summary>
    static Spot Crossing(Spot town) =>
        new((Math.Round(town.X / 512 - .5) + .5) * 512, (Math.Round(town.Y / 512 - .5) + .5) * 512);

    /// <summary>
    /// The nearest point where four squares meet: x 1000 goes to 1024.
    /// </summary>
    static Spot Middle(Spot station) => new(Math.Round(station.X / 512) * 512, Math.Round(station.Y / 512) * 512);

    /// <summary>The real place if its crossing or its tracks lie well there, else the nearest where they do.</summary>
    static Spot? Land(Ground ground, Spot real, bool town)
    {
        var home = town ? Crossing(real) : Middle(real);
        // Good tests the crossing or the tracks, not the real place, which may still be wet some
        // steps away; then home replaces it. A moved place is its own home, so later turns leave
        // it alone while the ground there stays good.
        if (Good(home))
            return ground.Dry(real) > 25 ? real : home;
        // The first ring with good land wins, even if the next has some a little nearer: a corner
        // of ring 3 is 2172 units from home, a side of ring 4 only 2048.
        for (var ring = 1; ring <= 16; ring++)
        {
            var free =
                from x in Enumerable.Range(-ring, ring * 2 + 1)
                from y in Enumerable.Range(-ring, ring * 2 + 1)
                let at = home + new Spot(x * 512, y * 512)
                where Math.Max(Math.Abs(x), Math.Abs(y)) == ring && Good(at)
                orderby (at - real).Length
                select at;
            if (free.Any())
                return free.First();
        }
        return null;

        // Dry itself, dry all round at 120 units, and not mostly water at 420: half of the
        // directions there may be wet, so a place at the shore passes.
        bool Good(Spot at) =>
            ground.Dry(at) > 95
            && Round.Count(way => ground.Dry(at + way * 120) > 12) == 8
            && Round.Count(way => ground.Dry(at + way * 420) > 0) > 3;
    }

    /// <summary>The largest town near a station gets its square right before it: at a corner of the station's quarter, on the side where the tracks are near.</summary>
    public static string[] Squares(string[] table, string[] rails)
    {
        var facts = new Facts(table);
        var network = new Network(null, rails);
        var ground = new Ground(facts);
        var taken = new HashSet<string>();
        var corners = new HashSet<Spot>();
        foreach (var station in facts.Stations)
        {
            var middle = Middle(station.At);
            // A key is one less than the point counted in squares: x 1024 is 2 squares, so its key
            // is 1. Ponds uses the same rule the other way round.
            if (!network.Tracks.TryGetValue(((int)middle.X / 512 - 1, (int)middle.Y / 512 - 1), out var tracks))
                continue;
            // Only the first track counts. As the test below shows, 0 is north, 1 east, 2 south
            // and 3 west: a difference of 2 is a straight track, while sides 0 and 1 leave only
            // the north-east corner.
            int[] sides = [tracks[0].From, tracks[0].To];
            // a corner between both sides if they meet, else any
            var free =
                from k in Enumerable.Range(0, 4)
                let at = middle + new Spot(k % 2 * 512 - 256, k / 2 * 512 - 256)
                where
                    Math.Abs(sides[0] - sides[1]) == 2
                    || sides.Contains(k % 2 == 0 ? 3 : 1) && sides.Contains(k / 2 == 0 ? 0 : 2)
                where ground.Dry(at) > 95
                orderby (at - station.At).Length
                select at;
            if (!free.Any())
                continue;
            var corner = free.First();
            // Towns already moved are skipped here because the facts still hold their old place;
            // their new one is looked up in corners.
            bool Alone(Town town) =>
                !facts.Towns.Exists(other =>
                    other != town
                    && !taken.Contains(other.Name + other.At)
                    && (Crossing(other.At) - corner).Length < Apart(corner)
                ) && !corners.Any(other => (other - corner).Length < Apart(corner));
            // Takes the largest town that passes Alone, so a smaller one that lies at the corner
            // itself can win over a larger one farther off.
            var town = facts
                .Towns.Where(town => !taken.Contains(town.Name + town.At) && (town.At - station.At).Length < 2050)
                .OrderByDescending(town => town.People)
                .FirstOrDefault(Alone);
            if (town is null)
                continue;
            // a little inside the quarter, so that both the corner and the quarter are the nearest ones
            var place = corner + new Spot(Math.Sign(middle.X - corner.X) * 64, Math.Sign(middle.Y - corner.Y) * 64);
            // Finds the line by its exact text, so the numbers have to print just as the table has
            // them; without a match the index is -1 and the next line throws.
            int line = Array.FindIndex(table, line =>
                line.StartsWith($"town {town.Name} {town.Prefecture} {town.At.X},{town.At.Y} ")
            );
            table[line] = table[line].Replace($" {town.At.X},{town.At.Y} ", $" {place.X},{place.Y} ");
            taken.Add(town.Name + town.At);
            corners.Add(corner);
        }
        Console.WriteLine($"{taken.Count} towns have their square before a station");
        // the others lie on their crossing, too
        foreach (var town in facts.Towns)
            if (
                !taken.Contains(town.Name + town.At)
                && Array.FindIndex(table, line =>
                    line.StartsWith($"town {town.Name} {town.Prefecture} {town.At.X},{town.At.Y} ")
                )
                    is var line
            )
                table[line] = table[line]
                    .Replace($" {town.At.X},{town.At.Y} ", $" {Crossing(town.At).X},{Crossing(town.At).Y} ");
        return table;
    }

    /// <summary>A pond in a park near every town, and lakes in the wide land between.</summary>
    public static string[] Ponds(string[] table, string[] ways)
    {
        // Old ponds go first, so that a second run does not add to them and the ground is judged
        // without them.
        table = [.. table.Where(line => !line.StartsWith("pond "))];
        var facts = new Facts(table);
        var network = new Network(facts, ways);
        var ground = new Ground(facts, network.Lines.Select(line => (line.A, line.B)));
        var crossings = facts.Towns.Select(town => Crossing(town.At)).ToHashSet();
        var stations = facts.Stations.Select(station => Middle(station.At)).ToHashSet();
        var ponds = new List<Spot>();
        List<(int I, int J)> small = [],
            large = [];
        var without = 0;
        foreach (var town in facts.Towns)
        {
            var middle = Crossing(town.At);
            if (!Near(middle, 1800) && !Dig(small, middle, 4, 1800, 130))
                without++;
        }
        var count = small.Count;
        // Walks squares of 8192 units over the box round each coast. The 2 is needed because both
        // ends may lie in a square only partly covered: from 8000 to 8400 the quotient is 0, yet
        // squares 0 and 1 are touched. Where boxes overlap, Near finds the lake already dug.
        foreach (
            var (x, y) in from ring in facts.Coast
            let low = ring.Aggregate((a, b) => new(Math.Min(a.X, b.X), Math.Min(a.Y, b.Y)))
            let high = ring.Aggregate((a, b) => new(Math.Max(a.X, b.X), Math.Max(a.Y, b.Y)))
            from y in Enumerable.Range((int)(low.Y / 8192), (int)((high.Y - low.Y) / 8192) + 2)
            from x in Enumerable.Range((int)(low.X / 8192), (int)((high.X - low.X) / 8192) + 2)
            select (x, y)
        )
        {
            var middle = new Spot((x + .5) * 8192, (y + .5) * 8192);
            if (ground.DryFromAfar(middle) > 400 && !Near(middle, 4500))
                Dig(large, middle, 5, 3500, 210);
        }
        Console.WriteLine($"{count} ponds in parks, {without} towns without; {large.Count} lakes");
        return [.. table, Line(100, small), Line(135, large)];

        bool Near(Spot at, double reach) => ponds.Exists(pond => (pond - at).Length < reach);

        bool Dig(List<(int, int)> list, Spot near, int reach, double most, double room)
        {
            int i = (int)(near.X / 512 - .5),
                j = (int)(near.Y / 512 - .5);
            // For a town, 4 squares each way hold every point within 1800 units. Slope is weighed
            // as distance: a steepness of .1 counts like 200 units more, so flat ground farther
            // off can win.
            var free =
                from x in Enumerable.Range(i - reach, reach * 2 + 1)
                from y in Enumerable.Range(j - reach, reach * 2 + 1)
                let at = new Spot((x + 1) * 512, (y + 1) * 512)
                let away = (at - near).Length
                where away < most && Free(x, y, at)
                orderby away + ground.Steep(at) * 2000
                select (x, y, at);
            foreach (var (x, y, at) in free)
            {
                // The shore needs dry ground all round at the distance room, so the nearest point
                // may be passed over for a later one.
                if (Round.Any(way => ground.Dry(at + way * room) < 25))
                    continue;
                list.Add((x, y));
                ponds.Add(at);
                return true;
            }
            return false;
        }

        // The last test looks at the middles of the four squares that meet here. A town's own
        // crossing is among those forbidden, so its pond is at least 809 units away, 1.5 squares
        // one way and .5 the other.
        bool Free(int x, int y, Spot at) =>
            !ponds.Contains(at)
            && !stations.Contains(at)
            && !network.Tracks.ContainsKey((x, y))
            && !network.Roads.ContainsKey((x, y, 2))
            && !network.Roads.ContainsKey((x, y, 3))
            && !Enumerable
                .Range(0, 4)
                .Any(k => crossings.Contains(new((x + k % 2 + .5) * 512, (y + k / 2 + .5) * 512)));
    }

    /// <summary>
    /// Sorts the list it is given and writes each pair as the difference from the one before, the
    /// first from 0,0: (5,7), (5,9), (8,2) become 5,7 0,2 3,-7. A reader has to add them up in
    /// order.
    /// </summary>
    static string Line(int size, List<(int I, int J)> quarters)
    {
        var (i, j) = (0, 0);
        quarters.Sort();
        return $"pond {size} "
            + string.Join(
                ' ',
                quarters.Select(at =>
                {
                    var text = $"{at.I - i},{at.J - j}";
                    (i, j) = at;
                    return text;
                })
            );
    }
}
