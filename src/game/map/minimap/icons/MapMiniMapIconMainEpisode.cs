using Brevant.Net;

namespace Brevant;

/// <summary>The place where the story goes on, at a person or a sign.</summary>
public class MapMiniMapIconMainEpisode : MapMiniMapIconCommon
{
    const string ThumbPath = "Textures/Mission/Episode/Thumbnail";
    const string FileNameFormat = "Story_thum{0:D2}";

    SceneObject m_EpisodeRoot;
    SceneObject m_SignboardRoot;

    /// <summary>A violet face, as the creatures have that hold what the story asks for.</summary>
    SceneObject m_ParcelRoot;
    ImageBundleHelper m_ThumbnailImageHelper;

    /// <summary>There are many parcels, but one place where the story goes on.</summary>
    public override bool IsNeeded => base.IsNeeded || !m_ParcelRoot.ActiveSelf;

    public override void Setup(MiniMapIconManager.MiniMapIconParam param, MiniMapView view)
    {
        base.Setup(param, view);
        var episode = (MainEpisode)param.Data!;
        var isSign = episode.ClearConditionType == ClearConditionType.ShowSignboard;
        var isParcel = episode.IsParcelTarget;
        m_SignboardRoot.ActiveSelf = isSign;
        m_ParcelRoot.ActiveSelf = isParcel;
        m_EpisodeRoot.ActiveSelf = !isSign && !isParcel;
        if (m_EpisodeRoot.ActiveSelf)
            m_ThumbnailImageHelper.Load(ThumbPath, string.Format(FileNameFormat, episode.EpisodeNum));
    }
}
