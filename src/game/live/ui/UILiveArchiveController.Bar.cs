/*
 * Draws the playback bar and decides when it is open. `OnCreated` wires the buttons and makes the
 * click handler and lockers that the rest of the class uses. `OnFrame` then runs the hide timer,
 * tells the chat how much room to leave and, while the recording plays, takes taps and refreshes
 * the time. Seeking and pausing themselves go through `Jump` and `OnPauseToggle`. `m_Controller`
 * is null until one is bound, and the frame work copes with that.
 */
using Brevant.Live.Service;
using Brevant.UI;
using Quorix.Pelloma;
using Quorix.Pelloma.Streaming;
using Quorix.SimpleEvent;

namespace Brevant.Live;

/// <summary>The visible parts of the playback bar.</summary>
public partial class UILiveArchiveController
{
    const float s_HideDuration = 5,
        TapDistance = 5;

    /// <summary>The height by which the open bar overlaps the comments.</summary>
    const float ChatHeight = 92;

    UIFadeActivation m_OpenPart;
    Text m_CurrentTime;
    Text m_RemainTime;
    Image m_Gauge;
    Button m_PrevSkip,
        m_PrevSeek,
        m_Play,
        m_Pause,
        m_NextSeek,
        m_NextSkip,
        m_ResumeMaskButton,
        m_ExitButton;

    /// <summary>The beginning of a chapter.</summary>
    Box m_IndexPoint;
    Box m_IndexPointRoot;

    [NonSerialized]
    Canvas m_Canvas;

    [NonSerialized]
    ClickHandler m_ClickHandler;
    float m_HideTimer;
    /// <summary>
    /// Starts at -1 so that second 0 also counts as a change and is drawn.
    /// </summary>
    int m_LastCurrntSec = -1;
    bool m_IsARActive,
        m_IsOverChat;
    ARCalibrationState m_ARCalibState;

    protected override void OnCreated()
    {
        m_Canvas = Object.GetInParents<Canvas>(inactiveToo: true)!;
        m_NextSeek.Clicked += OnForwardTime;
        m_PrevSeek.Clicked += OnBackwardTime;
        m_NextSkip.Clicked += OnForward;
        m_PrevSkip.Clicked += OnBackward;
        m_Play.Clicked += OnPauseToggle;
        m_Pause.Clicked += OnPauseToggle;
        m_ResumeMaskButton.Clicked += OnPauseToggle;
        m_ExitButton.Clicked += OnExit;
        ShowPause(false);
        m_IndexPoint.Object.ActiveSelf = false;
        m_ResumeMaskLocker = new ActivationLocker(m_ResumeMaskButton.Object, true);
        m_ExitButtonLocker = new ActivationLocker(m_ExitButton.Object, true);
        m_OpenPart.Object.ActiveSelf = false;
        m_ClickHandler = ClickHandler.Create(InputManager.I.CurrentInfo, ToggleOpen, TapDistance);
    }

    void ShowPause(bool isPaused)
    {
        m_Play.Object.ActiveSelf = isPaused;
        m_Pause.Object.ActiveSelf = !isPaused;
    }

    void SetIndexInfos(CdnIndexInfo[] infos)
    {
        var total = m_Controller!.TotalTick;
        m_RemainTime.Value = Format(total);
        m_IndexInfos = infos;
        var width = m_IndexPointRoot.Size.X;
        // The first entry serves as the zero point and gets no mark; with an empty array the loop
        // doesn't run, so `infos[0]` isn't read.
        foreach (var info in infos.Skip(1))
        {
            var part = (double)(info.Tick - infos[0].Tick - m_Controller.SeekOffset) / total;
            // A chapter that begins with the recording, as in a letter, has no mark of its own.
            if (part is <= 0 or >= 1)
                continue;
            var point = m_IndexPoint.Copy(m_IndexPointRoot);
            // Measured from the middle of the bar: at width 400, a chapter a quarter of the way in
            // lies at 100 - 200 = -100.
            point.LocalPosition = new Vector3((float)(width * part) - width / 2, 0, 0);
            point.Object.ActiveSelf = true;
        }
    }

    protected override void OnFrame()
    {
        UpdateHideTimer();
        // Sends only changes, so the chat isn't told its height in each frame.
        if (m_IsOverChat != m_OpenPart.IsActive)
        {
            m_IsOverChat = m_OpenPart.IsActive;
            m_Dispatcher?.Dispatch(UILiveChat.ReceiveEvent.LeaveRoomBelow, m_IsOverChat ? ChatHeight : 0f);
        }
        // Also returns without a controller. While paused or loading, taps don't open or close the
        // bar and the shown time stands still.
        if (m_Controller is not { IsPause: false, IsLoading: false })
            return;
        m_ClickHandler.Update();
        if (m_OpenPart.IsActive)
            UpdateTime();
    }

    void UpdateTime()
    {
        var (now, total) = (m_Controller!.CurrentTick, m_Controller.TotalTick);
        // Ticks are milliseconds. Texts and gauge change once a second, at 62,500 ms to "01:02",
        // but the buttons below are refreshed in each frame.
        if ((int)(now / 1000) is var second && second != m_LastCurrntSec)
        {
            m_LastCurrntSec = second;
            m_Gauge.FillAmount = (float)now / total;
            m_CurrentTime.Value = Format(now);
            m_RemainTime.Value = Format(total - now);
        }
        var (canSeek, canSkip) = (PellomaCommBase.I.IsSeekable, PellomaCommBase.I.IsSkipable);
        var hasNext = m_Controller.CurrentIndex != LastIndexInfoIndex;
        m_PrevSeek.Interactable = canSeek;
        m_NextSeek.Interactable = canSeek && hasNext;
        m_PrevSkip.Interactable = canSkip;
        m_NextSkip.Interactable = canSkip && hasNext;
    }

    /// <summary>Formats a time as minutes and seconds, without hours.</summary>
    static string Format(long ticks) => $"{ticks / 60000:D2}:{ticks / 1000 % 60:D2}";

    void UpdateHideTimer()
    {
        // The countdown rests while the recording is paused, so the bar stays open then.
        if (!m_OpenPart.IsActive || m_Controller is not { IsPause: false })
            return;
        var input = InputManager.I.CurrentInfo;
        if (input.IsMousePress || input.IsEventSystemTouch)
            m_HideTimer = s_HideDuration;
        else if ((m_HideTimer -= Clock.Delta) < 0)
            m_OpenPart.Hide(false);
    }

    [EventHandler(ReceiveEvent.ToggleOpen)]
    void ToggleOpen()
    {
        // In AR the stage must have its place first; until then both opening and closing by a tap
        // are refused.
        if (m_IsARActive && m_ARCalibState != ARCalibrationState.Calibrated)
            return;
        if (m_OpenPart.IsActive)
        {
            m_OpenPart.Hide(false);
            return;
        }
        m_OpenPart.Show();
        m_HideTimer = s_HideDuration;
    }

    [EventHandler(ReceiveEvent.Hide)]
    void OnHide()
    {
        // Taps stay off until `OnRestart` turns them on again.
        m_ClickHandler.SetEnable(false);
        m_OpenPart.Hide(true);
    }

    public void OnChangeARActive(bool active) => m_IsARActive = active;

    public void OnChangeARCaliblate(ARCalibrationState state)
    {
        m_ARCalibState = state;
        // With the timer at 0, the next frame without a press takes it below 0 and closes the open
        // bar, provided the recording is running.
        if (state == ARCalibrationState.Calibrating)
            m_HideTimer = 0;
    }

    public void OnChangeScale(float scale) { }
}
