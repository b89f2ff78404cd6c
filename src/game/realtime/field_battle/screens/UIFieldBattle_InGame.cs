/*
 * Runs the battle screen from dispatcher events, for fighters if isRealtime is set and for viewers
 * otherwise. Setup comes first and binds the screen, its hit display and the header entries;
 * Finish releases the screen and can be called again. Service news goes through
 * OnChangeServiceStatus, which fills the header entries, and on to Show, which switches the panels
 * by step. The entry list is the shared state in which profiles, sync data and the chosen camera
 * are looked up. Markers and popups are copied from loaded assets onto the screen's layers.
 */
using Brevant.Net;
using Brevant.Realtime.FieldBattle;
using Quorix.SimpleEvent;
using Quorix.Sync;
using Quorix.UGUIExtension;

namespace Brevant.Live.Service;

/// <summary>The screen of the battle, for fighters and viewers: the fighters, the remaining time and the result.</summary>
public sealed partial class UIFieldBattle_InGame : Component
{
    public const string AssetPath = "UI/FieldBattle/UIFieldBattle_InGame";
    const float SettingButtonY = -400,
        RightSideButtonsY = -700,
        LotteryTime = 10,
        SnowmanTime = 6;
    /// <summary>
    /// Counted in frames, not seconds: at 60 frames a second, 1000 frames last about 17 seconds and
    /// 100 less than two.
    /// </summary>
    const int LongestWait = 1000,
        LongestWaitForId = 100;
    const string Team = "チーム";

    public SceneObject LayerFront,
        LayerBack;
    public SceneObject objectStatusInGamePrepared,
        objectStatusInGameStartWait,
        objectStatusInGameStartingTitle,
        objectStatusInGamePlaying,
        objectStatusInGameFinish;
    UIFieldBattle_InGame_StartingTitle m_uiStartingTitle;
    public UIFieldBattle_InGame_Result uiIngameResult;
    List<FieldBattleAnnouncement> m_Announcements = [];
    UIFieldBattle_InGame_HitSide m_HitSide;
    public SceneObject effectOnDamage,
        objectStatusPlayersRoot,
        objectPlayersVS;
    SceneObject m_objectGameLimmitTime;
    Text m_textGameLimmitTime;
    SceneObject? m_PlayerCameraSelect;
    /// <summary>
    /// The order has meaning: index 0 is the performer, and the guests follow in the order of the
    /// called ids. Indexes 0 and 1 are read without a check, so the list needs at least two
    /// entries.
    /// </summary>
    List<UIFieldBattle_InGameHeader_PlayerState> m_uiHeaderPlayerStateList = [];
    IDispatcher? m_Dispatcher;
    FieldBattleServiceInfo? m_ServiceInfo;
    /// <summary>
    /// The value -1 means that no step, result or reward has been handled yet, so the first real
    /// one differs from it and gets through the equality tests.
    /// </summary>
    int m_currentInGameStatus = -1,
        m_missionType = (int)SyncMain.InGameMissionType.Revellion,
        m_CurrentResult = -1,
        m_checkRewardShowTwice = -1;
    string m_CurrentResultWinnerName = "",
        m_UserPlayerTeamName = "",
        m_ResultMvpUserID = "";
    bool m_isRealtime;
    FieldBattlePlayerController? m_localPlayer;
    UIStacker? m_UIStacker;

    public enum Event
    {
        OnEnable = 0,
        SetMissionType = 1,
        ShowCallLotteryMultiUI = 2,
        ShowStartWait = 3,
        CreatePopupText = 4,
        SetLocalPlayerController = 5,
        ShowPlayerCameraChangeButton = 6,
        LocalPlayerOnDamage = 7,
        SetRemotePlayerController = 8,
    }

    public enum PlayerStateIndex
    {
        Actor = 0,
        Guest1 = 1,
        Guest2 = 2,
        Guset3 = 3,
        Max = 4,
    }

    /// <summary>The canvas on which the screen lies.</summary>
    public Canvas canvas;

    /// <summary>The parent of the gamepad.</summary>
    public SceneObject LayerDefault;
    UIFieldBattle_InGameHeader_PlayerState ActorEntry => m_uiHeaderPlayerStateList[0];
    IEnumerable<UIFieldBattle_InGameHeader_PlayerState> Guests => m_uiHeaderPlayerStateList.Skip(1);

