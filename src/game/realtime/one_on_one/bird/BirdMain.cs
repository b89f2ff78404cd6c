/*
 * Runs the duel on both devices and keeps its turn, round, scores and result. After the join,
 * SetObjects wires up the shared monitor, camera and stage, and Begin starts the state machine,
 * which Update and LateUpdate then drive. The states call back into methods here, which write to
 * the shared Info and dispatch events for the display. On the host this object also listens to the
 * dispatcher and turns such events into commands for the viewer's device, whose state machine
 * follows them.
 */
using Brevant.Live.Service;
using Brevant.Net;
using Brevant.Realtime.OneOnOne;
using Quorix.Pelloma.Media;
using Quorix.Pelloma.Service;
using Quorix.SimpleEvent;

namespace Brevant.Realtime.Bird;

/// <summary>The performer and a viewer shoot boxes off a table in turns, three times each. The side that makes the stick fall loses.</summary>
public class BirdMain : OneOnOneMain<BirdJoinSyncCommand, BirdJoinSyncAckCommand>
{
    public enum Event
    {
        ResultApi = 0,
        ChangeInGameState = 1,
        UpdateTurn = 2,
        UpdateTurnCount = 3,
        UpdateResult = 4,
        ShowRoundInfomation = 5,
        HideInfomation = 6,
        ChangeUIIngameState = 7,
        UpdateScoreUI = 8,
        Finish = 9,
    }

    public record ChangeStatusParam(BirdServiceInfo Info);

    /// <summary>
    /// Info is the one shared object, not a copy, and already holds the new status when this is
    /// dispatched. The old status therefore has to travel separately.
    /// </summary>
    public record ChangeInGameStatusParam(BirdInGameStatus PrevStatus, BirdServiceInfo Info);

    public record Result(OneOnOneWinner Winner, bool IsFailure, RewardItemInfo? Reward) : IResult;

    /// <summary>
    /// Null until Begin, and till then Update, LateUpdate and Go do nothing.
    /// </summary>
    ServiceStateManager<BirdMain>? m_StateManager;
    /// <summary>
    /// Created in SetObjects and freed in Dispose. The camera draws into it and the monitor shows
    /// it.
    /// </summary>
    RenderTexture? m_ScreenTexture;
    ScoreManager? m_ScoreManager;
    CommonItem[]? m_RewardItems;

    public Result? ResultData { get; private set; }
    public BirdServiceInfo Info { get; } = new();
    public OneOnOneTurn CurrentTurn { get; private set; }
    public int TurnCount { get; private set; }

    /// <summary>How the viewer has shot in this turn. His device may say so a moment before the host's is at his turn.</summary>
    public BirdControlCommand? ViewerShot { get; private set; }
    public GameStage? GameStage { get; private set; }
    public GameCamera? GameCamera { get; private set; }

    protected override float JoinSeconds => Stats.JoinTimeOut;

    public override void Initialize(IDispatcher dispatcher)
    {
        base.Initialize(dispatcher);
        // The handlers marked with EventHandler in this class broadcast to the other device, so
        // only the host binds them. A viewer who changes his state raises the same event without
        // sending a command from here.
        if (IsHost)
            dispatcher.Bind(this);
    }

    protected override BirdJoinSyncCommand JoinCommand(OneOnOneJoinStatus status) => new() { JoinStatus = status };

    protected override (OneOnOneJoinStatus, string) GuestOf(BirdJoinSyncAckCommand answer) =>
        (answer.JoinStatus, answer.BattleUserID);

    protected override void OnJoined(BirdJoinSyncAckCommand answer)
    {
        Info.BattlePlayerInfo = new BirdCurrentBattlePlayerInfo
        {
            PlayerName = answer.BattleUserName,
            UserID = answer.BattleUserID,
            PlayerProfileIconPath = IconPathOf(answer.PlayerProfileIconPath),
            JoinStatus = answer.JoinStatus,
        };
        // The order of this list must match the indexes in SetObjects. An answer without objects
        // leaves monitor, camera, stage and score manager unset.
        if (answer.Objects is { } objects)
            Fetch([objects.Monitor, objects.Camera, objects.Stage], SetObjects);
    }

