using System.Collections;
using Brevant.Live.Service;
using Brevant.Net;
using Brevant.Realtime;
using Brevant.Realtime.FieldBattle;
using Engine;
using LocalServers.Partner.Duels;
using LocalServers.Performers;
using Quorix;
using Quorix.FutureEx;
using Quorix.Pelloma;
using Quorix.Pelloma.Media;
using Quorix.SimpleEvent;
using Quorix.Sync;

namespace LocalServers.Partner.Snow;

/// The performer stands alone against three viewers. Her device leads the fight and knows its rules; neighbours take the places that nobody wants.
sealed class SnowPartner(PartnerStage stage) : PartnerGame(stage)
{
    const int Guests = 3,
        FieldID = 2000001,
        PerformerHp = 2600,
        GuestHp = 1000,
        FightTime = 150,
        PoleTime = 30,
        SmokeTime = 60,
        FootPrintTime = 90,
        BoldTime = 50,
        FirstWeapon = 1000011,
        Weapons = 5,
        Jacket = 1000001,
        Drink = 350;

    const float AnnounceTime = 8,
        RingTime = 11,
        ArrivalTime = 25,
        FigureTime = 4,
        ResultTime = 7,
        ThanksTime = 12,
        Everywhere = 22,
        RefillTime = 3;
    const int LeastThrowers = 9;

    /// A snowman, and a baked sweet potato.
    static readonly int[] Prizes = [3000053, 3000021];

    readonly CommonItem prize = new()
    {
        Type = CommonItemType.GiftItem,
        Id = Prizes[Dice.Random.Next(Prizes.Length)],
        Amount = 1,
    };

    readonly SyncMain main = new();
    readonly List<Viewer> viewers = [];
    readonly HashSet<string> called = [],
        answered = [],
        refused = [];
    readonly List<SnowFighter> fighters = [];
    readonly HashSet<Identifier> joined = [];
    Script? script;
    StageRecorder? recorder;
    SnowNews? news;
    SnowPerils? perils;
    readonly Dictionary<(string User, SyncMain.eScoreType Type), int> presents = [];
    Brevant.Realtime.FieldBattle.Field? field;
    IPartnerSeat? seat;
    FieldBattleStatus status;
    FieldBattleInGameStatus step;
    FieldBattleInGameResult result;
    RewardItemInfo? reward;
    int? standIn;
    float rest = FightTime,
        thanked = FightTime + ThanksTime,
        refilled = FightTime;
    int told;

    sealed class Script : Component;

    public override IRealtimeGameService Service => main;
    string ActorId => $"performer-{Stage.PellomaId}";

    public override IFuture<bool> Prepare()
    {
        Stage.Dispatcher.Bind(this);
        main.SetJoinCharaType((int)SyncMain.CharacterType.ActorPlayer);
        script = new SceneObject(nameof(SnowPartner)).Add<Script>();
        recorder = new StageRecorder(Stage.Live, "");
        news = Stage.Live.AddRecorder<SnowNews>(TrackIds.OfGame(Stage.SettingId));
        return GameSync
            .Loader!.Create(FieldBattleDefine.ObjectName(FieldID))
            .Concat(made =>
            {
                field = made.Object.GetInChildren<Brevant.Realtime.FieldBattle.Field>()!;
                perils = new SnowPerils(field.Transform);
                GameSync.Handler!.Add<FieldBattleJoinSyncCommand>(LetIn);
                Scatter();
                script.Run(Perform());
                return true;
            });
    }

    /// Something to throw with before each start, and more all over the town.
    void Scatter()
    {
        foreach (var place in FieldBattleUtil.FindTransform(field!.Transform, "StartPositions")!.Object.Children)
            Lay(FirstWeapon, place.Transform.Position * 0.85f);
        for (var i = 0; i < 14; i++)
            LaySomewhere(i % 7 == 6 ? Jacket : FirstWeapon + i % Weapons);
    }

    /// Not on a roof.
    static void LaySomewhere(int id)
    {
        var place = new Vector3(Anywhere(), 0.3f, Anywhere());
        if (!Physics.Ray(place + Vector3.UnitY * 8, -Vector3.UnitY, out var hit) || hit.Point.Y < 0.2f)
            Lay(id, place);
    }

    /// What has been used up comes back, so that nobody stands there with bare hands for long.
    void Refill()
    {
        if (refilled - rest < RefillTime)
            return;
        refilled = rest;
        if (SceneObject.FindAll<Element>().Count(SnowFighter.IsFree) < LeastThrowers)
            LaySomewhere(FirstWeapon + Dice.Random.Next(Weapons));
    }

    static float Anywhere() => (Dice.Random.NextSingle() * 2 - 1) * Everywhere;

