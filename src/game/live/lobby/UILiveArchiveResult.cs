/*
 * Shows the archive just watched and counts down ten seconds to the next. OnFrame runs the timer
 * and fills the circle, and at zero it takes the same path as the play button. Playing and closing
 * each call their callback from Param and then pop the screen. Both set m_IsClickPlayButton, which
 * stops the countdown for good.
 */
using System.Collections;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

namespace Brevant.Live;

/// <summary>After an archive: the next one begins by itself, unless the player leaves.</summary>
public class UILiveArchiveResult : AppStackableUI<UILiveArchiveResult.Param>
{
    public const string AssetPath = "UI/UILiveArchiveResult";
    const string DateFormat = "配信日 yyyy年M月d日(ddd) HH:mm";
    const float WaitTimePlayNextLive = 10;

    public class Param(IDispatcher dispatcher, LiveArchiveInfo archiveInfo, Action? onPlay, Action? onClose)
        : UIStacker.DefaultParam
    {
        public IDispatcher Dispatcher => dispatcher;
        public LiveArchiveInfo ArchiveInfo => archiveInfo;
        public Action? OnButtonPlay => onPlay;
        public Action? OnButtonClose => onClose;

        /// <summary>The screens that may lie over it. While he reads one the next archive waits.</summary>
        public required UIStacker Screens;
    }

    UILiveMenuItemBase m_MenuItemBase;
    Text m_Date;
    Image m_CountDownCircle;
    Button m_PlayButton;
    Button m_CloseButton;
    float m_Timer = WaitTimePlayNextLive;
    /// <summary>
    /// True once the player or the timer has chosen to play, and also after a tap on close.
    /// </summary>
    bool m_IsClickPlayButton;

    protected override void OnBackKey() => OnClickClose();

    protected override IEnumerator OnOpen(Param? param)
    {
        m_MenuItemBase.Initialize(
            new LiveMenuItemParam(m_Param.ArchiveInfo, UILiveMenuItemBase.TitleType.Nomal),
            m_Param.Dispatcher,
            false
        );
        m_Date.Value = m_Param.ArchiveInfo.LiveArchive.Live.GetLiveScheduleDate(DateFormat);
        m_PlayButton.Clicked += OnClickPlay;
        m_CloseButton.Clicked += OnClickClose;
        // The archive's controls and the options are told to hide, so that they don't stay up
        // along with the result.
        m_Param.Dispatcher.Dispatch(UILiveArchiveController.ReceiveEvent.Hide);
        m_Param.Dispatcher.Dispatch(UILiveOption.ReceivedEvent.Hide);
        yield break;
    }

    protected override void OnFrame()
    {
        // The timer isn't reset while another screen is open: if 4 seconds were left, it goes on
        // from 4 when that screen has gone.
        if (m_Param is null || m_IsClickPlayButton || m_Param.Screens.Peek() is not null)
            return;
        // Clamping at 0 lets the test below compare a float exactly. With 4 of 10 seconds left the
        // circle is filled to 0.6.
        m_Timer = Math.Max(m_Timer - Clock.Delta, 0);
        m_CountDownCircle.FillAmount = 1 - m_Timer / WaitTimePlayNextLive;
        if (m_Timer == 0)
            OnClickPlay();
    }

    void OnClickPlay()
    {
        // A tap and the end of the timer can both lead here, and the next archive must be started
        // and the screen popped only once.
        if (m_IsClickPlayButton)
            return;
        m_IsClickPlayButton = true;
        m_Param.OnButtonPlay?.Invoke();
        Stacker.Pop();
    }

    void OnClickClose()
    {
        // The next one must not begin on the way out.
        m_IsClickPlayButton = true;
        m_Param.OnButtonClose?.Invoke();
        Stacker.Pop();
    }
}
