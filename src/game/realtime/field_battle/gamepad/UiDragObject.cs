namespace Brevant.Live.Service;

/// <summary>The knob of a stick: it follows the finger within a circle, and springs back.</summary>
public sealed class UiDragObject : Component, IDragStart, IDrag, IDragEnd
{
    /// <summary>How far the knob can move, from the size of `RectForMaxMoveDistance`. Below 0 there is no limit.</summary>
    float MaxMoveDistance = -1;
    public Box? RectForMaxMoveDistance;
    Vector3 m_moveValue,
        m_Finger;
    bool m_isHeld;

    protected override void OnFirstFrame()
    {
        if (RectForMaxMoveDistance is not null)
            MaxMoveDistance = (Smaller(RectForMaxMoveDistance) - Smaller(Box) / 2) / 2;
    }

    static float Smaller(Box box) => MathF.Min(box.Size.X, box.Size.Y);

    public void OnDragStart(Pointer pointer)
    {
        m_isHeld = true;
        m_Finger = default;
    }

    /// <summary>A finger beyond the circle comes back before the knob does.</summary>
    public void OnDrag(Pointer pointer) => Move(m_Finger += new Vector3(pointer.Delta, 0) / Shown);

    public void OnDragEnd(Pointer pointer)
    {
        m_isHeld = false;
        Transform.LocalPosition = default;
    }

    /// <summary>Moves the stick as keys push it, while no finger holds it: 1 is all the way.</summary>
    public void Lean(Vector3 way)
    {
        if (!m_isHeld)
            Move(way * MathF.Max(MaxMoveDistance, 1));
    }

    /// <summary>Pixels for a unit of the screen.</summary>
    float Shown => MathF.Max(Transform.WorldScale.X, float.Epsilon);

    void Move(Vector3 to)
    {
        var way = to.Length();
        Transform.LocalPosition = MaxMoveDistance > 0 && way > MaxMoveDistance ? to * (MaxMoveDistance / way) : to;
    }

    protected override void OnFrame()
    {
        var place = Transform.LocalPosition / (MaxMoveDistance > 0 ? MaxMoveDistance : 1);
        (m_moveValue.X, m_moveValue.Y) = (place.X, place.Y);
    }

    /// <summary>Returns the direction of the stick, with a length of at most 1. Up and right are positive.</summary>
    public Vector3 Get() => Object.Active ? m_moveValue : m_moveValue = default;
}
