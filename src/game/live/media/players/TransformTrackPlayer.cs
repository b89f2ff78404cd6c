/*
 * Moves a target along recorded samples, blending between two of them. The player seeks its mixer,
 * has it write to the target and then calls Apply, as it also does after a change of world.
 * Samples that lack a value are logged and passed over. The mixer keeps its result in recorded
 * coordinates, and the world is applied to the target only on output. OnInitialize must run before
 * Setup, as the mixer takes its receiver.
 */
using Brevant;

namespace Quorix.Pelloma.Media;

/// <summary>Moves an object as it was recorded.</summary>
public sealed class TransformTrackPlayer : TrackPlayer
{
    ITrackObjectTransform? m_Target;
    TrackDataReceiver<TransformMediaData> m_Receiver;
    TransformDataMixer? m_Mixer;

    public bool HasData => m_Receiver.Current is not null;

    public void Setup(Transform target) => Setup(new WrapTransform(target));

    public void Setup(ITrackObjectTransform target)
    {
        m_Target = target;
        m_Mixer = new TransformDataMixer(m_Receiver, 1000);
        // Places the target at once if samples are already there, without waiting for the next
        // frame.
        Update();
    }

    protected override void OnInitialize() => m_Receiver = AddReceiver<TransformMediaData>();

    public override void Update()
    {
        if (m_Mixer is null || m_Receiver.LastReceive is null)
            return;
        m_Mixer.Seek(Timeline.Tick);
        m_Mixer.Output(m_Target!, World);
        m_Target!.Apply();
    }

    protected override void OnSwapWorld(MediaWorld? from, MediaWorld? to)
    {
        MediaWorld.Swap(from, to, m_Target);
        m_Target?.Apply();
    }
}

public sealed class TransformDataMixer(TrackDataReceiver<TransformMediaData> receiver, long rangeTick)
    : MediaDataMixer<TransformMediaData>(receiver, rangeTick)
{
    const string ErrorLogMessage = "Input Data contains null!!",
        NullCheckLogMessage = "{0}.Position is null : {1}, {0}.Rotation is null : {2}, {0}.Scale is null : {3}";

    TransformMix m_Output;
    bool m_ReceiveInput;

    protected override void OnInput(long tick, TransformMediaData prev, TransformMediaData next)
    {
        // Both have to be whole, as MixOf reads all three values. Otherwise m_Output and
        // m_ReceiveInput stay as they are, so Output goes on with the last good result if it was
        // in use.
        if (IsWhole(prev) && IsWhole(next))
            Set(TransformMix.Between(MixOf(prev), MixOf(next), RateOf(tick, prev, next)));
        else
            LogError(("prev", prev), ("next", next));
    }

    protected override void OnInput(long tick, TransformMediaData data)
    {
        if (IsWhole(data))
            Set(MixOf(data));
        else
            LogError(("data", data));
    }

    protected override void OnUnInput(long tick) => m_ReceiveInput = false;

    public void Output(ITrackObjectTransform target, MediaWorld? world)
    {
        if (m_ReceiveInput)
            m_Output.Output(target, world);
    }

    void Set(TransformMix output)
    {
        m_Output = output;
        m_ReceiveInput = true;
    }

    static TransformMix MixOf(TransformMediaData data) => TransformMix.Of(data.Position, data.Scale, data.Rotation);

    static bool IsWhole(TransformMediaData data) => data is { Position: not null, Rotation: not null, Scale: not null };

    /// <summary>
    /// Writes one general message, then one for each sample, such as prev.Position is null : True.
    /// The names passed in fill {0}.
    /// </summary>
    static void LogError(params (string Name, TransformMediaData Data)[] inputs)
    {
        AppLog.Default.Error(ErrorLogMessage);
        foreach (var (name, data) in inputs)
            AppLog.Default.Error(
                NullCheckLogMessage,
                name,
                data.Position is null,
                data.Rotation is null,
                data.Scale is null
            );
    }
}