    static void Lay(int id, Vector3 place) =>
        GameSync
            .Loader!.Create(FieldBattleDefine.ObjectName(id), null, place with { Y = 0.5f })
            .ObserveSuccess(made =>
            {
                var thing = made.Object.GetInChildren<Element>()!;
                thing.SyncData = new FieldBattleSyncElementInfo
                {
                    ElementModelID = id,
                    ElementType = (int)(id == Jacket ? Element.ElementType.Wear : Element.ElementType.Weapon),
                    ElementSubType = id == Jacket ? (int)Element.ElementSubType_Wear.BulletproofVest : 0,
                };
            });

    public override void Take(string order)
    {
        if (order.Split(' ', 4) is [("viewer" or "local") and var kind, var id, var icon, var name])
        {
            if (standIn is { } absent)
                viewers[absent] = new Viewer(id, name, icon);
            else
                viewers.Add(new Viewer(id, name, icon));
            standIn = null;
            if (kind == "viewer")
                called.Add(id);
        }
        else if (order.Split(' ', 3) is ["gift", var giver, var called])
            Present(giver, called);
        else if (order.Split(' ') is [("answered" or "refused") and var answer, var who])
            (answer == "answered" ? answered : refused).Add(who);
    }

    /// A viewer's gift reaches the side that needs it more: a warm drink for the performer, or a jacket for whoever of the others is worst off.
    void Present(string userId, string giver)
    {
        var alive = Alive;
        if (
            step != FieldBattleInGameStatus.Playing
            || alive.Find(one => one.BattleSide == (int)SyncMain.BattleSideType.Justice) is not { } actor
            || alive.Where(one => one.BattleSide == (int)SyncMain.BattleSideType.Enemy).MinBy(one => one.Hp)
                is not { } other
        )
            return;
        var isDrink = actor.Hp <= other.Hp;
        var (to, type, amount) = isDrink
            ? (actor, SyncMain.eScoreType.GiftItemGetAddHP, Drink)
            : (other, SyncMain.eScoreType.GiftItemGetBulletproof, 1);
        presents[(to.UserID, type)] = presents.GetValueOrDefault((to.UserID, type)) + amount;
        foreach (var ears in fighters.Select(fighter => fighter.Ears!).Prepend(Stage.Dispatcher))
            ears.Dispatch(SyncMain.Event.ChangeStatusPlayerScoreALL, Presents());
        Stage.Dispatcher.Dispatch(SyncMain.Event.UpdateStatus);
        perils!.Shake(userId);
        if (thanked - rest < ThanksTime)
            return;
        thanked = rest;
        Stage.Say(
            isDrink
                ? $"{giver}さんのギフトで、ぽかぽか！ げんきになった！"
                : $"{giver}さんのギフトで、あっちがジャケットをきた！"
        );
    }

    /// Each listener keeps what he gets.
    FieldBattleSyncPlayerScoresSetParam Presents() =>
        new()
        {
            scores =
            [
                .. presents.Select(one => new FieldBattleSyncPlayerScore
                {
                    UserID = one.Key.User,
                    ScoreType = (int)one.Key.Type,
                    ScoreValue = one.Value,
                }),
            ],
        };

    /// Each is answered alone: all others have places of their own. Who comes when they are taken has none.
    void LetIn(FieldBattleJoinSyncCommand asked)
    {
        if (asked.Origin == GameSync.SelfPeer!.Identifier)
            return;
        if (fighters.Count > 0)
            GameSync.Send(asked.Origin, new FieldBattleJoinSyncAckCommand());
        else if (joined.Add(asked.Origin))
            GameSync.Send(asked.Origin, Place(joined.Count, SyncMain.BattleSideType.Enemy));
    }

    static FieldBattleJoinSyncAckCommand Place(int place, SyncMain.BattleSideType side) =>
        new()
        {
            BattleSide = (int)side,
            StartPosIdx = place,
            Hp = side == SyncMain.BattleSideType.Justice ? PerformerHp : GuestHp,
            ShowEffectTimeActerPole = PoleTime,
            ShowEffectTimeActerSmoke = SmokeTime,
            ShowEffectTimeActerFootPrint = FootPrintTime,
        };

