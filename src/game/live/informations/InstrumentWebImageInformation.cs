/*
 * Loads a texture from a url and puts it on a renderer's own material. Set either starts the
 * download or, on a hidden object, stores the url for OnFrame to pick up. A failure schedules Set
 * again, so a retry follows the same path.
 */
using Brevant.Realtime;
using Quorix;

namespace Brevant.Share;

/// <summary>Shows an image from the web. A failed download is repeated every ten seconds. On a hidden object, loading waits until it is shown.</summary>
public class InstrumentWebImageInformation : Component, IInstrumentCustomData, IWebImageApplier
{
    const float AutoRetryInterval = 10;

    public Renderer? Renderer;
    /// <summary>
    /// Owned by this component: freed when a new one replaces it and when the component is
    /// destroyed.
    /// </summary>
    Texture? m_LoadedTexture;
    RunningTask? m_LoadCoroutine;
    Tween? m_AutoRetryTween;
    string m_LastWebImageUrl = "";
    SyncWebImageHandler? m_Handler;

    protected override void OnCreated()
    {
        if (!GameSync.IsValid || !Renderer.Exists())
            return;
        m_Handler = Renderer.Object.Add<SyncWebImageHandler>();
        m_Handler.SetApplier(this);
    }

    public void Set(string url)
    {
        // Emptied on an active object, so that OnFrame starts a waiting url once and not in every
        // frame.
        m_LastWebImageUrl = Active ? "" : url;
        if (!Active)
            return;
        m_Handler?.SetUrl(url);
        // Ends the running download and a pending retry, which would otherwise bring back the
        // older url.
        Stop();
        m_LoadCoroutine = WebRequestImage.DownloadTexture2D(this, url, Show, () =>
            m_AutoRetryTween = Tween.Call(AutoRetryInterval, () => Set(url), this, inRealTime: true)
        );
    }

    protected override void OnFrame()
    {
        if (m_LastWebImageUrl != "")
            Set(m_LastWebImageUrl);
    }

    protected override void OnDestroyed()
    {
        Stop();
        m_LoadedTexture?.Free();
    }

    void Show(Texture texture)
    {
        m_LoadedTexture?.Free();
        m_LoadedTexture = texture;
        Renderer?.OwnMaterial.Values.SetTexture("_MainTex", texture);
    }

    void Stop()
    {
        m_LoadCoroutine?.Stop();
        m_AutoRetryTween?.Kill();
        m_LoadCoroutine = null;
        m_AutoRetryTween = null;
    }
}
