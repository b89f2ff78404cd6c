namespace Quorix.AssetBundles;

/// <summary>The list of bundles: for each its version, which is also its key, its checksum, its size and its dependencies.</summary>
public interface IManifest
{
    string GetManifestVersion();
    string[] GetAllAssetBundles();

    /// <summary>All bundles that it needs, with what those need in turn.</summary>
    string[] GetAllDependencies(string assetBundleName);
    string GetAssetBundleVersion(string assetBundleName);

    /// <summary>0: nothing is checked.</summary>
    uint GetAssetBundleCrc(string assetBundleName);
    int GetAssetBundleSize(string assetBundleName);
}
