/*
 * Takes facts.txt from the folder in args[0], joins near stations and towns by cheap paths over a
 * grid of 512 units, and writes ways.txt and facts.txt back there. Lay picks the pairs of ends,
 * Search finds a path for each, and Look measures the ground and keeps its answers in survey.
 * Railways come first, because Mend.Squares needs their lines before the towns are read; roads
 * follow from the largest towns down.
 */
using Country;

// Mends the facts, then lays main roads and railways between the true towns and stations, round mountains and water.
// Run after a change of the facts: dotnet run -c Release -- ..
var table = Mend.Places([.. File.ReadAllLines($"{args[0]}/facts.txt").Where(line => !line.StartsWith("pond "))]);
var survey = new Dictionary<(int, int), (double Dry, double Steep)>();
(int X, int Y)[] steps = [(1, 0), (0, 1), (-1, 0), (0, -1), (1, 1), (-1, 1), (-1, -1), (1, -1)];
var lines = new List<string>();

var facts = new Facts(table);
var ground = new Ground(facts);
var used = new HashSet<(int, int, int, int)>();

// railways go from quarter to quarter of the town plan, roads from corner to corner
Lay("rail 7", [.. facts.Stations.Select(station => (Node(station.At, 1), 0))], 160, 1, 4, .5);
// Railway nodes lie half a tile off road nodes, so the same numbers mean other spots and must not
// count as used.
used.Clear();
facts = new Facts(table = Mend.Squares(table, [.. lines]));
// River points carry no people, so they are ends for road 3 alone. Where one shares a node with a
// town, the town comes first and stays.
var towns = facts
    .Towns.Select(town => (At: Node(town.At, .5), town.People))
    // roads follow the great rivers into the mountains
    .Concat(
        facts
            .Rivers.SelectMany(river => river.Way.SkipLast(1))
            .Where(at => facts.Towns.TrueForAll(town => (town.At - at).Length > 4500))
            .Select(at => (At: Node(at, .5), People: 0))
    )
    .DistinctBy(town => town.At)
    .ToArray();
Lay("road 5", [.. towns.Where(town => town.People >= 190000)], 330, .5, 8, 2.6);
used.Clear();
Lay("road 4", [.. towns.Where(town => town.People >= 70000)], 150, .5, 8, .5);
Lay("road 3", towns, 110, .5, 8, .5);
File.WriteAllLines($"{args[0]}/ways.txt", lines);
File.WriteAllLines($"{args[0]}/facts.txt", Mend.Ponds(table, [.. lines]));

static (int, int) Node(Spot at, double shift) =>
    ((int)Math.Round(at.X / 512 - shift), (int)Math.Round(at.Y / 512 - shift));

void Lay(string kind, ((int X, int Y) At, int People)[] ends, double limit, double shift, int ways, double again)
{
    int count = 0,
        dropped = 0;
    for (var a = 0; a < ends.Length; a++)
    for (var b = a + 1; b < ends.Length; b++)
    {
        var far = Away(ends[a].At, ends[b].At);
        // Search divides by this distance, so two ends on one node must not reach it.
        if (far < 1 || far > limit)
            continue;
        // neighbours are pairs with nobody between them
        var between = false;
        // With ends in a row at 0, 6 and 10, the pair 0 and 10 falls out, as both are nearer than
        // 10 to the one at 6.
        for (var c = 0; c < ends.Length && !between; c++)
            between = c != a && c != b && Math.Max(Away(ends[a].At, ends[c].At), Away(ends[b].At, ends[c].At)) < far;
        if (between)
            continue;
        if (Search(ends[a].At, ends[b].At, shift, ways, again) is { } way)
        {
            lines.Add($"{kind} {ends[a].At.X} {ends[a].At.Y} {way}");
            count++;
        }
        else
            dropped++;
    }
    Console.WriteLine($"{kind}: {count} laid, {dropped} given up");
}

