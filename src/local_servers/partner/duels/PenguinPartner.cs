/*
 * Supplies the penguin duel's side to TurnPartner: the shared things, the published status, the
 * performer's aim and the neighbour's push. Both moves come from Pull, which points the lever away
 * from the opponent and adds random errors; only the roles of the two penguins are exchanged. The
 * game's requests arrive as events: OnStart answers with the speed limit and a ring of obstacles,
 * OnComplete with the prize.
 */
using Brevant.Live.Service;
using Brevant.Net;
using Brevant.Realtime;
using Brevant.Realtime.OneOnOne;
using Brevant.Realtime.Penguin;
using Quorix.SimpleEvent;
using Quorix.Sync;

namespace LocalServers.Partner.Duels;

/// <summary>マツバ's game. He goes by his timetable: each push comes exactly on time, and some are too strong.</summary>
sealed class PenguinPartner(PartnerStage stage)
    : TurnPartner<PenguinServiceInfo, PenguinJoinSyncCommand>(stage, "Penguin")
{
    /// <summary>
    /// These names create the shared things and are also the keys that Welcome looks up, so
    /// ThingNames has to list all five.
    /// </summary>
    const string Monitor = "PenguinGameMonitor",
        Camera = "PenguinGameCamera",
        Floe = "PenguinGameStage",
        Actor = "PenguinActor",
        Player = "PenguinPlayer";

    /// <summary>
    /// Seconds, without any random part, unlike in the other games. It serves for his own aim and
    /// for the neighbour's.
    /// </summary>
    const float AimTime = 5,
        MaxSpeed = 7.5f;

    /// <summary>How far a push is off: its power as a share of the lever, and its angle in degrees.</summary>
    const float PowerError = 0.25f,
        AngleError = 6;

    /// <summary>
    /// One row is one arrangement, and each number is the hits of one obstacle, so there are five,
    /// six or four of them.
    /// </summary>
    static readonly int[][] rings =
    [
        [3, 3, 3, 3, 3],
        [3, 2, 3, 2, 3, 2],
        [2, 3, 3, 2],
    ];

    readonly PenguinMain main = new();

    public override IRealtimeGameService Service => main;
    protected override string MonitorName => Monitor;

    protected override string CameraName => Camera;
    protected override string[] ThingNames { get; } = [Monitor, Camera, Floe, Actor, Player];
    protected override PenguinJoinSyncCommand JoinCommand => new() { JoinStatus = OneOnOneJoinStatus.TalkBattle };
    protected override ITurnGame Game => main;
    /// <summary>
    /// The enum's name as text, matching the `nameof` in AimStep.
    /// </summary>
    protected override string StepName => $"{main.Info.InGameStatus}";
    protected override int TurnCount => main.TurnCount;
    protected override OneOnOneWinner Winner => main.Info.Winner;
    protected override string AimStep => nameof(PenguinInGameStatus.Controll);
    protected override SyncCommand AimCommand =>
        new PenguinChangeStateSyncCommand { State = PenguinInGameStatus.Controll };
    protected override float ResultTime => 5.5f;
    protected override float NeighbourTime => AimTime;

    protected override SyncCommand Welcome(
        PenguinJoinSyncCommand asked,
        Viewer viewer,
        IReadOnlyDictionary<string, Identifier> things
    ) =>
        new PenguinJoinSyncAckCommand
        {
            Objects = new PenguinSyncObjects
            {
                Monitor = things[Monitor],
                Controller = things[ControlTable.Table],
                ControllerLever = things[ControlTable.Lever],
                ControllerButton = things[ControlTable.Button],
                Camera = things[Camera],
                Stage = things[Floe],
                Actor = things[Actor],
                Player = things[Player],
            },
            BattleUserName = viewer.Name,
            BattleUserID = viewer.UserId,
            PlayerProfileIconPath = viewer.IconUrl,
            JoinStatus = asked.JoinStatus,
        };

    /// <summary>
    /// Published from the announcement on, so `called` may be null. `main` must have its player
    /// info by the time a viewer is called.
    /// </summary>
    protected override PenguinServiceInfo Tell(int status, Viewer? called, int camera, int monitor) =>
        new()
        {
            Status = (PenguinStatus)status,
            InGameStatus = main.Info.InGameStatus,
            BattlePlayerInfo = called is null
                ? null!
                : new PenguinCurrnetBattlePlayerInfo
                {
                    UserID = called.UserId,
                    PlayerName = called.Name,
                    PlayerProfileIconPath = called.IconUrl,
                    JoinStatus = main.Info.BattlePlayerInfo.JoinStatus,
                },
            CurrntBattlePellomaID = Stage.PellomaId,
            CurrntTurn = main.CurrentTurn,
            CurrntTurnCount = main.TurnCount,
            Winner = main.Info.Winner,
            RewardItem = main.Info.RewardItem,
            CameraTrackID = camera,
            MonitorTrackID = monitor,
        };

    /// <summary>
    /// Tells the base when play can begin; until then Update calls neither Welcomed nor Begin.
    /// </summary>
    protected override bool IsReady => main.Stage is not null;

    /// <summary>
    /// He starts with about half the strength and then pulls on to the full one. Pull runs twice
    /// with separate errors, so the direction shifts a little as well. Both penguins must exist by
    /// now.
    /// </summary>
    protected override (Vector2, Vector2, float) Aim() =>
        (Pull(main.Actor!, main.Player!) * 0.5f, Pull(main.Actor!, main.Player!), AimTime);

    protected override SyncCommand Answer()
    {
        // Seen from the player's penguin, with his as the goal. The lever's Y is sent as Z, since
        // the floe lies in the X-Z plane.
        var lever = Pull(main.Player!, main.Actor!);
        return new PenguinControllCommand { LeverVecX = lever.X, LeverVecZ = lever.Y };
    }

    /// <summary>The lever is pulled away from where the penguin shall slide, and harder the farther the other one is from the edge.</summary>
    static Vector2 Pull(Character own, Character other)
    {
        var (from, to) = (own.Transform.Position, other.Transform.Position);
        // Measured from the Z axis, with X as the first argument, which is why the sine below
        // gives X and the cosine Z. A Normal of 1 turns the push by 6 degrees.
        var angle = MathF.Atan2(to.X - from.X, to.Z - from.Z) + Normal() * float.DegreesToRadians(AngleError);
        // Drawn around 0.75, whatever the positions are. A Normal of 1 gives 1.0, and 2 would give
        // 1.25 and is cut to 1. The lower limit of 0.2 keeps a push from vanishing or turning
        // round.
        var power = Math.Clamp(0.75f + Normal() * PowerError, 0.2f, 1);
        // The minus makes it a pull: with the other straight ahead on Z and no error, the lever is
        // at (0, -0.75).
        return -power * new Vector2(MathF.Sin(angle), MathF.Cos(angle));
    }

    [EventHandler(PenguinMain.Event.GameStartRequest)]
    void OnStart(PenguinMain.StartRequestParam param)
    {
        // Rolled at each start request, so the arrangement can change from game to game.
        var ring = rings[Dice.Next(rings.Length)];
        param.OnComplete(
            new LiveGamePenguinRoundSetting { LiveGamePenguinRoundSettingId = 1, MaxSpeed = MaxSpeed },
            [
                .. ring.Select(hits => new LiveGamePenguinObstacleSetting
                {
                    HitCount = hits,
                    AssetPath = "PenguinObstacle",
                }),
            ]
        );
    }

    /// <summary>
    /// Reward also reports the result to the stage, so one request must lead to one call. The array
    /// is empty unless the player has won.
    /// </summary>
    [EventHandler(PenguinMain.Event.CompleteRequest)]
    void OnComplete(PenguinMain.CompleteRequestParam param) => param.OnComplete(Reward(param.Winner));
}
