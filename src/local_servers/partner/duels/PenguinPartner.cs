using Brevant.Live.Service;
using Brevant.Net;
using Brevant.Realtime;
using Brevant.Realtime.Penguin;
using Quorix.SimpleEvent;
using Quorix.Sync;

namespace LocalServers.Partner.Duels;

/// マツバ's game. He goes by his timetable: each push comes exactly on time, and some are too strong.
sealed class PenguinPartner(PartnerStage stage)
    : DuelPartner<PenguinServiceInfo, PenguinJoinSyncCommand>(stage, "Penguin")
{
    const string Monitor = "PenguinGameMonitor",
        Camera = "PenguinGameCamera",
        Floe = "PenguinGameStage",
        Actor = "PenguinActor",
        Player = "PenguinPlayer";

    const float AimTime = 5,
        MaxSpeed = 7.5f;

    /// The push that they mean is missed by so much of the lever.
    const float PowerError = 0.25f,
        AngleError = 6;

    static readonly int[][] rings =
    [
        [3, 3, 3, 3, 3],
        [3, 2, 3, 2, 3, 2],
        [2, 3, 3, 2],
    ];

    readonly PenguinMain main = new();
    LeverHand? hand;

    public override IRealtimeGameService Service => main;
    protected override string MonitorName => Monitor;

    /// A scarf, a bottle of lemonade.
    protected override int[] Prizes { get; } = [3000003, 3000014];

    protected override string CameraName => Camera;
    protected override string[] ThingNames { get; } = [Monitor, Camera, Floe, Actor, Player];
    protected override PenguinJoinSyncCommand JoinCommand => new() { JoinStatus = OneOnOneJoinStatus.TalkBattle };
    protected override object Step => (main.Info.InGameStatus, main.TurnCount);
    protected override object News => (Step, main.Info.Winner);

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

    protected override PenguinServiceInfo Tell(int status, Viewer? called, int camera, int monitor) =>
        new()
        {
            Status = (PenguinStatus)status,
            InGameStatus = main.Info.InGameStatus,
            BattlePlayerInfo =
                called == null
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

    protected override bool IsReady => main.Stage != null;

    protected override void Welcomed()
    {
        Dispatcher.Bind(this);
        hand = new LeverHand(Dispatcher);
    }

    protected override void Move() => hand!.Update();

    protected override void Begin(IPartnerSeat? neighbour)
    {
        var isActor = main.CurrentTurn == OneOnOneTurn.Actor;
        switch (main.Info.InGameStatus)
        {
            case PenguinInGameStatus.Prepared:
                PressAfter(6.5f);
                break;
            case PenguinInGameStatus.NextTurn when !isActor:
                Lead(neighbour, 5, new PenguinChangeStateSyncCommand { State = PenguinInGameStatus.Controll });
                break;
            case PenguinInGameStatus.Controll when isActor:
                Say("Aim");
                hand!.Begin(Aim(main.Actor!, main.Player!) * 0.5f, Aim(main.Actor!, main.Player!), AimTime);
                break;
            case PenguinInGameStatus.Controll:
                Say("Yours");
                if (neighbour != null)
                    After(AimTime, () => Push(neighbour));
                break;
            case PenguinInGameStatus.Result:
                Say(main.Info.Winner == OneOnOneWinner.Actor ? "Won" : "Lost");
                PressAfter(9);
                break;
            case PenguinInGameStatus.End:
                neighbour?.Leave();
                break;
        }
    }

    void Push(IPartnerSeat neighbour)
    {
        var lever = Aim(main.Player!, main.Actor!);
        neighbour.Broadcast(new PenguinControllCommand { LeverVecX = lever.X, LeverVecZ = lever.Y });
    }

    /// The lever is pulled away from where the penguin shall slide, and harder the farther the other one is from the edge.
    static Vector2 Aim(Character own, Character other)
    {
        var (from, to) = (own.Transform.Position, other.Transform.Position);
        var angle = MathF.Atan2(to.X - from.X, to.Z - from.Z) + Normal() * float.DegreesToRadians(AngleError);
        var power = Math.Clamp(0.75f + Normal() * PowerError, 0.2f, 1);
        return -power * new Vector2(MathF.Sin(angle), MathF.Cos(angle));
    }

    [EventHandler(PenguinMain.Event.GameStartRequest)]
    void OnStart(PenguinMain.StartRequestParam param)
    {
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

    [EventHandler(PenguinMain.Event.CompleteRequest)]
    void OnComplete(PenguinMain.CompleteRequestParam param) => param.OnComplete(Reward(param.Winner));
}
