using Country;

namespace Brevant;

/// Leads on foot to a place: where water lies on the straight way, over a bridge. Lengths are in units of the country.
sealed class DryWay
{
    /// The robot turns to a bridge when the water is as near as this.
    const double Sight = 500;

    /// Bridges are known up to there, and looked for anew after a part of that.
    const double Reach = 1400,
        Moved = 500;
    const double Step = 6,
        BridgeWidth = 20;

    /// How much longer a way may be before one gets one's feet wet.
    const double WetFeet = 2500;

    Task<Bridge[]>? m_Search;
    Bridge[]? m_Bridges;
    Spot m_SearchedAt;
    (Spot Here, Spot Goal)? m_Known;
    Spot m_Next;

    /// The bank behind the bridge to which the way leads.
    Spot? m_Exit;

    /// Where to head for first: the goal itself if nothing lies between, or no bridge is known yet.
    public Spot Next(Spot here, Spot goal)
    {
        if (m_Known is { } known && (known.Here - here).Length < Step && (known.Goal - goal).Length < Step)
            return m_Next;
        m_Next = Find(here, goal) ?? goal;
        m_Known = m_Search is { IsCompleted: false } ? null : (here, goal);
        return m_Next;
    }

    Spot? Find(Spot here, Spot goal)
    {
        var isWet = MapData.Atlas.Ground.Dry(here) < 0;
        if (!isWet && IsDry(here, Ahead(here, goal)))
            return m_Exit = null;
        if (FindBridges(here) is not { } bridges)
            return null;
        if (
            m_Exit is { } exit
            && bridges.Any(bridge => (bridge.Near == exit || bridge.Far == exit) && IsOn(bridge, here))
        )
            return exit;
        // Who swims already goes on.
        if (isWet && !bridges.Any(bridge => IsOn(bridge, here)))
            return null;
        var best = (Cost: (goal - here).Length + WetFeet, Entry: goal, Exit: goal);
        foreach (var bridge in bridges)
        foreach (var (entry, end) in ((Spot, Spot)[])[(bridge.Near, bridge.Far), (bridge.Far, bridge.Near)])
        {
            var isHere = IsOn(bridge, here);
            var cost =
                (isHere ? (end - here).Length : (entry - here).Length + (end - entry).Length) + (goal - end).Length;
            if (cost < best.Cost && !isHere && !IsDry(here, entry))
                cost += WetFeet;
            if (cost < best.Cost && !IsDry(end, Ahead(end, goal)))
                cost += WetFeet / 2;
            if (cost < best.Cost)
                best = (cost, isHere ? end : entry, end);
        }
        m_Exit = best.Exit;
        return best.Entry;
    }

    static bool IsOn(Bridge bridge, Spot here) => here.To(bridge.Near, bridge.Far) < BridgeWidth;

    static Spot Ahead(Spot here, Spot goal) => here + (goal - here).Unit * Math.Min((goal - here).Length, Sight);

    /// The banks themselves count as dry.
    static bool IsDry(Spot from, Spot to)
    {
        var length = (to - from).Length;
        for (var along = BridgeWidth; along < length - BridgeWidth; along += Step)
            if (MapData.Atlas.Ground.Dry(Spot.Between(from, to, along / length)) < 0)
                return false;
        return true;
    }

    /// The last ones stay until others are found; null before the first.
    Bridge[]? FindBridges(Spot here)
    {
        if (m_Search is { IsCompletedSuccessfully: true })
            m_Bridges = m_Search.Result;
        if (m_Search is null || m_Search.IsCompleted && (here - m_SearchedAt).Length > Moved)
        {
            m_SearchedAt = here;
            m_Search = Task.Run(() => Bridge.Around(MapData.Get, here, Reach).ToArray());
        }
        return m_Bridges;
    }
}
