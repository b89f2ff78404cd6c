/*
 * Holds the penguin game for one performer and one viewer and ties the shared turn logic of
 * TurnMain to this game's statuses, commands and scene objects. OnJoined stores the guest and
 * fetches the synced objects, SetObjects wires them to the dispatcher, and the state objects then
 * move the game from status to status. Each change is written to Info first and then dispatched,
 * so listeners can read the new values from there. Requests for the start and the end of a game go
 * out as events that carry callbacks, and the answer comes back through those. A fall, judged on
 * the host, leads to the result.
 */
using Brevant.Live.Service;
using Brevant.Net;
using Brevant.Realtime.OneOnOne;
using Quorix.FutureEx;
using Quorix.Pelloma.Media;
using Quorix.SimpleEvent;

namespace Brevant.Realtime.Penguin;

/// <summary>The performer and a viewer push their penguins on an ice floe in turns. The side whose penguin falls into the water loses.</summary>
public class PenguinMain
    : TurnMain<
        PenguinMain,
        PenguinInGameStatus,
        PenguinJoinSyncCommand,
        PenguinJoinSyncAckCommand,
        PenguinChangeStateSyncCommand
    >
{
    public enum Event
    {
        ChangeStatus = 0,
        UpdateTurn = 1,
        UpdateTurnCount = 2,
        Result = 3,
        Setup = 4,
        GameStartRequest = 5,
        CompleteRequest = 6,
        Finish = 7,
    }

    public enum AppEvent
    {
        PushController = 0,
    }

    public record Result(OneOnOneWinner Winner, RewardItemInfo? Reward) : IResult;

    /// <summary>
    /// Info already holds the new status when this is sent, so the old one has to travel beside it.
    /// </summary>
    public record ChangeStatusParam(PenguinInGameStatus PrevInGameStatus, PenguinServiceInfo Info);

    /// <summary>
    /// Whoever handles GameStartRequest calls OnComplete with the settings. InGameStateStart waits
    /// for that call and doesn't go on without it.
    /// </summary>
    public record StartRequestParam(Action<LiveGamePenguinRoundSetting, LiveGamePenguinObstacleSetting[]> OnComplete);

    /// <summary>
    /// The handler answers through one of the two callbacks: OnComplete with the reward items, or
    /// OnError, which is InterruptBattle here.
    /// </summary>
    public record CompleteRequestParam(
        string TargetUserId,
        OneOnOneWinner Winner,
        Action<CommonItem[]> OnComplete,
        Action OnError
    );

    public const int MonitorTextureWidth = 304,
        MonitorTextureHeight = 544;
    const float JoinTimeOutCount = 5;

    /// <summary>How far from the middle the round's obstacles stand, and the obstacle that is always there.</summary>
    const float ObstacleCircle = 3.5f;
    const string ExtraObstacle = "PenguinDynamicObstacle";
    /// <summary>
    /// Obstacle.Init makes the scale half the hit count, so two hits give the extra obstacle a
    /// scale of 1.
    /// </summary>
    const int ExtraHits = 2;

    /// <summary>
    /// The nested objects are made at once, because OnJoined writes into BattlePlayerInfo without a
    /// null check.
    /// </summary>
    public PenguinServiceInfo Info { get; } =
        new() { BattlePlayerInfo = new PenguinCurrnetBattlePlayerInfo(), RewardItem = new RewardItemInfo() };
    public PenguinSyncObjects? SyncObjects { get; private set; }
    public Stage? Stage { get; private set; }
    /// <summary>
    /// Null, like Stage and Player, until SetObjects has run. Code that can run earlier has to test
    /// for that.
    /// </summary>
    public Character? Actor { get; private set; }
    public Character? Player { get; private set; }
    public List<Obstacle> ObstacleList { get; } = [];

    protected override float JoinSeconds => JoinTimeOutCount;
    protected override RewardItemInfo RewardItem
    {
        get => Info.RewardItem;
        set => Info.RewardItem = value;
    }
    protected override OneOnOneWinner HeardWinner => Info.Winner;

    /// <summary>
    /// Pairs of a status and the one that follows it. Stagesetup leads back to NextTurn, so four
    /// statuses form the loop of turns, and Result leads to Prepared for another round. The way
    /// into Result isn't listed here but in StepsBeforeResult.
    /// </summary>
    protected override (PenguinInGameStatus, PenguinInGameStatus)[] Steps { get; } =
    [
        (PenguinInGameStatus.Prepared, PenguinInGameStatus.Start),
        (PenguinInGameStatus.Start, PenguinInGameStatus.NextTurn),
        (PenguinInGameStatus.NextTurn, PenguinInGameStatus.Controll),
        (PenguinInGameStatus.Controll, PenguinInGameStatus.Stability),
        (PenguinInGameStatus.Stability, PenguinInGameStatus.Stagesetup),
        (PenguinInGameStatus.Stagesetup, PenguinInGameStatus.NextTurn),
        (PenguinInGameStatus.Result, PenguinInGameStatus.Prepared),
    ];

    /// <summary>
    /// These are the four statuses of the turn loop. A fall can be reported in the middle of a
    /// turn, so the result may follow any of them, not only the last.
    /// </summary>
    protected override PenguinInGameStatus[] StepsBeforeResult { get; } =
    [
        PenguinInGameStatus.NextTurn,
        PenguinInGameStatus.Controll,
        PenguinInGameStatus.Stability,
        PenguinInGameStatus.Stagesetup,
    ];

    /// <summary>
    /// Each status has one state object, which is used again on every pass through the turn loop.
    /// Fields in a state therefore keep their values between turns unless its Start resets them.
    /// </summary>
    protected override Dictionary<PenguinInGameStatus, TurnState<PenguinMain>> CreateStates() =>
        new()
        {
            [PenguinInGameStatus.Prepared] = new InGameStatePrepared(),
            [PenguinInGameStatus.Start] = new InGameStateStart(),
            [PenguinInGameStatus.NextTurn] = new InGameStateNextTurn(),
            [PenguinInGameStatus.Controll] = new InGameStateControlle(),
            [PenguinInGameStatus.Stability] = new InGameStateStability(),
            [PenguinInGameStatus.Stagesetup] = new InGameStateStageSetup(),
            [PenguinInGameStatus.Result] = new InGameStateResult(),
            [PenguinInGameStatus.End] = new InGameStateEnd(),
        };

    protected override PenguinJoinSyncCommand JoinCommand(OneOnOneJoinStatus status) => new() { JoinStatus = status };

    protected override (OneOnOneJoinStatus, string) GuestOf(PenguinJoinSyncAckCommand answer) =>
        (answer.JoinStatus, answer.BattleUserID);

    protected override PenguinInGameStatus StatusOf(PenguinChangeStateSyncCommand command) => command.State;

    protected override PenguinChangeStateSyncCommand ChangeCommand(PenguinInGameStatus status) =>
        new() { State = status };

    protected override void OnJoined(PenguinJoinSyncAckCommand answer)
    {
        SyncObjects = answer.Objects;
        var player = Info.BattlePlayerInfo;
        player.PlayerName = answer.BattleUserName;
        player.UserID = answer.BattleUserID;
        player.JoinStatus = answer.JoinStatus;
        player.PlayerProfileIconPath = IconPathOf(answer.PlayerProfileIconPath);
        // Without synced objects in the answer nothing is fetched, and the stage and the penguins
        // aren't set. The order of this list is a contract with SetObjects, which picks the things
        // by index.
        if (SyncObjects is { } objects)
            Fetch([objects.Monitor, objects.Camera, objects.Stage, objects.Actor, objects.Player], SetObjects);
    }

    /// <summary>
    /// Takes the things in the order in which OnJoined listed them: monitor, camera, stage, actor,
    /// player. A new entry in the middle of that list shifts the indexes here.
    /// </summary>
    void SetObjects(SyncTrackBehaviour[] things)
    {
        var camera = things[1].Object.GetInChildren<GameCamera>()!;
        // The stage has to be set before the penguins are initialised, since they take their start
        // positions from it.
        Stage = things[2].Object.GetInChildren<Stage>()!;
        Actor = things[3].Object.GetInChildren<Character>()!;
        Player = things[4].Object.GetInChildren<Character>()!;
        things[0].Object.GetInChildren<GameMonitor>()!.Init(Dispatcher);
        camera.Init(Dispatcher);
        Stage.Init(Dispatcher);
        Actor.Init(Dispatcher, Stage.ActorStartTrans, isActor: true);
        Player.Init(Dispatcher, Stage.PlayerStartTrans, isActor: false);
        camera.CreateRenderTexture(MonitorTextureWidth, MonitorTextureHeight);
    }

    protected override void Begin()
    {
        // The handler is added before the base begins, so that it is in place for whatever the
        // base sets going.
        GameSync.Handler!.Add<PenguinResultSyncCommand>(OnResult);
        base.Begin();
    }

    void OnResult(PenguinResultSyncCommand command)
    {
        // A device passes over the result that it sent itself. Only what another device sent
        // replaces the winner and the reward.
        if (!IsOwn(command))
        {
            Info.Winner = command.Winner;
            Info.RewardItem = command.RewardItem;
        }
    }

    protected override void Show(PenguinInGameStatus before, PenguinInGameStatus now)
    {
        // The status is stored before the event goes out, because the event carries Info itself.
        // InGameStateStability also reads it there to see whether its wait has been overtaken.
        Info.InGameStatus = now;
        Dispatcher.Dispatch(Event.ChangeStatus, new ChangeStatusParam(before, Info));
    }

    protected override void ShowTurn(OneOnOneTurn turn, int count)
    {
        Info.CurrntTurn = turn;
        Info.CurrntTurnCount = count;
        // The turn is dispatched as an int, not as OneOnOneTurn, so a listener has to take an int
        // and cast it back.
        Dispatcher.Dispatch(Event.UpdateTurn, (int)turn);
        Dispatcher.Dispatch(Event.UpdateTurnCount, count);
    }

    /// <summary>Decides the game on the host only, because the others may see a fall late, or one that didn't happen.</summary>
    [EventHandler(Character.Event.Fall)]
    void OnFailed(Character character)
    {
        // The one who falls loses: if it is Player, the winner is Actor, and any other character
        // gives the win to Player.
        if (IsHost)
            ChangeInGameState(
                PenguinInGameStatus.Result,
                new ResultParam(true, character == Player ? OneOnOneWinner.Actor : OneOnOneWinner.Player)
            );
    }

    /// <summary>Puts obstacles evenly about the middle, and one more. What can't be loaded is left out.</summary>
    public void CreateObstacle(LiveGamePenguinObstacleSetting[] settings)
    {
        // With no settings the loop doesn't run, so nothing is divided by zero and only the extra
        // obstacle is put up.
        for (var i = 0; i < settings.Length; i++)
        {
            // Shares the full circle out evenly. Four settings give 0, 90, 180 and 270 degrees, so
            // the first stands at (3.5, 0, 0) and the second at (0, 0, 3.5), apart from rounding.
            var angle = MathF.Tau * i / settings.Length;
            Put(
                settings[i].AssetPath,
                new Vector3(MathF.Cos(angle), 0, MathF.Sin(angle)) * ObstacleCircle,
                settings[i].HitCount,
                Obstacle.Type.XLarge
            );
        }
        // It has no place on the circle, so null is passed on to the loader and Put doesn't turn
        // the object. The type only picks the size of the hit effect, while the hit count sets the
        // size of the block.
        Put(ExtraObstacle, null, ExtraHits, Obstacle.Type.Medium);
    }

    void Put(string path, Vector3? place, int hits, Obstacle.Type type) =>
        GameSync
            .Loader!.Create(path, null, place)
            .ObserveSuccess(made =>
            {
                var obstacle = made.Object.GetInChildren<Obstacle>()!;
                // An obstacle on the circle is turned to face the middle. This needs the position
                // that was given to the loader above.
                if (place is not null)
                    obstacle.Transform.LookAt(Vector3.Zero);
                obstacle.Init(hits, type);
                ObstacleList.Add(obstacle);
            });

    public void RemoveObstacles()
    {
        // List.ForEach throws if the list changes while it runs, so Remove must not take the
        // obstacle out of ObstacleList. The list is emptied afterwards, so that a second call
        // finds nothing to remove.
        ObstacleList.ForEach(obstacle => obstacle.Remove());
        ObstacleList.Clear();
    }

    /// <summary>
    /// Hands over the guest's user ID from OnJoined. If the request fails, InterruptBattle ends the
    /// game without a winner.
    /// </summary>
    public override void RequestComplete(OneOnOneWinner winner, Action<CommonItem[]> onComplete) =>
        Dispatcher.Dispatch(
            Event.CompleteRequest,
            new CompleteRequestParam(Info.BattlePlayerInfo.UserID, winner, onComplete, InterruptBattle)
        );

    /// <summary>
    /// The ! only quiets the compiler: a null reward is put into the command as null.
    /// </summary>
    protected override void SendReward(OneOnOneWinner winner, RewardItemInfo? reward) =>
        GameSync.Broadcast(new PenguinResultSyncCommand { Winner = winner, RewardItem = reward! });

    public override void ShowResult(OneOnOneWinner winner)
    {
        var result = new Result(winner, Info.RewardItem);
        // The result is kept and the winner stored before the event goes out, so a listener finds
        // both already set.
        ResultData = result;
        Info.Winner = winner;
        Dispatcher.Dispatch(Event.Result, result);
    }

    public override void TellFinish() => Dispatcher.Dispatch(Event.Finish, Info);

    /// <summary>
    /// Ends the game with the winner None and no reward, which tells a broken-off game from one
    /// that was decided.
    /// </summary>
    public override void InterruptBattle() => Finish(new Result(OneOnOneWinner.None, null));
}