static double Away((int X, int Y) a, (int X, int Y) b) =>
    Math.Sqrt((a.X - b.X) * (a.X - b.X) + (a.Y - b.Y) * (a.Y - b.Y));

string? Search((int X, int Y) from, (int X, int Y) to, double shift, int ways, double again)
{
    var open = new PriorityQueue<(int X, int Y), double>();
    var best = new Dictionary<(int, int), (double Cost, int Step)> { [from] = (0, -1) };
    var done = new HashSet<(int, int)>();
    open.Enqueue(from, 0);
    var most = Away(from, to) * 12 + 40;
    while (open.TryDequeue(out var at, out var guess))
    {
        if (at == to)
            break;
        if (guess > most)
            return null;
        if (!done.Add(at))
            continue;
        for (var k = 0; k < ways; k++)
        {
            var next = (X: at.X + steps[k].X, Y: at.Y + steps[k].Y);
            var (dry, steep) = Look(next, shift);
            if (dry < -1300)
                continue;
            // A straight step on level ground costs 1 at Dry 200, 1.35 at Dry 100, and 1 + 2.5 + 9
            // = 12.5 at Dry -300.
            var cost =
                (k < 4 ? 1 : 1.414)
                * (
                    1
                    + steep * 4
                    + (
                        dry < 25 ? 2.5
                        : dry < 160 ? .35
                        : 0
                    )
                    + (dry < -250 ? 9 : 0)
                );
            if (used.Contains(Step(at, next)))
                cost *= again;
            if (best[at].Step is var last && last >= 0 && last != k)
                cost += ways == 8 ? .1 : 0;
            // The product over the length is the distance from the straight line: 10 nodes off
            // adds .2 to a road step and .8 to a railway step.
            cost +=
                Math.Abs((next.X - from.X) * (to.Y - from.Y) - (next.Y - from.Y) * (to.X - from.X))
                / Away(from, to)
                * (ways == 4 ? .08 : .02);
            cost += best[at].Cost;
            if (best.TryGetValue(next, out var known) && known.Cost <= cost)
                continue;
            best[next] = (cost, k);
            // Half the distance left is the guess, since a straight step on level ground along a
            // used way can cost as little as .5.
            open.Enqueue(next, cost + Away(next, to) * .5);
        }
    }
    if (!best.ContainsKey(to))
        return null;
    var way = new List<char>();
    int wet = 0,
        longest = 0;
    for (var at = to; at != from; )
    {
        var k = best[at].Step;
        way.Add((char)('0' + k));
        wet = Look(at, shift).Dry < -120 ? wet + 1 : 0;
        longest = Math.Max(longest, wet);
        at = (at.X - steps[k].X, at.Y - steps[k].Y);
    }
    // Six wet nodes in a row refuse the path, before its steps enter used.
    if (longest > 5)
        return null;
    way.Reverse();
    var here = from;
    foreach (var c in way)
    {
        var next = (here.X + steps[c - '0'].X, here.Y + steps[c - '0'].Y);
        used.Add(Step(here, next));
        here = next;
    }
    return new string([.. way]);
}

// Puts the two nodes in order, so a step has one key in both directions.
static (int, int, int, int) Step((int X, int Y) a, (int X, int Y) b) =>
    a.CompareTo(b) < 0 ? (a.X, a.Y, b.X, b.Y) : (b.X, b.Y, a.X, a.Y);

(double Dry, double Steep) Look((int X, int Y) node, double shift)
{
    // Both grids share survey. The negated Y keeps railway node (10, 20) apart from road node (10,
    // 20), as long as Y is above 0.
    var key = (node.X, shift == 1 ? -node.Y : node.Y);
    if (survey.TryGetValue(key, out var seen))
        return seen;
    var at = new Spot((node.X + shift) * 512, (node.Y + shift) * 512);
    return survey[key] = (ground.Dry(at), ground.Steep(at));
}
