using Country;

namespace Brevant;

/// <summary>The net of streets round a place, for one search in it. Lengths are in units of the country.</summary>
sealed class Streets
{
    /// <summary>How far the next street may be from where somebody stands, and how much longer a step beside it counts.</summary>
    const double Leap = 110,
        Rough = 1.4;

    /// <summary>A turn counts as this much way, so that one stays in a street for a while.</summary>
    const double Turn = 50,
        StraightOn = .8;

    /// <summary>A way is too long when it is this many times as long as the straight one.</summary>
    const double Detour = 1.6;

    readonly HashSet<Tile> m_Tiles = [];
    readonly Dictionary<Spot, List<(Spot To, double Length)>> m_Links = [];

    /// <summary>The corners of the way along streets, from here to the goal; empty if there is none.</summary>
    public Spot[] Way(Spot here, Spot goal)
    {
        Join(here);
        Join(goal);
        var lengths = new Dictionary<Spot, double> { [here] = 0 };
        var before = new Dictionary<Spot, Spot>();
        var done = new HashSet<Spot>();
        var open = new PriorityQueue<Spot, double>();
        open.Enqueue(here, 0);
        while (open.TryDequeue(out var at, out var estimate) && estimate < (goal - here).Length * Detour)
        {
            if (!done.Add(at))
                continue;
            if (at == goal)
                return Corners(before, at);
            LoadRound(at, 1);
            foreach (var (next, way) in m_Links.GetValueOrDefault(at) ?? [])
            {
                var isTurn =
                    before.TryGetValue(at, out var last) && Spot.Dot((at - last).Unit, (next - at).Unit) < StraightOn;
                var length = lengths[at] + way + (isTurn ? Turn : 0);
                if (length >= lengths.GetValueOrDefault(next, double.MaxValue))
                    continue;
                lengths[next] = length;
                before[next] = at;
                open.Enqueue(next, length + (goal - next).Length);
            }
        }
        return [];
    }

    static Spot[] Corners(Dictionary<Spot, Spot> before, Spot end)
    {
        List<Spot> corners = [end];
        while (before.TryGetValue(corners[^1], out var last))
            corners.Add(last);
        corners.Reverse();
        return [.. corners];
    }

    /// <summary>Links a place with the streets near it that can be reached with dry feet.</summary>
    void Join(Spot place)
    {
        LoadRound(place, Leap);
        foreach (var (from, links) in m_Links.ToArray())
        foreach (var (to, _) in links.ToArray())
            if (
                place.To(from, to) < Leap
                && Spot.Between(from, to, place.Along(from, to)) is var at
                && IsDry(place, at)
            )
            {
                Link(place, at, Rough);
                Link(at, to, 1);
            }
    }

    static bool IsDry(Spot from, Spot to)
    {
        const double step = 8;
        for (double along = step, length = (to - from).Length; along < length; along += step)
            if (MapData.Atlas.Ground.Dry(Spot.Between(from, to, along / length)) < 0)
                return false;
        return true;
    }

    void LoadRound(Spot at, double room)
    {
        foreach (var x in (ReadOnlySpan<double>)[-room, room])
        foreach (var y in (ReadOnlySpan<double>)[-room, room])
            if (Tile.Of(at + new Spot(x, y)) is var tile && m_Tiles.Add(tile))
                Load(MapData.Get(tile));
    }

    void Load(TileMap map)
    {
        foreach (var road in map.Roads)
            if (road.Kind is not (RoadKind.Rail or RoadKind.Expressway))
                Link(map.Tile.Corner + map.Nodes[road.From], map.Tile.Corner + map.Nodes[road.To], 1);
    }

    /// <summary>`effort` is that of a step on this way.</summary>
    void Link(Spot a, Spot b, double effort)
    {
        if (a == b)
            return;
        var length = (b - a).Length * effort;
        Add(a, b);
        Add(b, a);

        void Add(Spot from, Spot to)
        {
            if (m_Links.TryGetValue(from, out var links))
                links.Add((to, length));
            else
                m_Links[from] = [(to, length)];
        }
    }
}
