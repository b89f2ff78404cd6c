using Quorix.FutureEx;

namespace Brevant.Live;

/// <summary>The colours of the stage in a part of a live. They are loaded beforehand, and show when it is time.</summary>
public sealed class StageColors(Component owner)
{
    LiveColorData? m_ColorData;
    bool m_IsShown;

    /// <summary>An id below 1 stands for no colours.</summary>
    public void Load(int id)
    {
        if (id > 0)
            AppAssetBundleLoader
                .Load<LiveColorData>(string.Format(LiveColorData.AssetBundlePathFormat, id))
                .ObserveSuccess(colors =>
                {
                    m_ColorData = colors;
                    if (m_IsShown && owner.Exists())
                        Show();
                });
    }

    public void Show()
    {
        m_IsShown = true;
        if (m_ColorData is { Objects: [var first, ..] })
            SceneObject.FindAny<LiveStageColorHandler>()?.Set(first);
    }
}
