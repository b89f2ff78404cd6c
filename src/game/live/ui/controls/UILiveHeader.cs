/*
 * Runs the top bar of a live. Initialize wires the exit button, settings, banner, points and
 * on-air mark to one dispatcher, then shows or hides them by the type of the live; InitializeError
 * is the shorter way in for a failed live and leaves just exit and settings. The flags
 * m_isHideOption and m_isHideLivePoint remember what this live must not show, so that a finished
 * AR calibration doesn't bring it back. The exit button and the back key both end in Event.Exit,
 * and OnDestroyed gives back the back key and the AR registration.
 */
using System.Collections;
using Brevant.UI;
using Quorix;
using Quorix.FutureEx;
using Quorix.SimpleEvent;

namespace Brevant.Live;

/// <summary>The header of a live, with the exit button, the live's status, the player's points, the settings, and the camera buttons at the right.</summary>
public partial class UILiveHeader : Component, IARObserver
{
    public const string AssetPath = "UI/UILiveHeader";

    public enum Event
    {
        Exit = 0,
        AROn = 1,
        AROff = 2,
        ARScale = 3,
        ARReset = 4,
        ARCamera = 5,
        Archive = 6,
        ChannelLeft = 7,
        ChannelRight = 8,
        SwitchARMode = 9,
    }

    public enum ReceivedEvent
    {
        SetActiveARButton = 0,
        SetInteractiveARButton = 1,
        SetActiveTVButton = 2,
        SetRightSideButtonsY = 3,
        ResetRightSideButtonsY = 4,
        SetActiveInformationBanner = 5,
        SetInteractiveRightButtons = 6,
        SetActiveRightButtons = 7,
    }

    CanvasController m_canvasController;
    Button m_ExitButton;
    UILiveOption m_Option;
    UILiveOnAir m_OnAir;
    UILiveInformationBanner m_LiveInformationBanner;
    UILivePoint m_UILivePoint;

    /// <summary>In archives this button takes the place of the points.</summary>
    Button m_CheerRankingButton;
    IDispatcher? m_Dispatcher;
    int m_LiveId;

    /// <summary>Settings and points may be hidden in this live.</summary>
    bool m_isHideOption,
        m_isHideLivePoint;

    /// <summary>Makes a header for a live that failed before its screen was built.</summary>
    public static IFuture<UILiveHeader> CreateErrorState(
        Transform parent,
        IDispatcher dispatcher,
        int liveId,
        bool isRealtime
    ) =>
        UIManager
            .I.CreateUI<UILiveHeader>(AssetPath, parent)
            .ObserveSuccess(header => header.InitializeError(dispatcher, liveId, isRealtime));

    /// <summary>
    /// Must be run as a coroutine, because it waits for the on-air mark before it registers for AR.
    /// The dispatcher is stored early since SetActiveEscape and OnClickExitButton use it without a
    /// null check.
    /// </summary>
    public virtual IEnumerator Initialize(LiveScene.LiveParam liveParam, IDispatcher dispatcher)
    {
        var info = liveParam.LiveInfo;
        var type = info.LiveType;
        m_LiveId = info.LiveData.GetLiveId();
        m_Dispatcher = dispatcher;
        dispatcher.Bind(this);
        m_ExitButton.Clicked += OnClickExitButton;
        InitRightSideButtons();
        m_Option.Initialize(dispatcher, m_LiveId, liveParam.IsRealtimeLive);
        m_LiveInformationBanner.Initialize(dispatcher);

        // False for Dorne and Cdn, true for the other types. The result is kept in a field because
        // OnChangeARCaliblate needs it again later.
        m_isHideLivePoint = type is not (LiveController.LiveType.Dorne or LiveController.LiveType.Cdn);
        m_UILivePoint.Object.ActiveSelf = !m_isHideLivePoint;
        if (!m_isHideLivePoint)
        {
            m_UILivePoint.Initialize(dispatcher, info);
            // The back key is asked for in lives with points; for the other types this method
            // leaves it alone.
            SetActiveEscape(true);
        }
        m_CheerRankingButton.Object.ActiveSelf = type == LiveController.LiveType.Archive;
        m_CheerRankingButton.Clicked += () => dispatcher.Dispatch(UILiveCheerRanking.ReceiveEvent.ActiveRanking);
        if (type is LiveController.LiveType.Gift or LiveController.LiveType.News)
        {
            HideOption();
            SetActiveInformationBanner(false);
        }
        if (type == LiveController.LiveType.Opening)
            SetActiveARButton(false);
        // With the checks around it, an Opening ends up without AR button, settings, exit button
        // and on-air mark. A gift with a present loses its settings and exit button.
        if (type == LiveController.LiveType.Opening || info.IsAGiftWithPresent)
        {
            HideOption();
            m_ExitButton.Object.ActiveSelf = false;
        }
        yield return m_OnAir.Init(dispatcher).WaitForCompletion();
        if (type == LiveController.LiveType.Opening)
            m_OnAir.Object.ActiveSelf = false;
        m_canvasController.Refresh();
        dispatcher.Dispatch(ARHandler.ReceivedEvent.Register, (IARObserver)this);
        yield return null;
        SetUpSlides();
    }

    public virtual void InitializeError(IDispatcher dispatcher, int liveId, bool isRealtime)
    {
        m_Dispatcher = dispatcher;
        m_ExitButton.Clicked += OnClickExitButton;
        m_Option.Initialize(dispatcher, liveId, isRealtime);
        // Keeps OnChangeARCaliblate from showing the points, which are not initialised on this
        // path.
        m_isHideLivePoint = true;
        m_CheerRankingButton.Object.ActiveSelf = false;
        m_RightSideButtonsRoot.Object.ActiveSelf = false;
        m_OnAir.Object.ActiveSelf = m_UILivePoint.Object.ActiveSelf = false;
        SetActiveInformationBanner(false);
    }

    protected override void OnDestroyed()
    {
        // Null means that neither initialiser has run, so no back key or AR registration is held.
        if (m_Dispatcher is null)
            return;
        SetActiveEscape(false);
        m_Dispatcher.Dispatch(ARHandler.ReceivedEvent.Unregister, (IARObserver)this);
        m_LiveInformationBanner.Dispose();
    }

    void HideOption()
    {
        // Hiding the object alone would not last: without the flag, the next calibration state
        // other than Calibrating would show the settings again.
        m_isHideOption = true;
        m_Option.Object.ActiveSelf = false;
    }

    void OnClickExitButton() => m_Dispatcher!.Dispatch(Event.Exit);

    bool OnEscape()
    {
        OnClickExitButton();
        return true;
    }

    void SetActiveEscape(bool isEnabled) => m_Dispatcher!.HandleBackKey(OnEscape, isEnabled);

    [EventHandler(ReceivedEvent.SetActiveInformationBanner)]
    void SetActiveInformationBanner(bool isActive) => m_LiveInformationBanner.Object.ActiveSelf = isActive;

    public virtual void OnChangeARActive(bool active) { }

    public virtual void OnChangeARCaliblate(ARCalibrationState state)
    {
        // Settings and points make way while the player calibrates. In an Archive, for example,
        // the end of calibration brings back the settings but not the points, as m_isHideLivePoint
        // is true there.
        var isShown = state != ARCalibrationState.Calibrating;
        if (!m_isHideOption)
            m_Option.Object.ActiveSelf = isShown;
        if (!m_isHideLivePoint)
            m_UILivePoint.Object.ActiveSelf = isShown;
    }

    public virtual void OnChangeScale(float scale) { }
}
