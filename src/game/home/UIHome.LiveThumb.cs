using Brevant.Net;
using Brevant.UI;

namespace Brevant;

/// <summary>The picture of the live that is on, or comes next. Each heartbeat may bring another one.</summary>
public partial class UIHome
{
    Image m_LiveThumbImage;
    SceneObject m_LiveBadge;

    [NonSerialized]
    LiveThumbnail? m_Thumb;
    UIImageLoadingIndicator? m_LoadingIcon;

    static bool IsLiveState(HomeLiveThumbnail? thumb) =>
        thumb is not null
        && thumb.State
            is LiveStatusState.Live
                or LiveStatusState.LivePrivate
                or LiveStatusState.Error
                or LiveStatusState.Ready
                or LiveStatusState.After;

    void OnHeartbeatReceive(GameUpdateGameInfoResponse response) => ApplyLiveThumb(response.LiveThumbnail);

    void ApplyLiveThumb(HomeLiveThumbnail? next)
    {
        var thumb = next ?? HomeLiveThumbnail.EndingThumb;
        m_LiveBadge.ActiveSelf = IsLiveState(thumb);
        m_Thumb ??= new LiveThumbnail(m_LiveThumbImage, ShowLoading);
        m_Thumb.Load(thumb.ThumbnailPath, thumb.AssetPath);
    }

    /// <summary>The sign turns only before the first picture. Later ones take the place of the last.</summary>
    void ShowLoading(bool isLoading)
    {
        if (isLoading)
            m_LoadingIcon ??= UIImageLoadingIndicator.Create(m_LiveThumbImage.Object.Parent!.Transform, new());
        else if (m_LoadingIcon.Exists())
            m_LoadingIcon.Object.Destroy();
        m_LiveThumbImage.Object.ActiveSelf |= !isLoading;
    }
}
