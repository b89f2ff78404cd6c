using Brevant.Net;
using Brevant.Realtime.FieldBattle;
using Brevant.Share;
using Quorix;
using Quorix.FutureEx;
using Quorix.SimpleEvent;

namespace Brevant.Live.Service;

/// <summary>A performer's snowball fight against a few viewers, as the whole live has it: those who are called may go in, all others watch.</summary>
public class FieldBattleService : LiveGameService<FieldBattleService, FieldBattleServiceInfo, FieldBattleStatus>
{
    /// <summary>Seconds that the phone rings, for a viewer and for the performer; then the number of a roof's snow.</summary>
    const int CallTime = 10,
        ActorCallTime = 999,
        RoofSnow = 1000004;

    /// <summary>How far up the comments reach while they leave the fight room.</summary>
    const float CommentsTop = 252;

    /// <summary>Seconds in which the screen turns white after the fight, and shows the stage again.</summary>
    const float ClosingSeconds = 0.125f,
        OpeningSeconds = 0.5f;
    const string ActorCallPath = "UI/RealTimeCommon/UICallForActor";

    FieldBattleServiceInfo? m_ShownInfo;
    int m_CurrentInGameResult = -1;
    bool IsReadyConnect;

    /// <summary>True for a viewer who enters when the fight is already decided, such as a player on his way back. He sees only the stage.</summary>
    bool m_ComesLate;
    IFuture m_Opening;
    FieldBattleDaylight? m_Daylight;

    public enum ServiceEvent
    {
        ChangeStatus = 0,
        Call = 1,
    }

    public enum StateEvent
    {
        Start = 0,
        Prepared = 1,
        CreateRoom = 2,
        Initialize = 3,
        UserSelect = 4,
        WaitConnect = 5,
        WaitConnectActors = 6,
        InGame = 7,
        Close = 8,
        End = 9,
    }

    public record ParamCreatedInstrumentTrack(SceneObject target_object, string target_name, string extend_string);

    /// <summary>Called for each new object of the fight. When it is the snow that a gift has loosened from a roof, the giver's camera follows it. `extend_string` is the id of this device's user.</summary>
    public void onCreatedInstrumentTrack(ParamCreatedInstrumentTrack param)
    {
        if (
            param.target_name == FieldBattleDefine.ObjectName(RoofSnow)
            && param.target_object.Get<InstrumentTextInformation>() is { } text
        )
            BuiltIn
                .Load<SceneObject>(FieldBattleDefine.PATH_OBJECT_LOOKAT_CAMERA)!
                .Copy(Object)
                .Get<FieldBattleObjectLookAtCamera>()!
                .Setup(Dispatcher, param.target_object.Transform, text, param.extend_string);
    }

    public override bool IsArchiveSeekable => true;
    protected override bool IsForLatecomers => true;
    protected override string LogoAssetPath => "Logo/ui_fieldbattle_title";
    protected override bool IgnoreMaskFloor => true;
    protected override FieldBattleStatus Status => Info.Status;

    protected override SoundId.SE[] GetSE() => [SoundId.SE.OneOnOneCalling];

    public bool IsActor => Info.CurrentBattleTalentUserID?.Contains(UserManager.I.UserData.Id) == true;

    static bool IsDecided(FieldBattleServiceInfo info) =>
        info.Status > FieldBattleStatus.InGame
        || info.Status == FieldBattleStatus.InGame
            && info.InGameStatus is FieldBattleInGameStatus.Finish or >= FieldBattleInGameStatus.Result;

    protected override void OnInitializeImpl(FieldBattleServiceInfo info)
    {
        m_ComesLate = Comm?.IsRealtimeLive == true && IsDecided(info);
        // A viewer whose window is away while they are chosen is called when he comes back.
        IsReadyConnect = info.Status < FieldBattleStatus.WaitConnect;
        Dispatcher.Dispatch(StateEvent.Start);
        BuiltIn.Load<SceneObject>(FieldBattleDefine.PATH_GAME_MANAGER)!.Copy(Object);
        Manage(AddPlayer<FieldBattleGameTrackPlayer>(info))
            .Setup(Dispatcher, track => Comm?.Tracks?.Find<InstrumentTrack>(track)?.Object);
        base.OnInitializeImpl(info);
        m_Opening.ObserveComplete(() =>
        {
            if (!this.Exists() || m_ComesLate)
                return;
            // More news may have come while the screen opened, above all after a jump in a recording.
            Dispatcher.Dispatch(ServiceEvent.ChangeStatus, (int)Info.Status);
            Dispatcher.Dispatch(SyncMain.Event.ChangeStatus, Info);
        });
    }

    protected override IFuture OpenScreen(FieldBattleServiceInfo info) =>
        m_Opening = UIStacker.Push<UIFieldBattle>(
            UIFieldBattle.AssetPath,
            new UIFieldBattle.Param { Dispatcher = Dispatcher }
        );

