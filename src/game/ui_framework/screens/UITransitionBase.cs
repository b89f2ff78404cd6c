using System.Collections;

namespace Quorix.UGUIExtension;

public enum UITransitionState
{
    None = 0,
    Showing = 1,
    Show = 2,
    Hiding = 3,
    Hide = 4,
}

/// <summary>How a screen appears and disappears. It calls back when it has ended, but never after an interruption.</summary>
public abstract class UITransitionBase : Component
{
    Tween? m_Fade;

    public abstract UITransitionState CurrentState { get; }
    public virtual bool CanShow => CurrentState is not (UITransitionState.Show or UITransitionState.Showing);
    public virtual bool CanHide => CurrentState is not (UITransitionState.Hide or UITransitionState.Hiding);
    public abstract void Show(Action? onComplete);
    public abstract void Hide(Action? onComplete);

    /// <summary>
    /// Animates a value for derived classes. Without a duration it ends at once.
    /// Screens come and go while game time stands still too: a page over a paused recording can be closed.
    /// </summary>
    protected void Fade(
        float duration,
        float from,
        float to,
        Easing easing,
        Action<float> onUpdate,
        Action onComplete,
        bool inRealTime = true
    )
    {
        Kill();
        onUpdate(duration > 0 ? from : to);
        if (duration <= 0)
            onComplete();
        else
            m_Fade = Tween
                .Value(from, to, duration, onUpdate, this)
                .Ease(easing)
                .InRealTime(inRealTime)
                .OnComplete(onComplete);
    }

    protected void Kill()
    {
        m_Fade?.Kill();
        m_Fade = null;
    }

    protected override void OnDisabled() => Kill();
}

static class ScreenTransitions
{
    // Lets a stack wait for the transition; does nothing when the screen has none, or is shown already.
    // A transition that is switched off, or replaced by another, never calls back.

    public static IEnumerator ShowTransition(this IStackableUI screen)
    {
        if ((screen as ITransitionUI)?.GetTransition() is not { CanShow: true } transition)
            yield break;
        var isDone = false;
        transition.Show(() => isDone = true);
        while (!isDone && transition is { Active: true, CurrentState: UITransitionState.Showing })
            yield return null;
    }

    public static IEnumerator HideTransition(this IStackableUI screen)
    {
        if ((screen as ITransitionUI)?.GetTransition() is not { CanHide: true } transition)
            yield break;
        var isDone = false;
        transition.Hide(() => isDone = true);
        while (!isDone && transition is { Active: true, CurrentState: UITransitionState.Hiding })
            yield return null;
    }
}
