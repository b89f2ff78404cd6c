/*
 * Pauses the live's notifications, shows its text after a delay and then waits for a tap. Two ways
 * lead out, the tap once its flag request is over and a game or vote noticed in `OnFrame`, and
 * both end in `Leave`. `Leave` closes the screen and lets the notifications go on.
 */
using System.Collections;
using Brevant.Net;
using Quorix.Pelloma;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

namespace Brevant.Live;

/// <summary>Explains after the first gift what gifts mean in this world. When a game or a vote begins meanwhile it makes way, and comes with the next gift.</summary>
public class UILiveTutorialWorldSetting : AppStackableUI<UILiveTutorialWorldSetting.Param>
{
    public class Param(IDispatcher dispatcher) : UIStacker.DefaultParam
    {
        public IDispatcher Dispatcher => dispatcher;
    }

    public const string AssetPath = "UI/Tutorial/UILiveTutorialWorldSetting";
    public const float ShowDelay = 2;
    const float TapDelay = 0.5f;

    Button m_BgButton;
    SceneObject m_Root;
    bool m_IsLeaving;

    protected override void OnBackKey() { }

    protected override IEnumerator OnOpen(Param? param)
    {
        m_Param.Dispatcher.Dispatch(UILiveNotification.ReceiveEvent.Pause);
        m_Root.ActiveSelf = m_BgButton.Interactable = false;
        m_BgButton.Clicked += OnClick;
        yield break;
    }

    /// <summary>Waits until the scene has come.</summary>
    protected override void OnFirstFrame() => Run(Show());

    /// <summary>
    /// The text appears after 2 seconds and takes a tap from 2.5 on, so a touch meant for the stage
    /// doesn't close it unread.
    /// </summary>
    IEnumerator Show()
    {
        yield return WaitFor.Seconds(ShowDelay);
        m_Root.ActiveSelf = true;
        yield return WaitFor.Seconds(TapDelay);
        m_BgButton.Interactable = true;
    }

    void OnClick()
    {
        // Off before the request, so that a second tap can't send another.
        m_BgButton.Interactable = false;
        TutorialDividedFlagUp.Request(
            new() { Flag = DividedTutorialFlag.DisplayWorldView, OnOver = Leave },
            isBlockUI: false
        );
    }

    /// <summary>
    /// Leaving this way requests no flag.
    /// </summary>
    protected override void OnFrame()
    {
        if (PellomaCommBase.IsValid() && LiveTutorialController.IsViewerAsked)
            Leave();
    }

    void Leave()
    {
        // `OnFrame` may call this on several frames, and `OnOver` besides; only the first call may
        // pop and resume.
        if (m_IsLeaving)
            return;
        m_IsLeaving = true;
        Stacker.Pop();
        m_Param.Dispatcher.Dispatch(UILiveNotification.ReceiveEvent.Resume);
    }
}