    protected override void AddSteps(GameServiceSteps<FieldBattleService, FieldBattleStatus> steps)
    {
        void Add(FieldBattleStatus status, StateEvent told, Action? start = null, Action? finish = null) =>
            steps.Add(
                status,
                new GameStep<FieldBattleService>(
                    _ =>
                    {
                        Dispatcher.Dispatch(told);
                        start?.Invoke();
                    },
                    _ => finish?.Invoke()
                )
            );

        Add(FieldBattleStatus.Prepared, StateEvent.Prepared, () => ShowLogo(SoundId.SE.LiveLogo), HideLogo);
        Add(FieldBattleStatus.CreateRoom, StateEvent.CreateRoom);
        Add(FieldBattleStatus.Initialize, StateEvent.Initialize);
        Add(FieldBattleStatus.UserSelect, StateEvent.UserSelect, Choose);
        Add(FieldBattleStatus.WaitConnect, StateEvent.WaitConnect, Call, PopToScreen);
        Add(FieldBattleStatus.WaitConnectActors, StateEvent.WaitConnectActors, CallActor, PopToScreen);
        if (!m_ComesLate)
            Add(FieldBattleStatus.InGame, StateEvent.InGame, Begin, StopMusic);
        steps.Add(FieldBattleStatus.Close, new GameStep<FieldBattleService>(_ => Close()));
    }

    /// <summary>Hides the banner at the top, where the fighters' icons appear.</summary>
    void Choose()
    {
        IsReadyConnect = true;
        ShowBand(false);
    }

    void Begin()
    {
        ShowBand(false);
        SoundManager.I.PlayBgm(SoundId.BGM.Shooting);
    }

    static void StopMusic()
    {
        if (SoundManager.IsValid())
            SoundManager.I.StopBgm();
    }

    void PopToScreen() => UIStacker.PopTo<UIFieldBattle>();

    protected override void OnSync(FieldBattleServiceInfo info) => OnSyncImpl(info);

    protected override void OnSyncImpl(FieldBattleServiceInfo info)
    {
        base.OnSyncImpl(info);
        // A jump back in a recording has taken away the fighter whose camera was chosen.
        if (m_Daylight is not null && info.Status < FieldBattleStatus.InGame)
            Dispatcher.Dispatch(LiveCameraManager.CameraMode.RuravazoCamera);
        if (m_ComesLate)
            return;
        Dispatcher.Dispatch(SyncMain.Event.ChangeStatusMissionType, info.InGameMissionType);
        Dispatcher.Dispatch(SyncMain.Event.ChangeStatusRelationshipType, info.InGameRelationshipType);
        if ((int)info.Result != m_CurrentInGameResult)
            Dispatcher.Dispatch(SyncMain.Event.ChangeStatusResult, m_CurrentInGameResult = (int)info.Result);
        if (info is { RewardItem: { } reward, InGameStatus: FieldBattleInGameStatus.Result })
            Dispatcher.Dispatch(SyncMain.Event.ChangeStatusResultReward, reward);
        var before = m_ShownInfo;
        m_ShownInfo = info;
        if (before?.Status != info.Status)
            Dispatcher.Dispatch(ServiceEvent.ChangeStatus, (int)info.Status);
        if (before?.Status == info.Status && before.InGameStatus == info.InGameStatus)
            return;
        UpdateGiftButton();
        Dispatcher.Dispatch(SyncMain.Event.ChangeStatus, info);
    }

    /// <summary>Drinks and jackets arrive only while they fight.</summary>
    void UpdateGiftButton() =>
        Dispatcher.Dispatch(
            UILiveFooter.ReceivedEvent.EnableGiftButton,
            Info is { Status: FieldBattleStatus.InGame, InGameStatus: FieldBattleInGameStatus.Playing }
        );

    protected override void OnEntry(LiveController.LiveType liveType, int liveGameSettingId)
    {
        base.OnEntry(liveType, liveGameSettingId);
        if (!m_ComesLate)
            UpdateGiftButton();
    }

    /// <summary>Calls the chosen ones, once in each fight. A viewer who comes later only hears who was called.</summary>
    void Call()
    {
        var isCalled = Info.CurrentBattleUserIDList?.Contains(UserManager.I.UserData.Id) == true;
        if (
            isCalled
            && IsReadyConnect
            && Comm?.IsRealtimeLive == true
            && MasterDataManager.I.UserSetting?.IsRejectCall != true
        )
            PushCall(CallUI.AssetPath, CallTime, isPlaySE: true);
        else
            Dispatcher.Dispatch<UIFieldBattle_InGame.Event, Quorix.UGUIExtension.UIStacker>(
                UIFieldBattle_InGame.Event.ShowCallLotteryMultiUI,
                UIStacker
            );
        IsReadyConnect = false;
    }

