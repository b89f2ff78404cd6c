/*
 * A press that begins away from widgets is remembered from frame to frame, dropped once the
 * pointer strays too far or meets a widget, and otherwise ends in the callback on release.
 */
namespace Brevant;

/// <summary>Distinguishes taps on the world from drags. Its owner calls `Update` every frame.</summary>
public sealed class ClickHandler
{
    readonly InputInfo m_Info;
    readonly Action m_OnClick;

    /// <summary>Squared.</summary>
    readonly float m_DragThreshold;
    bool m_enable = true;
    bool m_IsMouseDown;
    Vector3 m_MouseDown;

    ClickHandler(InputInfo info, Action onClick, float dragThreshold)
    {
        m_Info = info;
        m_OnClick = onClick;
        // Compared with `DistanceSquared`: 10 is kept as 100, so a move of (6, 8) still counts as
        // a tap.
        m_DragThreshold = dragThreshold * dragThreshold;
    }

    /// <summary>A finger that moves farther than `dragThreshold` drags.</summary>
    public static ClickHandler Create(InputInfo info, Action onClick, float dragThreshold) =>
        new(info, onClick, dragThreshold);

    public void SetEnable(bool enable) => m_enable = enable;

    public void Update()
    {
        if (!m_enable)
            return;
        if (!m_IsMouseDown)
        {
            if (m_Info.IsEventSystemTouch || !m_Info.IsMouseDown)
                return;
            m_IsMouseDown = true;
            m_MouseDown = m_Info.InputPosition;
        }
        if (m_Info.IsEventSystemTouch || Vector3.DistanceSquared(m_MouseDown, m_Info.InputPosition) > m_DragThreshold)
        {
            // A dropped press stays dropped while the finger is held, since only a new
            // `IsMouseDown` starts another.
            m_IsMouseDown = false;
            return;
        }
        // `Use` succeeds once a frame, so only one of several handlers gets the tap.
        if (m_Info.IsMouseUp && m_Info.Use())
            m_OnClick();
        m_IsMouseDown = m_Info is { IsMousePress: true, IsMouseUp: false };
    }
}
