/*
 * Loads a picture from the web into a widget and keeps trying while it can't be had.
 * DownloadAndApplyImage resets the attempts and goes through Begin to Download, which loops until
 * a picture arrives or m_RetryCount runs out; then RetryLater waits and enters Begin again. A
 * success ends in Show, a failure in ShowDefault. m_lastLoadingURL holds the address of the last
 * picture loaded, and is empty once the default took its place.
 */
using System.Collections;

namespace Brevant;

/// <summary>Shows the picture at an address. What fails is tried again at once for a while, and then every half minute; meanwhile there is the default picture.</summary>
public class UIWebRequestImage : Component
{
    const float AutoRetryInterval = 30;

    public int RETRY_COUNT = 10;
    public Texture? DefaultImage;

    /// <summary>Resizes the box to the picture.</summary>
    bool m_SetNativeSize;
    float m_LoadingIndicatorScale = -1;

    string m_lastLoadingURL = "";
    Picture? m_IconImageCache;
    ImageLoadingSign? m_LoadingIndicator;
    Texture? m_LoadedTexture;
    RunningTask? m_download,
        m_AutoRetry;
    /// <summary>
    /// Attempts left after the present one: 10 allows 11 in the first series, while 0, as
    /// RetryLater sets it, allows a single one.
    /// </summary>
    int m_RetryCount;

    public Picture IconImage => m_IconImageCache ??= Object.Get<Picture>()!;
    ImageLoadingSign Sign =>
        m_LoadingIndicator ??= new ImageLoadingSign(IconImage, Transform) { Scale = m_LoadingIndicatorScale };

    /// <summary>Runs the loads, since the widget's own object may be hidden meanwhile.</summary>
    Component Host => UIManager.IsValid() ? UIManager.I : this;

    public void SetLoadingIndicatorScale(float scale) => Sign.Scale = m_LoadingIndicatorScale = scale;

    /// <summary>Calls `onFailed` once, after the first series of attempts.</summary>
    public void DownloadAndApplyImage(string url, Action? onComplete = null, Action? onFailed = null)
    {
        IconImage.Object.ActiveSelf = true;
        m_RetryCount = RETRY_COUNT;
        m_AutoRetry?.Stop();
        Begin(url, onComplete, onFailed);
    }

    protected override void OnCreated()
    {
        // A download asked for earlier may have set the picture or still be running, and the
        // default mustn't replace it.
        if (IconImage.Texture is null && m_download is not { IsRunning: true })
            ShowDefault();
    }

    protected override void OnDestroyed()
    {
        m_AutoRetry?.Stop();
        m_LoadingIndicator?.End();
        m_download?.Stop();
        m_LoadedTexture?.Free();
    }

    void Begin(string url, Action? onComplete, Action? onFailed)
    {
        // Stopping the previous download keeps a slower answer for an old address from replacing
        // the new picture.
        m_download?.Stop();
        m_download = Host.Run(Download(url, onComplete, onFailed));
    }

    IEnumerator Download(string url, Action? onComplete, Action? onFailed)
    {
        Texture? texture = null;
        while (url != "")
        {
            using var request = new WebCall(url).Send();
            // A picture already loaded from this address stays visible during the reload, with no
            // sign in its place.
            if (url != m_lastLoadingURL)
                Sign.Start();
            yield return request;
            if (!this.Exists())
                yield break;
            if (request.Error is null)
            {
                var reading = Task.Run(request.Picture);
                yield return reading;
                texture = reading.Result;
                if (this.Exists())
                    break;
                // The widget went away during the reading, so the texture has no other owner to
                // free it.
                texture?.Free();
                yield break;
            }
            if (--m_RetryCount >= 0)
                continue;
            m_AutoRetry?.Stop();
            m_AutoRetry = Host.Run(RetryLater(url));
            break;
        }
        if (texture is null)
        {
            // Nothing will come in place of the sign.
            if (url == "")
                m_LoadingIndicator?.End();
            onFailed?.Invoke();
            ShowDefault();
            yield break;
        }
        m_LoadedTexture?.Free();
        m_LoadedTexture = texture;
        texture.AssetName += "(uiWebRequestImage)";
        m_lastLoadingURL = url;
        Sign.End();
        onComplete?.Invoke();
        Show(texture);
    }

    IEnumerator RetryLater(string url)
    {
        yield return WaitFor.RealSeconds(AutoRetryInterval);
        m_RetryCount = 0;
        if (this.Exists())
            Begin(url, null, null);
    }

    void Show(Texture texture)
    {
        IconImage.Object.ActiveSelf = true;
        IconImage.Texture = texture;
        if (m_SetNativeSize)
            IconImage.UseTextureSize();
    }

    void ShowDefault()
    {
        // Forgetting the address lets the next load of the same one show the sign again.
        m_lastLoadingURL = "";
        // Without a default image a turning sign stays for the retries; the object is hidden only
        // when no sign is shown.
        if (DefaultImage is not null)
        {
            Sign.End();
            Show(DefaultImage);
        }
        else if (!Sign.IsShown)
        {
            IconImage.Texture = null;
            IconImage.Object.ActiveSelf = false;
        }
    }
}

/// <summary>Several widgets that show the same picture.</summary>
public sealed class MultiIcon : Component
{
    UIWebRequestImage[] m_images = [];

    public void Set(string url)
    {
        foreach (var image in m_images)
            image.DownloadAndApplyImage(url);
    }

    /// <summary>
    /// An empty address skips the loop in Download, so the widgets fall back to their default and
    /// no retry is planned.
    /// </summary>
    public void Clear() => Set("");
}