    void CallActor()
    {
        if (IsActor && Comm?.IsRealtimeLive == true)
            PushCall(ActorCallPath, ActorCallTime, isPlaySE: false);
    }

    void PushCall(string path, int seconds, bool isPlaySE) =>
        UIStacker.Push<CallUI>(
            path,
            new CallUI.Param(
                Dispatcher,
                Info.CurrentBattleTalentPellomaID is [var performer, ..] ? performer : 0,
                Comm!.LiveID,
                seconds,
                UserManager.I.UserData.Name,
                CallUI.ButtonTextType.Join,
                isPlaySE
            )
            {
                CallingState = VoiceChatCallState.Arrive,
                OnClickTalkBattleState = VoiceChatCallState.Answer,
                OnClickBattleState = VoiceChatCallState.AnswerSilent,
            }
        );

    [EventHandler(CallUI.Event.TalkBattle)]
    void OnTalkBattle() => OnJoinRealTimeGame(canTalk: true);

    [EventHandler(CallUI.Event.Battle)]
    void OnBattle() => OnJoinRealTimeGame(canTalk: false);

    /// <summary>Leads into the fight. The call's screen closes itself.</summary>
    void OnJoinRealTimeGame(bool canTalk)
    {
        var main = new SyncMain();
        if (IsActor)
            main.SetJoinCharaType((int)SyncMain.CharacterType.ActorPlayer);
        Dispatcher.Dispatch<LiveScene.ReceiveEvent, IRealtimeGameParam>(
            LiveScene.ReceiveEvent.GoToRealtimeGame,
            new SyncScene.Parameter
            {
                LiveId = Comm!.LiveID,
                Service = main,
                CanTalk = canTalk,
                CanHear = canTalk || !IsActor,
                Info = Info,
                IsActor = IsActor,
                CutInBannerSetting = GetLiveInfo()?.DataSet?.CutInBannerSetting,
            }
        );
    }

    [EventHandler(UIFieldBattle_InGameHeader_PlayerState.Event.CameraSelected)]
    void OnLookAtTown()
    {
        m_Daylight ??= new FieldBattleDaylight();
        // The comments leave the fight room.
        Dispatcher.Dispatch(UILiveChat.ReceiveEvent.ChangeScrollViewHeight, UILiveChat.LeastHeight);
        Object.GetOrAdd<StageCover>().Foot = CommentsTop;
    }

    [EventHandler(LiveCameraManager.CameraMode.RuravazoCamera)]
    void OnLookAtStage()
    {
        m_Daylight?.Dispose();
        m_Daylight = null;
        Dispatcher.Dispatch(UILiveChat.ReceiveEvent.RevertScrollViewHeight);
        Object.Get<StageCover>()?.Foot = 0;
    }

    void Close()
    {
        // The fight may be gone from the live before one sees the stage again.
        var liveId = Comm!.LiveID;
        // Who comes back from the fight has asked already.
        var isAsking =
            Comm.IsRealtimeLive
            && !m_ComesLate
            && Info.CurrentBattleUserIDList?.Contains(UserManager.I.UserData.Id) == true;
        Fade.Out(ClosingSeconds, Color.White, () =>
        {
            Dispatcher.Dispatch(StateEvent.Close);
            Fade.In(OpeningSeconds, Color.White);
            Dispatcher.Dispatch(LiveCameraManager.CameraMode.RuravazoCamera);
            if (isAsking)
                RequestResult(liveId);
        });
    }

    /// <summary>Requests the points of a player who fought.</summary>
    void RequestResult(int liveId)
    {
        var api = new FieldBattleResultApi { Param = { LiveId = liveId } };
        api.OnSuccess += response =>
            CreateAndRegistLivePtUpEvent(response.Point, response.TotalPoint).PlayGameCommon(Dispatcher);
        NetworkManager.I.Request(api);
    }

    protected override void RequestPrepare() => Prepare(new AppLiveGameFieldBattlePrepareApi());

    /// <summary>A fight that is already decided ends without a message.</summary>
    protected override void OnAutoDispose()
    {
        if (!IsDecided(Info))
            base.OnAutoDispose();
    }

    protected override void OnDispose()
    {
        StopMusic();
        Dispatcher.Dispatch(UILiveOption.ReceivedEvent.ResetSettingPosition);
        Dispatcher.Dispatch(UILiveHeader.ReceivedEvent.ResetRightSideButtonsY);
        Dispatcher.Dispatch(UILiveFooter.ReceivedEvent.EnableGiftButton, true);
        Dispatcher.Dispatch(LiveCameraManager.CameraMode.RuravazoCamera);
        OnLookAtStage();
        ShowBand(true);
        Dispatcher.Dispatch(StateEvent.End);
        End(new AppLiveGameFieldBattleEndApi());
        base.OnDispose();
    }
}
