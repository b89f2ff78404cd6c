using Quorix.FileDownload;

namespace Quorix.AssetBundles;

/// The load of an asset or scene from a bundle. A missing one is a success without a value.
public sealed class AssetLoading<T> : Loading<T>
{
    public AssetLoading() { }

    public AssetLoading(T asset) => Success(asset);

    public AssetLoading(Exception error) => Fail(error);

    /// A new result that has already failed.
    public static AssetLoading<T> Empty => new(new InvalidOperationException("empty"));
}

/// A bundle on its way, with the handle that its caller owns.
public sealed class BundleLoading : Loading<Holder>
{
    public BundleLoading() { }

    public BundleLoading(Holder holder) => Success(holder);

    public BundleLoading(Exception error) => Fail(error);

    /// The next result that waits for the same request.
    public BundleLoading? Next;
}
