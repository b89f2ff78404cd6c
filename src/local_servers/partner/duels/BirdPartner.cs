/*
 * Plays the performer's side of the bird duel on top of DuelPartner, whose Update calls Welcomed
 * once, then Begin whenever Step changes and Move in each frame. On her own turn Begin gives
 * LeverHand two aims to move between; on the other side's turn it only speaks, unless a neighbour
 * is seated, whose shot it then sends. Tell copies the state of `main` into the status that the
 * base publishes. Points and slingshot angle take another way: event handlers, bound in Welcomed,
 * pass them to BirdNews, which records them itself.
 */
using Brevant.Live.Service;
using Brevant.Realtime;
using Brevant.Realtime.Bird;
using LocalServers.Performers;
using Quorix.Pelloma;
using Quorix.Pelloma.Media;
using Quorix.SimpleEvent;
using Quorix.Sync;

namespace LocalServers.Partner.Duels;

/// <summary>ミカン's game. She pulls too early.</summary>
sealed class BirdPartner(PartnerStage stage) : DuelPartner<BirdServiceInfo, BirdJoinSyncCommand>(stage, "Bird")
{
    /// <summary>
    /// Times are in seconds. The errors are the spread on each lever axis, which runs from -1 to 1.
    /// </summary>
    const float LeastAimTime = 3,
        MostAimTime = 7,
        ResultTime = 11.5f,
        OwnError = 0.08f,
        NeighbourError = 0.05f;

    readonly BirdMain main = new();
    /// <summary>
    /// The points of the current turn. They are gathered because each message carries the whole
    /// list, not just the newest one.
    /// </summary>
    readonly List<BirdScoreEffectInfo> points = [];
    /// <summary>
    /// Null until Welcomed, as is `news`. Move may rely on it, since the base calls Welcomed before
    /// the first Move.
    /// </summary>
    LeverHand? hand;
    BirdNews? news;

    public override IRealtimeGameService Service => main;
    protected override string MonitorName => Stats.GameMonitorName;

    protected override string CameraName => Stats.GameCameraName;
    /// <summary>
    /// Must include the monitor, camera and stage names, because Welcome looks them up and a
    /// missing key would throw.
    /// </summary>
    protected override string[] ThingNames => Stats.SyncObjectNames;
    protected override BirdJoinSyncCommand JoinCommand => new() { JoinStatus = OneOnOneJoinStatus.TalkBattle };
    /// <summary>
    /// A tuple, so it is compared by value. The turn belongs in it: when Shot passes from one side
    /// to the other, the status alone would stay equal and Begin would not run.
    /// </summary>
    protected override object Step => (main.Info.InGameStatus, main.CurrentTurn, main.TurnCount);
    /// <summary>
    /// Contains Step, so a new step is published even when no score has changed.
    /// </summary>
    protected override object News => (Step, main.Info.ActorScore, main.Info.PlayerScore, main.Info.Winner);

    protected override SyncCommand Welcome(
        BirdJoinSyncCommand asked,
        Viewer viewer,
        IReadOnlyDictionary<string, Identifier> things
    ) =>
        new BirdJoinSyncAckCommand
        {
            Objects = new BirdSyncObjects
            {
                Monitor = things[Stats.GameMonitorName],
                Controller = things[ControlTable.Table],
                ControllerLever = things[ControlTable.Lever],
                ControllerButton = things[ControlTable.Button],
                Camera = things[Stats.GameCameraName],
                Stage = things[Stats.GameStageName],
            },
            BattleUserName = viewer.Name,
            BattleUserID = viewer.UserId,
            PlayerProfileIconPath = viewer.IconUrl,
            JoinStatus = asked.JoinStatus,
        };

    /// <summary>
    /// Also called before anyone has been chosen, when `called` is null. The join status falls back
    /// to None as long as `main` has no player info.
    /// </summary>
    protected override BirdServiceInfo Tell(int status, Viewer? called, int camera, int monitor) =>
        new()
        {
            Status = (BirdStatus)status,
            InGameStatus = main.Info.InGameStatus,
            BattlePlayerInfo = called is null
                ? null!
                : new BirdCurrentBattlePlayerInfo
                {
                    UserID = called.UserId,
                    PlayerName = called.Name,
                    PlayerProfileIconPath = called.IconUrl,
                    JoinStatus = main.Info.BattlePlayerInfo?.JoinStatus ?? OneOnOneJoinStatus.None,
                },
            CurrentBattlePellomaID = Stage.PellomaId,
            CurrentTurn = main.CurrentTurn,
            CurrentTurnCount = main.TurnCount,
            Winner = main.Info.Winner,
            IsFailure = main.Info.IsFailure,
            RewardItem = main.Info.RewardItem,
            ActorScore = main.Info.ActorScore,
            PlayerScore = main.Info.PlayerScore,
            CameraTrackID = camera,
            MonitorTrackID = monitor,
        };

    protected override bool IsReady => main.GameStage is not null;

    protected override void Welcomed()
    {
        // From here on the handlers below can run, a moment before `news` is set, hence their null
        // checks.
        Dispatcher.Bind(this);
        hand = new LeverHand(Dispatcher);
        news = Stage.Live.AddRecorder<BirdNews>(TrackIds.OfGame(Stage.SettingId));
        // The layout and the kinds of pots are handed over first, since CreateStage takes no
        // arguments of its own.
        main.GameStage!.SetStageData(BirdStages.Choose(Stage.ContentFolder, Dice), BirdStages.Pots);
        main.GameStage.CreateStage();
    }

