/*
 * Supplies the fruit duel's side to TurnPartner: the shared things, the published status, her aim
 * and the neighbour's throw. Both throws start from Choose, which reads the bowl's present tilt;
 * hers is turned into a lever position, the neighbour's is sent as a place. The game asks for its
 * fruits and its prize through events, which OnStart and OnComplete answer. OnComplete also
 * decides whether there is a rematch, and Conclude acts on that, so it has to run first.
 */
using Brevant.Live.Service;
using Brevant.Net;
using Brevant.Realtime;
using Brevant.Realtime.Fruits;
using Brevant.Realtime.OneOnOne;
using Quorix.SimpleEvent;
using Quorix.Sync;

namespace LocalServers.Partner.Duels;

/// <summary>モモカ's game. She throws where the fruit will look prettiest.</summary>
sealed class FruitsPartner(PartnerStage stage) : TurnPartner<FruitsServiceInfo, FruitsJoinSyncCommand>(stage, "Fruits")
{
    const string Monitor = "FruitsGameMonitor",
        Camera = "FruitsGameCamera",
        Garden = "FruitsGameStage",
        Thrower = "FruitsCatapult",
        Bowl = "FruitsBawl";

    /// <summary>
    /// Times are in seconds; Error is a distance in the bowl, in the same unit as Reach.
    /// </summary>
    const float LeastAimTime = 4,
        MostAimTime = 7,
        Error = 0.35f;

    /// <summary>Who has lost after so few throws may try once more, if no more milliseconds have passed since the act began.</summary>
    const int FewThrows = 3,
        TimeForMore = 90_000;
    /// <summary>
    /// Seconds between her offer of another game and its start.
    /// </summary>
    const float InvitationTime = 4;

    /// <summary>Distance from the middle at which a fruit balances one degree of the bowl's tilt.</summary>
    const float Balance = 0.12f,
        Reach = 1.2f;

    static readonly LiveGameFruitsObjectSetting[] fruits =
    [
        Fruit("ThrownApple", 0.6f),
        Fruit("ThrownOrange", 0.4f),
        Fruit("ThrownMelon", 1.8f),
        Fruit("ThrownBanana", 0.5f),
        Fruit("ThrownPineapple", 1.1f),
        Fruit("ThrownGrapes", 0.8f),
    ];

    readonly FruitsMain main = new();
    /// <summary>
    /// Set anew in OnComplete for each finished game and read in Conclude.
    /// </summary>
    bool playsAgain;

    public override IRealtimeGameService Service => main;
    protected override string MonitorName => Monitor;

    protected override string CameraName => Camera;
    protected override string[] ThingNames { get; } = [Monitor, Camera, Garden, Thrower, Bowl];
    protected override FruitsJoinSyncCommand JoinCommand => new() { JoinStatus = OneOnOneJoinStatus.TalkBattle };
    protected override ITurnGame Game => main;
    /// <summary>
    /// The enum's name as text, the same spelling that `nameof` gives AimStep.
    /// </summary>
    protected override string StepName => $"{main.Info.InGameStatus}";
    protected override int TurnCount => main.TurnCount;
    protected override OneOnOneWinner Winner => main.Info.Winner;
    protected override string AimStep => nameof(FruitsInGameStatus.Throw);
    protected override SyncCommand AimCommand =>
        new FruitsChangeStateSyncCommand { State = FruitsInGameStatus.StandBy };
    protected override float ResultTime => 7.5f;
    protected override float NeighbourTime => MostAimTime;

    protected override SyncCommand Welcome(
        FruitsJoinSyncCommand asked,
        Viewer viewer,
        IReadOnlyDictionary<string, Identifier> things
    ) =>
        new FruitsJoinSyncAckCommand
        {
            Objects = new FruitsSyncObjects
            {
                Monitor = things[Monitor],
                Controller = things[ControlTable.Table],
                ControllerLever = things[ControlTable.Lever],
                ControllerButton = things[ControlTable.Button],
                Camera = things[Camera],
                Stage = things[Garden],
                Catapult = things[Thrower],
                Bawl = things[Bowl],
            },
            BattleUserName = viewer.Name,
            BattleUserID = viewer.UserId,
            PlayerProfileIconPath = viewer.IconUrl,
            JoinStatus = asked.JoinStatus,
        };

