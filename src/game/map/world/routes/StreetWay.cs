using Country;

namespace Brevant;

/// <summary>Leads on foot to a place, along the streets as long as they go there. The route that a destination keeps is coarser: it leads round the sea, and cuts corners from half a kilometre on. Lengths are in units of the country.</summary>
sealed class StreetWay
{
    /// <summary>This near to the goal the way leads straight on.</summary>
    const double AtGoal = 60;

    /// <summary>The streets are looked for anew when the robot is this far beside the way, when it has come this near to its end, or when it has left where there was none.</summary>
    const double Aside = 45,
        NearEnd = 400,
        Elsewhere = 150;

    /// <summary>A corner counts as passed at this distance. Where a street only bends, the arrow looks this far ahead.</summary>
    const double Passed = 12,
        Ahead = 60;

    /// <summary>The cosine from which on a turn is a bend.</summary>
    const double Bend = .9;

    readonly DryWay m_DryWay = new();
    Task<Spot[]>? m_Search;

    /// <summary>The corners of the way, from where it was looked for; `m_Piece` is the piece on which the robot walks.</summary>
    Spot[] m_Way = [];
    int m_Piece;
    Spot? m_From,
        m_Goal;

    /// <summary>Where to head for first: straight on if no streets lead there, or none are known yet.</summary>
    public Spot Next(Spot here, Spot goal)
    {
        var next = m_DryWay.Next(here, goal);
        if ((next - here).Length < AtGoal)
            return next;
        if (m_Search is { IsCompleted: true })
        {
            (m_Way, m_Piece) = (m_Search.IsCompletedSuccessfully ? m_Search.Result : [], 0);
            m_Search = null;
        }
        while (m_Piece + 2 < m_Way.Length && IsPassed(here))
            m_Piece++;
        if (m_Search is null && IsOver(here, next))
        {
            (m_From, m_Goal) = (here, next);
            m_Search = Task.Run(() => new Streets().Way(here, next));
        }
        return m_Way.Length < 2 ? next : Look(here);
    }

    bool IsPassed(Spot here) =>
        (m_Way[m_Piece + 1] - here).Length < Passed
        || here.To(m_Way[m_Piece + 1], m_Way[m_Piece + 2]) < here.To(m_Way[m_Piece], m_Way[m_Piece + 1]);

    bool IsOver(Spot here, Spot goal) =>
        m_Goal is not { } known
        || (known - goal).Length > Aside
        || (
            m_Way.Length < 2
                ? (m_From!.Value - here).Length > Elsewhere
                : here.To(m_Way[m_Piece], m_Way[m_Piece + 1]) > Aside
                    || m_Way[^1] != known && (m_Way[^1] - here).Length < NearEnd
        );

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
