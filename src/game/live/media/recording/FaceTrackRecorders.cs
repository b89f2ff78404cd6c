namespace Quorix.Pelloma.Media;

/// <summary>Records a performer's mouth shapes.</summary>
public sealed class LipSyncTrackRecorder : SamplingTrackRecorder
{
    readonly LipSyncMediaData m_Data = new();
    SkinnedRenderer? m_Renderer;
    int[] m_BlendShapes = [];

    protected override float Interval => 0.05f;

    /// <summary>The face, and its shapes for Aa, E, Ih, Oh and O; below 0 where it has none.</summary>
    public void Setup(SkinnedRenderer renderer, int[] blendShapes)
    {
        m_Renderer = renderer;
        m_BlendShapes = blendShapes;
    }

    protected override void OnSamplingRecord()
    {
        if (!m_Renderer.Exists())
            return;
        var isChanged = false;
        for (var i = 0; i < m_BlendShapes.Length; i++)
            isChanged |= m_Data.SetWeight(i, m_BlendShapes[i] < 0 ? 0 : m_Renderer.GetBlendShape(m_BlendShapes[i]));
        if (isChanged)
            m_Data.Revision++;
        Record(m_Data);
    }
}

/// <summary>Records a performer's expression, a state of her animator.</summary>
public sealed class FacialTrackRecorder : SamplingTrackRecorder
{
    readonly AnimatorMediaData m_Data = new();
    Animator? m_Animator;

    public void Setup(Animator animator) => m_Animator = animator;

    protected override void OnSamplingRecord()
    {
        if (!m_Animator.Exists())
            return;
        if (m_Animator.Current().Name is { Length: > 0 } name && name != m_Data.StateName)
        {
            m_Data.StateName = name;
            m_Data.Revision++;
        }
        Record(m_Data);
    }
}
