/*
 * Carries a fight from joining to its result. Initialize must come first, as it binds the
 * dispatcher and builds the state machine; Join then asks for a place, and Start enters the first
 * state and returns a future that completes when End is applied. Go requests a change, and a
 * permitted transition runs Apply, which stores the status, announces it on this device and, on
 * the host, broadcasts m_inGameStatus. The small handlers fill that same command one value at a
 * time, and OnHostState feeds them from a received state.
 */
using Brevant.Live.Service;
using Brevant.Net;
using Quorix;
using Quorix.FutureEx;
using Quorix.Pelloma.Media;
using Quorix.SimpleEvent;

namespace Brevant.Realtime.FieldBattle;

/// <summary>The rules of the snowball fight, as a state machine on all devices. The host changes the state, the others follow.</summary>
public sealed partial class SyncMain : IRealtimeGameService
{
    public const float JoinTimeOut = 5;

    /// <summary>Volume of what others do, who are farther away than the player's own hands.</summary>
    const float OthersVolume = 0.5f;

    /// <summary>
    /// This one object goes out with each ChangeStatus and is changed in place, so a listener that
    /// keeps it also sees later statuses.
    /// </summary>
    readonly FieldBattleServiceInfo ServiceInfo = new();
    StateManager<SyncMain> m_StateManager;
    Future<IResult>? m_Playing;
    int m_joinCharaType = (int)CharacterType.GuestPlayer;
    /// <summary>
    /// It is broadcast whole, so a send after one changed value repeats the others as they were
    /// last set.
    /// </summary>
    FieldBattleChangeInGameStateSyncCommand m_inGameStatus = new();
    SyncLiveUserMessageReceiver? m_LiveUserMessageReceiver;
    Result? m_ResultData;
    CommonItem[]? m_RewardItems;

    public IDispatcher Dispatcher { get; private set; }
    public bool IsHost => GameSync.IsHost;
    public bool IsDisconnectInterrupt => false;
    public FieldBattleInGameStatus Status => ServiceInfo.InGameStatus;

    /// <summary>
    /// The receiver for live messages gets the same dispatcher, so what it reports reaches
    /// listeners bound there. Dispose undoes these steps.
    /// </summary>
    public void Initialize(IDispatcher dispatcher)
    {
        m_inGameStatus = new FieldBattleChangeInGameStateSyncCommand();
        (Dispatcher = dispatcher).Bind(this);
        m_LiveUserMessageReceiver = new SyncLiveUserMessageReceiver();
        m_LiveUserMessageReceiver.Setup(dispatcher);
        GameSync.Handler?.Add<SyncSeCommand>(OnSound);
        SetupState();
    }

    /// <summary>Plays sounds sent by other devices. The sender has already played its own.</summary>
    void OnSound(SyncSeCommand command)
    {
        if (command.Origin != GameSync.SelfPeer?.Identifier)
            GameSync.SoundPlayer?.PlayerImpl.PlaySe(command.ID, command.Volume * OthersVolume, command.Pitch, false, 0);
    }

    void SetupState()
    {
        m_StateManager = new StateManager<SyncMain>(this);
        var prepare = m_StateManager.Add<InGameStatePrepare>();
        var wait = m_StateManager.Add<InGameStateStartWait>();
        var title = m_StateManager.Add<InGameStateStartTitle>();
        var playing = m_StateManager.Add<InGameStatePlaying>();
        var finish = m_StateManager.Add<InGameStateFinish>();
        var result = m_StateManager.Add<InGameStateResult>();
        var end = m_StateManager.Add<InGameStateEnd>();
        // Prepare leads to each later state, so a device still in it can jump straight to the
        // present status. Finish can't be reached from the wait or the title, no path leads back,
        // and nothing leads out of End.
        Connect(wait, FieldBattleInGameStatus.StartWait, prepare);
        Connect(title, FieldBattleInGameStatus.StartTitle, prepare, wait);
        Connect(playing, FieldBattleInGameStatus.Playing, prepare, wait, title);
        Connect(finish, FieldBattleInGameStatus.Finish, prepare, playing);
        Connect(result, FieldBattleInGameStatus.Result, prepare, playing, finish);
        Connect(end, FieldBattleInGameStatus.End, prepare, wait, title, playing, finish, result);
    }

