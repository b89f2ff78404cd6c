/*
 * Runs the life of a live scene, from joining on the server through building its parts to pause,
 * return and destruction. `OnCreateSceneImpl` joins a realtime live and then calls
 * `InitializeLive`, which sets up the controllers in a fixed order below `RootObject`, all sharing
 * `Dispatcher`. A first-time player in the opening live gets the graphics options before that
 * step, through `AskFirstOptions`. `DisposeLive` takes the parts down on pause and on destruction,
 * and `OnResumeSceneImpl` joins and builds them again. `m_CompleteBootLive` and `IsLiveErrorState`
 * tell the steps whether the live is ready or broken.
 */
using System.Collections;
using Brevant.Live;
using Brevant.Net;
using Brevant.Share;
using Quorix;
using Quorix.FutureEx;
using Quorix.SimpleEvent;

namespace Brevant;

/// <summary>One live, on air or recorded. All that belongs to it lies below one object, and its parts talk through one dispatcher.</summary>
public partial class LiveScene : AppGameScene<LiveScene.LiveParam>
{
    const string SettingAssetPath = "Setting/LiveSetting";
    const float BgmFade = 1.8f;

    /// <summary>
    /// Lives as long as the scene object. Handlers of this class hear it between `Bind` in
    /// `InitializeLive` or `OnErrorLive` and `Unbind` in `DisposeLive`.
    /// </summary>
    readonly EventDispatcher<EventHandlerAttribute> m_Dispatcher = new();
    /// <summary>
    /// Survives a pause, unlike the parts below it, and is destroyed with the scene.
    /// </summary>
    SceneObject? RootObject;
    SceneObject? m_LiveSetting;
    LiveController? m_LiveController;
    AppearancePool? m_AppearancePool;
    OpeningLiveController? m_OpeningLiveController;
    LiveNotificationController? m_LiveNotificationController;
    LiveTutorialController? m_LiveTutorialController;
    /// <summary>
    /// True from the last line of `InitializeLive` until `DisposeLive`. `OnErrorLive` chooses its
    /// error view by it.
    /// </summary>
    bool m_CompleteBootLive;
    FadeConfig m_FadeConfig = FadeConfig.NONE;
    FadeArgument m_FadeArgument = FadeArgument.Default;

    /// <summary>
    /// Requests that parts of the live dispatch to this scene; `Exit`, for instance, runs
    /// `ExitLive`.
    /// </summary>
    public enum ReceiveEvent
    {
        ChangeState = 0,
        GoToRealtimeGame = 1,
        OnKick = 2,
        OnRejoin = 3,
        OnDisconnect = 4,
        Exit = 5,
        ExitToMyRoom = 6,
        ExitToMap = 7,
        AddTimeSkipLog = 8,
    }

    /// <summary>
    /// These go the other way: `InitializeLive` dispatches them to the parts.
    /// </summary>
    public enum Event
    {
        StartLive = 0,
        ShowOpeningLiveUI = 1,
    }

    public IDispatcher Dispatcher => m_Dispatcher;
    public LiveUIController? UIController { get; private set; }
    bool IsOpening => Param?.LiveInfo.LiveType == LiveController.LiveType.Opening;
    /// <summary>
    /// While this holds, creation skips `InitializeLive` and leaves the music playing;
    /// `AskFirstOptions` makes up for both.
    /// </summary>
    bool IsFirstOptionDue => IsOpening && !SaveData.I.Tutorial.IsOpenedFirstOption;

    public override FadeConfig GetFadeConfig() => m_FadeConfig;

    public override FadeArgument GetFadeArgument() => m_FadeArgument;

    public override MultiTouchConfig GetMultiTouchInitConfig() => MultiTouchConfig.Enable;

    protected override string GetRequiredSceneName() => "Live";

    protected override MainMixer.Snapshot GetSnapshot() => MainMixer.Snapshot.Live;

    protected override float GetSnapShotChangeDuration() => IsOpening ? 3 : base.GetSnapShotChangeDuration();

    protected override AudioSettingMode GetAudioMode() => AudioSettingMode.Live;

