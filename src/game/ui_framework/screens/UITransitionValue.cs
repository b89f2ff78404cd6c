/*
 * Runs a show or hide as one number moving between 0 and 1, which subclasses turn into visuals in
 * Apply. Show and Hide set the in-between state and hand Fade a callback to End, which settles the
 * value and the state. Begin reaches the same resting states at once, without Fade or a callback.
 */
namespace Quorix.UGUIExtension;

/// <summary>A transition that is one number: 0 hidden, 1 shown.</summary>
public abstract class UITransitionValue : UITransitionBase
{
    protected UITransitionState m_CurrentState = UITransitionState.Hide;
    protected float m_ShowDuration = 0.4f,
        m_HideDuration = 0.25f;

    public override UITransitionState CurrentState => m_CurrentState;
    protected abstract Easing ShowEase { get; }
    protected abstract Easing HideEase { get; }

    public override void Show(Action? onComplete)
    {
        m_CurrentState = UITransitionState.Showing;
        OnShowing();
        Fade(m_ShowDuration, 0, 1, ShowEase, Apply, () => End(1, UITransitionState.Show, onComplete));
    }

    public override void Hide(Action? onComplete)
    {
        m_CurrentState = UITransitionState.Hiding;
        Fade(m_HideDuration, 1, 0, HideEase, Apply, () => End(0, UITransitionState.Hide, onComplete));
    }

    protected abstract void Apply(float value);

    /// <summary>
    /// Show calls this before the fade, whereas Hide leaves OnHidden to End, after it.
    /// </summary>
    protected virtual void OnShowing() { }

    protected virtual void OnHidden() { }

    /// <summary>Shows or hides the screen without a movement.</summary>
    protected void Begin(bool isShown)
    {
        m_CurrentState = isShown ? UITransitionState.Show : UITransitionState.Hide;
        Apply(isShown ? 1 : 0);
        if (isShown)
            OnShowing();
        else
            OnHidden();
    }

    void End(float value, UITransitionState state, Action? onComplete)
    {
        Apply(value);
        m_CurrentState = state;
        if (state == UITransitionState.Hide)
            OnHidden();
        // Comes last, so the caller's callback already sees the resting value and state.
        onComplete?.Invoke();
    }
}
