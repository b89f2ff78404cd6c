/*
 * Moves a target along recorded samples and keeps samples of different groups apart. The player
 * seeks its mixer to the timeline's tick and lets it write the result to the target; the mixer
 * blends two samples only if they share a group. OnInitialize must come before Setup, which builds
 * the mixer on the receiver. TransformGroup is the component that holds an object's group number.
 */
namespace Quorix.Pelloma.Media;

/// <summary>Plays an object's recorded movement. The object jumps instead of gliding when its group changes.</summary>
public sealed class TransformGroupTrackPlayer : TrackPlayer
{
    ITrackObjectTransform? m_Target;
    TrackDataReceiver<TransformGroupMediaData> m_Receiver;
    TransformGroupDataMixer? m_Mixer;
    bool m_IsSync = true;

    public bool HasData => m_Receiver.Current is not null;

    public void Setup(Transform target, Action? onChangeGroup)
    {
        m_Target = new WrapTransform(target);
        m_Mixer = new TransformGroupDataMixer(m_Receiver, 1000);
        m_Mixer.SetChangeGroup(onChangeGroup);
        Update();
    }

    /// <summary>
    /// Replaces the callback given to Setup; before Setup there is no mixer and the call has no
    /// effect.
    /// </summary>
    public void SetChangeGroupFunc(Action? onChangeGroup) => m_Mixer?.SetChangeGroup(onChangeGroup);

    /// <summary>Samples go on arriving meanwhile.</summary>
    public void PauseSync() => m_IsSync = false;

    public void ResumeSync() => m_IsSync = true;

    protected override void OnInitialize() => m_Receiver = AddReceiver<TransformGroupMediaData>();

    public override void Update()
    {
        if (!m_IsSync || m_Mixer is null || m_Receiver.LastReceive is null)
            return;
        m_Mixer.Seek(Timeline.Tick);
        m_Mixer.Output(m_Target!, World);
    }

    protected override void OnSwapWorld(MediaWorld? from, MediaWorld? to) => MediaWorld.Swap(from, to, m_Target);

    protected override void OnDispose() => m_Mixer?.SetChangeGroup(null);
}

public sealed class TransformGroupDataMixer(TrackDataReceiver<TransformGroupMediaData> receiver, long rangeTick)
    : MediaDataMixer<TransformGroupMediaData>(receiver, rangeTick)
{
    TransformMix m_Output;
    bool m_ReceiveInput;

    /// <summary>Raised in each frame between two samples of different groups.</summary>
    public event Action? OnChangeGroup;

    /// <summary>
    /// Assigns rather than adds, so one call drops the earlier handlers, and null leaves none.
    /// </summary>
    public void SetChangeGroup(Action? onChangeGroup) => OnChangeGroup = onChangeGroup;

    protected override void OnInput(long tick, TransformGroupMediaData prev, TransformGroupMediaData next)
    {
        if (prev.Group == next.Group)
        {
            m_Output = TransformMix.Between(MixOf(prev), MixOf(next), RateOf(tick, prev, next));
            m_ReceiveInput = true;
            return;
        }
        // Takes one sample whole: between samples at ticks 1000 and 1100, tick 1050 gives prev and
        // 1100 gives next.
        OnInput(tick, tick < next.Tick ? prev : next);
        // Comes before Output, so the target is still at its old place when the callback runs.
        OnChangeGroup?.Invoke();
    }

    protected override void OnInput(long tick, TransformGroupMediaData data)
    {
        m_Output = MixOf(data);
        m_ReceiveInput = true;
    }

    /// <summary>
    /// Output then writes nothing, and the target stays where it was.
    /// </summary>
    protected override void OnUnInput(long tick) => m_ReceiveInput = false;

    public void Output(ITrackObjectTransform target, MediaWorld? world)
    {
        if (m_ReceiveInput)
            m_Output.Output(target, world);
    }

    static TransformMix MixOf(TransformGroupMediaData data) =>
        TransformMix.Of(data.Position, data.Scale, data.Rotation);
}

/// <summary>The number of the group that an object is in while it is recorded.</summary>
public sealed class TransformGroup : Component
{
    public int Group { get; set; }

    public void Set(int group) => Group = group;
}
