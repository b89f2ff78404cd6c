using Brevant.Net;

/// <summary>How the trains go from one station to all others: by their own route where there is one, else the shortest way.</summary>
sealed class StationWays
{
    /// <summary>For each station, the one before it on its route.</summary>
    readonly Dictionary<int, int> m_Before = [];
    readonly HashSet<(int, int)> m_Rails = [];

    /// <summary>The routes that begin or end here, by the station at their other end.</summary>
    readonly Dictionary<int, (int, int)[]> m_Routes = [];

    public StationWays(int departure, IEnumerable<StationRoute> routes, Func<int, Vector2> placeOf)
    {
        foreach (var stations in routes.Select(route => route.IntermediateNamedAreaIds))
        {
            (int, int)[] rails = [.. stations.Zip(stations.Skip(1), Key)];
            m_Rails.UnionWith(rails);
            if (stations is [var first, .., var last] && (first == departure || last == departure))
                m_Routes[first == departure ? last : first] = rails;
        }
        var neighbours = m_Rails
            .Concat(m_Rails.Select(rail => (rail.Item2, rail.Item1)))
            .ToLookup(rail => rail.Item1, rail => rail.Item2);
        var open = new PriorityQueue<(int Station, int Before), float>();
        open.Enqueue((departure, departure), 0);
        while (open.TryDequeue(out var next, out var length))
            if (m_Before.TryAdd(next.Station, next.Before))
                foreach (var to in neighbours[next.Station])
                    open.Enqueue((to, next.Station), length + Vector2.Distance(placeOf(next.Station), placeOf(to)));
    }

    /// <summary>Each rail once, from the station with the lower number.</summary>
    public IReadOnlyCollection<(int From, int To)> Rails => m_Rails;

    /// <summary>The rails on the way to this station; none when no train goes there.</summary>
    public IEnumerable<(int From, int To)> To(int station) => m_Routes.GetValueOrDefault(station) ?? Shortest(station);

    IEnumerable<(int From, int To)> Shortest(int station)
    {
        while (m_Before.TryGetValue(station, out var before) && before != station)
        {
            yield return Key(before, station);
            station = before;
        }
    }

    static (int, int) Key(int a, int b) => a < b ? (a, b) : (b, a);
}