    public override SceneTransitionConfig GetSceneTransitionConfig()
    {
        // A gift has its own transition, then comes the path that an opening live may bring, then
        // the pink gate. Tips appear with the pink gate alone, and the UI stays usable in an
        // opening live whichever path is taken.
        var isGift = Param?.LiveInfo.LiveType == LiveController.LiveType.Gift;
        var own = Param?.OpeningLive?.TransitionPath ?? "";
        var path =
            isGift ? "Live/Common/Transition/ui_a_gift_message"
            : IsOpening && own != "" ? own
            : TransitionManager.Trainsition_Path + TransitionManager.Transition_Name_PellGatePink;
        return new SceneTransitionConfig
        {
            AssetPath = path,
            AssetName = Path.GetFileName(path),
            Parent = UIManager.I.Transform,
            IsBlockUI = !IsOpening,
            IsShowTips = !isGift && !(IsOpening && own != ""),
            TipTransitionCategory = TipTransitionCategory.Live,
        };
    }

    /// <summary>Keeps the screen on until the live ends, because viewers rarely touch it.</summary>
    protected override void OnStartCreateSceneImpl() => Screen.KeepsAwake = true;

    protected override IEnumerator OnCreateSceneImpl()
    {
        if (!IsFirstOptionDue)
            SoundManager.I.StopBgm(BgmFade);
        // Subscribed before joining, so that a kick or stop during the join is heard. It stays
        // through a pause and is removed on destruction.
        NetworkManager.I.OnClientError += OnError;
        RootObject = new SceneObject(GetRequiredSceneName());
        if (Param!.LiveInfo.LiveType == LiveController.LiveType.Gift)
            RootObject.Add<StageCover>().Foot = StageCover.Letter;
        if (Param!.IsRealtimeLive)
        {
            // A live already known to be broken isn't joined; the polling waits for it to come
            // back.
            if (Param.IsError)
            {
                OnErrorLive();
                yield break;
            }
            var joining = RequestJoin();
            yield return joining.WaitForCompletion();
            // The observer in `RequestJoin` takes care of leaving, so creation just stops.
            if (joining.Error is not null)
                yield break;
        }
        // Passes on live IDs other than -1 that don't belong to an archive. `is var` names the
        // value and doesn't test it for null.
        if (Param.LiveInfo.LiveData is var live && live.GetLiveId() != -1 && live.GetLiveArchiveId() == 0)
            SaveData.I.Live.CheckLiveId(live.GetLiveId());
        if (!IsFirstOptionDue)
            yield return InitializeLive();
        if (Param.IsRealtimeLive)
            SaveData.I.Save();
    }

    protected override void OnCompleteCreateSceneImpl()
    {
        // Creation has left the live unbuilt in this case, and `AskFirstOptions` builds it.
        if (IsFirstOptionDue)
            Run(AskFirstOptions());
    }

    /// <summary>Whoever plays for the first time chooses how good the pictures shall be, before he sees any.</summary>
    IEnumerator AskFirstOptions()
    {
        UserStepToRegister.Request(UserStepToRegisterType.FirstDataDownload);
        var isOpen = true;
        UIManager.I.UIGameStacker.Push<UIOptionFirstBoot>(
            UIOptionFirstBoot.AssetPath,
            new UIOptionFirstBoot.Param { Option = SaveData.I.Option, OnClose = () => isOpen = false }
        );
        // Holds everything back until the panel's `OnClose` clears the flag.
        yield return WaitFor.While(() => isOpen);
        SoundManager.I.StopBgm(BgmFade);
        UserStepToRegister.Request(UserStepToRegisterType.GraphicSetting);
        // Covers the screen while the live is built behind it; `RequestIn` uncovers it afterwards.
        yield return TransitionManager.I.RequestOut(GetSceneTransitionConfig());
        yield return InitializeLive();
        yield return TransitionManager.I.RequestIn();
    }

