using Brevant.Net;
using Map.Controller;

namespace Brevant;

/// <summary>Zooms the folding map with two fingers or the mouse's wheel, and turns it with two fingers.</summary>
public class MapMiniMapPinchController
{
    enum State
    {
        Idle = 0,
        Zoom = 1,
        Both = 2,
    }

    /// <summary>The camera's heights at which the scale changes; each scale covers the range between two of them.</summary>
    static readonly float[] PinchPosYTable = [150, 400, 3500, 8000];

    const float m_PinchFastSpeedCoef = 0.5f,
        m_PinchDefaultSpeedCoef = 0.3f;

    /// <summary>Smaller moves of two fingers are ignored. Screen points, and degrees.</summary>
    const float ZoomThreshold = 20,
        TurnThreshold = 2;

    MapControllerCameraMiniMap m_Owner;
    State m_State;

    /// <summary>The camera's height within the range of the current scale, from 0 to 1.</summary>
    float m_PinchRate;
    float m_StartDegree;

    public void Initialize(MapControllerCameraMiniMap owner) => (m_Owner, m_State) = (owner, State.Idle);

    public float HeightAt(int index) => float.Lerp(PinchPosYTable[index], PinchPosYTable[index + 1], m_PinchRate);

    public static int GetIndex(float distance, Quest? focusQuest)
    {
        if (focusQuest is not null)
            return 0;
        var above = Array.FindLastIndex(PinchPosYTable, height => height <= distance);
        return Math.Clamp(above, 0, MapControllerCameraMiniMap.LastIndex);
    }

    /// <summary>Sets the zoom for a camera height and returns the index of its scale.</summary>
    public int Setup(float distance, Quest? focusQuest)
    {
        var index = GetIndex(distance, focusQuest);
        var (low, high) = (PinchPosYTable[index], PinchPosYTable[index + 1]);
        m_PinchRate = focusQuest is not null ? 0 : Math.Clamp((distance - low) / (high - low), 0, 1);
        return index;
    }

    public void PinchUpdate(InputInfo input)
    {
        var isWheel = input.TouchCount == 0;
        if (!input.IsPinch || isWheel && input.IsTouchStartOnUI)
        {
            m_State = State.Idle;
            return;
        }
        var degree = isWheel ? 0 : GetRotateDegree(input.Touchs[0].InputPosition, input.Touchs[1].InputPosition);
        if (m_State == State.Idle)
        {
            if (input.Touchs[0].IsDown || input.Touchs[1].IsDown)
                m_StartDegree = degree;
            else if (isWheel || MathF.Abs(input.GetPinchDistance() - input.StartPinchDistance) >= ZoomThreshold)
                m_State = State.Zoom;
            else if (MathF.Abs(Turn(degree)) >= TurnThreshold)
            {
                m_State = State.Both;
                m_StartDegree = degree;
            }
        }
        if (m_State == State.Idle)
            return;
        UpdateZoom(input.GetDiffPinchDistance() * (isWheel ? WheelSpeed : FingerSpeed));
        if (m_State != State.Both)
            return;
        m_Owner.ApplyRotate(Turn(degree));
        m_StartDegree = degree;
    }

    /// <summary>The angle of the line between two fingers.</summary>
    static float GetRotateDegree(Vector2 a, Vector2 b) => float.RadiansToDegrees(MathF.Atan2(b.Y - a.Y, b.X - a.X));

    /// <summary>The turn since the start, between -180 and 180 degrees.</summary>
    float Turn(float degree) => MathF.IEEERemainder(degree - m_StartDegree, 360);

    float FingerSpeed => m_Owner.Index == 1 ? m_PinchFastSpeedCoef : m_PinchDefaultSpeedCoef;

    /// <summary>How far a notch of the wheel goes through the current scale's range, so that each notch changes the height by the same factor.</summary>
    float WheelSpeed => HeightAt(m_Owner.Index) / (PinchPosYTable[m_Owner.Index + 1] - PinchPosYTable[m_Owner.Index]);

    void UpdateZoom(float difference)
    {
        m_PinchRate = Math.Clamp(m_PinchRate + difference, 0, 1);
        if (m_PinchRate == 1 && difference > 0 && m_Owner.Index < MapControllerCameraMiniMap.LastIndex)
            Change(1, 0);
        else if (m_PinchRate == 0 && difference < 0 && m_Owner.Index > 0)
            Change(-1, 1);
        m_Owner.ApplyPinchPosition();
    }

    void Change(int by, float rate)
    {
        m_PinchRate = rate;
        m_Owner.ChangeIndex(by);
    }
}
