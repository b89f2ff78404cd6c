/*
 * Fills m_rawImage through ResourceManager, which gets the picture by path and version.
 * RequestImage stops the earlier download and retry, shows the sign and starts the request; its
 * error callback plans RetryLater, which calls RequestImage again after the interval. The widget
 * owns the texture in m_LoadedTexture and frees it when another replaces it or on destruction.
 */
using System.Collections;

namespace Brevant;

/// <summary>Shows a versioned picture of the web that is kept on this machine. What fails is tried again every half minute.</summary>
public class WebRawImage : Component
{
    const float AutoRetryInterval = 30;

    Picture m_rawImage;
    bool m_isSetNativeSize;
    float m_LoadingIndicatorScale = -1;
    Texture? m_LoadedTexture;
    RunningTask? m_download,
        m_AutoRetry;
    ImageLoadingSign? m_LoadingIndicator;

    ImageLoadingSign Sign =>
        m_LoadingIndicator ??= new ImageLoadingSign(m_rawImage, m_rawImage.Transform)
        {
            Scale = m_LoadingIndicatorScale,
        };

    public void SetLoadingIndicatorScale(float scale) => Sign.Scale = m_LoadingIndicatorScale = scale;

    public void SetHeight(float height) => m_rawImage.Box.Size = m_rawImage.Box.Size with { Y = height };

    public void RequestImage(string path, int version, Action? onComplete = null)
    {
        // Returns before anything is stopped, so an empty path leaves the present picture and a
        // running load as they are.
        if (string.IsNullOrEmpty(path) || !ResourceManager.IsValid())
            return;
        m_AutoRetry?.Stop();
        m_download?.Stop();
        Sign.Start();
        m_download = ResourceManager.I.RequestWebImage(
            path,
            version,
            texture =>
            {
                Sign.End();
                if (texture is null)
                    return;
                m_LoadedTexture?.Free();
                m_rawImage.Texture = m_LoadedTexture = texture;
                onComplete?.Invoke();
                if (m_isSetNativeSize)
                    m_rawImage.UseTextureSize();
            },
            _ =>
            {
                // The sign isn't ended here: it keeps turning until a retry brings an answer.
                m_AutoRetry?.Stop();
                m_AutoRetry = ResourceManager.I.Run(RetryLater(path, version));
            }
        );
    }

    protected override void OnDestroyed()
    {
        m_AutoRetry?.Stop();
        m_LoadingIndicator?.End();
        m_download?.Stop();
        // The picture lets go of the texture first, since it is freed right after.
        if (m_rawImage.Exists())
            m_rawImage.Texture = null;
        m_LoadedTexture?.Free();
    }

    IEnumerator RetryLater(string path, int version)
    {
        yield return WaitFor.RealSeconds(AutoRetryInterval);
        if (this.Exists())
            RequestImage(path, version);
    }
}
