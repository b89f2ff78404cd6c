using Brevant.Live;
using LocalServers;
using Quorix.Pelloma;
using Quorix.Pelloma.Media;
using Quorix.SimpleEvent;
using Tests.Engine;

namespace Tests.Game.Live.Media;

/// A viewer before a stage with one figure, without the game around.
public sealed class Hall : IDisposable
{
    readonly BareEngine engine = new();
    readonly List<string> errors = [];
    int stepped;

    public Hall()
    {
        EngineLog.Written += Hear;
        StaticSerializerWrapper.Init();
        Comm = new SceneObject("live").Add<Viewer>();
    }

    public PellomaCommBase Comm { get; }
    public EventDispatcher<EventHandlerAttribute> Events { get; } = new();

    /// The performer of that number, once she is there.
    public Dancer? Dancer(int pellomaId) => Comm.Tracks?.Find<Dancer>(10 + pellomaId);

    public void Step(int frames = 1)
    {
        for (var i = 0; i < frames; i++)
        {
            engine.Step();
            // Files and segments are read beside the main thread.
            if (++stepped % 4 == 0)
                Thread.Sleep(1);
        }
    }

    public void WaitFor(Func<bool> holds, string what)
    {
        for (var i = 0; !holds(); i++)
        {
            Assert.True(i < 20000 && errors.Count == 0, $"{what} didn't come. {string.Join('\n', errors)}");
            Step();
        }
    }

    public void Dispose()
    {
        engine.Dispose();
        EngineLog.Written -= Hear;
        Assert.Empty(errors);
    }

    void Hear(LogKind kind, string text, object? _)
    {
        if (kind is LogKind.Error or LogKind.Exception)
            errors.Add(text);
    }

    sealed class Viewer : PellomaCommBase
    {
        protected override void OnInitialize()
        {
            Tracks!.Provider.Register<AudioTrackInfo, Loudspeaker>();
            Tracks.Provider.Register<AvatarTrackInfo, Dancer>();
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

/// Joints without a body.
public sealed class Dancer : TrackBase<AvatarTrackInfo>
{
    public SceneObject Figure { get; private set; }
    public Transform Hips { get; private set; }
    public Transform Arm { get; private set; }

    protected override void OnInitialize(AvatarTrackInfo info)
    {
        Figure = new SceneObject("figure", Object);
        Hips = new SceneObject("bone_pelvis", Figure).Transform;
        Arm = new SceneObject("bone_arm_l", Hips.Object).Transform;
        Manage(AddPlayer<PoseTrackPlayer>(info)).Setup(Figure.Transform, Figure.Add<Animator>());
    }

    protected override void OnSync(AvatarTrackInfo info) { }
}
