/*
 * Thins a country's road lines out to a net of points and tells the next step from each point
 * towards each other one. Make numbers the line ends, picks points that keep their distance, and
 * lets Reach share out the roads among them; where two shares touch, Join links their points.
 * JoinIslands then ties the separate parts together. NextHops needs this, since it runs Reach once
 * more for each goal and counts on a way from everywhere.
 */
using Country;

namespace LocalServers.Assets.Recipes;

/// <summary>A coarse net of points along the roads, with the shortest way from each point to every other.</summary>
sealed class RoadNet
{
    /// <summary>
    /// For each point, its neighbours' numbers with the length of the link. Join writes both
    /// directions, so the net reads the same from either end.
    /// </summary>
    readonly Dictionary<int, double>[] ways;

    public Spot[] Points { get; }

    RoadNet(Spot[] points)
    {
        Points = points;
        ways = [.. points.Select(_ => new Dictionary<int, double>())];
    }

    /// <summary>Points are at least `step` units apart. Roads that don't meet are joined over the water, `ferry` times as far.</summary>
    public static RoadNet Make(IEnumerable<(Spot A, Spot B, RoadKind Kind)> lines, double step, double ferry)
    {
        var numbers = new Dictionary<(long, long), int>();
        var spots = new List<Spot>();
        var roads = new List<List<(int To, double Length)>>();
        int NumberOf(Spot at)
        {
            // Ends that round to the same whole unit become one crossing, which is how separate
            // lines come to meet. The first spot seen keeps its exact place.
            var key = ((long)Math.Round(at.X), (long)Math.Round(at.Y));
            if (numbers.TryGetValue(key, out var known))
                return known;
            spots.Add(at);
            roads.Add([]);
            return numbers[key] = spots.Count - 1;
        }
        foreach (var (a, b, kind) in lines)
        {
            if (kind == RoadKind.Rail)
                continue;
            int from = NumberOf(a),
                to = NumberOf(b);
            var length = (b - a).Length;
            roads[from].Add((to, length));
            roads[to].Add((from, length));
        }
        var chosen = new List<int>();
        var near = new Dictionary<(int, int), List<int>>();
        (int, int) SquareOf(Spot at) => ((int)Math.Floor(at.X / step), (int)Math.Floor(at.Y / step));
        // The squares are `step` wide, so a point nearer than `step` can only lie in the same
        // square or the eight around it. Earlier spots win, hence the order of the lines decides
        // which are chosen.
        for (var i = 0; i < spots.Count; i++)
        {
            var (x, y) = SquareOf(spots[i]);
            var isFree = true;
            for (var k = 0; k < 9 && isFree; k++)
                isFree = !near.GetValueOrDefault((x + k % 3 - 1, y + k / 3 - 1), [])
                    .Exists(other => (spots[other] - spots[i]).Length < step);
            if (!isFree)
                continue;
            if (!near.TryGetValue((x, y), out var here))
                near[(x, y)] = here = [];
            here.Add(i);
            chosen.Add(i);
        }
        var net = new RoadNet([.. chosen.Select(i => spots[i])]);
        var (region, away) = Reach(roads, chosen);
        // A region's number is an index into `chosen` and so into Points, which has the same
        // order. A road with no chosen point on it keeps -1 and is left out. With 4 and 3 units to
        // the two points and a line of 5 between, the link is 12 long.
        for (var i = 0; i < roads.Count; i++)
            foreach (var (to, length) in roads[i])
                if (region[i] >= 0 && region[i] != region[to])
                    net.Join(region[i], region[to], away[i] + length + away[to]);
        net.JoinIslands(ferry);
        return net;
    }

    /// <summary>Tells for each point which source is nearest along the roads, and how far that is.</summary>
    static (int[] Source, double[] Away) Reach(List<List<(int To, double Length)>> roads, List<int> sources)
    {
        var source = new int[roads.Count];
        var away = new double[roads.Count];
        Array.Fill(source, -1);
        Array.Fill(away, double.MaxValue);
        var open = new PriorityQueue<int, double>();
        for (var i = 0; i < sources.Count; i++)
        {
            (source[sources[i]], away[sources[i]]) = (i, 0);
            open.Enqueue(sources[i], 0);
        }
        while (open.TryDequeue(out var at, out var passed))
            if (passed <= away[at])
                foreach (var (to, length) in roads[at])
                    if (passed + length < away[to])
                    {
                        (source[to], away[to]) = (source[at], passed + length);
                        open.Enqueue(to, away[to]);
                    }
        return (source, away);
    }

    void Join(int a, int b, double length)
    {
        if (ways[a].TryGetValue(b, out var known) && known <= length)
            return;
        ways[a][b] = ways[b][a] = length;
    }

    void JoinIslands(double ferry)
    {
        while (true)
        {
            var main = new HashSet<int> { 0 };
            var left = new Queue<int>([0]);
            while (left.TryDequeue(out var at))
                foreach (var to in ways[at].Keys)
                    if (main.Add(to))
                        left.Enqueue(to);
            if (main.Count == Points.Length)
                return;
            var (a, b) = (
                from one in main
                from other in Enumerable.Range(0, Points.Length)
                where !main.Contains(other)
                select (one, other)
            ).MinBy(pair => (Points[pair.one] - Points[pair.other]).Length);
            // Each round links the nearest outside point to the part around point 0, so that part
            // grows until it holds all points. A gap of 10 with a ferry of 3 counts as 30.
            Join(a, b, (Points[a] - Points[b]).Length * ferry);
        }
    }

    /// <summary>For each goal and each current point, the next point on the way. The entry's index is goal × number of points + current.</summary>
    public IEnumerable<int> NextHops()
    {
        var roads = ways.Select(way => way.Select(entry => (entry.Key, entry.Value)).ToList()).ToList();
        for (var goal = 0; goal < Points.Length; goal++)
        {
            var (_, away) = Reach(roads, [goal]);
            // The best neighbour has the smallest sum of its own way to the goal and the link to
            // it. A neighbour 5 from the goal over a link of 10 gives 15 and beats a direct link
            // of 20.
            for (var at = 0; at < Points.Length; at++)
                yield return at == goal ? goal : ways[at].MinBy(way => away[way.Key] + way.Value).Key;
        }
    }
}
