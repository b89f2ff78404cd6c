using Country;

namespace Brevant;

/// <summary>Leads on foot to a place, over dry ground and bridges. A way once found is kept until it is walked or left. Lengths are in units of the country.</summary>
sealed class DryWay
{
    /// <summary>The greatest radius of a search, and how far it goes beyond a nearer goal.</summary>
    const double Reach = 8000,
        Round = 3000;

    /// <summary>If the way found so far ends before the goal, the next part is searched when the robot is this near to its end.</summary>
    const double NearEnd = 700;

    /// <summary>The way is searched again when the robot is this far beside it, or when the goal has moved this far.</summary>
    const double Aside = 200;

    /// <summary>A corner counts as passed at this distance.</summary>
    const double Passed = 20;
    const double Step = 6;

    Task<Spot[]>? m_Search;

    /// <summary>The corners of the way, including those behind the robot; `m_Corner` is the next one.</summary>
    Spot[] m_Way = [];
    int m_Corner;

    /// <summary>The goal for which the way was looked for.</summary>
    Spot? m_Goal;
    (Spot Here, Spot Goal)? m_Known;
    Spot m_Next;

    /// <summary>Where to head for first: the goal itself if nothing lies between, or no way is known yet.</summary>
    public Spot Next(Spot here, Spot goal)
    {
        if (m_Known is { } known && (known.Here - here).Length < Step && (known.Goal - goal).Length < Step)
            return m_Next;
        m_Next = Find(here, goal);
        m_Known = m_Search is null ? (here, goal) : null;
        return m_Next;
    }

    Spot Find(Spot here, Spot goal)
    {
        if (m_Search is { IsCompleted: true })
        {
            (m_Way, m_Corner) = (m_Search.IsCompletedSuccessfully ? m_Search.Result : [], 1);
            m_Search = null;
        }
        while (m_Corner < m_Way.Length && (m_Way[m_Corner] - here).Length < Passed)
            m_Corner++;
        var isOther = m_Goal is not { } aimed || (aimed - goal).Length > Aside;
        if (m_Search is null && (isOther || IsLeft(here) || IsNearEnd(here, goal)))
        {
            m_Goal = goal;
            var reach = Math.Min((goal - here).Length + Round, Reach);
            m_Search = Task.Run(() => new DryGround(here, reach).WayTo(goal));
        }
        return isOther || m_Corner >= m_Way.Length - 1 && (m_Way.LastOrDefault() - goal).Length < Aside ? goal
            : m_Corner < m_Way.Length ? m_Way[m_Corner]
            : goal;
    }

    bool IsLeft(Spot here) =>
        m_Corner > 0 && m_Corner < m_Way.Length && here.To(m_Way[m_Corner - 1], m_Way[m_Corner]) > Aside;

    bool IsNearEnd(Spot here, Spot goal) =>
        m_Way.Length > 0 && (m_Way[^1] - goal).Length > Aside && (m_Way[^1] - here).Length < NearEnd;
}
