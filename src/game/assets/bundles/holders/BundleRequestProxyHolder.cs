namespace Quorix.AssetBundles;

/// <summary>A developer's tool that hands out bundles in place of the server, and tells which have changed.</summary>
public interface IBundleRequestProxy
{
    bool IsAvailable { get; }
    IFuture<byte[]> RequestBundle(string name);
    string[] GetDirtyBundles();
}

public static class BundleRequestProxyHolder
{
    public static IBundleRequestProxy? Proxy { get; private set; }
    public static bool IsAvailable => Proxy is { IsAvailable: true };

    public static void Set(IBundleRequestProxy proxy) => Proxy = proxy;

    /// <summary>Removes the proxy, if it is the installed one.</summary>
    public static void Unset(IBundleRequestProxy proxy)
    {
        if (Proxy == proxy)
            Proxy = null;
    }

    public static LoadingMethod WrapRequest(string name, Func<LoadingMethod> inner) =>
        new HotReloadingMethod(Proxy!, inner);
}
