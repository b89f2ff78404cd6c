/*
 * Carries out pausing, seeking and chapter jumps on an archive controller and keeps the locks that
 * go with them. `Setup` binds the events; the controller comes through `BindArchiveController`,
 * and until then the seek and pause buttons do nothing. Changes of state go to `OnChangeState`,
 * which takes or releases the loading and pause locks to match. These act on input, time and
 * camera outside this component, so `OnDestroyed` has to release them.
 */
using Brevant.Net;
using Quorix;
using Quorix.FutureEx;
using Quorix.Pelloma;
using Quorix.Pelloma.CDN;
using Quorix.Pelloma.Streaming;
using Quorix.SimpleEvent;

namespace Brevant.Live;

/// <summary>The playback bar of a recording, for pausing, seeking and chapters. A tap on the stage opens it; it closes by itself.</summary>
public partial class UILiveArchiveController : Component, IARObserver
{
    public const string AssetPath = "UI/UILiveArchiveController";
    /// <summary>
    /// Thirty seconds, in milliseconds like the controller's ticks.
    /// </summary>
    const long SeekTicks = 30000;

    /// <summary>Seconds for which a jump stays covered while the scene changes.</summary>
    const float SeekCoverTime = 1;
    const int SortOrder = 1600;

    public enum ReceiveEvent
    {
        Restart = 0,
        OnAppPause = 1,
        Hide = 2,
        ToggleOpen = 3,
    }

    IDispatcher? m_Dispatcher;
    IArchiveController? m_Controller;
    CdnIndexInfo[] m_IndexInfos = [];
    LockHandle? m_InputBlock;
    IDisposable? m_LoadingShow,
        m_LockPause;

    [NonSerialized]
    ActivationLocker m_ResumeMaskLocker;

    [NonSerialized]
    ActivationLocker m_ExitButtonLocker;

    int LastIndexInfoIndex => m_IndexInfos.Length - 1;

    /// <summary>`needController`: the viewer may use the bar.</summary>
    public void Setup(IDispatcher dispatcher, bool needController)
    {
        m_Dispatcher = dispatcher;
        dispatcher.Bind(this);
        if (needController)
            SetActiveEscape(true);
        else
        {
            m_ClickHandler.SetEnable(false);
            m_OpenPart.Hide(true);
        }
        dispatcher.Dispatch(ARHandler.ReceivedEvent.Register, (IARObserver)this);
    }

    protected override void OnDestroyed()
    {
        // Does nothing if `Setup` never registered the handler. `OnEscape` gives an equal delegate
        // each time, so the entry is found.
        SetActiveEscape(false);
        ShowLoading(false);
        m_LockPause?.Dispose();
        m_Dispatcher?.Dispatch(ARHandler.ReceivedEvent.Unregister, (IARObserver)this);
    }

    void SetActiveEscape(bool isEnabled) =>
        m_Dispatcher?.Dispatch(
            LiveUIController.ReceiveEvent.EscapeRegist_LiveUI,
            new LiveUIController.EscapeParam
            {
                isRegist = isEnabled,
                func = OnEscape,
                GetSortOrder = GetSortingOrder,
            }
        );

    /// <summary>Puts the bar in front of everything else while the archive is paused.</summary>
    int GetSortingOrder() => m_Controller?.IsPause == true ? m_Canvas.Root.SortingOrder : SortOrder;

    bool OnEscape()
    {
        // Uses the key up even when the toggle is refused during loading or a seek, so no lower
        // handler gets it.
        OnPauseToggle();
        return true;
    }

    [EventHandler(LiveController.Event.BindArchiveController)]
    void BindArchiveController(IArchiveController controller)
    {
        // Set before subscribing, because `OnChangeState` and `SetIndexInfos` use the field
        // without a null check.
        m_Controller = controller;
        controller.OnChangeState += OnChangeState;
        controller.OnLoadIndexInofs += SetIndexInfos;
    }

    void OnForwardTime() => Jump(SeekTicks, controller => controller.SeekTime(controller.CurrentTick + SeekTicks));

    void OnBackwardTime() => Jump(-SeekTicks, controller => controller.SeekTime(controller.CurrentTick - SeekTicks));

    void OnForward() => Jump(0, controller => controller.Skip(1));

    void OnBackward() => Jump(0, controller => controller.Skip(-1));