    /// <summary>
    /// The join status is read from `main` only once a viewer has been called; before that the
    /// whole player info is null.
    /// </summary>
    protected override FruitsServiceInfo Tell(int status, Viewer? called, int camera, int monitor) =>
        new()
        {
            Status = (FruitsStatus)status,
            InGameStatus = main.Info.InGameStatus,
            BattlePleyerInfo = called is null
                ? null!
                : new FruitsCurrentBattlePlayerInfo
                {
                    UserID = called.UserId,
                    PlayerName = called.Name,
                    PlayerProfileIconPath = called.IconUrl,
                    JoinStatus = main.Info.BattlePleyerInfo.JoinStatus,
                },
            CurrentBattlePellomaID = Stage.PellomaId,
            CurrentTurn = main.CurrentTurn,
            CurrentTurnCount = main.TurnCount,
            Winner = main.Info.Winner,
            RewardItem = main.Info.RewardItem,
            CameraTrackID = camera,
            MonitorTrackID = monitor,
        };

    protected override bool IsReady => main.Stage is not null;

    /// <summary>
    /// First aim, last aim and seconds, as LeverHand.Begin takes them. The first reaches half as
    /// far again, so she overshoots and comes back. Choose runs twice, so the two also differ by
    /// their random errors. A roll of 0.5 gives 4 + 0.5 * 3 = 5.5 seconds.
    /// </summary>
    protected override (Vector2, Vector2, float) Aim() =>
        (ToLever(Choose()) * 1.5f, ToLever(Choose()), LeastAimTime + Dice.NextSingle() * (MostAimTime - LeastAimTime));

    protected override SyncCommand Answer()
    {
        // Stays in the bowl's own measure, without ToLever, because the command carries an end
        // point and not a lever position.
        var place = Choose();
        return new FruitsFruitThrowCommand { EndPointX = place.X, EndPointZ = place.Y };
    }

    /// <summary>A place on the side of the bowl that hangs higher.</summary>
    Vector2 Choose()
    {
        // Brings the angle into -180 to 180, so that the sign tells the side: 350 becomes -10.
        // Left at 350, it would end at the opposite edge.
        var lean = MathF.IEEERemainder(main.Bawl!.Transform.Angles.Z, 360);
        // A lean of 5 degrees gives 0.6 from the middle, and from 10 degrees on it stays at 1.2.
        // The error is added after the clamp, so a throw can land beyond Reach. Across the tilt
        // there is only the error.
        return new Vector2(Math.Clamp(lean * Balance, -Reach, Reach) + Normal() * Error, Normal() * Error);
    }

    /// <summary>
    /// A full lever stands for the farthest throw. Results above 1 are possible here; LeverHand
    /// clamps them.
    /// </summary>
    static Vector2 ToLever(Vector2 place) => place / InGameStateThrow.Reach;

    static LiveGameFruitsObjectSetting Fruit(string path, float weight) =>
        new() { AssetPath = path, ObjectWeight = weight };

    [EventHandler(FruitsMain.Event.GameStartRequest)]
    void OnStart(FruitsMain.StartRequestParam param) => param.OnComplete(fruits);

    /// <summary>Each game counts, since he may leave before the next.</summary>
    [EventHandler(FruitsMain.Event.CompleteRequest)]
    void OnComplete(FruitsMain.CompleteRequestParam param)
    {
        // The time counts from the start of the act, so calling and ringing use it up too. A
        // rematch is judged by the same start, which means that no further one is granted once 90
        // seconds have passed.
        playsAgain =
            param.Winner == OneOnOneWinner.Actor
            && !main.IsLonely
            && main.TurnCount <= FewThrows
            && Stage.Live.Tick - Stage.Begin < TimeForMore;
        // Called after `playsAgain` is set, as the answer may carry the game on towards Conclude.
        // The prize is empty when she has won.
        param.OnComplete(Reward(param.Winner));
    }

    protected override void Conclude()
    {
        if (!playsAgain)
        {
            base.Conclude();
            return;
        }
        // Replaces the usual ending: she asks at 7.5 seconds, and the new game starts at 11.5.
        After(ResultTime, () => Say("Again"));
        After(ResultTime + InvitationTime, () => Dispatcher.Dispatch(FruitsMain.RecvEvent.ReBattle));
    }
}
