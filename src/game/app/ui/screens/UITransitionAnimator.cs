using Quorix.UGUIExtension;

namespace Brevant;

/// <summary>Shows and hides a screen through its animator: the triggers are "Open" and "Close", and the motions tell "Opend" and "Closed" at their ends.</summary>
public class UITransitionAnimator : UITransitionBase
{
    Animator m_Animator;
    AnimEventReceiver m_AnimationReceiver;
    UITransitionState m_CurrentState = UITransitionState.Hide;
    Action? m_OnCompleteShow;
    Action? m_OnCompleteHide;

    public override UITransitionState CurrentState => m_CurrentState;

    protected override void OnCreated()
    {
        m_Animator.InRealTime = true;
        m_AnimationReceiver.SetTrigger(OnAnimationEvent);
    }

    public override void Show(Action? onComplete)
    {
        m_CurrentState = UITransitionState.Showing;
        m_OnCompleteShow = onComplete;
        m_Animator.SetTrigger("Open");
    }

    public override void Hide(Action? onComplete)
    {
        m_CurrentState = UITransitionState.Hiding;
        m_OnCompleteHide = onComplete;
        m_Animator.SetTrigger("Close");
    }

    void OnAnimationEvent(string name)
    {
        if (name == "Opend")
        {
            Object.Get<CanvasGroup>()!.BlocksPointers = true;
            Complete(UITransitionState.Show, ref m_OnCompleteShow);
        }
        if (name == "Closed")
        {
            // An invisible screen would still receive touches that are meant for those below.
            Object.Get<CanvasGroup>()!.BlocksPointers = false;
            Complete(UITransitionState.Hide, ref m_OnCompleteHide);
        }
    }

    void Complete(UITransitionState state, ref Action? callback)
    {
        m_CurrentState = state;
        var complete = callback;
        callback = null;
        complete?.Invoke();
    }
}
