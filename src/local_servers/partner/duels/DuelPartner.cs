using System.Collections;
using Brevant.Live.Service;
using Brevant.Net;
using Brevant.Realtime;
using Engine;
using LocalServers.Performers;
using Quorix;
using Quorix.FutureEx;
using Quorix.Pelloma.Media;
using Quorix.SimpleEvent;
using Quorix.Sync;

namespace LocalServers.Partner.Duels;

/// The performer's side of a duel, from the announcement until the stage is free again: she calls a viewer, lets him in, plays, and tells the live all of it.
/// <param name="game">Under this name her words for it stand in `game_talk.csv`.</param>
abstract class DuelPartner<TInfo, TJoin>(PartnerStage stage, string game) : PartnerGame(stage)
    where TInfo : GameServiceTrackInfo
    where TJoin : SyncCommand
{
    // The same numbers in all duels.
    const int Announced = 1,
        Prepared = 2,
        Choosing = 3,
        Opened = 4,
        Ringing = 5,
        Playing = 6;

    const float AnnounceTime = 6.5f,
        VersusTime = 4.5f,
        FarewellTime = 3,
        ShortTime = 1,
        NeighbourTime = 4;

    readonly PartnerCall call = new(stage);
    Script? script;
    bool hasJoined;
    StageRecorder? recorder;
    SpeakerRecorder? speakers;
    IPartnerSeat? neighbour;
    object? told,
        step;
    double pressTime = double.MaxValue;

    /// Carries the tasks.
    sealed class Script : Component;

    /// Whom she has called last.
    Viewer? Called => call.Viewer;

    protected IDispatcher Dispatcher => Stage.Dispatcher;
    protected static Random Dice => Engine.Dice.Random;
    protected abstract string MonitorName { get; }
    protected abstract string CameraName { get; }

    /// The shared things that are there from the beginning.
    protected abstract string[] ThingNames { get; }

    /// What the live is told: the status, whom she has called, and all that the game itself knows by now.
    protected abstract TInfo Tell(int status, Viewer? called, int camera, int monitor);

    /// The things by their names.
    protected abstract SyncCommand Welcome(TJoin asked, Viewer viewer, IReadOnlyDictionary<string, Identifier> things);

    /// Another value means that the live must hear of something: the step of the game, the turn, points.
    protected abstract object News { get; }

    protected abstract TJoin JoinCommand { get; }

    /// The step in which the game is, as long as it is the same one.
    protected abstract object Step { get; }

    /// A step begins: she does what belongs to it, and so does the neighbour if there is one.
    protected abstract void Begin(IPartnerSeat? neighbour);

    /// Gifts, of which the winner gets one.
    protected abstract int[] Prizes { get; }

    /// True when all things of the game have been found.
    protected abstract bool IsReady { get; }

    /// Called when the viewer is in, and all things are there.
    protected abstract void Welcomed();

    /// Called in each frame from then on.
    protected abstract void Move();

    /// Until both sides have been introduced and greeted.
    protected const float IntroductionTime = VersusTime + 3.5f;

    /// Presses the button for her, where there is nothing to aim at.
    protected void PressAfter(float seconds) => pressTime = Clock.RealTime + seconds;

    protected void After(float seconds, Action action) => Tween.Call(seconds, action, script);

    /// Cards tell for so many seconds who has won. Nobody could read her words about it below them.
    protected void End(float cards, OneOnOneWinner winner)
    {
        After(cards, () => Say(winner == OneOnOneWinner.Actor ? "Won" : "Lost"));
        PressAfter(cards + FarewellTime);
    }

    /// Sends a step in a neighbour's name: his device would lead the way in his turn.
    protected void Lead(IPartnerSeat? neighbour, float seconds, SyncCommand step)
    {
        if (neighbour is not null)
            After(seconds, () => neighbour.Broadcast(step));
    }

    /// What the winner gets. The servers hand it out; she herself needs nothing.
    protected CommonItem[] Reward(OneOnOneWinner winner)
    {
        CommonItem[] prize =
            winner == OneOnOneWinner.Player
                ? [CommonItem.Of(CommonItemType.GiftItem, Prizes[Dice.Next(Prizes.Length)])]
                : [];
        var (type, id, amount) = prize is [var item] ? ((int)item.Type, item.Id, item.Amount) : default;
        Stage.Tell($"result {(Called!.HasDevice ? Called.UserId : "-")} {winner} {type} {id} {amount}");
        return prize;
    }

    /// Near 0, as people miss what they aim at.
    protected static float Normal() =>
        MathF.Sqrt(-2 * MathF.Log(1 - Dice.NextSingle())) * MathF.Cos(MathF.Tau * Dice.NextSingle());

    /// Her own words for that moment.
    protected void Say(string moment) => Stage.Remark(game, moment, Called?.Name ?? "");

    public override IFuture<bool> Prepare()
    {
        script = new SceneObject(GetType().Name).Add<Script>();
        recorder = new StageRecorder(Stage.Live, MonitorName);
        speakers = Stage.Live.AddRecorder<SpeakerRecorder>(TrackIds.OfGame(Stage.SettingId));
        speakers.Speakers = Speakers;
        return Future
            .Combine(ThingNames.Select(name => GameSync.Loader!.Create(name)))
            .Concat(made =>
            {
                var things = ThingNames
                    .Zip(made)
                    .ToDictionary(thing => thing.First, thing => thing.Second.Identity.Identifier);
                GameSync.Handler!.Add<TJoin>(asked => LetIn(asked, things));
                script.Run(Perform());
                return true;
            });
    }

    public override void Take(string order) => call.Take(order);

    public override void Miss() => Say("Gone");

    /// Those who watch know the called one as a user, not by his place in her room.
    VoiceChatPeer[] Speakers() =>
        [
            .. Stage.Voices.Select(one => new VoiceChatPeer
            {
                ID = one.ID == $"{GameSync.SelfPeer?.Identifier}" ? one.ID : Called?.UserId ?? "",
                IsTalking = one.IsTalking,
                Volume = one.Volume,
            }),
        ];

    /// Whoever was called before and needs too long finds his place taken.
    void LetIn(TJoin asked, Dictionary<string, Identifier> things)
    {
        if (hasJoined || Called is not { } viewer || asked.Origin != PeerOf(viewer))
            return;
        hasJoined = true;
        GameSync.Broadcast(Welcome(asked, viewer, things));
    }

    Identifier? PeerOf(Viewer viewer) => viewer.HasDevice ? Identifier.Create(viewer.Peer) : neighbour?.Identifier;

    IEnumerator Perform()
    {
        yield return WaitFor.Until(() => Stage.Live.Tick >= Stage.Begin);
        Publish(Announced);
        yield return WaitFor.RealSeconds(TitleTime);
        Say("Call");
        yield return WaitFor.RealSeconds(AnnounceTime);
        Publish(Prepared);
        yield return WaitFor.RealSeconds(ShortTime);
        while (!hasJoined)
        {
            Publish(Choosing);
            yield return call.Choose();
            Publish(Opened);
            yield return WaitFor.RealSeconds(ShortTime);
            Say("Ring");
            if (!Called!.HasDevice)
                script!.Run(SeatNeighbour());
            // An answer counts from the latest news, so they come anew until it is there.
            while (!hasJoined && call.IsAwaited)
            {
                Publish(Ringing);
                yield return WaitFor.RealSeconds(ShortTime);
            }
        }
    }

    IEnumerator SeatNeighbour()
    {
        call.Answer();
        var taking = Stage.Seat();
        yield return WaitFor.RealSeconds(NeighbourTime);
        yield return taking.WaitForCompletion();
        neighbour = taking.Value;
        neighbour?.Broadcast(JoinCommand);
    }

    public override void Update()
    {
        if (IsSetUp)
            recorder?.Update();
        if (!hasJoined || !IsReady)
            return;
        if (step is null)
        {
            After(VersusTime, () => Say("Welcome"));
            Welcomed();
        }
        if (!Step.Equals(step))
        {
            step = Step;
            pressTime = double.MaxValue;
            Begin(neighbour);
        }
        Move();
        if (Clock.RealTime >= pressTime)
        {
            pressTime = double.MaxValue;
            Dispatcher.Dispatch(OneOnOneControllerEvent.ClickButton);
        }
        if (News.Equals(told))
            return;
        told = News;
        Publish(Playing);
    }

    void Publish(int status)
    {
        var info = Tell(status, Called, recorder!.TrackOf(CameraName), recorder.TrackOf(MonitorName));
        info.TrackID = TrackIds.OfGame(Stage.SettingId);
        info.LiveGameSettingID = Stage.SettingId;
        Stage.Live.SyncTrack(info);
    }

    public override void Dispose()
    {
        neighbour?.Leave();
        recorder?.Dispose();
        speakers?.Dispose();
        script?.Object.Destroy();
    }
}
