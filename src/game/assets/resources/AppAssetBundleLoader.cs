using System.IO.Hashing;
using System.Text;
using Brevant.Assets;
using Quorix;
using Quorix.AssetBundles;
using Quorix.AssetBundles.Manifest;
using Quorix.FileDownload;
using Quorix.FutureEx;

namespace Brevant;

/// <summary>The names under which the content for this machine is kept.</summary>
public static class PlatformConstants
{
    public const string Identifier = "a";
    public const string BundleDirectoryName = "a";
}

/// <summary>The bundle library as this game sets it up: it takes asset paths in place of bundle names.</summary>
public static class AppAssetBundleLoader
{
    const string ManifestFolder = "manifest/";
    const string ManifestAsset = "custom_manifest";

    public static bool Initialized => AssetBundleLoader.Initialized;

    public static AssetBundleLoaderConfig CreateConfig(string assetBaseUrl)
    {
        var config = AssetBundleLoaderConfig.CreateDefault(false);
        config.BundleEnvironmentType = BundleEnvironmentType.Network;
        config.BundleExt = ".ab";
        config.ManifestExt = ".ab";
        config.StreamingAssetsPrefix = "assets/";
        config.ManifestCreator = ManifestCreator;
        config.PlatformPrefix = PlatformConstants.BundleDirectoryName + "/";
        config.AssetBaseUrl = assetBaseUrl + config.PlatformPrefix;
        config.Concurrency = 20;
        config.FileDownloaderConfig.Directory = "AssetBundle";
        return config;
    }

    public static IManifest? ManifestCreator(string name, Holder holder) =>
        (
            holder.LoadAsset(ManifestAsset, typeof(DefaultCustomManifestDataAsset)) as DefaultCustomManifestDataAsset
        )?.CreateManifest(name);

    public static void Initialize(string assetBaseUrl, Action<AssetBundleLoaderConfig>? configure = null)
    {
        var config = CreateConfig(assetBaseUrl);
        configure?.Invoke(config);
        AssetBundleLoader.Initialize(config);
    }

    public static string GetManifestName(string hash) => ManifestFolder + hash;

    public static AssetLoading<IManifest?> LoadManifest(string hash)
    {
        AssetBundleLoader.SetManifestVersion(GetManifestName(hash), hash, 0);
        return AssetBundleLoader.LoadManifest();
    }

    public static string GetBundlePath(string path) => BundleNameConversion.ToBundleName(path);

    public static IFuture<Holder> LoadBundle(string path) =>
        AssetBundleLoader.Load(GetBundlePath(path), Priority.Normal);

    public static IFuture<bool> LoadScene(string path, string sceneName) =>
        LoadBundle(path).Concat(holder => (IFuture<bool>)holder.LoadSceneAsync(sceneName, true)).Expand();

    public static IFuture<T> Load<T>(string path) => Load<T>(path, Path.GetFileNameWithoutExtension(path));

    public static IFuture<T> Load<T>(string path, string name) =>
        LoadBundle(path).Concat(holder => (IFuture<T>)holder.LoadAssetAsync<T>(name.ToLowerInvariant())).Expand();

    /// <summary>Large and small ones take turns by chance, so that a bar fills evenly.</summary>
    public static PreDownloadContext PreDownload(IEnumerable<string> names) =>
        AssetBundleLoader.PreDownload(
            names.Select(GetBundlePath).OrderBy(path => Crc32.HashToUInt32(Encoding.UTF8.GetBytes(path))),
            Priority.Normal
        );

    /// <summary>Returns the number of bytes to download.</summary>
    public static long GetPreDownloadSize(IEnumerable<string>? names) =>
        names is null ? 0 : AssetBundleLoader.GetPreDownloadSize(names.Select(GetBundlePath));

    /// <summary>Fails what waits and unloads all bundles; what was loaded from them stays usable.</summary>
    public static IFuture<bool> Abort() => Initialized ? AssetBundleLoader.Abort(false) : FutureHelper.Successed;

    /// <summary>Clears all that was ever downloaded: bundles, web images, films, archives and the master data.</summary>
    public static IFuture<bool> RemoveCacheFile(Action? onComplete = null) =>
        Abort()
            .ObserveSuccess(_ =>
            {
                var config = FileDownloaderConfig.CreateDefault(false);
                config.Directory = "";
                var downloader = new FileDownloader(config);
                downloader.RemoveAllCache();
                downloader.Abort();
                onComplete?.Invoke();
            });
}
