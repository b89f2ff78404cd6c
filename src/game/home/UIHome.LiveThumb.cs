/*
 * Keeps the home's live picture up to date. `ApplyLiveThumb` gets the first picture from
 * `Initialize` and later ones from heartbeats, ends the load that is running, and takes the new
 * picture from the web if it has a thumbnail path, else from a bundle. Both ways end in
 * `ApplyLiveThumbImpl`, which shows the sprite and sets the badge. `DisposeContext` also runs when
 * the home is destroyed.
 */
using Brevant.Net;
using Brevant.UI;

namespace Brevant;

/// <summary>The picture of the live that is on, or comes next. Each heartbeat may bring another one; only the latest shows.</summary>
public partial class UIHome
{
    const int RetryNum = 3;

    Image m_LiveThumbImage;
    SceneObject m_LiveBadge;

    /// <summary>Null before the first picture shows.</summary>
    HomeLiveThumbnail? m_Thumb;

    /// <summary>Counts changes of the picture: loads that began with an older number are dropped.</summary>
    int m_ThumbRevision;
    RunningTask? m_DownloadCoroutine;
    LoadingContext<Sprite>? m_LoadingContext;
    UIImageLoadingIndicator? m_LoadingIcon;

    /// <summary>What came from the web, until the next picture does.</summary>
    Texture? m_ThumbTexture;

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
        // `m_Thumb` is set only when a picture shows, so a heartbeat that repeats one whose load
        // failed starts it again with fresh retries.
        if (HomeLiveThumbnail.IsEqual(m_Thumb, thumb))
            return;
        // True only for the first picture, when the number goes from 0 to 1; the icon is made
        // once.
        if (m_ThumbRevision++ == 0)
            m_LoadingIcon = UIImageLoadingIndicator.Create(m_LiveThumbImage.Object.Parent!.Transform, new());
        DisposeContext();
        if (string.IsNullOrEmpty(thumb.ThumbnailPath))
            LoadSpriteFromBundle(thumb);
        else
            LoadSpriteFromWebRequest(thumb, RetryNum, m_ThumbRevision);
    }

    void LoadSpriteFromBundle(HomeLiveThumbnail thumb)
    {
        m_LoadingContext = ResourceManager.I.Load<Sprite>(thumb.AssetPath);
        m_LoadingContext.ObserveSuccess(sprite => ApplyLiveThumbImpl(thumb, sprite));
    }

    /// <summary>
    /// With 3 retries there are at most four requests, with `retries` at 3, 2, 1 and 0. The
    /// revision is handed on unchanged, so retries end once a newer picture is asked for.
    /// </summary>
    void LoadSpriteFromWebRequest(HomeLiveThumbnail thumb, int retries, int revision)
    {
        var isFailed = false;
        m_DownloadCoroutine = ResourceManager.I.RequestWebImage(
            thumb.ThumbnailPath,
            version: 1,
            texture =>
            {
                if (texture is null || revision != m_ThumbRevision)
                    return;
                ApplyLiveThumbImpl(
                    thumb,
                    Sprite.Create(texture, new Rect(0, 0, texture.Width, texture.Height), Vector2.Zero)
                );
                // The old texture is freed only now, because the sprite on show used it until the
                // line above.
                m_ThumbTexture?.Free();
                m_ThumbTexture = texture;
            },
            _ =>
            {
                // A failure may be reported twice.
                if (!isFailed && retries > 0 && revision == m_ThumbRevision)
                    LoadSpriteFromWebRequest(thumb, retries - 1, revision);
                isFailed = true;
            }
        );
    }

    void ApplyLiveThumbImpl(HomeLiveThumbnail thumb, Sprite sprite)
    {
        m_Thumb = thumb;
        m_LiveThumbImage.Sprite = sprite;
        m_LiveThumbImage.Object.ActiveSelf = true;
        m_LiveBadge.ActiveSelf = IsLiveState(thumb);
        if (m_LoadingIcon.Exists())
            m_LoadingIcon.Object.Destroy();
    }

    void DisposeContext()
    {
        m_DownloadCoroutine?.Stop();
        m_LoadingContext?.Dispose();
        m_DownloadCoroutine = null;
        m_LoadingContext = null;
    }
}