    public void Setup(IDispatcher dispatcher, bool isRealtime, FieldBattleServiceInfo? info)
    {
        m_isRealtime = isRealtime;
        (m_Dispatcher = dispatcher).Bind(this);
        m_uiStartingTitle.Object.ActiveSelf = false;
        m_Announcements.ForEach(one => one.Setup(dispatcher));
        dispatcher.Bind(m_HitSide);
        m_PlayerCameraSelect?.ActiveSelf = false;
        // Has to precede the info below, since each entry's Setup resets it and would wipe the
        // fighters just filled in.
        m_uiHeaderPlayerStateList.ForEach(entry => entry.Setup(dispatcher, isRealtime));
        if (info is not null)
            OnChangeServiceStatus(info);
        // The info gives the fighters and the team name, but whatever step it carries, Setup ends
        // in Prepared.
        Show((int)FieldBattleInGameStatus.Prepared);
        if (isRealtime)
            MakeRoom();
    }

    /// <summary>
    /// A screen enabled before Setup has no dispatcher, so the call in OnEnabled sends nothing.
    /// Setup therefore repeats it for fighters.
    /// </summary>
    void MakeRoom()
    {
        m_Dispatcher?.Dispatch(UILiveOption.ReceivedEvent.SetSettingButtonY, SettingButtonY);
        m_Dispatcher?.Dispatch(UILiveHeader.ReceivedEvent.SetRightSideButtonsY, RightSideButtonsY);
    }

    void GiveRoomBack()
    {
        m_Dispatcher?.Dispatch(UILiveOption.ReceivedEvent.ResetSettingPosition);
        m_Dispatcher?.Dispatch(UILiveHeader.ReceivedEvent.ResetRightSideButtonsY);
    }

    protected override void OnEnabled()
    {
        MakeRoom();
        m_Dispatcher?.Dispatch(Event.OnEnable);
    }

    protected override void OnDisabled()
    {
        StopTasks();
        GiveRoomBack();
    }

    /// <summary>
    /// Without a stacker the reward handler shows no card; the lottery gets its own stacker with
    /// its event.
    /// </summary>
    public void SetUIStacker(UIStacker? stacker) => m_UIStacker = stacker;

    [EventHandler(SyncMain.Event.ChangeStatus)]
    void OnChangeServiceStatus(FieldBattleServiceInfo info)
    {
        // Later news may tell only the step: who fights stands in the first ones.
        var who = info.CurrentBattleUserIDList is null && m_ServiceInfo is not null ? m_ServiceInfo : info;
        // From here who gives the names and info only the step. If the first news lists A and B
        // and the next has no list but says Playing, the entries of A and B stay and Show gets
        // Playing.
        m_ServiceInfo = who;
        // The replaced list is written back into the kept info, so later news without a list
        // starts from those who really fight.
        if (m_isRealtime && who.CurrentBattleUserIDList is { } called)
            who.CurrentBattleUserIDList = Present(called);
        // Serves twice below: it shows the performer's entry and lets the camera go to her once
        // she is loaded. StartTitle counts here, unlike in the isOn of Show.
        var isOn =
            info.InGameStatus
            is FieldBattleInGameStatus.Playing
                or FieldBattleInGameStatus.Finish
                or FieldBattleInGameStatus.StartTitle
                or FieldBattleInGameStatus.Result;
        // The patterns match only if both arrays exist and have a first element; otherwise the
        // performer's entry stays as it is.
        if (who is { CurrentBattleTalentUserID: [var actor, ..], CurrentBattleTalentPellomaID: [var performer, ..] })
            ActorEntry.ShowPerformer(actor, performer, isOn, isOn);
        // Only so many fighters have a place.
        foreach (var (entry, id) in Guests.Zip(who.CurrentBattleUserIDList ?? []))
        {
            // Zip ends with the shorter side: with three guest entries and five ids the last two
            // ids are dropped, and with one id the other two entries are left untouched.
            entry.RequestUserProfile(id, true, false);
            entry.Object.ActiveSelf = true;
        }
        m_UserPlayerTeamName = who.CurrentBattleUserTeamName ?? "";
        Show((int)info.InGameStatus);
    }