    void SetObjects(SyncTrackBehaviour[] things)
    {
        var monitor = things[0].Object.GetInChildren<GameMonitor>()!;
        GameCamera = things[1].Object.GetInChildren<GameCamera>()!;
        GameStage = things[2].Object.GetInChildren<GameStage>()!;
        monitor.Init(Dispatcher);
        GameCamera.Init(Dispatcher);
        GameStage.Init(Dispatcher, GameCamera);
        m_ScoreManager = ScoreManager.Create();
        m_ScoreManager.Init(Dispatcher, GameCamera);
        m_ScreenTexture = new RenderTexture(Stats.MonitorTextureWidth, Stats.MonitorTextureHeight);
        // Sent last, because camera and monitor both handle this event and must have been given
        // the dispatcher by their Init.
        Dispatcher.Dispatch(GameMonitor.ReceiveEvent.SetTexture, m_ScreenTexture);
    }

    protected override void Begin()
    {
        GameSync.Handler!.Add<BirdChangeStateSyncCommand>(OnChangeStateSyncCommand);
        // Only the host takes the viewer's shot. State changes are handled on both sides.
        if (IsHost)
            GameSync.Handler.Add<BirdControlCommand>(OnControllCommand);
        m_StateManager = new ServiceStateManager<BirdMain>(this);
        m_StateManager.Add(new BirdMainState()).Build();
        m_StateManager.Start();
        // Set directly instead of through ChangeIngameState, so nothing is broadcast: each device
        // enters Prepare by its own Begin.
        Info.InGameStatus = BirdInGameStatus.Prepare;
        Dispatcher.Dispatch(Event.ChangeUIIngameState, new ChangeInGameStatusParam(BirdInGameStatus.None, Info));
    }

    public override void Update() => m_StateManager?.Update();

    public override void LateUpdate() => m_StateManager?.LateUpdate();

    public override void InterruptBattle() => Finish(null);

    public void Go(BirdInGameStatus status) => m_StateManager?.Dispatch(status);

    /// <summary>Notes the new step, and tells the other device of it.</summary>
    public void ChangeIngameState(BirdInGameStatus state)
    {
        var before = Info.InGameStatus;
        Info.InGameStatus = state;
        Dispatcher.Dispatch(Event.ChangeInGameState, new ChangeInGameStatusParam(before, Info));
    }

    [EventHandler(Event.ChangeInGameState)]
    void OnChangeInGameStateBroadCast(ChangeInGameStatusParam param) =>
        GameSync.Broadcast(new BirdChangeStateSyncCommand { State = param.Info.InGameStatus });

    /// <summary>
    /// Follows a step of the other device. It raises ChangeUIIngameState and not ChangeInGameState,
    /// because the latter would make the host broadcast the step again.
    /// </summary>
    void OnChangeStateSyncCommand(BirdChangeStateSyncCommand command)
    {
        if (IsOwn(command))
            return;
        // Read before Info is overwritten, as the event must name the step that was left.
        var before = Info.InGameStatus;
        Go(command.State);
        Info.InGameStatus = command.State;
        Dispatcher.Dispatch(Event.ChangeUIIngameState, new ChangeInGameStatusParam(before, Info));
    }

    void OnControllCommand(BirdControlCommand command)
    {
        // Commands outside the viewer's turn are dropped. Within it a later command replaces an
        // earlier one, and UpdateTurn clears it.
        if (!IsOwn(command) && CurrentTurn == OneOnOneTurn.Player)
            ViewerShot = command;
    }

    public void UpdateTurn()
    {
        ViewerShot = null;
        // The count rises unless the performer's turn is the one being left, so her turn and the
        // viewer's answer share a number. Leaving the viewer's turn at 1 gives 2, and leaving hers
        // keeps 2.
        if (CurrentTurn != OneOnOneTurn.Actor)
            TurnCount++;
        CurrentTurn = Opposite(CurrentTurn);
        Info.CurrentTurnCount = TurnCount;
        Info.CurrentTurn = CurrentTurn;
        Dispatcher.Dispatch(ScoreManager.ReceiveEvent.ResetScoreData);
        Dispatcher.Dispatch(Event.UpdateTurn, CurrentTurn);
        Dispatcher.Dispatch(Event.UpdateTurnCount, TurnCount);
    }

    /// <summary>
    /// Replaces both totals instead of adding to them, and tells only this device's display.
    /// </summary>
    public void SetScore(int actorscore, int playerscore)
    {
        Info.ActorScore = actorscore;
        Info.PlayerScore = playerscore;
        Dispatcher.Dispatch(Event.UpdateScoreUI, Info);
    }

