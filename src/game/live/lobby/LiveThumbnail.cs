using Quorix;
using Quorix.FutureEx;

namespace Brevant;

/// <summary>Loads the thumbnail of a live into an image, from its address on the web or else from a bundle. Only the last request counts; a repeated one changes nothing.</summary>
public sealed class LiveThumbnail(Image image, Action<bool> onLoading) : IDisposable
{
    const string AssetPath = "Textures/LiveSelect/Thumbnail/{0}";

    RunningTask? m_Download;
    IFuture<Sprite>? m_Loading;
    Texture? m_Texture;
    (string?, string)? m_Asked;

    public void Load(string? webPath, int id) => Load(webPath, string.Format(AssetPath, id));

    public void Load(string? webPath, string assetPath)
    {
        if (m_Asked == (webPath, assetPath))
            return;
        m_Asked = (webPath, assetPath);
        Stop();
        onLoading(true);
        if (string.IsNullOrEmpty(webPath))
            LoadAsset(assetPath);
        else
            m_Download = ResourceManager.I.RequestWebImage(
                webPath,
                1,
                texture =>
                {
                    if (texture is null)
                        LoadAsset(assetPath);
                    else
                        Show(texture);
                },
                _ => LoadAsset(assetPath)
            );
    }

    public void Dispose()
    {
        Stop();
        m_Texture?.Free();
        m_Texture = null;
    }

    void LoadAsset(string path)
    {
        m_Loading = ResourceManager.I.LoadSingle<Sprite>(path);
        m_Loading.ObserveSuccess(Show).ObserveFail(_ => m_Asked = null);
    }

    void Show(Texture texture)
    {
        var before = m_Texture;
        m_Texture = texture;
        Show(Sprite.Create(texture, new Rect(0, 0, texture.Width, texture.Height), new Vector2(0.5f)));
        before?.Free();
    }

    void Show(Sprite sprite)
    {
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
