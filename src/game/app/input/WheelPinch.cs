namespace Brevant;

/// <summary>A turn of the mouse's wheel is a short pinch around the pointer, so that whatever two fingers zoom a mouse zooms too.</summary>
class WheelPinch
{
    /// <summary>Points of the screen: how far the fingers are apart at first, and how far a notch moves them.</summary>
    const float FirstDistance = 300,
        NotchWay = 50;

    /// <summary>The share of the distance that is left after a sixtieth of a second.</summary>
    const float Slowing = 0.7f;

    readonly List<SceneObject> m_Under = [];
    float m_Distance,
        m_Way;

    /// <summary>True when the wheel was last turned over a widget that isn't a button. Buttons have no use for the wheel, so it goes to what lies behind them.</summary>
    public bool IsOnUi { get; private set; }

    /// <summary>Sets the positions of the two fingers in this frame. Returns false while the wheel rests.</summary>
    public bool Read(InputInfo info)
    {
        if (Input.Wheel.Y != 0 && !IsOverList())
            m_Way += Input.Wheel.Y * NotchWay;
        if (Math.Abs(m_Way) < 1)
        {
            m_Way = m_Distance = 0;
            return false;
        }
        if (m_Distance == 0)
            info.StartPinchDistance = m_Distance = FirstDistance;
        info.PrevPinchDistance = m_Distance;
        var step = m_Way * (1 - MathF.Pow(Slowing, Clock.Delta * 60));
        m_Way -= step;
        m_Distance = Math.Max(1, m_Distance + step);
        info.Touchs[0] = Finger(-m_Distance / 2);
        info.Touchs[1] = Finger(m_Distance / 2);
        return true;
    }

    /// <summary>True over a list, which the wheel scrolls instead.</summary>
    bool IsOverList()
    {
        Pointer.Find(Input.MousePosition, m_Under);
        IsOnUi = m_Under.Exists(found => found.GetInParents<Button>() is null);
        return m_Under.Count > 0 && m_Under[0].GetInParents<ScrollArea>() is not null;
    }

    static InputInfo.TapInfo Finger(float x) =>
        new() { IsPress = true, InputPosition = Input.MousePosition + new Vector2(x, 0) };
}
