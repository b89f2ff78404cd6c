using Quorix.Diagnostics;
using Quorix.FileDownload;
using Quorix.FutureEx;
using Quorix.Logging;

namespace Quorix.AssetBundles;

/// <summary>
/// Turns bundle names into loaded bundles. `Initialize`, name the manifest, and `Load`.
/// Without a loader the counts answer -1 or 0; everything else is an error that says so.
/// </summary>
public static class AssetBundleLoader
{
    public static readonly LogContext Log = LibraryLogs.Context.CreateContext("assetbundle", LogForwardMode.Mixed);

    public static AssetBundleLoaderImpl? Impl { get; private set; }
    public static bool Initialized => Impl.Exists();

    /// <summary>Loads everything synchronously, inside the frame that asks for it.</summary>
    public static bool ForceSync
    {
        get => Needed.ForceSync;
        set => Needed.ForceSync = value;
    }

    static AssetBundleLoaderImpl Needed =>
        Impl ?? throw new InvalidOperationException("there is no bundle loader: initialize it first");

    /// <summary>Does nothing while there is a loader.</summary>
    public static void Initialize(AssetBundleLoaderConfig config)
    {
        if (!Initialized)
            Impl = AssetBundleLoaderImpl.Create(config);
    }

    public static bool SetManifestVersion(string manifestVersion, uint crc) =>
        SetManifestVersion(manifestVersion, manifestVersion, crc);

    /// <summary>Returns false when it is the present one.</summary>
    public static bool SetManifestVersion(string manifestName, string manifestVersion, uint crc) =>
        Needed.SetManifestVersion(manifestName, manifestVersion, crc);

    public static AssetLoading<IManifest?> LoadManifest() => Needed.LoadManifest();

    /// <summary>Loads a bundle; a loaded one is returned at once. Each result has a handle of its own.</summary>
    public static BundleLoading Load(string name, Priority priority) => Needed.LoadBundle(name, priority);

    public static void RemoveCache() => Needed.RemoveCache();

    /// <summary>Ends the loader, then clears its download cache.</summary>
    public static IFuture<bool> SafeRemoveCache(bool unloadAll)
    {
        var loader = Needed;
        return Abort(unloadAll).ObserveComplete(loader.RemoveCache);
    }

    /// <summary>Fails all that waits, unloads all bundles and forgets the loader.</summary>
    public static IFuture<bool> Abort(bool unloadAll) => Needed.Abort(unloadAll).ObserveComplete(() => Impl = null);

    public static int GetNumberOfProcessings() => Impl?.GetNumberOfProcessings() ?? 0;

    public static int GetNumberOfDownloads(bool includeSchedules) => Impl?.GetNumberOfDownloads(includeSchedules) ?? 0;

    public static bool IsCached(string assetbundleName, string hashString) =>
        Needed.IsCached(assetbundleName, hashString);

    public static PreDownloadContext PreDownload(IEnumerable<string> names, Priority priority) =>
        Needed.PreDownload(names, priority);

    public static long GetPreDownloadSize(IEnumerable<string> names) => Needed.GetPreDownloadSize(names);

    [PerfSnapshot("asset-bundle-loader", "CurrentLoadeds", "ロード済みバンドル数")]
    public static int GetLoadeds() => Impl?.LoadedAssetBundles.Count ?? -1;

    [PerfSnapshot("asset-bundle-loader", "TotalLoadCount", "総ロード回数")]
    public static int GetTotalLoadCount() => Impl?.TotalLoadCount ?? -1;

    [PerfSnapshot("asset-bundle-loader", "TotalUnloadCount", "総アンロード回数")]
    public static int GetTotalUnloadCount() => Impl?.TotalUnloadCount ?? -1;
}
