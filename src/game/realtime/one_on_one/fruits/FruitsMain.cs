/*
 * Runs a turn-based game between a host and a guest, in which the states made by CreateStates do
 * the work of each step and the host decides who lost. Once a guest has joined, OnJoined fetches
 * the shared stage objects and SetObjects binds them to one Dispatcher, which carries the events
 * between states, stage and monitor. Show and ShowTurn write each change into Info before they
 * announce it, so listeners can read the new state there. Turns loop from NextTurn to Stability
 * until OnFall moves the game to Result, from which BeginAgain can start another.
 */
using Brevant.Live.Service;
using Brevant.Net;
using Brevant.Realtime.OneOnOne;
using Quorix.Pelloma.Media;
using Quorix.SimpleEvent;

namespace Brevant.Realtime.Fruits;

/// <summary>The performer and a viewer throw fruit into a swaying bowl. The side that makes a fruit fall out loses.</summary>
public class FruitsMain
    : TurnMain<
        FruitsMain,
        FruitsInGameStatus,
        FruitsJoinSyncCommand,
        FruitsJoinSyncAckCommand,
        FruitsChangeStateSyncCommand
    >
{
    public enum Event
    {
        ChangeStatus = 0,
        UpdateTurn = 1,
        UpdateTurnCount = 2,
        Result = 3,
        GameStartRequest = 4,
        CompleteRequest = 5,
        PrepareRequest = 6,
        Finish = 7,
    }

    public enum RecvEvent
    {
        Ready = 0,
        PlayEnd = 1,
        ReBattle = 2,
    }

    public enum AppEvent
    {
        PushController = 0,
    }

    public record Result(OneOnOneWinner Winner, RewardItemInfo? RewardItem) : IResult;

    /// <summary>
    /// Info is the game's one live object, not a snapshot: a listener that keeps it sees later
    /// changes too. Only PrevInGameStatus still tells the old status.
    /// </summary>
    public record ChangeStatusParam(FruitsInGameStatus PrevInGameStatus, FruitsServiceInfo Info);

    /// <summary>
    /// One of the two has to be called: OnComplete leads on to NextTurn and OnError interrupts the
    /// game. Until then the game waits in Start.
    /// </summary>
    public record StartRequestParam(Action<LiveGameFruitsObjectSetting[]> OnComplete, Action OnError);

    public record CompleteRequestParam(string TargetUserId, OneOnOneWinner Winner, Action<CommonItem[]> OnComplete);

    public const int MonitorTextureWidth = 304,
        MonitorTextureHeight = 544;
    const float JoinTimeOut = 5;

    LiveGameFruitsObjectSetting[] m_FruitsObjectSettings = [];

    public FruitsServiceInfo Info { get; } =
        new() { BattlePleyerInfo = new FruitsCurrentBattlePlayerInfo(), RewardItem = new RewardItemInfo() };
    public FruitsSyncObjects? SyncObjects { get; private set; }

    /// <summary>The fruits in the order in which they were thrown.</summary>
    public List<Fruit> FruitList { get; } = [];
    public Catapult? Catapult { get; private set; }
    public Bawl? Bawl { get; private set; }
    public Stage? Stage { get; private set; }

    protected override float JoinSeconds => JoinTimeOut;
    protected override RewardItemInfo RewardItem
    {
        get => Info.RewardItem;
        set => Info.RewardItem = value;
    }

    /// <summary>The side that throws a fruit out of the bowl loses, also when a fruit falls out before the next throw.</summary>
    protected override OneOnOneWinner HeardWinner =>
        WinnerAgainst(Info.InGameStatus == FruitsInGameStatus.Stability ? CurrentTurn : Opposite(CurrentTurn));

    /// <summary>
    /// Each pair is a state and one that follows it. Stability leads back to NextTurn, which makes
    /// the loop of turns, and Result leads back to Start for another game. The way into Result is
    /// described by StepsBeforeResult instead.
    /// </summary>
    protected override (FruitsInGameStatus, FruitsInGameStatus)[] Steps { get; } =
    [
        (FruitsInGameStatus.Prepared, FruitsInGameStatus.Start),
        (FruitsInGameStatus.Start, FruitsInGameStatus.NextTurn),
        (FruitsInGameStatus.NextTurn, FruitsInGameStatus.StandBy),
        (FruitsInGameStatus.StandBy, FruitsInGameStatus.Throw),
        (FruitsInGameStatus.Throw, FruitsInGameStatus.Stability),
        (FruitsInGameStatus.Stability, FruitsInGameStatus.NextTurn),
        (FruitsInGameStatus.Result, FruitsInGameStatus.Start),
    ];

    protected override FruitsInGameStatus[] StepsBeforeResult { get; } =
    [FruitsInGameStatus.NextTurn, FruitsInGameStatus.StandBy, FruitsInGameStatus.Throw, FruitsInGameStatus.Stability];

    protected override Dictionary<FruitsInGameStatus, TurnState<FruitsMain>> CreateStates() =>
        new()
        {
            [FruitsInGameStatus.Prepared] = new InGameStatePrepared(),
            [FruitsInGameStatus.Start] = new InGameStateStart(),
            [FruitsInGameStatus.NextTurn] = new InGameStateNextTurn(),
            [FruitsInGameStatus.StandBy] = new InGameStateStandBy(),
            [FruitsInGameStatus.Throw] = new InGameStateThrow(),
            [FruitsInGameStatus.Stability] = new InGameStateStability(),
            [FruitsInGameStatus.Result] = new InGameStateResult(),
            [FruitsInGameStatus.End] = new InGameStateEnd(),
        };

    protected override FruitsJoinSyncCommand JoinCommand(OneOnOneJoinStatus status) => new() { JoinStatus = status };

    protected override (OneOnOneJoinStatus, string) GuestOf(FruitsJoinSyncAckCommand answer) =>
        (answer.JoinStatus, answer.BattleUserID);

    protected override FruitsInGameStatus StatusOf(FruitsChangeStateSyncCommand command) => command.State;

    protected override FruitsChangeStateSyncCommand ChangeCommand(FruitsInGameStatus status) =>
        new() { State = status };

    protected override void OnJoined(FruitsJoinSyncAckCommand answer)
    {
        SyncObjects = answer.Objects;
        Info.BattlePleyerInfo = new FruitsCurrentBattlePlayerInfo
        {
            PlayerName = answer.BattleUserName,
            UserID = answer.BattleUserID,
            PlayerProfileIconPath = IconPathOf(answer.PlayerProfileIconPath),
            JoinStatus = answer.JoinStatus,
        };
        if (SyncObjects is { } objects)
            Fetch([objects.Monitor, objects.Camera, objects.Catapult, objects.Stage, objects.Bawl], SetObjects);
    }

    /// <summary>
    /// The indexes follow the order of the array in OnJoined: monitor, camera, catapult, stage,
    /// bowl. Change both together, or the lookups here search the wrong object.
    /// </summary>
    void SetObjects(SyncTrackBehaviour[] things)
    {
        var camera = things[1].Object.GetInChildren<GameCamera>()!;
        Catapult = things[2].Object.GetInChildren<Catapult>()!;
        Stage = things[3].Object.GetInChildren<Stage>()!;
        Bawl = things[4].Object.GetInChildren<Bawl>()!;
        // The monitor has to listen before CreateRenderTexture below, because the camera hands its
        // texture over as an event.
        things[0].Object.GetInChildren<GameMonitor>()!.Bind(Dispatcher);
        camera.Bind(Dispatcher);
        Catapult.Bind(Dispatcher);
        Stage.Bind(Dispatcher);
        Bawl.Bind(Dispatcher);
        things[4].Object.SetParent(Stage.Object, keepWorldPlace: true);
        Stage.JointBawl(Bawl.Rigidbody);
        camera.CreateRenderTexture(MonitorTextureWidth, MonitorTextureHeight);
    }

    protected override void Begin()
    {
        GameSync.Handler!.Add<FruitsRewardCommand>(OnReward);
        base.Begin();
    }

    void OnReward(FruitsRewardCommand command)
    {
        // The sender skips its own broadcast, and the other side stores the item. ShowResult
        // builds the result from Info.RewardItem, so the reward must be here before that call.
        if (!IsOwn(command))
            Info.RewardItem = command.RewardItem;
    }

    protected override void Show(FruitsInGameStatus before, FruitsInGameStatus now)
    {
        Info.InGameStatus = now;
        Dispatcher.Dispatch(Event.ChangeStatus, new ChangeStatusParam(before, Info));
    }

    protected override void ShowTurn(OneOnOneTurn turn, int count)
    {
        Info.CurrentTurn = turn;
        Info.CurrentTurnCount = count;
        Dispatcher.Dispatch(Event.UpdateTurn, (int)turn);
        Dispatcher.Dispatch(Event.UpdateTurnCount, count);
    }

    /// <summary>
    /// The list needs at least one entry by the time StandBy picks a fruit, because its length is
    /// the divisor there. With three entries, turn counts 1, 2, 3 and 4 give the indexes 0, 1, 2
    /// and 0; count 0 gives 0 as well.
    /// </summary>
    public void SetFruitsObjectSettings(LiveGameFruitsObjectSetting[] settings) => m_FruitsObjectSettings = settings;

    /// <summary>The kinds of fruit come one after the other, and then again from the first.</summary>
    public LiveGameFruitsObjectSetting GetCurrentFruitsObjectSetting() =>
        m_FruitsObjectSettings[Math.Max(0, TurnCount - 1) % m_FruitsObjectSettings.Length];

    /// <summary>Decides the game on the host, which tells the others. A fruit that slides off after the pile came to rest counts too: else it would lie on the stage, and nobody had lost.</summary>
    [EventHandler(Stage.Event.FallFruit)]
    void OnFall()
    {
        // More fruits may fall after the first. By then the status is Result, which is not in
        // StepsBeforeResult, so they cannot decide the same game again.
        if (!IsHost || !StepsBeforeResult.Contains(Info.InGameStatus))
            return;
        RoomEffects.PlaySe(SoundId.SE.FruitGorillaSadVoice);
        // HeardWinner depends on the current status, so it is worked out before the change to
        // Result. In Stability the side on turn has lost; in NextTurn, StandBy or Throw it is the
        // other side, whose fruit slid off late.
        ChangeInGameState(FruitsInGameStatus.Result, new ResultParam(true, HeardWinner));
    }

    public void RemoveFruits()
    {
        FruitList.ForEach(fruit => fruit.Remove());
        FruitList.Clear();
    }

    /// <summary>Begins the game again, with an empty bowl.</summary>
    public void BeginAgain()
    {
        UpdateTurn(OneOnOneTurn.None);
        // The old fruits have to go before play restarts: Stability waits for every fruit in
        // FruitList, so one left over would be waited for in the new game.
        RemoveFruits();
        ChangeInGameState(FruitsInGameStatus.Start, true);
    }

    public override void RequestComplete(OneOnOneWinner winner, Action<CommonItem[]> onComplete) =>
        Dispatcher.Dispatch(
            Event.CompleteRequest,
            new CompleteRequestParam(Info.BattlePleyerInfo.UserID, winner, onComplete)
        );

    protected override void SendReward(OneOnOneWinner winner, RewardItemInfo? reward) =>
        GameSync.Broadcast(new FruitsRewardCommand { RewardItem = reward! });

    public override void ShowResult(OneOnOneWinner winner)
    {
        var result = new Result(winner, Info.RewardItem);
        ResultData = result;
        Info.Winner = winner;
        Dispatcher.Dispatch(Event.Result, result);
    }

    public override void TellFinish() => Dispatcher.Dispatch(Event.Finish, Info);

    /// <summary>
    /// Ends the game without a winner or a reward. The states call it when the fruit settings or a
    /// fruit cannot be had.
    /// </summary>
    public override void InterruptBattle() => Finish(new Result(OneOnOneWinner.None, null));

    public override void Dispose()
    {
        base.Dispose();
        RemoveFruits();
    }
}
