using Quorix.FileDownload;

namespace Quorix.AssetBundles;

/// <summary>The load of an asset or scene from a bundle. A missing one is a success without a value.</summary>
public sealed class AssetLoading<T> : Loading<T>
{
    public AssetLoading() { }

    public AssetLoading(T asset) => Success(asset);

    public AssetLoading(Exception error) => Fail(error);

    /// <summary>A new result that has already failed.</summary>
    public static AssetLoading<T> Empty => new(new InvalidOperationException("empty"));
}

/// <summary>A bundle on its way, with the handle that its caller owns.</summary>
public sealed class BundleLoading : Loading<Holder>
{
    public BundleLoading() { }

    public BundleLoading(Holder holder) => Success(holder);

    public BundleLoading(Exception error) => Fail(error);

    /// <summary>The next result that waits for the same request.</summary>
    public BundleLoading? Next;
}
