/*
 * Showing the toast starts a countdown that pops it off the UI stack after two seconds; the close
 * button or escape ends it sooner.
 */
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
        // Without this stop the countdown would go on and call Pop a second time.
        m_CloseCoroutine?.Stop();
        Stacker.Pop();
    }

    public override UITransitionBase? GetTransition() => Object.Get<UITransitionBase>();
    public override void OnEscape(Action? onComplete) => OnCloseButton();

    protected override IEnumerator OnShow()
    {
        m_CloseCoroutine = Run(CloseLater());
        yield break;
    }

    IEnumerator CloseLater()
    {
        yield return WaitFor.Seconds(ShowSecond);
        Stacker.Pop();
    }
}
