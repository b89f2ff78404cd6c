using Quorix.AssetBundles.Manifest;
using Quorix.FileDownload;

namespace Quorix.AssetBundles;

public enum BundleEnvironmentType
{
    Network = 0,
    Editor = 1,
    StreamingAssets = 2,
}

/// <summary>How bundles are found and loaded. Filled before the loader is made, and only read afterwards.</summary>
public sealed class AssetBundleLoaderConfig
{
    public FileDownloaderConfig FileDownloaderConfig = null!;

    /// <summary>How many bundles load at once.</summary>
    public int Concurrency;
    public Retry Retry = Retry.Auto(3);

    /// <summary>Appended to a name that doesn't end with it.</summary>
    public string BundleExt = "";
    public string ManifestExt = "";
    public string PlatformPrefix = "";
    public string AssetBaseUrl = "";
    public string StreamingAssetsPrefix = "";
    public BundleEnvironmentType BundleEnvironmentType = BundleEnvironmentType.Network;
    public LoadingMethodCreator Method = LoadingMethod.Default;

    /// <summary>Makes the manifest from its name and its loaded bundle.</summary>
    public Func<string, Holder, IManifest?> ManifestCreator = (name, holder) =>
        holder.LoadAsset("AssetBundleManifest", typeof(AssetBundleManifest)) is AssetBundleManifest manifest
            ? new DefaultManifest(name, manifest)
            : null;

    /// <summary>Makes a bundle's address from its name and version, in place of the environment's rule.</summary>
    public Func<string, string, string>? CustomUrlCreator;

    public static AssetBundleLoaderConfig CreateDefault(bool useCacheDir) =>
        new()
        {
            FileDownloaderConfig = FileDownloaderConfig.CreateDefault(useCacheDir),
            Concurrency = 5,
            BundleExt = ".ab",
            PlatformPrefix = "a/",
        };
}
