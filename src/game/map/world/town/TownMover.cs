using Country;

namespace Brevant;

/// Somebody or something on his way through the town. He follows a point that runs ahead of him, and so takes corners softly.
sealed class TownMover(SceneObject shape, float overhang, TownMover.Manner manner, TownWays.Way way, double along)
{
    /// Which ways he takes, how far left of their middle he keeps, and how fast he is, in metres a second.
    public sealed record Manner(Func<RoadKind, bool> Takes, Func<RoadKind, double> Lane, float Speed, float Hop = 0);

    /// Seconds by which he follows; to rise from the ground and to go under.
    const float Behind = 0.4f,
        RiseTime = 0.6f;

    /// Hops a second for a metre a second.
    const float HopRate = 0.55f;

    Spot m_At = PlaceOn(manner, way, along);
    float m_Share,
        m_Hop;
    bool m_IsLeaving;

    public bool IsGone => m_IsLeaving && m_Share == 0;
    public Spot At => m_At;

    /// Metres by which he is longer than a car, before and behind.
    public float Overhang => overhang;
    public Spot Ahead => way.Ahead;

    /// He goes under where he is.
    public void Leave() => m_IsLeaving = true;

    /// `free` is 0 where something stands in his way.
    public void Go(TownWays ways, float seconds, float free)
    {
        float step = manner.Speed * free * seconds;
        along += step;
        m_Hop += step * HopRate;
        while (along > way.Length)
        {
            if (ways.After(way, manner.Takes) is not { } next)
            {
                Leave();
                break;
            }
            along -= way.Length;
            way = next;
        }
        m_At += (PlaceOn(manner, way, along) - m_At) * Math.Min(1, seconds / Behind);
        m_Share = Math.Clamp(m_Share + (m_IsLeaving ? -seconds : seconds) / RiseTime, 0, 1);
    }

    /// Somebody large pushes him aside; he comes back when there is room.
    public void MakeRoom(Spot middle, double room)
    {
        var off = m_At - middle;
        room += overhang;
        if (off.Length < room)
            m_At = middle + off.Unit * room;
    }

    static Spot PlaceOn(Manner manner, TownWays.Way way, double along) =>
        way.From + way.Ahead * along - way.Ahead.Right * manner.Lane(way.Kind);

    /// `height` is a share of his own.
    public void Show(Func<Spot, double, Vector3> toWorld, float scale, float height)
    {
        var ahead = PlaceOn(manner, way, along);
        Vector3 at = toWorld(m_At, way.HeightAt(m_At)),
            to = toWorld(ahead, way.HeightAt(ahead));
        shape.Transform.Position = at + Vector3.UnitY * (scale * manner.Hop * MathF.Abs(MathF.Sin(m_Hop * MathF.PI)));
        if (Vector3.Distance(at, to) > 0.05f)
            shape.Transform.Rotation = Rotations.Look((to - at).Unit(), Vector3.UnitY);
        shape.Transform.LocalScale = new Vector3(scale, scale * height * m_Share, scale);
    }

    public void Remove() => shape.Destroy();
}