    protected override void Move() => hand!.Update();

    protected override void Begin(IPartnerSeat? neighbour)
    {
        switch (main.Info.InGameStatus)
        {
            case BirdInGameStatus.Prepare:
                // Nothing to aim at here, so a single press follows after 4.5 + 3.5 = 8 seconds.
                PressAfter(IntroductionTime);
                break;
            case BirdInGameStatus.Shot when main.CurrentTurn == OneOnOneTurn.Actor:
                Say("Aim");
                // The first aim has four times the error, 0.32 against 0.08, so the lever visibly
                // corrects itself. Each call chooses its target anew. The time is 3 to 7 seconds:
                // a roll of 0.5 gives 3 + 0.5 * 4 = 5.
                hand!.Begin(
                    Aim(OwnError * 4),
                    Aim(OwnError),
                    LeastAimTime + Dice.NextSingle() * (MostAimTime - LeastAimTime)
                );
                break;
            case BirdInGameStatus.Shot:
                Say("Yours");
                // A viewer with a device shoots for himself; only a neighbour needs the timer.
                if (neighbour is not null)
                    After(MostAimTime, () => Shoot(neighbour));
                break;
            case BirdInGameStatus.Result:
                // Her words come after 11.5 seconds, the closing press 3 seconds later, at 14.5.
                End(ResultTime, main.Info.Winner);
                break;
            case BirdInGameStatus.End:
                neighbour?.Leave();
                break;
        }
    }

    void Shoot(IPartnerSeat neighbour)
    {
        // Aimed when the timer fires, so it uses the ball's position at that moment. The shot goes
        // out as a command and leaves her lever alone.
        var aim = Aim(NeighbourError);
        neighbour.Broadcast(new BirdControlCommand { VecX = aim.X, VecY = aim.Y });
    }

    /// <summary>Where she holds the lever. People never hit quite what they mean to, so it is a little off.</summary>
    Vector2 Aim(float error)
    {
        var stage = main.GameStage!;
        var ball = main.GameCamera!.BallPos.Position;
        var target = BirdAim.Choose(stage, ball, Dice);
        // Without a target the lever stays around the middle, moved only by the error.
        var aim = target is null ? default : BirdAim.At(ball, stage.ShotTrans.Position, target.Transform.Position);
        // Normal has no upper bound, so the clamp must come after it: 0.95 + 0.32 * 1 = 1.27
        // becomes 1.
        aim += error * new Vector2(Normal(), Normal());
        return Vector2.Clamp(aim, -Vector2.One, Vector2.One);
    }

    [EventHandler(BirdMain.Event.ResultApi)]
    void OnResult(BirdServiceInfo info)
    {
        // Reward reports the result as well as drawing the prize, so call it just once for a
        // result.
        main.UpdateResult(Reward(info.Winner));
    }

    [EventHandler(Target.Event.SyncScore)]
    void OnScore(BirdScoreEffectInfo info)
    {
        // A lowered copy is kept, so the event's own object stays as it was.
        points.Add(
            new BirdScoreEffectInfo
            {
                Score = info.Score,
                Pos = new HalfVector3(info.Pos.X, info.Pos.Y - StageRecorder.Depth, info.Pos.Z),
                ObjType = info.ObjType,
            }
        );
        // Sends a copy of the list, because `points` goes on changing and is cleared at the next
        // turn.
        news?.Tell(new BirdScoreMediaData { ScoreEffectInfos = [.. points] });
    }

    [EventHandler(ScoreManager.ReceiveEvent.ResetScoreData)]
    void OnNextTurn()
    {
        points.Clear();
        // The empty list has to be sent too, or the last points would remain the latest news.
        news?.Tell(new BirdScoreMediaData { ScoreEffectInfos = [] });
    }

    [EventHandler(GameCamera.Event.UpdateSlingshotAngle)]
    void OnTurn(float angle) => news?.Turn(angle);

    public override void Dispose()
    {
        news?.Dispose();
        base.Dispose();
    }
}

/// <summary>What only the bird game tells of itself: points that rise, and how the slingshot is turned.</summary>
sealed class BirdNews : SamplingTrackRecorder
{
    /// <summary>
    /// Shared by scores and angles, so revisions rise by one across both, starting at 1.
    /// </summary>
    long revision;
    /// <summary>
    /// Both start at 0, so an angle of 0 is not recorded until another one has been.
    /// </summary>
    float angle,
        told;

    protected override float Interval => 0.1f;

    public void Tell(MediaTrackData data)
    {
        data.Revision = ++revision;
        // Reliable, since a value is recorded only once and a lost one would not be repeated.
        Record(data, reliable: true);
    }

    public void Turn(float angle) => this.angle = angle;

    protected override void OnSamplingRecord()
    {
        // Turns between two samples are merged: only the latest angle is compared and sent.
        if (angle == told)
            return;
        told = angle;
        Tell(new BirdSlingshotAngleMediaData { SlingAngle = angle });
    }
}
