/*
 * Runs one snow fight from the title to the prize. Prepare loads the town and starts Perform, a
 * coroutine that publishes the phases before the fight, waits for viewers and a seat, and then
 * gives this device its place. From there the steps arrive at OnStep as ChangeStatus events, and
 * Update moves fighters, perils and clock only while `step` is Playing. Judge sets `result` and
 * asks for the finish, and OnComplete shares out the prize. `fighters` stays empty until the
 * viewers have gathered, and a filled list also means that nobody else gets a place. A non-null
 * `swarm` marks the fight in which all stand together.
 */
using System.Collections;
using Brevant.Live.Service;
using Brevant.Net;
using Brevant.Realtime;
using Brevant.Realtime.FieldBattle;
using Engine;
using LocalServers.Performers;
using Quorix;
using Quorix.FutureEx;
using Quorix.Pelloma.Media;
using Quorix.SimpleEvent;
using Field = Brevant.Realtime.FieldBattle.Field;

namespace LocalServers.Partner.Snow;

/// <summary>
/// The performer stands alone against three viewers; or everybody fights for himself, and whoever is left has won; or all fight together against コマリン.
/// Her device leads the fight and knows its rules.
/// </summary>
sealed class SnowPartner(PartnerStage stage, SyncMain.InGameMissionType mission = SyncMain.InGameMissionType.Revellion)
    : PartnerGame(stage)
{
    const int FieldID = 2000001,
        PerformerHp = 3500,
        GuestHp = 1000,
        RoyalHp = 1500,
        FightTime = 150;

    /// <summary>Her strength is reduced by this much for each real viewer, since he still looks for his keys while neighbours already throw.</summary>
    const int Courtesy = 300;

    /// <summary>Seconds before the end, from which on she can't hide any more, and nobody wants to. Whoever seeks her has her footprints nearly from the beginning, and who plays himself the sign over her head too.</summary>
    const int PoleTime = 40,
        SmokeTime = 80,
        FootPrintTime = 140,
        BoldTime = 50;

    const float AnnounceTime = 5.5f,
        ReadyTime = 2,
        ResultTime = 7,
        ThanksTime = 12;

    /// <summary>
    /// Drawn once for the whole fight, so that the viewer's own message and the shared result name
    /// the same item.
    /// </summary>
    readonly CommonItem prize = new()
    {
        Type = CommonItemType.GiftItem,
        Id = Dice.Random.GetItems(Duel.Prizes["Snow"], 1)[0],
        Amount = 1,
    };

    readonly SyncMain main = new();
    readonly SnowGuests guests = new(stage);
    readonly SnowGifts gifts = new();
    readonly List<SnowFighter> fighters = [];
    SnowTalk talk = null!;
    Script? script;
    StageRecorder? recorder;
    SnowNews? news;
    SnowSounds? sounds;
    SnowPerils? perils;
    SnowSwarm? swarm;
    SnowSupplies? supplies;
    Field? field;
    IPartnerSeat? seat;
    FieldBattleStatus status;
    FieldBattleInGameStatus step;
    FieldBattleInGameResult result;
    RewardItemInfo? reward;
    /// <summary>
    /// Both are seconds on the falling clock. `thanked` starts at 162, so that 162 - 150 is already
    /// 12 and even a gift in the first second is thanked for.
    /// </summary>
    float rest = FightTime,
        thanked = FightTime + ThanksTime;
    /// <summary>
    /// The last whole second that was sent out, which keeps CountDown from sending it again in each
    /// frame.
    /// </summary>
    int told;

    /// <summary>
    /// Has no behaviour of its own. It only carries the coroutine and the tween on an object that
    /// Dispose can destroy.
    /// </summary>
    sealed class Script : Component;

    public override IRealtimeGameService Service => main;

    bool IsRoyal => mission == SyncMain.InGameMissionType.BattleRoyal;
    int Relationship =>
        (int)(IsRoyal ? SyncMain.InGameRelationshipType.Rivalry : SyncMain.InGameRelationshipType.Friendly);
    /// <summary>
    /// Used both for her fighter and in the published info, so the two have to stay the same.
    /// </summary>
    string ActorId => $"performer-{Stage.PellomaId}";

    public override IFuture<bool> Prepare()
    {
        Stage.Dispatcher.Bind(this);
        talk = new SnowTalk(Stage, guests, mission);
        main.SetJoinCharaType((int)SyncMain.CharacterType.ActorPlayer);
        // All who come are told with each step.
        Stage.Dispatcher.Dispatch(SyncMain.Event.ChangeStatusMissionType, (int)mission);
        Stage.Dispatcher.Dispatch(SyncMain.Event.ChangeStatusRelationshipType, Relationship);
        // The event takes milliseconds, here 150000, while `rest` counts in seconds.
        Stage.Dispatcher.Dispatch(SyncMain.Event.ChangeStatusRestTime, FightTime * 1000);
        script = new SceneObject(nameof(SnowPartner)).Add<Script>();
        recorder = new StageRecorder(Stage.Live);
        news = Stage.Live.AddRecorder<SnowNews>(TrackIds.OfGame(Stage.SettingId));
        sounds = new SnowSounds(Stage.Live);
        return GameSync
            .Loader!.Create(FieldBattleDefine.ObjectName(FieldID))
            .Concat(made =>
            {
                field = made.Object.GetInChildren<Field>()!;
                perils = new SnowPerils(field.Transform);
                // Has to be set before anybody is given a place, since Place chooses the battle
                // side by whether there is a swarm.
                if (mission == SyncMain.InGameMissionType.Extermination)
                    swarm = new SnowSwarm();
                // The swarm lowers Left before it raises the event, so she names how many are
                // still to be stopped.
                swarm?.Stopped += () => talk.Count(swarm.Left);
                supplies = new SnowSupplies(field.Transform);
                supplies.Scatter();
                SnowFence.Add(field);
                // Joining is answered only from here on, when the town and its supplies have been
                // set up.
                GameSync.Handler!.Add<FieldBattleJoinSyncCommand>(LetIn);
                script.Run(Perform());
                return true;
            });
    }

    /// <summary>
    /// Splits into three parts at most, so a name may hold spaces: "gift u1 Anna B" gives "u1" and
    /// "Anna B". An order without all three parts goes to the guests.
    /// </summary>
    public override void Take(string order)
    {
        if (order.Split(' ', 3) is ["gift", var giver, var name])
            Present(giver, name);
        else
            guests.Take(order);
    }

    void Present(string giver, string name)
    {
        // The step is checked first, so a gift outside the fight never reaches Give. A null from
        // Give ends it here as well.
        if (step != FieldBattleInGameStatus.Playing || gifts.Give() is not { } isForActor)
            return;
        foreach (var ears in fighters.Select(fighter => fighter.Ears!).Prepend(Stage.Dispatcher))
            ears.Dispatch(SyncMain.Event.ChangeStatusPlayerScoreALL, gifts.Tell());
        Stage.Dispatcher.Dispatch(SyncMain.Event.UpdateStatus);
        perils!.Shake(giver);
        // The gift has worked by now; only the thanks are held back. Thanked at 110, a gift at 100
        // gets no word, since 10 is less than 12, but one at 97 does.
        if (thanked - rest < ThanksTime)
            return;
        thanked = rest;
        talk.Say(isForActor ? "Drink" : "Jacket", name);
    }

    /// <summary>Answers each device alone, since all have different places. A device that comes when all places are taken gets none.</summary>
    void LetIn(FieldBattleJoinSyncCommand asked)
    {
        // Her own device also asks, but gets its place only at the end of Perform.
        if (asked.Origin == GameSync.SelfPeer!.Identifier)
            return;
        // Once the fighters stand there, the places are taken and the answer is left empty. Before
        // that, a device that the guests turn down gets no answer at all.
        if (fighters.Count > 0)
            GameSync.Send(asked.Origin, new FieldBattleJoinSyncAckCommand());
        else if (guests.LetIn(asked.Origin))
            GameSync.Send(asked.Origin, Place(guests.Joined, isActor: false));
    }

    /// <summary>
    /// Only in Revellion does her strength depend on the newcomers: with two of them it is 3500 - 2
    /// * 300 = 2900. With any newcomer the sign over her head is set to 151 seconds before the end,
    /// which is more than the fight has, so it counts from the beginning.
    /// </summary>
    FieldBattleJoinSyncAckCommand Place(int place, bool isActor) =>
        new()
        {
            BattleSide = (int)(
                isActor || swarm is not null ? SyncMain.BattleSideType.Justice : SyncMain.BattleSideType.Enemy
            ),
            StartPosIdx = place,
            Hp =
                !isActor ? GuestHp
                : mission != SyncMain.InGameMissionType.Revellion ? RoyalHp
                : PerformerHp - Courtesy * guests.Newcomers,
            ShowEffectTimeActerPole = guests.Newcomers > 0 ? FightTime + 1 : PoleTime,
            ShowEffectTimeActerSmoke = SmokeTime,
            ShowEffectTimeActerFootPrint = FootPrintTime,
        };

    /// <summary>
    /// The order matters: seats and viewers must be settled before CreateFighters, which fills up
    /// with neighbours whatever is left, and her own place is sent last, after InGame has been
    /// published.
    /// </summary>
    IEnumerator Perform()
    {
        yield return WaitFor.Until(() => Stage.Live.Tick >= Stage.Begin);
        Publish(FieldBattleStatus.Prepared);
        yield return WaitFor.RealSeconds(TitleTime);
        talk.Say(
            IsRoyal ? "CallAll"
            : swarm is not null ? "CallTogether"
            : "Call"
        );
        yield return WaitFor.RealSeconds(AnnounceTime);
        Publish(FieldBattleStatus.UserSelect);
        yield return guests.Choose();
        var taking = Stage.Seat();
        yield return taking.WaitForCompletion();
        seat = taking.Value;
        Publish(FieldBattleStatus.WaitConnect);
        yield return guests.Gather();
        CreateFighters();
        yield return WaitFor.RealSeconds(ReadyTime);
        Publish(FieldBattleStatus.InGame);
        // Her own device may begin now.
        GameSync.Send(GameSync.SelfPeer!.Identifier, Place(0, isActor: true));
    }

    void CreateFighters()
    {
        var town = field!.Transform;
        Add(new SnowFighter(ActorId, "", SnowHabit.Performer, town) { IsNew = guests.IsNew }, Stage.PellomaId, -1, 0);
        // Joined viewers hold the places up to this number and she holds 0, so the neighbours go
        // on from there: with one viewer joined they get 2 and 3.
        var place = guests.Joined;
        // The index counts all viewers, also those who play themselves, so a neighbour keeps his
        // position in the list whoever has joined.
        foreach (var (i, viewer) in guests.All.Index())
            if (!guests.Players.Contains(viewer.UserId))
                Add(
                    new SnowFighter(
                        viewer.UserId,
                        viewer.Name,
                        guests.Beginners.Contains(viewer.UserId) ? SnowHabit.Beginner : SnowHabit.Of(viewer.Name, i),
                        town
                    )
                    { },
                    -1,
                    i,
                    ++place
                );
        news!.Begin(recorder!, rest);
    }

    /// <summary>
    /// A `pellomaId` of 0 or more marks the performer; the neighbours get -1. The fighter is listed
    /// last, when body and ears are complete, because the loops over `fighters` rely on both.
    /// </summary>
    void Add(SnowFighter fighter, int pellomaId, int index, int place)
    {
        fighter.IsAlone = IsRoyal;
        var body = BuiltIn
            .Load<SceneObject>(FieldBattleDefine.PATH_PLAYER_CONTROLLER)!
            .Copy()
            .Get<FieldBattlePlayerController>()!;
        // Each fighter has a dispatcher of his own, so that his place reaches him alone. What
        // concerns all is passed on to each by OnStep and Present.
        var ears = new EventDispatcher<EventHandlerAttribute>();
        ears.Bind(fighter);
        fighter.Bumped += () => talk.Bump(isActor: pellomaId >= 0);
        fighter.Enter(body);
        body.Setup(ears, null);
        body.SetPlayerIndex(index);
        body.SetPellomaID(pellomaId);
        ears.Dispatch(
            SyncMain.Event.AssignPlayer,
            new SyncMain.ParamPlayerSetup { Response = Place(place, isActor: pellomaId >= 0), Main = main }
        );
        // seen there before the game begins
        body.GoToStart(field!);
        fighter.Ears = ears;
        fighters.Add(fighter);
    }

    /// <summary>
    /// Keeps the step before anything else, since Publish and Update read it, then hands it to each
    /// fighter, who doesn't listen to the stage's dispatcher.
    /// </summary>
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
            talk.Say("Begin");
            // With a swarm the two spinners stay away, but the roofs still shed, since Update runs
            // the perils in each kind of fight.
            if (swarm is null)
                perils!.Begin();
        }
        // Each step is published while the status is InGame, so the result goes out with the
        // Result step. End turns the status into Close, after which no step is published here.
        if (status == FieldBattleStatus.InGame)
            Publish(step == FieldBattleInGameStatus.End ? FieldBattleStatus.Close : status);
        // Her device waits until everybody else has left, so the neighbour's seat is given up now.
        if (step == FieldBattleInGameStatus.End)
            GiveUpSeat();
        if (step == FieldBattleInGameStatus.Result)
            Tween.Call(ResultTime, () => Stage.Dispatcher.Dispatch(SyncMain.RecvEvent.Process), script);
    }

    /// <summary>The viewers get a prize when they have won, also together with her; where everybody fights for himself, only the winner does.</summary>
    [EventHandler(SyncMain.Event.RequestBattleCompleteApi)]
    void OnComplete(SyncMain.ParamBattleCompleteApi param)
    {
        // Judge decides from her side, so her Failure is the viewers' victory. With a swarm they
        // win together with her, by Clear.
        var hasWon = result == (swarm is null ? FieldBattleInGameResult.Failure : FieldBattleInGameResult.Clear);
        // Null unless one viewer has won for himself; then the comparison below holds for each
        // viewer, and all of them get the prize.
        var winner = IsRoyal && hasWon ? SnowSides.Alive.FirstOrDefault()?.UserID ?? "" : null;
        talk.End(result, winner);
        EngineLog.Write(
            LogKind.Info,
            $"{result} after {FightTime - rest:0} s; left: "
                + string.Join(", ", fighters.Select(fighter => $"{fighter.Name} {fighter.Body.GetHp():0}"))
        );
        foreach (var viewer in guests.Players)
            Stage.Tell(
                hasWon && (winner ?? viewer) == viewer
                    ? $"result {viewer} Player {(int)prize.Type} {prize.Id} {prize.Amount}"
                    : $"result {viewer} Actor 0 0 0"
            );
        // The result is shown to all who have fought, and names whole sides only.
        param.OnComplete(hasWon && !IsRoyal ? [prize] : []);
        // From now on Publish carries the reward; until here it is null.
        reward = main.GetRewardItem();
    }

    public override void Update()
    {
        if (IsSetUp)
            recorder?.Update();
        if (fighters.Count == 0 || step != FieldBattleInGameStatus.Playing)
            return;
        foreach (var fighter in fighters)
        {
            // Set anew in each frame before Think, from the clock as the last frame left it.
            fighter.IsBold = rest < BoldTime;
            fighter.Think();
        }
        perils!.Update();
        swarm?.Update();
        supplies!.Update();
        CountDown();
        // Comes after CountDown, so that time running out is judged in the same frame. Watch is
        // left out once there is a result, so that the last hit doesn't get a remark of its own
        // before the end is announced.
        Judge();
        if (result == FieldBattleInGameResult.None)
            talk.Watch();
    }

    void CountDown()
    {
        // True only in the frame that crosses the mark: from 50.01 with a delta of 0.02 the clock
        // falls to 49.99, and she says it once.
        if (rest >= BoldTime && rest - Clock.Delta < BoldTime)
            talk.Say(swarm is null ? "Bold" : "Hurry");
        news!.Rest = rest -= Clock.Delta;
        // Fractions are cut off, so 149.98 is sent as 149000 and then nothing until the clock
        // falls below 149.
        if (told == (int)rest)
            return;
        told = (int)rest;
        Stage.Dispatcher.Dispatch(SyncMain.Event.ChangeStatusRestTime, told * 1000);
        Stage.Dispatcher.Dispatch(SyncMain.Event.UpdateStatus);
    }

    void Judge()
    {
        var alive = SnowSides.Alive;
        // Where each fights for himself, everybody alive is a side. Otherwise living battle sides
        // count, and a swarm with any left adds one, as SnowSides leaves enemies out. Three alive
        // against five コマリン make 1 + 1 = 2, and the fight goes on.
        var sides = IsRoyal
            ? alive.Count
            : alive.DistinctBy(one => one.BattleSide).Count() + Math.Sign(swarm?.Left ?? 0);
        // One side or none ends the fight even when the clock has run out too, so TimeOut needs at
        // least two. If nobody is alive, it is Failure.
        result =
            sides > 1 && rest > 0 ? FieldBattleInGameResult.None
            : sides > 1 ? FieldBattleInGameResult.TimeOut
            : alive.Exists(one => one.IsActor() || swarm is not null) ? FieldBattleInGameResult.Clear
            : FieldBattleInGameResult.Failure;
        if (result != FieldBattleInGameResult.None)
            Stage.Dispatcher.Dispatch(SyncMain.Event.RequestInGameFinish, (int)result);
    }

    void Publish(FieldBattleStatus now)
    {
        // Kept because OnStep decides by it whether the next step is still published.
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
                InGameMissionType = (int)mission,
                InGameRelationshipType = Relationship,
                CurrentBattleTalentPellomaID = [Stage.PellomaId],
                CurrentBattleTalentUserID = [ActorId],
                CurrentBattleUserIDList = [.. guests.All.Select(viewer => viewer.UserId)],
                CurrentBattleUserNameList = [.. guests.All.Select(viewer => viewer.Name)],
                CurrentBattleUserTeamName =
                    IsRoyal ? "ひとりずつ"
                    : swarm is not null ? "コマリンを止める会"
                    : "みんなチーム",
            }
        );
    }

    /// <summary>
    /// Clearing the seat makes a second call harmless: it is given up at End, and Dispose calls
    /// this again.
    /// </summary>
    void GiveUpSeat()
    {
        seat?.Leave();
        seat = null;
    }

    /// <summary>
    /// May come before Prepare has made these things, or before there is a seat, hence the null
    /// checks.
    /// </summary>
    public override void Dispose()
    {
        GiveUpSeat();
        sounds?.Dispose();
        news?.Dispose();
        recorder?.Dispose();
        script?.Object.Destroy();
    }
}