    /// <summary>Jumps by a time, or with 0 by chapters, and tells the server.</summary>
    void Jump(long ticks, Func<IArchiveController, IFuture<bool>> jump)
    {
        // Only whether `ticks` is zero counts here; the distance itself is in the `jump` function.
        var isSkip = ticks == 0;
        if (
            m_Controller is not { } controller
            || !(isSkip ? PellomaCommBase.I.IsSkipable : PellomaCommBase.I.IsSeekable)
        )
            return;
        if (TransitionManager.I.IsTransitioning)
            m_Dispatcher!.Dispatch(
                LiveTransition.ReceivedEvent.OutIn,
                new LiveTransition.TransitionOutInParam(LiveTransition.TransitionType.PellGate, null)
                {
                    DelayTime = SeekCoverTime,
                }
            );
        // The start time must be read before the jump, the end time only after its completion.
        var log = new TimeSkipLog { BeforeTime = (int)controller.CurrentTick };
        jump(controller)
            .ObserveComplete(() =>
            {
                log.AfterTime = (int)controller.CurrentTick;
                // Chapters are logged from 1, so index 2 becomes 3.
                if (isSkip)
                    log.AfterChapterSkip = controller.CurrentIndex + 1;
                m_Dispatcher?.Dispatch(LiveScene.ReceiveEvent.AddTimeSkipLog, log);
            });
    }

    void OnPauseToggle()
    {
        if (m_Controller is not { IsLoading: false, IsSeek: false } controller)
            return;
        if (controller.IsPause)
            controller.Resume();
        else
            controller.Pause();
        // Updates buttons and locks at once; another call for the same state from the controller's
        // event changes nothing, as the locks are taken only once.
        OnChangeState();
    }

    void OnChangeState()
    {
        var controller = m_Controller!;
        ShowLoading(controller.IsLoading);
        ShowPause(controller.IsPause);
        // A pause during loading doesn't hold the lock; it is taken once a later call finds
        // loading over. The null check keeps repeated calls from taking a second one.
        var isHeld = controller is { IsPause: true, IsLoading: false };
        if (isHeld && m_LockPause is null)
            m_LockPause = GetPauseHandle();
        if (isHeld)
            return;
        m_LockPause?.Dispose();
        m_LockPause = null;
    }

    void ShowLoading(bool isLoading)
    {
        // `m_InputBlock` doubles as the flag for the loading state, so repeated calls neither lock
        // input twice nor release it twice.
        if (isLoading == (m_InputBlock is not null))
            return;
        if (isLoading)
        {
            m_InputBlock = InputManager.I.UIBlocker.HandledLock();
            // The indicator hands its handle back through this callback; if none comes, the field
            // stays null and the release skips it.
            Action<IDisposable> keep = handle => m_LoadingShow = handle;
            m_Dispatcher!.Dispatch(UILiveIndicator.Event.InProgress, keep);
            return;
        }
        m_InputBlock!.Dispose();
        m_LoadingShow?.Dispose();
        m_InputBlock = null;
        m_LoadingShow = null;
    }

    /// <summary>Pauses time, the camera and the stage until the handle is disposed.</summary>
    IDisposable GetPauseHandle()
    {
        // Collects the locks so that one `Dispose` releases the whole set. The camera's lock comes
        // back through `keep`, like the loading handle.
        var handles = new DisposableManager();
        Action<LockHandle> keep = handle => handles.Manage(handle);
        m_Dispatcher!.Dispatch(LiveCameraManager.Event.DisableUserInput, keep);
        handles.Manage(m_ResumeMaskLocker.HandledLock());
        handles.Manage(m_ExitButtonLocker.HandledLock());
        handles.Manage(TimeManager.I.TimeScale.StopHandle());
        return handles;
    }

    [EventHandler(ReceiveEvent.Restart)]
    void OnRestart()
    {
        m_HideTimer = s_HideDuration;
        m_ClickHandler.SetEnable(true);
        m_LastCurrntSec = 0;
        m_Controller?.SeekTime(-1);
    }

    /// <summary>
    /// Goes straight to the given tick, without the seekable check and the log of `Jump`.
    /// </summary>
    [EventHandler(UILiveAGiftSkip.Event.Skip)]
    void OnAGiftSkip(long tick) => m_Controller?.SeekTime(tick);

    [EventHandler(ReceiveEvent.OnAppPause)]
    void OnAppPause()
    {
        // Checked first because the toggle would resume a recording that is already paused.
        if (m_Controller is { IsPause: false })
            OnPauseToggle();
    }

    void OnExit() => m_Dispatcher!.Dispatch(UILiveHeader.Event.Exit);
}
