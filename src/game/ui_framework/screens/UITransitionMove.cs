/*
 * Slides each target between its remembered place and an offset from it, driven by one value for
 * all: 0 is hidden, 1 is in place. `OnCreated` must record the places before anything calls
 * `Apply`, which computes from them.
 */
namespace Quorix.UGUIExtension;

/// <summary>Moves parts of a screen to their places.</summary>
public class UITransitionMove : UITransitionValue
{
    [Serializable]
    public class Target
    {
        Box m_Rect;

        /// <summary>Offset from the screen's place to where it is hidden.</summary>
        Vector3 m_Offset;

        [NonSerialized]
        Vector3 m_InitialPosition;

        internal void Remember() => m_InitialPosition = m_Rect.LocalPosition;

        /// <summary>
        /// With a place at x 100 and an offset of 300, 0 gives 400, .25 gives 325 and 1 gives 100.
        /// </summary>
        internal void Place(float value) => m_Rect.LocalPosition = m_InitialPosition + m_Offset * (1 - value);
    }

    Target[] m_TargetList = [];
    Easing m_ShowEaseType = Easing.Linear,
        m_HideEaseType = Easing.Linear;

    public float ShowDuration => m_ShowDuration;
    public float HideDuration => m_HideDuration;
    protected override Easing ShowEase => m_ShowEaseType;
    protected override Easing HideEase => m_HideEaseType;

    protected override void OnCreated()
    {
        foreach (var target in m_TargetList)
            target.Remember();
        if (m_CurrentState == UITransitionState.Hide)
            Apply(0);
    }

    protected override void Apply(float value)
    {
        // The clamp cuts off easings that overshoot, so no target passes its place.
        foreach (var target in m_TargetList)
            target.Place(Math.Clamp(value, 0, 1));
    }
}
