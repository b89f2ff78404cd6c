/*
 * Uses the animated value directly as the scale of x and y and leaves z as it is.
 */
namespace Quorix.UGUIExtension;

/// <summary>Scales a screen up and down.</summary>
public class UITransitionScale : UITransitionValue
{
    const float SmallestScale = 0.001f;

    bool m_IsInitialShow;
    Box m_TargetRect;
    Easing m_EaseType = Easing.Linear;

    protected override Easing ShowEase => m_EaseType;
    protected override Easing HideEase => m_EaseType;

    protected override void OnCreated() => Begin(m_IsInitialShow);

    protected override void Apply(float value)
    {
        // Keeps the scale above zero, also for easings that dip below 0; values above 1 pass
        // through and show as overshoot.
        var scale = Math.Max(value, SmallestScale);
        m_TargetRect.LocalScale = new Vector3(scale, scale, m_TargetRect.LocalScale.Z);
    }
}