    /// <summary>Replaces the called players who didn't come by those who fight in their place.</summary>
    static string[] Present(string[] called)
    {
        // The local user is added by hand, so he counts as present even if his own player isn't
        // found in the scene.
        var here = SceneObject
            .FindAll<Player>()
            .Select(player => player.SyncData)
            .Where(one => one is { CharacterType: (int)SyncMain.CharacterType.GuestPlayer })
            .Select(one => one!.UserID)
            .Append(UserManager.I.UserData.Id)
            .ToHashSet();
        // With A, B and C called and A, C and D present, D waits in the queue and takes the place
        // of B, giving A, D, C. The others keep their positions, and once the queue is empty an
        // absent id stays.
        var others = new Queue<string>(here.Except(called));
        return Array.ConvertAll(called, id => here.Contains(id) || !others.TryDequeue(out var other) ? id : other);
    }

    void Show(int status)
    {
        // A repeated step ends here, so news that doesn't change the step can't start the title a
        // second time.
        if (status == m_currentInGameStatus)
            return;
        m_currentInGameStatus = status;
        var now = (FieldBattleInGameStatus)status;
        objectStatusInGamePrepared.ActiveSelf = now == FieldBattleInGameStatus.Prepared;
        objectStatusInGameStartWait.ActiveSelf = now == FieldBattleInGameStatus.StartWait;
        objectStatusInGameStartingTitle.ActiveSelf = now == FieldBattleInGameStatus.StartTitle;
        objectStatusInGamePlaying.ActiveSelf = now == FieldBattleInGameStatus.Playing;
        // The finish panel belongs to the step Result. During Finish none of the five panels is
        // active, while the clock and the players stay visible.
        objectStatusInGameFinish.ActiveSelf = now == FieldBattleInGameStatus.Result;
        if (now == FieldBattleInGameStatus.StartTitle && Object.Active)
            Run(ShowTitle());
        var isOn =
            now is FieldBattleInGameStatus.Playing or FieldBattleInGameStatus.Finish or FieldBattleInGameStatus.Result;
        // Brings the performer's entry back even if it was last requested as hidden.
        if (isOn)
            ActorEntry.SetShow();
        LayerBack.ActiveSelf = isOn;
        m_objectGameLimmitTime.ActiveSelf = isOn;
        // Decided only when the step changes, so m_missionType has to be set before Show, as
        // OnInGame does.
        objectPlayersVS.ActiveSelf = isOn && m_missionType == (int)SyncMain.InGameMissionType.Revellion;
        objectStatusPlayersRoot.ActiveSelf =
            now is not (FieldBattleInGameStatus.End or FieldBattleInGameStatus.StartTitle);
    }

    /// <summary>
    /// Goes past Show: the stored step doesn't change, and the panel stays until the next change of
    /// step sets all panels anew.
    /// </summary>
    [EventHandler(Event.ShowStartWait)]
    void OnShowStartWait() => objectStatusInGameStartWait.ActiveSelf = true;

    [EventHandler(SyncMain.Event.ChangeStatusMissionType)]
    void OnSetMissionType(int type) => m_missionType = type;

    [EventHandler(SyncMain.Event.ChangeStatusRestTime)]
    void OnChangeStatusRestTime(int milliseconds)
    {
        // Whole seconds, rounded down and never below zero: 75900 milliseconds give 75 and read
        // 1:15.
        var seconds = Math.Max(0, milliseconds / 1000);
        // Share of the last minute. At 60 seconds or more the text is white; 45 give 0.75, so
        // green is 1 and blue 0.5; 30 give pure yellow, 15 orange and 0 red.
        var share = seconds / 60f;
        m_textGameLimmitTime.Value = $"{seconds / 60}:{seconds % 60:00}";
        // The time turns from white over yellow to red.
        m_textGameLimmitTime.Color =
            share >= 1 ? Color.White : new Color(1, Math.Clamp(2 * share, 0, 1), Math.Clamp(2 * share - 1, 0, 1), 1);
    }

    /// <summary>
    /// The media track feeds the same clock as the status event, so both are drawn by one rule.
    /// </summary>
    [EventHandler(FieldBattleGameTrackPlayer.Event.Received)]
    void OnMedia(FieldBattleGameMediaData data) => OnChangeStatusRestTime(data.GameRestTime);