    IEnumerator Perform()
    {
        yield return WaitFor.Until(() => Stage.Live.Tick >= Stage.Begin);
        Publish(FieldBattleStatus.Prepared);
        Stage.Say("ゆきがっせん、やります！ ぼく、ひとり。そっちは、三人！");
        yield return WaitFor.RealSeconds(AnnounceTime);
        Publish(FieldBattleStatus.UserSelect);
        for (var i = 0; i < Guests; i++)
        {
            Stage.Tell($"who {i}");
            yield return WaitFor.While(() => viewers.Count <= i);
        }
        var taking = Stage.Seat();
        yield return taking.WaitForCompletion();
        seat = taking.Value;
        Publish(FieldBattleStatus.WaitConnect);
        var begin = Clock.RealTime;
        yield return WaitFor.While(() => IsWaited(Clock.RealTime - begin));
        begin = Clock.RealTime;
        yield return WaitFor.While(() => Here.Count < joined.Count && Clock.RealTime - begin < FigureTime);
        yield return ReplaceAbsent();
        CreateFighters();
        yield return WaitFor.RealSeconds(2);
        Publish(FieldBattleStatus.InGame);
        // Her own device may begin now.
        GameSync.Send(GameSync.SelfPeer!.Identifier, Place(0, SyncMain.BattleSideType.Justice));
    }

    /// Somebody real was called, and may still come: all while it rings, then those who have answered.
    bool IsWaited(double seconds) =>
        seconds < ArrivalTime && joined.Count < (seconds < RingTime ? called.Count - refused.Count : answered.Count);

    /// Those called ones who have a figure in the town.
    HashSet<string> Here =>
        [
            .. SceneObject
                .FindAll<Player>()
                .Select(player => player.SyncData?.UserID)
                .OfType<string>()
                .Where(called.Contains),
        ];

    /// Whoever didn't come watches, and a neighbour fights in his place.
    IEnumerator ReplaceAbsent()
    {
        var here = Here;
        for (var i = 0; i < Guests; i++)
        {
            if (!called.Contains(viewers[i].UserId) || here.Contains(viewers[i].UserId))
                continue;
            called.Remove(viewers[i].UserId);
            standIn = i;
            Stage.Tell($"neighbour {i}");
            yield return WaitFor.While(() => standIn != null);
        }
    }

    void CreateFighters()
    {
        var town = field!.Transform;
        Add(
            new SnowFighter(ActorId, "", new SnowHabit(0.75f, Distance: 12), town),
            Stage.PellomaId,
            -1,
            0,
            SyncMain.BattleSideType.Justice
        );
        var place = joined.Count;
        for (var i = 0; i < Guests; i++)
            if (!called.Contains(viewers[i].UserId))
                Add(
                    new SnowFighter(viewers[i].UserId, viewers[i].Name, SnowHabit.Of(viewers[i].Name, i), town),
                    -1,
                    i,
                    ++place,
                    SyncMain.BattleSideType.Enemy
                );
    }

    void Add(SnowFighter fighter, int pellomaId, int index, int place, SyncMain.BattleSideType side)
    {
        var body = BuiltIn
            .Load<SceneObject>(FieldBattleDefine.PATH_PLAYER_CONTROLLER)!
            .Copy()
            .Get<FieldBattlePlayerController>()!;
        var ears = new EventDispatcher<EventHandlerAttribute>();
        fighter.Enter(body);
        body.Setup(ears, null);
        body.SetPlayerIndex(index);
        body.SetPellomaID(pellomaId);
        ears.Dispatch(
            SyncMain.Event.AssignPlayer,
            new SyncMain.ParamPlayerSetup { Response = Place(place, side), Main = main }
        );
        fighter.Ears = ears;
        fighters.Add(fighter);
    }

    [EventHandler(SyncMain.Event.ChangeStatus)]
    void OnStep(FieldBattleServiceInfo info)
    {
        step = info.InGameStatus;
        foreach (var fighter in fighters)
        {
            fighter.Ears!.Dispatch(SyncMain.Event.ChangeStatus, info);
            if (step == FieldBattleInGameStatus.StartTitle)
                fighter.Body.GoToStart(field!);
        }
        if (step == FieldBattleInGameStatus.Playing)
        {
            Stage.Say("いくよー！ えいっ！");
            perils!.Begin();
        }
        if (status == FieldBattleStatus.InGame)
            Publish(step == FieldBattleInGameStatus.End ? FieldBattleStatus.Close : status);
        if (step == FieldBattleInGameStatus.Result)
            Tween.Call(ResultTime, () => Stage.Dispatcher.Dispatch(SyncMain.RecvEvent.Process), script);
    }

    [EventHandler(SyncMain.Event.SetupInGameState)]
    void OnBegin()
    {
        Stage.Dispatcher.Dispatch(SyncMain.Event.ChangeStatusMissionType, (int)SyncMain.InGameMissionType.Revellion);
        Stage.Dispatcher.Dispatch(
            SyncMain.Event.ChangeStatusRelationshipType,
            (int)SyncMain.InGameRelationshipType.Friendly
        );
        Stage.Dispatcher.Dispatch(SyncMain.Event.ChangeStatusRestTime, FightTime * 1000);
    }

