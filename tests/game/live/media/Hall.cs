using System.Diagnostics;
using Brevant.Live;
using Quorix.Pelloma;
using Quorix.Pelloma.Media;
using Quorix.SimpleEvent;
using Tests.Engine;

namespace Tests.Game.Live.Media;

/// <summary>A viewer before a stage with one figure, without the game around.</summary>
public sealed class Hall : IDisposable
{
    readonly BareEngine engine = new();
    readonly List<string> errors = [];

    public Hall()
    {
        EngineLog.Written += Hear;
        StaticSerializerWrapper.Init();
        var viewer = new SceneObject("live").Add<Viewer>();
        viewer.Heard = Comments;
        viewer.Seen = Gifts;
        Comm = viewer;
    }

    public PellomaCommBase Comm { get; }
    public EventDispatcher<EventHandlerAttribute> Events { get; } = new();

    /// <summary>What other viewers have written since.</summary>
    public List<string> Comments { get; } = [];

    /// <summary>Those that viewers have given since.</summary>
    public List<int> Gifts { get; } = [];

    /// <summary>The performer with this number; null until she is there.</summary>
    public Dancer? Dancer(int pellomaId) => Comm.Tracks?.Find<Dancer>(10 + pellomaId);

    /// <summary>While this returns true, the machine may work without time going on.</summary>
    public Func<bool> IsBusy { get; set; } = () => false;

    public void Step(int frames = 1)
    {
        for (var i = 0; i < frames; i++)
        {
            for (var patience = new Patience(); IsBusy(); )
            {
                Assert.False(patience.IsOver, "what keeps the hall busy didn't end");
                engine.Step(1, 0);
                Thread.Sleep(1);
            }
            engine.Step();
        }
    }

    /// <summary>Runs for this many seconds of real time.</summary>
    public void Live(float seconds)
    {
        var clock = Stopwatch.StartNew();
        for (var lived = 0f; lived < seconds; )
        {
            Thread.Sleep(5);
            var now = (float)clock.Elapsed.TotalSeconds;
            engine.Step(1, now - lived);
            lived = now;
        }
    }

    /// <summary>Minimises the window while that happens, for so many seconds by the viewer's clock.</summary>
    public void StayAway(float seconds, Action meanwhile)
    {
        engine.Host.Suspend();
        meanwhile();
        engine.Host.Resume(seconds);
    }

    public void WaitFor(Func<bool> holds, string what, bool inRealTime = false)
    {
        for (var patience = new Patience(); !holds(); )
        {
            Assert.True(!patience.IsOver && errors.Count == 0, $"{what} didn't come. {string.Join('\n', errors)}");
            if (inRealTime)
                Live(.01f);
            else
                Step();
        }
    }

    public void AssertNoErrors() => Assert.True(errors.Count == 0, string.Join('\n', errors));

    public void Dispose()
    {
        EngineLog.Written -= Hear;
        engine.Dispose();
    }

    void Hear(LogKind kind, string text, object? _)
    {
        if (kind is LogKind.Error or LogKind.Exception)
            errors.Add(text);
    }

    sealed class Viewer : PellomaCommBase
    {
        public List<string> Heard = null!;
        public List<int> Seen = null!;

        protected override void OnInitialize()
        {
            Tracks!.Provider.Register<AudioTrackInfo, Loudspeaker>();
            Tracks.Provider.Register<AvatarTrackInfo, Dancer>();
            Tracks.Provider.Register<ChatTrackInfo>(_ =>
            {
                var chat = new SceneObject("chat").Add<Chat>();
                chat.Heard = Heard;
                return chat;
            });
            Tracks.Provider.Register<GiftNoticeTrackInfo>(_ =>
            {
                var gifts = new SceneObject("gifts").Add<GivenGifts>();
                gifts.Seen = Seen;
                return gifts;
            });
        }
    }

    sealed class Chat : TrackBase<ChatTrackInfo>
    {
        public List<string> Heard = null!;
        TrackDataReceiver<ChatMediaData> receiver = null!;

        protected override void OnInitialize(ChatTrackInfo info) => receiver = PreRegisterDataReceiver<ChatMediaData>();

        protected override void OnSync(ChatTrackInfo info) { }

        protected override void OnFrame()
        {
            while (receiver.Dequeue() is { } chat)
                Heard.AddRange(chat.ChatList.Select(comment => comment.Message));
        }
    }

    sealed class GivenGifts : TrackBase<GiftNoticeTrackInfo>
    {
        public List<int> Seen = null!;
        TrackDataReceiver<GiftNoticeMediaData> receiver = null!;

        protected override void OnInitialize(GiftNoticeTrackInfo info) =>
            receiver = PreRegisterDataReceiver<GiftNoticeMediaData>();

        protected override void OnSync(GiftNoticeTrackInfo info) { }

        protected override void OnFrame()
        {
            while (receiver.Dequeue() is { } given)
                Seen.AddRange(given.GiftNoticeList.Select(gift => gift.ID));
        }
    }

    sealed class Loudspeaker : TrackBase<AudioTrackInfo>
    {
        protected override void OnInitialize(AudioTrackInfo info)
        {
            var player = Manage(AddPlayer<AudioTrackPlayer>(info));
            player.UseTimer(info.Tick);
            var stream = new Quorix.AudioStream.AudioStreamPlayer();
            stream.Init(Object.Add<AudioSource>(), observeOutputSamplingRate: false);
            var form = new Quorix.AudioStream.AudioInfo
            {
                SamplingRate = (Quorix.AudioStream.SamplingRate)info.SamplingRate,
                Channel = (Quorix.AudioStream.Channel)info.Channel,
                FrameSize = info.FrameSize,
            };
            player.Setup(
                form,
                stream,
                AudioCodecProvider.Decoder(info.SamplingRate, info.Channel, info.FrameSize, useFEC: false),
                info.UseTimer
            );
        }

        protected override void OnSync(AudioTrackInfo info) { }
    }
}

/// <summary>A performer's joints without a body.</summary>
public sealed class Dancer : TrackBase<AvatarTrackInfo>
{
    public SceneObject Figure { get; private set; } = null!;
    public Transform Hips { get; private set; } = null!;
    public Transform Arm { get; private set; } = null!;

    protected override void OnInitialize(AvatarTrackInfo info)
    {
        Figure = new SceneObject("figure", Object);
        Hips = new SceneObject("bone_pelvis", Figure).Transform;
        Arm = new SceneObject("bone_arm_l", Hips.Object).Transform;
        Manage(AddPlayer<PoseTrackPlayer>(info)).Setup(Figure.Transform, Figure.Add<Animator>());
    }

    protected override void OnSync(AvatarTrackInfo info) { }
}
