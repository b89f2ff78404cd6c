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

/// <summary>The performer's side of a duel, from the announcement until the stage is free again: she calls a viewer, lets him in, plays, and tells the live all of it.</summary>
/// <param name="game">Under this name her words for it stand in `game_talk.csv`.</param>
abstract class DuelPartner<TInfo, TJoin>(PartnerStage stage, string game) : PartnerGame(stage)
    where TInfo : GameServiceTrackInfo
    where TJoin : SyncCommand
{
    // Status numbers, the same in all duels.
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

    /// <summary>Runs the coroutines and timers.</summary>
    sealed class Script : Component;

    /// <summary>Whom she has called last.</summary>
    Viewer? Called => call.Viewer;

    protected IDispatcher Dispatcher => Stage.Dispatcher;
    protected static Random Dice => Engine.Dice.Random;
    protected abstract string MonitorName { get; }
    protected abstract string CameraName { get; }

    /// <summary>The shared things that are there from the beginning.</summary>
    protected abstract string[] ThingNames { get; }

    /// <summary>The status as the live gets it: with the viewer whom she has called, and all that the game itself knows by now.</summary>
    protected abstract TInfo Tell(int status, Viewer? called, int camera, int monitor);

    /// <summary>The answer to a viewer who joins; `things` are the shared objects by their names.</summary>
    protected abstract SyncCommand Welcome(TJoin asked, Viewer viewer, IReadOnlyDictionary<string, Identifier> things);

    /// <summary>The state of which the live has to hear (the game's step, the turn, points): it is published whenever this value changes.</summary>
    protected abstract object News { get; }

    protected abstract TJoin JoinCommand { get; }

    /// <summary>The game's current step. `Begin` is called whenever this value changes.</summary>
    protected abstract object Step { get; }

    /// <summary>Called when a step begins. She makes her move in it, and also that of the neighbour if there is one.</summary>
    protected abstract void Begin(IPartnerSeat? neighbour);

    /// <summary>True when all things of the game have been found.</summary>
    protected abstract bool IsReady { get; }

    /// <summary>Called when the viewer is in, and all things are there.</summary>
    protected abstract void Welcomed();

    /// <summary>Called in each frame from then on.</summary>
    protected abstract void Move();

    /// <summary>Seconds until both sides have been introduced and have greeted each other.</summary>
    protected const float IntroductionTime = VersusTime + 3.5f;

    /// <summary>Presses the button for her, where there is nothing to aim at.</summary>
    protected void PressAfter(float seconds) => pressTime = Clock.RealTime + seconds;

    protected void After(float seconds, Action action) => Tween.Call(seconds, action, script);

    /// <summary>Ends the duel after the cards with the result, which take `cards` seconds. Her words come after them, since they would hide her balloon.</summary>
    protected void End(float cards, OneOnOneWinner winner)
    {
        After(cards, () => Say(winner == OneOnOneWinner.Actor ? "Won" : "Lost"));
        PressAfter(cards + FarewellTime);
    }

    /// <summary>Sends a step in the neighbour's name, since a player's own device sends the steps of his turn.</summary>
    protected void Lead(IPartnerSeat? neighbour, float seconds, SyncCommand step)
    {
        if (neighbour is not null)
            After(seconds, () => neighbour.Broadcast(step));
    }

    /// <summary>The winner's prize, which the servers hand out. She gets none.</summary>
    protected CommonItem[] Reward(OneOnOneWinner winner)
    {
        CommonItem[] prize =
            winner == OneOnOneWinner.Player
                ? [CommonItem.Of(CommonItemType.GiftItem, Dice.GetItems(Duel.Prizes[game], 1)[0])]
                : [];
        var (type, id, amount) = prize is [var item] ? ((int)item.Type, item.Id, item.Amount) : default;
        Stage.Tell($"result {(Called!.HasDevice ? Called.UserId : "-")} {winner} {type} {id} {amount}");
        return prize;
    }

    /// <summary>A normally distributed random number, for the error with which people aim.</summary>
    protected static float Normal() =>
        MathF.Sqrt(-2 * MathF.Log(1 - Dice.NextSingle())) * MathF.Cos(MathF.Tau * Dice.NextSingle());

    /// <summary>Her own words for that moment.</summary>
    protected void Say(string moment) => Stage.Remark(game, moment, Called?.Name ?? "");

    public override async IFuture<bool> Prepare()
    {
        script = new SceneObject(GetType().Name).Add<Script>();
        recorder = new StageRecorder(
            Stage.Live,
            MonitorName,
            ControlTable.Table,
            ControlTable.Lever,
            ControlTable.Button
        );
        speakers = Stage.Live.AddRecorder<SpeakerRecorder>(TrackIds.OfGame(Stage.SettingId));
        speakers.Speakers = Speakers;
        var things = await new ControlTable(Dispatcher).Create();
        var made = await Future.Combine(ThingNames.Select(name => GameSync.Loader!.Create(name)));
        foreach (var (name, thing) in ThingNames.Zip(made))
            things.Add(name, thing.Identity.Identifier);
        GameSync.Handler!.Add<TJoin>(asked => LetIn(asked, things));
        GameSync.OnRemoveGamePeer += GiveUp;
        script.Run(Perform());
        return true;
    }

    public override void Take(string order) => call.Take(order);

    public override bool HasGuest => hasJoined;

    public override void Miss() => Say("Gone");

    /// <summary>The speakers by their user ids, since viewers of the live don't know the ids of her room.</summary>
    VoiceChatPeer[] Speakers() =>
        [
            .. Stage.Voices.Select(one => new VoiceChatPeer
            {
                ID = one.ID == $"{GameSync.SelfPeer?.Identifier}" ? one.ID : Called?.UserId ?? "",
                IsTalking = one.IsTalking,
                Volume = one.Volume,
            }),
        ];

    /// <summary>Lets in the viewer whom she called last. One who was called before and took too long gets no answer.</summary>
    void LetIn(TJoin asked, Dictionary<string, Identifier> things)
    {
        if (hasJoined || Called is not { } viewer || asked.Origin != PeerOf(viewer))
            return;
        hasJoined = true;
        GameSync.Broadcast(Welcome(asked, viewer, things));
    }

    /// <summary>Calls the next viewer when this one has left before the game.</summary>
    void GiveUp(IGamePeer peer)
    {
        if (!hasJoined && Called is { } viewer && peer.Identifier == PeerOf(viewer))
            call.Take(PartnerOrder.Refused);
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
            // The viewer's answer refers to the latest status, so it is published again and again until he has joined.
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
        GameSync.OnRemoveGamePeer -= GiveUp;
        neighbour?.Leave();
        recorder?.Dispose();
        speakers?.Dispose();
        script?.Object.Destroy();
    }
}
