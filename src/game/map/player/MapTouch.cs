using Brevant;

/// <summary>Begins something, such as a battle, when the robot comes to it. What the robot stands in already lets it go until it has been outside, and what it has just been to until it has stepped aside.</summary>
public class MapTouch : Component, ITriggerEnter, ITriggerStay
{
    /// <summary>World units between the robot's middle and the edge of what it has left. It steps back from a sign or a post box by less than `Aside`, and from a door or a boss who has won by more. A finger that has stayed on the stick would lead it in again: then it must get `Away`.</summary>
    const float Outside = 1.3f,
        Aside = 3.5f,
        Away = 8;

    /// <summary>How far a thing reaches that brings no sphere for it.</summary>
    const float UsualReach = 4;

    IMapPlayerListener m_Player;
    SphereCollider m_Edge;
    Action m_OnTouch;
    Func<bool>? m_CanBegin;
    float m_Scale,
        m_Outside,
        m_ReadyBeyond;
    bool m_IsReady;

    /// <summary>Attach it to a thing of its full size: who stands where that will reach as it grows isn't outside. With `isWanted` the player has come for it: it begins also round a robot that stands there already.</summary>
    public static void Attach(
        SceneObject thing,
        IMapPlayerListener player,
        Action onTouch,
        Func<bool>? canBegin = null,
        bool isWanted = false
    )
    {
        if (thing.GetAllInChildren<SphereCollider>(inactiveToo: true).Find(sphere => sphere.IsTrigger) is not { } edge)
        {
            edge = thing.Add<SphereCollider>();
            edge.IsTrigger = true;
            edge.Radius = UsualReach;
        }
        var touch = edge.Object.Add<MapTouch>();
        touch.m_Player = player;
        touch.m_Edge = edge;
        touch.m_Scale = edge.Transform.WorldScale.X;
        touch.m_OnTouch = onTouch;
        touch.m_CanBegin = canBegin;
        touch.m_Outside = touch.m_ReadyBeyond = isWanted ? float.NegativeInfinity : Outside;
    }

    /// <summary>The robot's body, as things on the map feel it.</summary>
    public static bool IsRobot(Collider other) => other.Object.Name == "EventCollider";

    /// <summary>It may come up right round the robot, for example after a battle.</summary>
    protected override void OnEnabled() => m_IsReady = false;

    protected override void OnFrame()
    {
        if (Input.Touches.Count == 0)
            m_ReadyBeyond = Math.Min(m_ReadyBeyond, Aside);
        var way = (m_Player.PlayerPos - Transform.Position) with { Y = 0 };
        if (way.Length() > m_Edge.Radius * m_Scale + m_ReadyBeyond)
            (m_IsReady, m_ReadyBeyond) = (true, m_Outside);
        else
            m_IsReady &= m_Player.CanMeet;
    }

    void ITriggerEnter.OnTriggerEnter(Collider other) => Touch(other);

    void ITriggerStay.OnTriggerStay(Collider other) => Touch(other);

    void Touch(Collider other)
    {
        // A request may be on its way that opens something else.
        if (!m_IsReady || !m_Player.CanMeet || !IsRobot(other) || InputManager.I.UIBlocker.IsLocked)
            return;
        if (m_CanBegin?.Invoke() == false)
            return;
        (m_IsReady, m_ReadyBeyond) = (false, Away);
        m_OnTouch();
    }
}
