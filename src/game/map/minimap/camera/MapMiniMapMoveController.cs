using Map.Controller;

namespace Brevant;

/// <summary>Drags the folding map with a finger or the mouse, and moves it smoothly to a place. A long press marks the place under the finger.</summary>
public class MapMiniMapMoveController
{
    /// <summary>World units by which the map moves for each unit of the canvas and each unit of the camera's height.</summary>
    const float MoveParam = 0.0015f;
    const float RESET_MOVE_TIME = 0.4f;
    const float LongPressWait = 1;

    /// <summary>Screen points by which the finger may move during a long press.</summary>
    const float LongPressDistMax = 50;

    /// <summary>A touch that moves less than this counts as a tap.</summary>
    const float TapDistMax = 12;
    static readonly Vector2 Canvas = new(750, 1334);

    MapControllerCameraMiniMap m_Owner;
    int m_PrevTouchCount;
    Vector2 m_BeforeTouchPos,
        m_StartTouchPos;
    bool m_IsLongPressCheck,
        m_IsHeld;
    float m_LongPressTimer,
        m_ResetTimer;
    Vector3 m_ResetStartPos,
        m_ResetEndPos;

    /// <summary>True when a finger has moved the map since the last press began.</summary>
    public bool IsDragged { get; private set; }

    /// <summary>True while the map moves to a place by itself, which a finger can't stop.</summary>
    public bool IsCurrentReset { get; private set; }

    public void Initilize(MapControllerCameraMiniMap owner)
    {
        m_Owner = owner;
        IsCurrentReset = false;
        Forget();
    }

    /// <summary>Ignores the finger that is on the map until it presses again.</summary>
    public void Forget() => m_IsHeld = false;

    static Vector2 GetTouchPos(InputInfo input)
    {
        if (input.TouchCount == 0)
            return new(input.InputPosition.X, input.InputPosition.Y);
        var count = Math.Min(input.TouchCount, input.Touchs.Length);
        var sum = Vector2.Zero;
        for (var i = 0; i < count; i++)
            sum += input.Touchs[i].InputPosition;
        return sum / count;
    }

    public void MoveUpdate(InputInfo input)
    {
        var at = GetTouchPos(input);
        if (input.TouchCount != m_PrevTouchCount || input.IsMouseDown)
        {
            m_BeforeTouchPos = m_StartTouchPos = at;
            m_IsLongPressCheck = input.IsMouseDown && !input.IsTouchStartOnUI;
            m_LongPressTimer = 0;
            m_IsHeld = input.IsMousePress;
            IsDragged = false;
        }
        else if (input.IsMousePress && m_IsHeld)
            Drag(at);
        else if (input.IsMousePress)
        {
            m_BeforeTouchPos = at;
            m_IsHeld = true;
        }
        m_PrevTouchCount = input.TouchCount;
    }

    void Drag(Vector2 at)
    {
        if (m_IsLongPressCheck)
            CheckLongPress(at);
        if (at == m_BeforeTouchPos)
            return;
        IsDragged |= Vector2.Distance(at, m_StartTouchPos) >= TapDistMax;
        m_Owner.ApplyPosition(m_Owner.Position - ToWorld(at - m_BeforeTouchPos));
        m_BeforeTouchPos = at;
        if (IsFarFromLoad(m_Owner.Position))
            m_Owner.LoadMap();
    }

    void CheckLongPress(Vector2 at)
    {
        m_IsLongPressCheck = Vector2.Distance(at, m_StartTouchPos) < LongPressDistMax;
        m_LongPressTimer += Clock.Delta;
        if (!m_IsLongPressCheck || m_LongPressTimer < LongPressWait)
            return;
        m_LongPressTimer = 0;
        m_Owner.LongPress(ToWorld(at - new Vector2(Screen.Width, Screen.Height) / 2));
    }

    /// <summary>Converts a movement on the screen into one on the map.</summary>
    Vector3 ToWorld(Vector2 way)
    {
        way = way / new Vector2(Screen.Width, Screen.Height) * Canvas * (m_Owner.Position.Y * MoveParam);
        return Vector3.Transform(new(way.X, 0, way.Y), Rotations.FromAngles(new(0, m_Owner.Angle, 0)));
    }

    bool IsFarFromLoad(Vector3 position)
    {
        var way = position - m_Owner.OldLoadPosition;
        return new Vector2(way.X, way.Z).Length() >= m_Owner.MoveDistance;
    }

    /// <summary>Moves the map smoothly to this place, at the same height. An earlier move jumps to its end first.</summary>
    public void Reset(Vector3 endPos)
    {
        if (IsCurrentReset)
            return;
        IsCurrentReset = true;
        m_ResetTimer = 0;
        m_ResetStartPos = m_Owner.Position;
        m_ResetEndPos = endPos with { Y = m_Owner.Position.Y };
    }

    public void MovingReset(InputInfo input)
    {
        m_ResetTimer += Clock.Delta;
        var share = Math.Min(m_ResetTimer / RESET_MOVE_TIME, 1);
        m_Owner.ApplyPosition(Vector3.Lerp(m_ResetStartPos, m_ResetEndPos, share));
        if (share < 1)
            return;
        IsCurrentReset = false;
        m_BeforeTouchPos = GetTouchPos(input);
        if (IsFarFromLoad(m_Owner.Position))
            m_Owner.LoadMap();
    }
}
