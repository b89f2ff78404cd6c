using System.Collections;
using Brevant;
using Brevant.Live;
using Brevant.Live.Service;
using Brevant.Realtime;
using Brevant.Vantu;
using Engine;
using LocalServers.Performers;
using LocalServers.Tables;
using Quorix;
using Quorix.FutureEx;
using Quorix.Pelloma;
using Quorix.SimpleEvent;
using VoiceChatPeer = Quorix.Pelloma.Media.VoiceChatPeer;

namespace LocalServers.Partner;

/// <summary>Opens a room in the name of a performer, plays one game in it and leaves. Then the program ends.</summary>
sealed class PartnerHost : Component
{
    /// <summary>Seconds without anybody else in the room, after somebody has played with her: until she asks after him, and until she gives up. Her words at the end of a duel are said by then.</summary>
    const float LeastSolitude = 4,
        LongestSolitude = 20;

    /// <summary>The exit code when she has given up, by which the servers choose her words.</summary>
    const int Abandoned = 2;

    /// <summary>Seconds that the others may take to leave after the game.</summary>
    const float LongestGoodbye = 5;

    Stage stage = null!;
    PartnerGame? game;
    HostSession? session;
    PartnerVoice? voice;
    PartnerTalk? talk;
    bool isPlaying,
        isOver,
        hadGuests;
    float solitude;

    public void Begin(PartnerTask task) => Run(Play(task));

    /// <summary>Takes a line from the servers.</summary>
    public void Take(string order)
    {
        if (order.Split(' ', 2) is [PartnerOrder.Admit, var member])
            stage.Admit(member);
        else if (order.Split(' ', 2) is [PartnerOrder.Begin, var tick])
            stage.BeginAt(int.Parse(tick));
        else if (order.Split(' ', 2) is [PartnerOrder.Speak, var reading])
            voice?.Say(reading);
        else if (order.Split(' ', 2) is [PartnerOrder.Show, var command])
        {
            if (isPlaying)
                GameSync.Broadcast((SyncCommand)StaticSerializer.Deserialize(Convert.FromBase64String(command)));
        }
        else
            game?.Take(order);
    }

    IEnumerator Play(PartnerTask task)
    {
        yield return ResourceManager.I.Initialize(task.Manifest).WaitForCompletion();
        var connecting = MultiPathVantuSession.Connect<HostSession>(task.LiveId, task.Owner, Role.Owner);
        yield return connecting.WaitForCompletion();
        ThrowAndEnd(connecting.Error);
        session = connecting.Value;
        session.OnError += error => Device.Quit(1);
        stage = new Stage(task, session);

        Effect.Initialize(new GameSyncEffectLoader());
        GameSync.PreInitialize();
        GameSync.Install(new GameSyncResourceLoader());
        GameSync.Install(new GameSyncSoundPlayer(SoundManager.I));
        GameSync.Install(stage.Dispatcher);
        GameSync.Install(session);
        stage.Admit();
        yield return GameSync.JoinInstanceRoom(task.Room).WaitForCompletion();
        voice = Object.Add<PartnerVoice>();
        stage.Talkers = () => voice.Peers;
        voice.Join(task, $"{GameSync.SelfPeer!.Identifier}");
        talk = new PartnerTalk(task.Table("call_talk"), task.PellomaId, voice, stage.Say);

        game = PartnerGames.All[task.Game](stage);
        game.Service.Initialize(stage.Dispatcher);
        yield return game.Prepare().WaitForCompletion();
        GameSync.Create("Host", kind: GameSync.HostType);
        isPlaying = true;
        PartnerNews.Write(PartnerNews.Ready);

        yield return game.Service.Join(canTalk: true).WaitForCompletion();
        var playing = game.Service.Start();
        yield return playing.WaitForCompletion();
        isOver = true;
        ThrowAndEnd(playing.Error);
        var end = Clock.RealTime + LongestGoodbye;
        yield return WaitFor.Until(() => GameSync.Peers.Count <= 1 || Clock.RealTime > end);
        Device.Quit();
    }

    /// <summary>Without her room or her game the program must not stay behind: the servers wait for its end.</summary>
    static void ThrowAndEnd(Exception? error)
    {
        if (error is null)
            return;
        Device.Quit(1);
        throw error;
    }

    protected override void OnFrame()
    {
        if (!isPlaying)
            return;
        game!.Update();
        game.Service.Update();
        talk!.Update();
        CheckSolitude();
    }

    protected override void OnLateFrame()
    {
        if (!isPlaying)
            return;
        game!.Service.LateUpdate();
        stage.Recorder.Update();
    }

    void CheckSolitude()
    {
        var isAlone = GameSync.Peers.Count <= 1;
        hadGuests |= !isAlone && game!.HasGuest;
        var before = solitude;
        solitude = isAlone && hadGuests && !isOver ? solitude + Clock.RealDelta : 0;
        if (solitude > LeastSolitude && before <= LeastSolitude)
            game!.Miss();
        if (solitude > LongestSolitude)
            Device.Quit(Abandoned);
    }

    protected override void OnDestroyed()
    {
        game?.Service.Dispose();
        game?.Dispose();
        stage?.Recorder.Dispose();
        if (session.Exists())
            session.InstanceRoomDispose(GameSync.InstanceRoomId ?? "");
        GameSync.SessionClose(end: true);
    }

    sealed class Stage(PartnerTask task, HostSession session) : PartnerStage
    {
        public Func<VoiceChatPeer[]> Talkers = () => [];
        public readonly PartnerLive Recorder = new(task.Began);
        readonly HashSet<string> admitted = [];

        /// <summary>Lines that she repeats only when no other is left.</summary>
        readonly HashSet<string> said = [];
        int begin = task.Begin;
        readonly GameTexts texts = Slips.LeaveOutRows(() => new GameTexts(task.Table));

        public override int LiveId => task.LiveId;
        public override int PellomaId => task.PellomaId;
        public override int SettingId => task.SettingId;
        public override int Begin => begin;
        public override string ContentFolder => task.ContentFolder;
        public override IDispatcher Dispatcher { get; } = new EventDispatcher<EventHandlerAttribute>();
        public override ILiveRecorder Live => Recorder;

        public void BeginAt(int tick) => begin = tick;

        /// <summary>Names all who were admitted before, too: whoever isn't named any more would lose his place.</summary>
        public override void Admit(params string[] members)
        {
            admitted.UnionWith(members);
            session.InstanceRoomCreate(task.Room, [.. admitted]);
        }

        public override VoiceChatPeer[] Voices => Talkers();

        public override IFuture<IPartnerSeat> Seat() => PartnerSeat.Take(task, this);

        public override void Say(string moment, string words) =>
            PartnerNews.Write(PartnerNews.Say, $"{moment} {words}");

        public override string Remark(string game, string moment, string name = "")
        {
            var line = texts.Choose(game, moment, PellomaId, Dice.Random, said)
                ?? texts.Choose(game, moment, PellomaId, Dice.Random);
            said.Add(line.Text);
            var words = line.Text.Replace("{0}", name);
            Say(moment, words);
            return words;
        }

        public override void Tell(string news) => PartnerNews.Write(PartnerNews.Tell, news);
    }
}