    /// <summary>
    /// Registers one transition for each source state, with the status as its trigger. The action
    /// makes Apply run for each of them, whichever state it came from.
    /// </summary>
    void Connect(State<SyncMain> to, FieldBattleInGameStatus status, params State<SyncMain>[] from)
    {
        foreach (var state in from)
            m_StateManager.StrictTransition(state, to, status).Action(() => Apply(status));
    }

    public void Go(FieldBattleInGameStatus status) => m_StateManager.Dispatch(status);

    void Apply(FieldBattleInGameStatus status)
    {
        // The status is stored before it is announced, so a listener that reads Status in its
        // handler sees the new one.
        ServiceInfo.InGameStatus = status;
        Dispatcher.Dispatch(Event.ChangeStatus, ServiceInfo);
        OnUpdateStatusSend((int)status);
        if (status != FieldBattleInGameStatus.End)
            return;
        // The outcome is the last one stored by ChangeStatusResult, so that event has to come
        // before End. A result that is already there is kept.
        m_ResultData ??= new Result { result = m_inGameStatus.Result };
        m_Playing?.Success(m_ResultData);
    }

    /// <summary>
    /// Yields true when this device has a place in the fight. The handler is added before the
    /// request goes out, so even an immediate answer is caught.
    /// </summary>
    public IFuture<bool> Join(bool canTalk)
    {
        var joining = new Future<bool>();
        GameSync.Handler!.Add<FieldBattleJoinSyncAckCommand>(OnAnswer);
        GameSync.Broadcast(new FieldBattleJoinSyncCommand { CharacterType = m_joinCharaType });
        // Only a guest's wait is limited by JoinTimeOut; the host waits for its answer without a
        // limit.
        return IsHost ? joining : joining.Timeout(JoinTimeOut);

        void OnAnswer(FieldBattleJoinSyncAckCommand answer)
        {
            // Removing the handler makes the first answer the only one that counts.
            GameSync.Handler?.Remove<FieldBattleJoinSyncAckCommand>(OnAnswer);
            // The host is in whatever the answer says. A guest whose side is 0 gets false, and no
            // AssignPlayer is sent for him.
            var isIn = IsHost || answer.BattleSide != (int)BattleSideType.None;
            if (isIn)
                Dispatcher.Dispatch(
                    Event.AssignPlayer,
                    new ParamPlayerSetup
                    {
                        Response = answer,
                        CanTalk = canTalk,
                        Main = this,
                    }
                );
            joining.Success(isIn);
        }
    }

    /// <summary>
    /// A device that is alone gets a blank result at once: the state machine isn't started and no
    /// peer events are watched.
    /// </summary>
    public IFuture<IResult> Start()
    {
        m_Playing = new Future<IResult>();
        if (GameSync.Peers.Count == 1)
        {
            m_Playing.Success(new Result());
            return m_Playing;
        }
        m_StateManager.Start();
        // Called directly because no transition leads into Prepared; the later statuses get here
        // through Connect.
        Apply(FieldBattleInGameStatus.Prepared);
        GameSync.OnRemoveGamePeer += OnRemovePeer;
        GameSync.OnDisconnect += OnDisconnect;
        // The watch on peers lasts only as long as the fight, so a peer who leaves afterwards no
        // longer asks for End.
        m_Playing.ObserveComplete(() =>
        {
            GameSync.OnRemoveGamePeer -= OnRemovePeer;
            GameSync.OnDisconnect -= OnDisconnect;
        });
        return m_Playing;
    }

    /// <summary>
    /// Without an opponent or without a host the fight can't go on. End then completes the future
    /// with the outcome known so far.
    /// </summary>
    void OnRemovePeer(IGamePeer peer)
    {
        if (GameSync.Peers.Count == 1 || !GameSyncHost.Instance.Exists())
            Go(FieldBattleInGameStatus.End);
    }

    void OnDisconnect(Exception error) => Go(FieldBattleInGameStatus.End);

    public void Update() => m_StateManager.Update();

