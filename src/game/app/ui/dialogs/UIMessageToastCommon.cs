using System.Collections;
using Quorix.UGUIExtension;

namespace Brevant;

/// A short message that closes itself after a moment, or at a touch.
public class UIMessageToastCommon : AppStackableUI<UIStacker.DefaultParam>
{
    const float ShowSecond = 2;

    RunningTask? m_CloseCoroutine;

    public void OnCloseButton()
    {
        m_CloseCoroutine?.Stop();
        PopSelf();
    }

    public override UITransitionBase? GetTransition() => Object.Get<UITransitionBase>();

    public override void OnEscape(Action? onComplete) => OnCloseButton();

    protected override IEnumerator OnShow()
    {
        m_CloseCoroutine?.Stop();
        m_CloseCoroutine = Run(CloseLater());
        yield break;
    }

    IEnumerator CloseLater()
    {
        yield return WaitFor.Seconds(ShowSecond);
        PopSelf();
    }

    // Under another screen it waits: its time begins anew when it shows again.
    void PopSelf()
    {
        if (Stacker.Peek() == (IStackableUI)this)
            Stacker.Pop();
    }
}
