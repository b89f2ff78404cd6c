namespace Quorix.Pelloma.Media;

/// <summary>Moves a performer's mouth.</summary>
public sealed class LipSyncTrackPlayer : TrackPlayer
{
    LipSyncDataMixer m_Mixer;
    SkinnedRenderer? m_Renderer;
    int[] m_BlendShapes = [];

    /// <summary>The face, and its shapes for Aa, E, Ih, Oh and O; below 0 where it has none.</summary>
    public void Setup(SkinnedRenderer renderer, int[] blendShapes)
    {
        m_Renderer = renderer;
        m_BlendShapes = blendShapes;
    }

    protected override void OnInitialize() => m_Mixer = new LipSyncDataMixer(AddReceiver<LipSyncMediaData>(), 1000);

    public override void Update()
    {
        if (!m_Renderer.Exists())
            return;
        m_Mixer.Seek(Timeline.Tick);
        for (var i = 0; i < m_BlendShapes.Length; i++)
            if (m_BlendShapes[i] >= 0)
                m_Renderer.SetBlendShape(m_BlendShapes[i], m_Mixer.Output[i]);
    }
}

/// <summary>Without samples the mouth closes.</summary>
public sealed class LipSyncDataMixer(TrackDataReceiver<LipSyncMediaData> receiver, long rangeTick)
    : MediaDataMixer<LipSyncMediaData>(receiver, rangeTick)
{
    /// <summary>How much of a weight the mouth loses in a second.</summary>
    const float ClosingSpeed = 5;

    readonly float[] m_Output = new float[LipSyncMediaData.WeightCount];

    public ReadOnlySpan<float> Output => m_Output;

    protected override void OnInput(long tick, LipSyncMediaData prev, LipSyncMediaData next)
    {
        var rate = RateOf(tick, prev, next);
        for (var i = 0; i < m_Output.Length; i++)
            m_Output[i] = float.Lerp(prev.GetWeight(i), next.GetWeight(i), rate);
    }

    protected override void OnInput(long tick, LipSyncMediaData data)
    {
        for (var i = 0; i < m_Output.Length; i++)
            m_Output[i] = data.GetWeight(i);
    }

    protected override void OnUnInput(long tick)
    {
        foreach (ref var weight in m_Output.AsSpan())
            weight -= Math.Clamp(weight, -ClosingSpeed * Clock.Delta, ClosingSpeed * Clock.Delta);
    }
}
