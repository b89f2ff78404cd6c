using Quorix;

namespace Brevant.Share;

/// <summary>Icons of the asset bundles and of users. There is always something to show: what can't be loaded becomes the default icon.</summary>
public static class IconLoader
{
    const string DefaultIconPath = "Portraits/robot";

    public sealed class Data(Sprite sprite, bool isAsset) : IDisposable
    {
        public Sprite Sprite { get; } = sprite;

        /// <summary>The picture comes from the asset bundles, which free it once nobody holds it.</summary>
        public bool IsAsset { get; } = isAsset;

        public void Dispose()
        {
            if (!IsAsset && Sprite != DefaultIcon)
                Sprite.Dispose();
        }
    }

    public static Sprite DefaultIcon => BuiltIn.Load<Sprite>(DefaultIconPath)!;

    /// <summary>Without a name, the asset is called like the last part of the path.</summary>
    public static IFuture<Data> LoadIcon(string path, string? name = null)
    {
        var result = new Future<Data>();
        ResourceManager
            .I.Load<Sprite>(path, name ?? Path.GetFileNameWithoutExtension(path))
            .ManualHandling()
            .Observe(
                (sprite, error) =>
                    result.Success(
                        error is null && sprite is not null ? new Data(sprite, true) : new Data(DefaultIcon, false)
                    )
            );
        return result;
    }

    public static IFuture<Data> LoadUserIcon(Component host, string path, Vector2 size)
    {
        var result = new Future<Data>();
        WebRequestImage.DownloadUserIconOnLive(
            host,
            path,
            size.X,
            size.Y,
            sprite => result.Success(new Data(sprite, false)),
            () => result.Success(new Data(DefaultIcon, false))
        );
        return result;
    }
}