    /// <summary>The live as the server lets this viewer in. A refusal leads back to the list.</summary>
    IFuture<LiveParam> RequestJoin()
    {
        var param = Param!;
        var joining = new LiveJoinRequester
        {
            FallbackCDN = param.FallbackCDN,
            RejoinCount = param.RejoinCount,
            PrevLiveType = LiveController.ToWire(param.LiveInfo.LiveType),
        }.RequestLiveJoin(param.RealtimeLiveId);
        // Runs for each join, on creation as well as on return from a game, and deals with a
        // refusal so that callers need only stop.
        joining.Observe(
            (joined, error) =>
            {
                if (error is not null)
                {
                    ExitLive(new LiveExitParam { IsOpenLiveMenu = true });
                    return;
                }
                // Counts by the server's numbers. With a join count of 0 and 120 seconds already
                // watched, the first-view event goes out after another 180 seconds, unless
                // `DisposeLive` stops it.
                CountView(joined);
                // `LeaveLive` decides by the previous scene where to go, so it must be handed to
                // the answer before `Apply`.
                joined.SetPrevSceneType(param.PrevSceneType);
                param.Apply(joined);
            }
        );
        return joining;
    }

    /// <summary>
    /// Needs `Param` and `RootObject`, and in a realtime live a completed join. It runs again after
    /// each pause, hence the `??=`: existing controllers are kept and initialized anew.
    /// </summary>
    IEnumerator InitializeLive()
    {
        var param = Param!;
        var root = RootObject!;
        // Comes first, so that events sent while the parts are set up already reach the handlers
        // here.
        Dispatcher.Bind(this);
        m_AppearancePool = new AppearancePool(root.Transform);
        yield return m_AppearancePool.Setup().WaitForCompletion();
        m_LiveSetting = ResourcesUtility.Instantiate(SettingAssetPath, root.Transform);
        // The AR comes before cameras and panels, since they register with it.
        m_ARController ??= ARController.Create(root);
        m_ARController.Initialize(Dispatcher, root.Transform, isShare: true);
        LiveCameraManager.I.Initialize(Dispatcher, param.LiveInfo.LiveType);
        SaveData.I.Live.CheckKingdomBoughtInfo();

        UIController ??= LiveUIController.Create(root);
        var screen = UIController.Initialize(param, Dispatcher, root.Transform);
        yield return screen.WaitForCompletion();
        if (screen.Error is not null)
        {
            UIManager
                .I.OpenErrorDialog(ErrorCode.LIVE_UI_CONTROLLER_INIT_FAIL)
                .ObserveComplete(() => ExitLive(new LiveExitParam { IsOpenLiveMenu = true }));
            // Waits without end, so that no caller goes on with a live that has no panels. The way
            // out is `ExitLive`, once the error dialog completes.
            yield return WaitFor.While(() => true);
        }

        if (IsOpening)
        {
            yield return InstrumentLocalCreater.Create(Dispatcher, root).WaitForCompletion();
            m_OpeningLiveController = new OpeningLiveController(Dispatcher, param, ExitLive);
        }
        if (param.IsRealtimeLive)
        {
            m_LiveNotificationController ??= LiveNotificationController.Create(root);
            m_LiveNotificationController.Initialize(Dispatcher, param.RealtimeLiveId);
        }
        m_LiveController ??= LiveController.Create(root);
        yield return m_LiveController.Initialize(this, param, OnEndView, OnErrorLive).WaitForCompletion();
        UIController.PostInitialize();
        // The live controller got `OnErrorLive` as a callback and may have called it by now. Then
        // the live doesn't start, and `m_CompleteBootLive` stays false.
        if (IsLiveErrorState)
            yield break;
        Dispatcher.Dispatch(Event.StartLive, PellomaCommunication.I is { IsRealtimeLive: true });
        yield return m_LiveController.WaitTrackLoading();
        if (param.IsRealtimeLive && !UserManager.I.IsEndLiveTutorial())
            Teach(param);
        if (IsOpening)
        {
            Dispatcher.Dispatch(Event.ShowOpeningLiveUI);
            SoundManager.I.FadeOutVoiceOnOpening();
        }
        SetupCustomRendering();
        yield return SetupSceneRenderingSetting(30);
        if (param.ReOpenUI is not null)
            Dispatcher.Dispatch(UILiveStacker.ReceiveEvent.ReOpenUI, param.ReOpenUI);
        // Without a data set the points start at 0, which also keeps the opinion dialog from being
        // asked for.
        m_CurrentLivePoint = param.LiveInfo.DataSet?.LivePoint ?? 0;
        // Last, because others take it to mean that all the panels and controllers are there.
        m_CompleteBootLive = true;
    }

