/*
 * Fills an Image with one picture at a time. Load prefers the web address and falls back to the
 * asset of the id when the address is empty, the download fails or it brings no texture. Both
 * routes end in Show, which sets the sprite and reports that loading is over.
 */
using Quorix;
using Quorix.FutureEx;

namespace Brevant;

/// <summary>Loads the thumbnail of a live into an image, from its URL or else by its id. Only the last request counts; a repeated one changes nothing.</summary>
public sealed class LiveThumbnail(Image image, Action<bool> onLoading) : IDisposable
{
    const string AssetPath = "Textures/LiveSelect/Thumbnail/{0}";

    RunningTask? m_Download;
    IFuture<Sprite>? m_Loading;
    Texture? m_Texture;
    (string?, int)? m_Asked;

    public void Load(string? webPath, int id)
    {
        // Returns before Stop, so a repeated request leaves a running load alone.
        if (m_Asked == (webPath, id))
            return;
        m_Asked = (webPath, id);
        Stop();
        onLoading(true);
        if (string.IsNullOrEmpty(webPath))
            LoadAsset(id);
        else
            m_Download = ResourceManager.I.RequestWebImage(
                webPath,
                1,
                texture =>
                {
                    if (texture is null)
                        LoadAsset(id);
                    else
                        Show(Whole(m_Texture = texture));
                },
                _ => LoadAsset(id)
            );
    }

    public void Dispose()
    {
        Stop();
        m_Texture?.Free();
        m_Texture = null;
    }

    void LoadAsset(int id)
    {
        m_Loading = ResourceManager.I.LoadSingle<Sprite>(string.Format(AssetPath, id));
        // Forgets the failed request; otherwise the same one would be taken for a repetition and
        // not be tried again.
        m_Loading.ObserveSuccess(Show).ObserveFail(_ => m_Asked = null);
    }

    static Sprite Whole(Texture texture) =>
        Sprite.Create(texture, new Rect(0, 0, texture.Width, texture.Height), new Vector2(0.5f));

    void Show(Sprite sprite)
    {
        // The image can be gone by the time a load finishes.
        if (!image.Exists())
            return;
        image.Sprite = sprite;
        onLoading(false);
    }

    void Stop()
    {
        m_Download?.Stop();
        m_Loading?.Dispose();
    }
}