    /// The viewers' side gets a prize when it has won.
    [EventHandler(SyncMain.Event.RequestBattleCompleteApi)]
    void OnComplete(SyncMain.ParamBattleCompleteApi param)
    {
        var hasWon = result == FieldBattleInGameResult.Failure;
        Stage.Say(hasWon ? "うわあ、雪だるまになっちゃった！" : "ふう。冬のじゅんび、しておいてよかった。");
        EngineLog.Write(
            LogKind.Info,
            $"{result} after {FightTime - rest:0} s; left: "
                + string.Join(", ", fighters.Select(fighter => $"{fighter.Name} {fighter.Body.GetHp():0}"))
        );
        foreach (var viewer in called)
            Stage.Tell(
                hasWon
                    ? $"result {viewer} Player {(int)prize.Type} {prize.Id} {prize.Amount}"
                    : $"result {viewer} Actor 0 0 0"
            );
        param.OnComplete(hasWon ? [prize] : []);
        reward = main.GetRewardItem();
    }

    public override void Update()
    {
        recorder?.Update();
        if (fighters.Count == 0)
            return;
        if (step == FieldBattleInGameStatus.Playing)
        {
            foreach (var fighter in fighters)
            {
                fighter.IsBold = rest < BoldTime;
                fighter.Think();
            }
            perils!.Update();
            Refill();
            Judge();
        }
        news!.Tell(Tell());
    }

    static List<FieldBattleSyncPlayerInfo> Alive =>
        [
            .. SceneObject
                .FindAll<Player>()
                .Select(player => player.SyncData)
                .OfType<FieldBattleSyncPlayerInfo>()
                .Where(data => data.Hp > 0),
        ];

    void Judge()
    {
        rest -= Clock.Delta;
        if (told != (int)rest)
        {
            told = (int)rest;
            Stage.Dispatcher.Dispatch(SyncMain.Event.ChangeStatusRestTime, told * 1000);
            Stage.Dispatcher.Dispatch(SyncMain.Event.UpdateStatus);
        }
        var alive = Alive;
        result =
            !alive.Exists(data => data.BattleSide == (int)SyncMain.BattleSideType.Justice)
                ? FieldBattleInGameResult.Failure
            : !alive.Exists(data => data.BattleSide == (int)SyncMain.BattleSideType.Enemy)
                ? FieldBattleInGameResult.Clear
            : rest <= 0 ? FieldBattleInGameResult.TimeOut
            : FieldBattleInGameResult.None;
        if (result != FieldBattleInGameResult.None)
            Stage.Dispatcher.Dispatch(SyncMain.Event.RequestInGameFinish, (int)result);
    }

    /// The whole fight at this moment, for those who watch.
    FieldBattleGameMediaData Tell() =>
        new()
        {
            GameRestTime = (int)(rest * 1000),
            PlayerInfoList =
            [
                .. SceneObject
                    .FindAll<Player>()
                    .Where(player => player.SyncData != null)
                    .Select(player =>
                    {
                        player.SyncData!.TrackID = recorder!.TrackOf(player.Root!.Identity.Source.Name);
                        return player.SyncData;
                    }),
            ],
        };

    void Publish(FieldBattleStatus now)
    {
        status = now;
        Stage.Live.SyncTrack(
            new FieldBattleServiceInfo
            {
                TrackID = TrackIds.OfGame(Stage.SettingId),
                LiveGameSettingID = Stage.SettingId,
                Status = now,
                InGameStatus = step,
                Result = step == FieldBattleInGameStatus.Result ? result : FieldBattleInGameResult.None,
                RewardItem = reward!,
                InGameMissionType = (int)SyncMain.InGameMissionType.Revellion,
                InGameRelationshipType = (int)SyncMain.InGameRelationshipType.Friendly,
                CurrentBattleTalentPellomaID = [Stage.PellomaId],
                CurrentBattleTalentUserID = [ActorId],
                CurrentBattleUserIDList = [.. viewers.Select(viewer => viewer.UserId)],
                CurrentBattleUserNameList = [.. viewers.Select(viewer => viewer.Name)],
                CurrentBattleUserTeamName = "みんなチーム",
            }
        );
    }

    public override void Dispose()
    {
        seat?.Leave();
        news?.Dispose();
        recorder?.Dispose();
        script?.Object.Destroy();
    }
}

/// How all fighters are, often enough to watch them.
sealed class SnowNews : SamplingTrackRecorder
{
    FieldBattleGameMediaData? newest;
    long revision;

    protected override float Interval => 0.2f;

    public void Tell(FieldBattleGameMediaData data) => newest = data;

    protected override void OnSamplingRecord()
    {
        if (newest == null)
            return;
        newest.Revision = ++revision;
        Record(newest);
    }
}