    void Teach(LiveParam param)
    {
        m_LiveTutorialController ??= LiveTutorialController.Create(RootObject!);
        m_LiveTutorialController.Initialize(
            Dispatcher,
            param.LiveInfo.DataSet?.LiveInitialize?.OpeningMovie is not null
        );
        // A player who has finished the `LiveView` part still gets the controller, but the
        // standard tutorial doesn't open by itself.
        if (!UserManager.I.IsEndDividedTutorial(DividedTutorialFlag.LiveView))
            Dispatcher.Dispatch(
                LiveTutorialController.ReceiveEvent.OpenTutorial,
                new LiveTutorialController.OpenTutorialParam(
                    UILiveTutorial.TutorialType.Standard,
                    LiveTutorialController.Type.ChangeSimple
                )
            );
    }

    /// <summary>
    /// A game's scene covers the live now. The root and the error subscription stay for the return.
    /// </summary>
    protected override IEnumerator OnPauseSceneImpl()
    {
        DisposeLive();
        yield break;
    }

    /// <summary>Returns from a game's scene to the live.</summary>
    protected override IEnumerator OnResumeSceneImpl()
    {
        // The pause has disposed the live, so the server is asked again. After a refusal the won
        // points aren't requested, since `InitializeLive` and `ShowWonPoints` are skipped.
        var joining = RequestJoin();
        yield return joining.WaitForCompletion();
        if (joining.Error is not null)
            yield break;
        yield return InitializeLive();
        ShowWonPoints();
    }

    protected override IEnumerator OnDestroySceneImpl()
    {
        UIManager.I.UIGameStacker.AllPop();
        Screen.KeepsAwake = false;
        NetworkManager.I.OnClientError -= OnError;
        // Before the root is destroyed, because the parts being disposed lie below it.
        DisposeLive();
        RootObject?.Destroy();
        yield break;
    }

    void DisposeLive()
    {
        m_CompleteBootLive = false;
        // Unbound before the parts go, so that events they send while being disposed don't reach
        // this scene.
        Dispatcher.Unbind(this);
        UIController?.Dispose();
        m_LiveController?.Dispose();
        m_ARController?.Dispose();
        m_LiveNotificationController?.Dispose();
        m_LiveTutorialController?.Dispose();
        m_InErrorPolling?.Stop();
        // Ends the error state as well; otherwise the next `InitializeLive` would stop at its
        // error check.
        m_InErrorPolling = null;
        m_CountingView?.Stop();
        m_LiveSetting?.Destroy();
        m_OpeningLiveController?.Dispose();
        DisposeCustomRendering();
        m_AppearancePool?.Dispose();
        // `InitializeLive` makes a new pool each time, while the controllers keep their references
        // for reuse.
        m_AppearancePool = null;
    }

    protected override void OnUpdateImpl() => m_OpeningLiveController?.Update();

    /// <summary>
    /// A missing `Param` gives false.
    /// </summary>
    internal override bool GoesOnWhileAway => Param is { LiveInfo.IsAGiftWithPresent: true };

    protected override void OnAppPause()
    {
        m_LiveController?.OnAppPause();
        // A gift with a present is left out, in line with `GoesOnWhileAway`, and so is a live that
        // hasn't finished booting.
        if (m_CompleteBootLive && Param is { LiveInfo.IsAGiftWithPresent: false })
            Dispatcher.Dispatch(UILiveArchiveController.ReceiveEvent.OnAppPause);
    }

    protected override bool Escape()
    {
        // An open AR share dialog takes the key first and is cancelled; then the panels get their
        // turn, then the base class.
        if (m_ARController is { IsActiveShareDialog: true })
        {
            Dispatcher.Dispatch(UIARShareDialog.Event.OnClickCancel);
            return true;
        }
        return UIController?.Escape() == true || base.Escape();
    }

    [EventHandler(ReceiveEvent.AddTimeSkipLog)]
    void AddTimeSkipLog(TimeSkipLog log) => m_LiveController?.AddTimeSkipLog(log);
}
