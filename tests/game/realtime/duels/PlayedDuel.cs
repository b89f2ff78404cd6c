/*
 * Joins a partner's duel to a DuelRoom and plays every outside role itself: stage, seat, recorder
 * and clock. The constructor wires these up, prepares the game and joins it; when the game asks
 * "who", Tell answers with a neighbour, and a successful Join starts the duel and sets Ending.
 * Play then moves game, room and recorder on in steps of 0.02 s. What the game records comes back
 * through SyncTrack, which turns it into the line in Last that the tests read.
 */
using Brevant;
using Brevant.Live.Service;
using Brevant.Realtime;
using LocalServers;
using LocalServers.Partner;
using Quorix;
using Quorix.FutureEx;
using Quorix.Pelloma;
using Quorix.Pelloma.Media;
using Quorix.SimpleEvent;
using Quorix.Sync;

namespace Tests.Game.Realtime;

/// <summary>A performer's duel from its announcement to its end, against a neighbour, without waiting for either.</summary>
sealed class PlayedDuel : PartnerStage, IPartnerSeat, ILiveRecorder, IMediaTimer, IDisposable
{
    readonly DuelRoom room;
    readonly PartnerGame game;
    readonly MediaRecorder samples = new(new SequenceGenerator());
    readonly List<string> told = [];
    readonly Dictionary<int, TrackInfo> tracks = [];
    double time,
        shownTime;
    string shown = "";
    int actorScore;

    public PlayedDuel(DuelRoom room, Func<PartnerStage, PartnerGame> make)
    {
        this.room = room;
        samples.SetTimer(this);
        // Closes the circle: samples recorded on the tracks go out through this event as the
        // live's stream.
        samples.OnSend += (data, _) => OnRecordStreamingData?.Invoke(data);
        // The same dispatcher serves GameSync and the service, and GameSync must have it before
        // the game is made.
        GameSync.Install(Dispatcher);
        game = make(this);
        game.Service.Initialize(Dispatcher);
        Assert.True(game.Prepare().Succeeded);
        game.Service.Join(canTalk: true).ObserveSuccess(_ => Ending = game.Service.Start());
    }

    public event Action<object>? OnRecordStreamingData;
    public event Action<Exception?>? OnDisconnection
    {
        add { }
        remove { }
    }

    /// <summary>What the game has told the servers.</summary>
    public IReadOnlyList<string> Told => told;

    /// <summary>Null until the neighbour has come.</summary>
    public IFuture<IResult>? Ending { get; private set; }
    public double Time => time;

    /// <summary>What the live was told of the game last.</summary>
    public string Last { get; private set; } = "";

    /// <summary>Plays until the duel is over, for at most this many seconds.</summary>
    public void Play(float seconds)
    {
        // The limit is measured from the start of the duel, not from this call: Play(300) after
        // 100 seconds plays 200 more.
        while (Ending?.Completed != true && time < seconds)
        {
            game.Update();
            game.Service.Update();
            room.Step();
            // Must equal the step that the room takes by default, or the recorder's ticks would
            // drift from the engine's time. It moves between Update and LateUpdate, so LateUpdate
            // already sees the new time.
            time += 0.02;
            game.Service.LateUpdate();
            samples.Update();
            // A picture for each change of state, and one after more than 3 seconds without a
            // change.
            if (shown != Last || time - shownTime > 3)
            {
                shown = Last;
                shownTime = time;
                // File names can't hold a colon everywhere, so a score of 2:5 becomes 2-5.
                room.Shoot($"{time:000} {Last}".Replace(':', '-'));
            }
        }
    }

    public override int LiveId => 1;
    public override int PellomaId => 1;
    public override int SettingId => 1;
    public override int Begin => 0;
    public override string ContentFolder { get; } = ServerSettings.FindContent();
    public override IDispatcher Dispatcher { get; } = new EventDispatcher<EventHandlerAttribute>();
    public override ILiveRecorder Live => this;

    public override void Admit(params string[] members) { }

    public override IFuture<IPartnerSeat> Seat() => FutureHelper.Success<IPartnerSeat>(this);

    public override void Say(string moment, string words) { }

    public override string Remark(string game, string moment, string name = "") => "";

    public override void Tell(string news)
    {
        told.Add(news);
        // The question is answered on the spot, from within the game's own call, so no time passes
        // in waiting for a neighbour.
        if (news == "who")
            game.Take(Viewer.Write("neighbour-1", null, "ソラ", ""));
    }

    /// <summary>
    /// The guest is the last peer, the same one that the room stamps on commands passed to Hear.
    /// </summary>
    public Identifier Identifier => room.Peers.Last().Identifier;

    public void Broadcast(SyncCommand command) => room.Hear(command);

    public void Leave() => room.LeaveGuest();

    public Transform transform => throw new NotSupportedException();
    /// <summary>
    /// Milliseconds of game time, so 1.5 s are 1500. Recordings follow the steps and not the speed
    /// of the machine.
    /// </summary>
    public long Tick => (long)(time * 1000);
    public long DelayTick => 0;
    public long Latency => 0;
    public bool IsRunning => true;

    public T AddRecorder<T>(int trackId)
        where T : TrackRecorder, new() => samples.AddTrack<T>(trackId);

    public void SyncTrack(TrackInfo info)
    {
        // A track's newest state replaces the one before.
        tracks[info.TrackID] = info;
        if (info is PenguinServiceInfo penguin)
            Last = $"{penguin.InGameStatus} {penguin.CurrntTurnCount}";
        if (info is FruitsServiceInfo fruits)
            Last = $"{fruits.InGameStatus} {fruits.CurrentTurnCount}";
        if (info is BirdServiceInfo bird)
        {
            // Boxes count for who has thrown.
            Assert.True(
                bird.ActorScore == 0 || bird.CurrentTurn == OneOnOneTurn.Actor || bird.ActorScore == actorScore
            );
            actorScore = bird.ActorScore;
            // DuelTests matches the beginning of this line and finds the score in it by pattern,
            // as in "Shot 1 Player 2:5 ". Keep the order and the spaces.
            Last =
                $"{bird.InGameStatus} {bird.CurrentTurnCount} {bird.CurrentTurn} {bird.ActorScore}:{bird.PlayerScore} {(bird.IsFailure ? "failure" : "")}";
        }
    }

    public void RemoveTrack(TrackInfo info) => tracks.Remove(info.TrackID);

    public TrackInfo[] GetTrackInfos() => [.. tracks.Values];

    /// <summary>
    /// Written for the interface alone, because the stage already has a number called Begin.
    /// </summary>
    IFuture<bool> ILiveRecorder.Begin() => FutureHelper.Successed;

    public IFuture<bool> Stop(bool succeeded) => FutureHelper.Successed;

    public void Start() { }

    void IMediaTimer.Stop() { }

    public void Refresh() { }

    public void SetTick(long tick) { }

    public void Dispose()
    {
        // The service ends before the game that owns it, and the recorder that both feed is
        // released last. The room belongs to the caller.
        game.Service.Dispose();
        game.Dispose();
        samples.Release();
    }
}
