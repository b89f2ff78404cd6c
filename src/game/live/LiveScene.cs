namespace Brevant.Live;

/// A show.
public class LiveScene : SceneWithSign<object>
{
    LiveStageColorHandler? m_ColorHandler;

    protected override string SignText => "ライブ";
    protected override SoundId.BGM[] GetBgmId() => [SoundId.BGM.Live];

    /// Gives the stage its colours.
    public void UpdateColor(LiveColorData data)
    {
        if (!m_ColorHandler.Exists()) m_ColorHandler = SceneObject.FindAny<LiveStageColorHandler>();
        if (m_ColorHandler.Exists() && data.Objects.Length > 0) m_ColorHandler.Set(data.Objects[0]);
    }
}
