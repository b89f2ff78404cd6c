/*
 * Drives a screen's opacity and the position of its listed parts from one progress value, 0 for
 * hidden and 1 for shown. Show and Hide go through Animate, which hands SetValue to Fade as the
 * step callback and settles the state at the end. OnCreated has to record where the parts rest
 * before any value is placed, since both end points are computed from that.
 */
using Quorix.UGUIExtension;

namespace Brevant;

/// <summary>Fades a screen while some of its parts slide to their places.</summary>
public class UITransitionMoveAlphaFade : UITransitionBase
{
    [Serializable]
    public class Target
    {
        Box m_Rect;
        Vector3 m_Offset;

        [NonSerialized]
        Vector3 m_InitialPosition;

        public Vector3 ShowPosition => m_InitialPosition;
        /// <summary>
        /// With a rest at y 0 and an offset of y -50, the part hides at -50, and value 0.5 places
        /// it at -25.
        /// </summary>
        public Vector3 HidePosition => m_InitialPosition + m_Offset;

        internal void Remember() => m_InitialPosition = m_Rect.LocalPosition;

        /// <summary>0 hidden, 1 in its place.</summary>
        internal void Place(float value) => m_Rect.LocalPosition = Vector3.Lerp(HidePosition, ShowPosition, value);
    }

    CanvasGroup m_CanvasGroup;
    Target[] m_TargetList = [];
    float m_OpenDuration = 0.4f;
    float m_CloseDuration = 0.25f;
    Easing m_OpenEaseType = Easing.Linear;
    Easing m_CloseEaseType = Easing.Linear;
    bool m_IsRealtime = true;

    /// <summary>The screen disappears at once, and its parts stay where they are.</summary>
    bool m_IsOverlapAlive;

    UITransitionState m_CurrentState = UITransitionState.Hide;
    float m_Value;

    public override UITransitionState CurrentState => m_CurrentState;

    protected override void OnCreated()
    {
        foreach (var target in m_TargetList)
            target.Remember();
        // A Show that has already begun keeps its own progress; only a screen still in Hide is put
        // at its start value.
        if (m_CurrentState == UITransitionState.Hide)
            SetValue(m_Value);
    }

    public override void Show(Action? onComplete) =>
        Animate(1, m_OpenDuration, m_OpenEaseType, UITransitionState.Showing, UITransitionState.Show, onComplete);

    public override void Hide(Action? onComplete)
    {
        if (!m_IsOverlapAlive)
        {
            Animate(0, m_CloseDuration, m_CloseEaseType, UITransitionState.Hiding, UITransitionState.Hide, onComplete);
            return;
        }
        // m_Value is left as it is, so a later Show starts from there and not from 0.
        m_CurrentState = UITransitionState.Hide;
        onComplete?.Invoke();
    }

    public void SetValue(float value)
    {
        m_Value = Math.Clamp(value, 0, 1);
        foreach (var target in m_TargetList)
            target.Place(m_Value);
        m_CanvasGroup.Alpha = m_Value;
    }

    void Animate(
        float to,
        float seconds,
        Easing ease,
        UITransitionState during,
        UITransitionState after,
        Action? onComplete
    )
    {
        m_CurrentState = during;
        // Starting from m_Value lets a reversal go on without a jump: a Hide at 0.6 runs from 0.6
        // to 0, over the full close duration.
        Fade(
            seconds,
            m_Value,
            to,
            ease,
            SetValue,
            () =>
            {
                // The exact end value and the final state are set first, so that onComplete
                // already sees both.
                SetValue(to);
                m_CurrentState = after;
                onComplete?.Invoke();
            },
            m_IsRealtime
        );
    }
}
