using System.Collections;
using Brevant.Net;
using Brevant.Realtime;
using Quorix;
using Quorix.FutureEx;
using Quorix.Pelloma.Media;
using Quorix.SimpleEvent;

namespace Brevant.Live.Service;

/// <summary>A duel of the performer with one viewer, as part of the live. All viewers see it on a monitor on the stage; the called one plays in his own scene.</summary>
public abstract class OneOnOneService<TService, TInfo, TStatus> : LiveGameService<TService, TInfo, TStatus>
    where TService : OneOnOneService<TService, TInfo, TStatus>
    where TInfo : GameServiceTrackInfo
    where TStatus : struct, Enum
{
    /// <summary>Seconds that the phone rings; a later answer doesn't count.</summary>
    public const int CallingReceptionTime = 10;

    protected static readonly SoundId.SE[] Sounds =
    [
        SoundId.SE.OneOnOneCalling,
        SoundId.SE.FruitGorillaThrowVoice,
        SoundId.SE.FruitGorillaHappyVoice,
        SoundId.SE.FruitGorillaSadVoice,
    ];
    const string TooLate = "指定時間以上を経過しました : {0} > {1}";

    /// <summary>The data last sent to the screen.</summary>
    TInfo? m_ShownInfo;
    IFuture m_Opening;
    bool m_IsMonitorSetup,
        m_IsPlaying;

    /// <summary>True: viewers of a recording may jump into the middle of a duel.</summary>
    public override bool IsArchiveSeekable => true;
    protected override bool IsForLatecomers => true;

    protected abstract SoundId.SE TitleSound { get; }
    protected OneOnOneInfo Game => Read(Info);

    protected abstract OneOnOneInfo Read(TInfo info);
    protected abstract IFuture PushScreen(TInfo info);

    /// <summary>Closes all screens over the game's own.</summary>
    protected abstract void PopToScreen();

    /// <summary>Informs the screen of changes of the status, and of events within the game.</summary>
    protected abstract void Show(TInfo info);
    protected abstract void ShowInGame(TInfo before, TInfo info);

    /// <summary>Connects the game's camera to the monitor on the stage. False while one of them is missing.</summary>
    protected abstract bool SetupMonitor(SceneObject camera, SceneObject monitor);
    protected abstract IRealtimeGameParam CreateParameter(bool isTalk, CutInBannerSetting? banner);
    protected abstract void RequestEnd();

    protected override void OnInitializeImpl(TInfo info)
    {
        m_ShownInfo = info;
        Manage(AddPlayer<VoiceChatTrackPlayer>(info)).Setup(Dispatcher);
        base.OnInitializeImpl(info);
        m_Opening.ObserveComplete(() =>
        {
            if (!this.Exists())
                return;
            // After a jump in a recording the game is further by now.
            Show(m_ShownInfo!);
            ShowStep(m_ShownInfo!, m_ShownInfo!);
        });
    }

    protected sealed override IFuture OpenScreen(TInfo info) => m_Opening = PushScreen(info);

    protected override void AddSteps(GameServiceSteps<TService, TStatus> steps)
    {
        void Add(int status, Action<TService>? start = null, Action<TService>? finish = null) =>
            steps.Add((TStatus)Enum.ToObject(typeof(TStatus), status), new GameStep<TService>(start, finish));

        Add((int)BirdStatus.Prepare, game => game.ShowLogo(game.TitleSound), game => game.HideLogo());
        Add((int)BirdStatus.Init);
        Add((int)BirdStatus.UserSelect);
        Add((int)BirdStatus.CreateRoom);
        Add((int)BirdStatus.WaitConnect, game => game.Calling(), game => game.CloseOthers());
        Add((int)BirdStatus.Ingame, game => game.ShowPlay(true), game => game.ShowPlay(false));
        Add((int)BirdStatus.Result, null, game => game.CloseOthers());
        Add((int)BirdStatus.End);
    }

    protected override void OnSync(TInfo info) => OnSyncImpl(info);

    protected override void OnSyncImpl(TInfo info)
    {
        base.OnSyncImpl(info);
        var before = m_ShownInfo!;
        m_ShownInfo = info;
        var (old, now) = (Read(before), Read(info));
        if (old.Status != now.Status)
            Show(info);
        if (old.InGameStatus != now.InGameStatus)
            ShowStep(before, info);
        if (m_IsMonitorSetup || now.CameraTrackID == 0 || now.MonitorTrackID == 0)
            return;
        m_IsMonitorSetup = true;
        Run(WaitCreateRequiredObjects(now.CameraTrackID, now.MonitorTrackID));
    }

    /// <summary>Skips the result for a viewer who comes back from the game.</summary>
    void ShowStep(TInfo before, TInfo info)
    {
        if (!HasPlayed || !IsOver(Read(info)))
            ShowInGame(before, info);
    }

    /// <summary>True when this viewer comes from his own scene of the duel, or is on his way there.</summary>
    bool HasPlayed => Comm is { IsRealtimeLive: true } live && live.LiveID == DuelVisit.LiveId;

    static bool IsOver(OneOnOneInfo game) => Math.Max(game.Status, game.InGameStatus) >= (int)BirdStatus.Result;

    /// <summary>Shows no message to a viewer who played, or who joined after the end of the game.</summary>
    protected override void OnAutoDispose()
    {
        if (!HasPlayed && !IsOver(Game))
            base.OnAutoDispose();
    }

    /// <summary>Closes the other screens, unless the viewer is leaving the live: they are inactive then.</summary>
    void CloseOthers()
    {
        if (UIStacker.Exists() && UIStacker.Object.Active)
            PopToScreen();
    }

    void ShowPlay(bool isPlaying)
    {
        m_IsPlaying = isPlaying;
        Dispatcher.Dispatch(LiveTrack.Event.Talking, isPlaying);
    }

    /// <summary>The called viewer's phone rings; all others read whom the performer calls.</summary>
    void Calling()
    {
        var (game, called) = (Game, Game.Player);
        if (!UserManager.IsValid() || Comm is null || TransitionManager.I.IsTransitioning || called is null)
            return;
        if (!Comm.IsRealtimeLive || UserManager.I.UserData.Id != called.UserID)
            UIStacker.Push<CallLotteryUI>(
                CallLotteryUI.AssetPath,
                new CallLotteryUI.Param { PellomaID = game.PellomaID, UserName = called.PlayerName }
            );
        else if (MasterDataManager.IsValid() && MasterDataManager.I.UserSetting?.IsRejectCall != true)
            UIStacker.Push<CallUI>(
                CallUI.AssetPath,
                new CallUI.Param(
                    Dispatcher,
                    game.PellomaID,
                    Comm.LiveID,
                    CallingReceptionTime,
                    called.PlayerName,
                    CallUI.ButtonTextType.Match,
                    isPlaySE: true
                )
                {
                    CallingState = VoiceChatCallState.Arrive,
                    OnClickTalkBattleState = VoiceChatCallState.Answer,
                    OnClickBattleState = VoiceChatCallState.AnswerSilent,
                }
            );
    }

    [EventHandler(CallUI.Event.TalkBattle)]
    void OnTalkBattle() => JoinRealTimeScene(isTalk: true);

    [EventHandler(CallUI.Event.Battle)]
    void OnBattle() => JoinRealTimeScene(isTalk: false);

    void JoinRealTimeScene(bool isTalk)
    {
        var elapsed = (Timeline.Tick - Info.Tick) / 1000f;
        if (elapsed > CallingReceptionTime)
        {
            AppLog.Live.Error(TooLate, elapsed, CallingReceptionTime);
            CallUtility.SendVoiceChatCallStatusApi(Comm!.LiveID, VoiceChatCallState.JoinError);
            return;
        }
        DuelVisit.LiveId = Comm!.LiveID;
        Dispatcher.Dispatch(
            LiveScene.ReceiveEvent.GoToRealtimeGame,
            CreateParameter(isTalk, GetLiveInfo()?.DataSet?.CutInBannerSetting)
        );
    }

    IEnumerator WaitCreateRequiredObjects(int camera, int monitor)
    {
        SceneObject? Thing(int track) => Comm?.Tracks?.Find<InstrumentTrack>(track)?.Object;

        yield return WaitFor.Until(() =>
            Thing(camera) is { } seeing && Thing(monitor) is { } showing && SetupMonitor(seeing, showing)
        );
        // A viewer who comes back from the game would see the monitor for some seconds more, over the next act.
        if (HasPlayed)
            foreach (var part in Thing(monitor)?.Children ?? default)
                part.ActiveSelf = false;
    }

    protected override void OnDispose()
    {
        RequestEnd();
        // Who skips the duel in a recording leaves it while they play.
        if (m_IsPlaying)
            ShowPlay(false);
        base.OnDispose();
    }
}