    [EventHandler(Event.LocalPlayerOnDamage)]
    void OnDamage()
    {
        // Switching off first starts the effect anew when the last hit has left it active.
        effectOnDamage.ActiveSelf = false;
        effectOnDamage.ActiveSelf = true;
    }

    [EventHandler(Event.SetLocalPlayerController)]
    void OnLocalPlayer(FieldBattlePlayerController player) => (m_localPlayer = player).SetInGameUI(this);

    /// <summary>Viewers follow the performer as soon as she appears, unless they have chosen another fighter.</summary>
    [EventHandler(Event.SetRemotePlayerController)]
    void OnRemotePlayer(FieldBattlePlayerController player)
    {
        player.SetInGameUI(this);
        // Covers a performer who appears during Playing. If her data is there before, her header
        // entry's own status handler selects the camera when Playing is announced.
        if (
            !m_isRealtime
            && m_currentInGameStatus == (int)FieldBattleInGameStatus.Playing
            && player.IsMatchUserID(ActorEntry.UserID)
            && !m_uiHeaderPlayerStateList.Exists(entry => entry.IsCameraSelected)
        )
            ActorEntry.SelectCamera();
    }

    [EventHandler(Event.ShowPlayerCameraChangeButton)]
    void OnShowCameraButton() => m_PlayerCameraSelect?.ActiveSelf = true;

    /// <summary>A player who is out sees himself as a snowman, and then the others.</summary>
    [EventHandler(FieldBattlePlayerController.Event.LocalPlayerDead)]
    void OnLocalPlayerOut() =>
        Tween.Call(
            SnowmanTime,
            () =>
            {
                // Tested when the delay is over, not when the player falls, so a camera he has
                // chosen meanwhile is kept.
                if (!m_uiHeaderPlayerStateList.Exists(entry => entry.IsCameraSelected))
                    OnClickPlayerCameraChange();
            },
            Transform
        );

    /// <summary>Changes to the next fighter who can be watched.</summary>
    public void OnClickPlayerCameraChange()
    {
        // Gives -1 if nobody is chosen, and the search then begins at index 0.
        var chosen = m_uiHeaderPlayerStateList.FindIndex(entry => entry.IsCameraSelected);
        // With four entries and index 2 chosen the order is 3, 0, 1, 2, 3, so the search wraps
        // round and reaches the present one last. If nobody can be watched, nothing happens.
        m_uiHeaderPlayerStateList
            .Skip(chosen + 1)
            .Concat(m_uiHeaderPlayerStateList)
            .FirstOrDefault(entry => entry.CanCameraSelect)
            ?.SelectCamera();
    }

    public void OnClickGameObjectDeactive(SceneObject thing) => thing.ActiveSelf = false;

    UIFieldBattle_InGameHeader_PlayerState? Find(Func<UIFieldBattle_InGameHeader_PlayerState, bool> fits) =>
        m_uiHeaderPlayerStateList.FirstOrDefault(fits);

    /// <summary>
    /// Finds someone only after his first sync data has come, since the identifier stands there.
    /// The overload with a user id works as soon as the entry has its profile.
    /// </summary>
    public UserProfile? GetUserProfile(Identifier id) =>
        Find(entry => entry.PlayerInfo?.PlayerRealtimeIdentifier == id)?.UserPofile;

    public UserProfile? GetUserProfile(string userId) => Find(entry => entry.UserID == userId)?.UserPofile;

    public FieldBattleSyncPlayerInfo? GetPlayerInfo(Identifier id) =>
        Find(entry => entry.PlayerInfo?.PlayerRealtimeIdentifier == id)?.PlayerInfo;

    /// <summary>
    /// Compares the id in the sync data, not the entry's own, so before the first data the answer
    /// is null.
    /// </summary>
    public Sprite? GetUserProfileImageSprite(string userId) =>
        Find(entry => entry.PlayerInfo?.UserID == userId)?.GetUserProfileImageSprite();

    /// <summary>The number of viewers who are still in the fight.</summary>
    public int GetUserPlayerRestNum() =>
        m_uiHeaderPlayerStateList.Count(entry =>
            entry.PlayerInfo is { CharacterType: (int)SyncMain.CharacterType.GuestPlayer, Hp: > 0 }
        );