    public void LateUpdate() => m_StateManager.LateUpdate();

    public InGameRelationshipType GetRelationShipType() =>
        (InGameRelationshipType)m_inGameStatus.InGameRelationshipType;

    /// <summary>Null when there is no prize.</summary>
    public RewardItemInfo? GetRewardItem() =>
        m_RewardItems is [var item, ..]
            ? ServiceInfo.RewardItem = new RewardItemInfo
            {
                ItemType = (int)item.Type,
                ItemID = item.Id,
                ItemAmount = item.Amount,
            }
            : null;

    /// <summary>
    /// GetRewardItem uses only the first item and also stores it in ServiceInfo. With null or an
    /// empty array it returns null and leaves ServiceInfo as it was.
    /// </summary>
    public void SetRewardItem(CommonItem[]? items) => m_RewardItems = items;

    /// <summary>
    /// Has to be called before Join, which sends the value.
    /// </summary>
    public void SetJoinCharaType(int type) => m_joinCharaType = type;

    /// <summary>
    /// Like the handlers below, it only stores the value; nothing is sent until OnUpdateStatusSend
    /// runs.
    /// </summary>
    [EventHandler(Event.ChangeStatusRestTime)]
    void OnRestTime(int milliseconds) => m_inGameStatus.GameRestTime = milliseconds;

    [EventHandler(Event.ChangeStatusResult)]
    void OnResult(int result) => m_inGameStatus.Result = (FieldBattleInGameResult)result;

    [EventHandler(Event.ChangeStatusResultReward)]
    void OnReward(RewardItemInfo? item) => m_inGameStatus.RewardItem = item!;

    [EventHandler(Event.ChangeStatusMissionType)]
    void OnMissionType(int type) => m_inGameStatus.InGameMissionType = type;

    [EventHandler(Event.ChangeStatusRelationshipType)]
    void OnRelationshipType(int type) => m_inGameStatus.InGameRelationshipType = type;

    [EventHandler(Event.ChangeStatusPlayerScoreALL)]
    void OnScores(FieldBattleSyncPlayerScoresSetParam param) => m_inGameStatus.PlayerScore = param.scores!;

    /// <summary>A status below 0 leaves the present one.</summary>
    [EventHandler(Event.UpdateStatusSend)]
    void OnUpdateStatusSend(int status)
    {
        // Guests run through Apply too, and this check keeps them from broadcasting a state of
        // their own.
        if (!IsHost)
            return;
        // With -1, for example, the host sends changed scores or time again under the status it
        // already has.
        if (status >= 0)
            m_inGameStatus.State = (FieldBattleInGameStatus)status;
        GameSync.Broadcast(m_inGameStatus);
    }

    /// <summary>
    /// Splits the received state into single events, so this class's own handlers and other
    /// listeners of those events take them the same way. It copies values only and leaves the
    /// status alone.
    /// </summary>
    [EventHandler(Event.ChangeGuestSyncState)]
    void OnHostState(FieldBattleChangeInGameStateSyncCommand state)
    {
        Dispatcher.Dispatch(Event.ChangeStatusRestTime, state.GameRestTime);
        Dispatcher.Dispatch(Event.ChangeStatusResult, (int)state.Result);
        Dispatcher.Dispatch(Event.ChangeStatusResultReward, state.RewardItem);
        Dispatcher.Dispatch(Event.ChangeStatusMissionType, state.InGameMissionType);
        Dispatcher.Dispatch(Event.ChangeStatusRelationshipType, state.InGameRelationshipType);
        Dispatcher.Dispatch(
            Event.ChangeStatusPlayerScoreALL,
            new FieldBattleSyncPlayerScoresSetParam { scores = state.PlayerScore }
        );
    }

    public void Dispose()
    {
        GameSync.Handler?.Remove<SyncSeCommand>(OnSound);
        m_LiveUserMessageReceiver?.Dispose();
        Dispatcher.Unbind(this);
        // By now this object is unbound, so None goes only to those who are still listening.
        ServiceInfo.InGameStatus = FieldBattleInGameStatus.None;
        Dispatcher.Dispatch(Event.ChangeStatus, ServiceInfo);
    }
}
