using Country;

namespace Brevant;

/// <summary>A car, a train or a person on the way through the town. It follows a point that runs ahead of it, which rounds the corners.</summary>
sealed class TownMover(SceneObject shape, float overhang, TownMover.Manner manner, TownWays.Way way, double along)
{
    /// <summary>Which streets it takes, how far left of their middle it keeps, and its speed in metres a second. Without a goal it turns off at random.</summary>
    public sealed record Manner(
        Func<RoadKind, bool> Takes,
        Func<RoadKind, double> Lane,
        float Speed,
        float Hop = 0,
        Spot? Goal = null
    );

    /// <summary>Seconds by which it lags behind that point, and seconds in which it rises from the ground or sinks into it.</summary>
    const float Behind = 0.4f,
        RiseTime = 0.6f;

    /// <summary>Hops for each metre of the way.</summary>
    const float HopRate = 0.55f;

    /// <summary>How long somebody greets the robot, and how he hops meanwhile.</summary>
    const float GreetingSeconds = 2.4f,
        GreetingHops = 2,
        GreetingHeight = 3;

    /// <summary>Metres before and behind somebody who stands in the street: there it begins to turn out, and there it is fully beside him.</summary>
    const double TurnsOut = 16,
        Beside = 6;

    Spot m_Goal = PlaceOn(manner, way, along),
        m_At = PlaceOn(manner, way, along);
    float m_Share,
        m_Hop;
    bool m_IsLeaving;

    /// <summary>Whom he greets now, and for how long he still does.</summary>
    Spot? m_Greeted;
    float m_Greeting = GreetingSeconds;

    public bool IsGone => m_IsLeaving && m_Share == 0;
    public Spot At => m_At;

    /// <summary>Metres by which it is longer than a car, at each end.</summary>
    public float Overhang => overhang;
    public Spot Ahead => way.Ahead;

    /// <summary>Lets it sink into the ground where it is.</summary>
    public void Leave() => m_IsLeaving = true;

    /// <summary>Lets him stop for a moment and look at somebody, hopping for joy, but only once.</summary>
    public void Greet(Spot somebody) => m_Greeted = m_Greeting > 0 ? somebody : null;

    /// <summary>`free` is the share of its speed that the traffic allows, 0 to stop. It goes round those who are `standing` in its way, each with some metres of room.</summary>
    public void Go(TownWays ways, float seconds, float free, List<(Spot At, double Room)> standing)
    {
        if (m_Greeted is not null && (m_Greeting -= seconds) <= 0)
            m_Greeted = null;
        var step = m_Greeted is null ? manner.Speed * free * seconds : 0;
        along += step;
        m_Hop += m_Greeted is null ? step * HopRate : GreetingHops * seconds;
        while (along > way.Length)
        {
            if (ways.After(way, manner.Takes, manner.Goal) is not { } next)
            {
                Leave();
                break;
            }
            along -= way.Length;
            way = next;
        }
        m_Goal = PlaceOn(manner, way, along);
        foreach (var (place, room) in standing)
            m_Goal += AsideFrom(place, room);
        m_At += (m_Goal - m_At) * Math.Min(1, seconds / Behind);
        m_Share = Math.Clamp(m_Share + (m_IsLeaving ? -seconds : seconds) / RiseTime, 0, 1);
    }

    /// <summary>How far it has to turn out for somebody at `place`, to the side on which it is already.</summary>
    Spot AsideFrom(Spot place, double room)
    {
        var off = m_Goal - place;
        double beside = Spot.Dot(off, way.Ahead.Right),
            near = Math.Clamp((TurnsOut - Math.Abs(Spot.Dot(off, way.Ahead))) / (TurnsOut - Beside), 0, 1);
        return Math.Abs(beside) < room
            ? way.Ahead.Right * (((beside > 0 ? room : -room) - beside) * near * near * (3 - 2 * near))
            : default;
    }

    /// <summary>Pushes it out of the circle round somebody large; it comes back by itself.</summary>
    public void MakeRoom(Spot middle, double room)
    {
        var off = m_At - middle;
        room += overhang;
        if (off.Length < room)
            m_At = middle + off.Unit * room;
    }

    static Spot PlaceOn(Manner manner, TownWays.Way way, double along) =>
        way.From + way.Ahead * along - way.Ahead.Right * manner.Lane(way.Kind);

    /// <summary>`height` is a share of its own height.</summary>
    public void Show(Func<Spot, double, Vector3> toWorld, float scale, float height)
    {
        Vector3 at = toWorld(m_At, way.HeightAt(m_At)),
            to = toWorld(m_Greeted ?? m_Goal, way.HeightAt(m_Goal));
        var hop = manner.Hop * (m_Greeted is null ? 1 : GreetingHeight) * MathF.Abs(MathF.Sin(m_Hop * MathF.PI));
        shape.Transform.Position = at + Vector3.UnitY * (scale * hop);
        if (Vector3.Distance(at, to) > 0.05f)
            shape.Transform.Rotation = Rotations.Look((to - at).Unit(), Vector3.UnitY);
        shape.Transform.LocalScale = new Vector3(scale, scale * height * m_Share, scale);
    }

    public void Remove() => shape.Destroy();
}