    /// <summary>
    /// Gives 0 while no service info is known or its list is missing or empty.
    /// </summary>
    public int GetActorID() => m_ServiceInfo?.CurrentBattleTalentPellomaID is [var id, ..] ? id : 0;

    public bool IsLocalPlayerActor() =>
        m_ServiceInfo?.CurrentBattleTalentUserID?.Contains(UserManager.I.UserData.Id) == true;

    /// <summary>
    /// The path must lead to an asset that carries a T. The copy is put at the layer's origin, and
    /// its place is then up to the component.
    /// </summary>
    T Create<T>(string path, SceneObject layer)
        where T : Component
    {
        var made = BuiltIn.Load<SceneObject>(path)!.Copy(layer);
        made.Transform.LocalPosition = default;
        return made.Get<T>()!;
    }

    /// <summary>
    /// Needs the dispatcher, so call it only between Setup and Finish. Markers lie on LayerBack,
    /// which Show activates only for Playing, Finish and Result.
    /// </summary>
    T CreateMarker<T>(string path, FieldBattleSyncPlayerInfo info)
        where T : FieldBattleMarker
    {
        var marker = Create<T>(path, LayerBack);
        marker.Setup(m_Dispatcher!, info, canvas);
        return marker;
    }

    public UIFieldBattle_InGameScreen_PlayerState CreateScreenPlayerState(FieldBattleSyncPlayerInfo info)
    {
        var marker = CreateMarker<UIFieldBattle_InGameScreen_PlayerState>(
            UIFieldBattle_InGameScreen_PlayerState.AssetPath,
            info
        );
        // Looked up at this moment: if the profile hasn't been answered yet, the name passed is
        // null.
        marker.SetName(GetUserProfile(info.UserID)?.Name);
        return marker;
    }

    public UIFieldBattle_InGameScreen_PlayerActionTargetSight CreateScreenPlayerActionTargetSight(
        FieldBattleSyncPlayerInfo info
    ) =>
        CreateMarker<UIFieldBattle_InGameScreen_PlayerActionTargetSight>(
            UIFieldBattle_InGameScreen_PlayerActionTargetSight.AssetPath,
            info
        );

    public UIFieldBattle_InGameScreen_PlayerSubState CreateScreenPlayerSubState(FieldBattleSyncPlayerInfo info) =>
        CreateMarker<UIFieldBattle_InGameScreen_PlayerSubState>(
            UIFieldBattle_InGameScreen_PlayerSubState.AssetPath,
            info
        );

    [EventHandler(Event.CreatePopupText)]
    void OnCreatePopupText(UIFieldBattle_InGameScreen_PopupText.ParamCreate param)
    {
        // Lies on LayerDefault, which Show doesn't switch, unlike the LayerBack of the markers.
        var popup = Create<UIFieldBattle_InGameScreen_PopupText>(
            UIFieldBattle_InGameScreen_PopupText.AssetPath,
            LayerDefault
        );
        popup.Setup(m_Dispatcher!, canvas);
        popup.SetParam(param);
    }

    /// <summary>
    /// Makes the screen ready for another battle without unbinding it. The service info and the
    /// current step are kept.
    /// </summary>
    public void Reset()
    {
        m_uiHeaderPlayerStateList.ForEach(entry => entry.Reset());
        m_UserPlayerTeamName = "";
        m_PlayerCameraSelect?.ActiveSelf = false;
        m_CurrentResult = m_checkRewardShowTwice = -1;
    }

    /// <summary>The screen closes.</summary>
    public void Finish()
    {
        // Reached both when the parent screen closes and when this one is destroyed. The null
        // dispatcher turns the second call, or one without Setup, into nothing.
        if (m_Dispatcher is null)
            return;
        StopTasks();
        m_Announcements.ForEach(one => one.Release());
        m_Dispatcher.Unbind(m_HitSide);
        Reset();
        // Sends through m_Dispatcher, so it must run before the field is cleared.
        GiveRoomBack();
        m_Dispatcher.Unbind(this);
        m_Dispatcher = null;
    }

    protected override void OnDestroyed() => Finish();
}
