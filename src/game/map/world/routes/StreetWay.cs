using Country;

namespace Brevant;

/// <summary>Leads on foot to a place, along the streets once it isn't far. The route that a destination keeps is coarser: it leads round the sea, and cuts corners from half a kilometre on. Lengths are in units of the country.</summary>
sealed class StreetWay
{
    /// <summary>From farther away, and so near to the goal, no streets are looked for: the way leads straight on wherever that is dry. A way that was found before goes on, also where it leads out of this distance.</summary>
    const double Far = 3000,
        AtGoal = 60;

    /// <summary>The streets are looked for anew when the goal has moved or the robot has left the way by this much, and when it has gone as far as the second where there was none.</summary>
    const double Aside = 45,
        Elsewhere = 150;

    /// <summary>A corner counts as passed at this distance. Where a street only bends, the arrow looks this far ahead.</summary>
    const double Passed = 12,
        Ahead = 60;

    /// <summary>The cosine from which on a turn is a bend.</summary>
    const double Bend = .9;

    /// <summary>Leads where no streets do. It is a new one each time, or it would lead back to where it was left.</summary>
    DryWay m_DryWay = new();
    Task<Spot[]>? m_Search;

    /// <summary>The corners of the way, from where it was looked for; `m_Piece` is the piece on which the robot walks.</summary>
    Spot[] m_Way = [];
    int m_Piece;

    /// <summary>From where and for which goal the streets were looked for.</summary>
    (Spot From, Spot Goal)? m_Asked;

    public bool IsSearching => m_Search is not null;

    /// <summary>Where to head for first.</summary>
    public Spot Next(Spot here, Spot goal)
    {
        if ((goal - here).Length >= Far && IsOver(here) || m_Asked is var (_, known) && (known - goal).Length > Aside)
            (m_Way, m_Asked) = ([], null);
        if (m_Search is { IsCompleted: true })
        {
            // Without `m_Asked` these are the streets to an earlier goal.
            (m_Way, m_Piece) = (m_Asked is not null && m_Search.IsCompletedSuccessfully ? m_Search.Result : [], 0);
            m_Search = null;
            m_DryWay = new();
        }
        if (m_Way.Length > 0)
            m_Way[^1] = goal;
        while (m_Piece + 2 < m_Way.Length && IsPassed(here))
            m_Piece++;
        if (m_Search is null && (goal - here).Length is > AtGoal and < Far && IsOver(here))
        {
            m_Asked = (here, goal);
            m_Search = Task.Run(() => new Streets().Way(here, goal));
        }
        return m_Way.Length < 2 ? m_DryWay.Next(here, goal) : Look(here);
    }

    bool IsPassed(Spot here) =>
        (m_Way[m_Piece + 1] - here).Length < Passed
        || here.To(m_Way[m_Piece + 1], m_Way[m_Piece + 2]) < here.To(m_Way[m_Piece], m_Way[m_Piece + 1]);

    bool IsOver(Spot here) =>
        m_Asked is not var (from, _)
        || (m_Way.Length < 2 ? (from - here).Length > Elsewhere : here.To(m_Way[m_Piece], m_Way[m_Piece + 1]) > Aside);

    /// <summary>A place ahead on the way, no farther than the next turn.</summary>
    Spot Look(Spot here)
    {
        var (from, to) = (m_Way[m_Piece], m_Way[m_Piece + 1]);
        var at = Spot.Between(from, to, here.Along(from, to));
        var left = Ahead;
        for (var corner = m_Piece + 1; ; corner++)
        {
            var length = (m_Way[corner] - at).Length;
            if (length >= left)
                return Spot.Between(at, m_Way[corner], left / length);
            if (corner + 1 == m_Way.Length || IsTurn(corner))
                return m_Way[corner];
            left -= length;
            at = m_Way[corner];
        }
    }

    bool IsTurn(int corner) =>
        Spot.Dot((m_Way[corner] - m_Way[corner - 1]).Unit, (m_Way[corner + 1] - m_Way[corner]).Unit) < Bend;
}