    [EventHandler(Target.Event.UpdateScore)]
    void OnUpdateScore(int score)
    {
        // The points go to the side whose turn it is. At 3 to 2 in the viewer's turn, 4 points
        // make it 3 to 6. The command then carries these totals, not the 4.
        SetScore(
            Info.ActorScore + (CurrentTurn == OneOnOneTurn.Actor ? score : 0),
            Info.PlayerScore + (CurrentTurn == OneOnOneTurn.Player ? score : 0)
        );
        GameSync.Broadcast(new BirdScoreCommand { ActorScore = Info.ActorScore, PlayerScore = Info.PlayerScore });
    }

    [EventHandler(Target.Event.SyncScore)]
    void OnSyncScoreEffect(BirdScoreEffectInfo info) =>
        GameSync.Broadcast(
            new BirdScoreEffectCommad
            {
                Score = info.Score,
                Pos = info.Pos,
                ObjType = info.ObjType,
            }
        );

    /// <summary>Without a winner the points decide; when they are equal, the viewer has won.</summary>
    public void SetResult(OneOnOneWinner winner, bool isFailure)
    {
        if (winner == OneOnOneWinner.None)
            winner = Info.ActorScore > Info.PlayerScore ? OneOnOneWinner.Actor : OneOnOneWinner.Player;
        // Info has to be complete before the event, which hands over Info itself.
        Info.Winner = winner;
        Info.IsFailure = isFailure;
        Dispatcher.Dispatch(Event.ResultApi, Info);
    }

    /// <summary>Called when the server has sent the winner's prize.</summary>
    public void UpdateResult(CommonItem[]? items)
    {
        if (IsHost)
        {
            // Null leaves the prize already in Info as it is, and the result is still built and
            // sent.
            if (items is not null)
            {
                m_RewardItems = items;
                Info.RewardItem = GetRewardItem()!;
            }
            ResultData = new Result(Info.Winner, Info.IsFailure, Info.RewardItem);
            Dispatcher.Dispatch(Event.UpdateResult, ResultData);
            GameSync.Broadcast(
                new BirdResultSyncCommand
                {
                    Winner = Info.Winner,
                    IsFailure = Info.IsFailure,
                    RewardItem = Info.RewardItem,
                }
            );
        }
        // Both sides move on here, but only the host has built ResultData and told the other
        // device.
        Go(BirdInGameStatus.Result);
    }

    public void SetRewardItems(CommonItem[] items) => m_RewardItems = items;

    public void SetRewardItemInfo(RewardItemInfo item) => Info.RewardItem = item;

    /// <summary>
    /// Only the first item counts as the prize. A null or empty list gives null.
    /// </summary>
    public RewardItemInfo? GetRewardItem() => m_RewardItems is [var first, ..] ? RewardOf(first) : null;

    /// <summary>Ends the game for a viewer whose performer has left, because only she could decide it.</summary>
    protected override void OnLonely()
    {
        // ResultData is set only on the host, in UpdateResult. Once it exists there is nothing
        // left to decide. Before that, the host wins whatever the points are.
        if (ResultData is not null || !IsHost)
            Go(BirdInGameStatus.End);
        else
            SetResult(OneOnOneWinner.Actor, isFailure: true);
    }

    protected override void OnDisconnect(Exception error) => Go(BirdInGameStatus.End);

    public void Unbind()
    {
        // Mirrors Initialize, where only the host was bound.
        if (IsHost)
            Dispatcher.Unbind(this);
    }

    public override void Dispose()
    {
        GameSync.Handler?.Remove<BirdChangeStateSyncCommand>(OnChangeStateSyncCommand);
        GameSync.Handler?.Remove<BirdControlCommand>(OnControllCommand);
        base.Dispose();
        // Status and scores are reset through the dispatching methods, so that whoever still
        // listens learns of None and 0 to 0. The score manager and the texture go after that, and
        // are null if SetObjects never ran.
        ChangeIngameState(BirdInGameStatus.None);
        SetScore(0, 0);
        CurrentTurn = OneOnOneTurn.None;
        m_ScoreManager?.Dispose();
        m_ScreenTexture?.Free();
    }
}
