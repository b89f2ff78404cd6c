namespace Quorix.AssetBundles;

/// The list of bundles: for each its version, which is also its key, its checksum, its size and its dependencies.
public interface IManifest
{
    string GetManifestVersion();
    string[] GetAllAssetBundles();

    /// All bundles that it needs, with what those need in turn.
    string[] GetAllDependencies(string assetBundleName);
    string GetAssetBundleVersion(string assetBundleName);

    /// 0: nothing is checked.
    uint GetAssetBundleCrc(string assetBundleName);
    int GetAssetBundleSize(string assetBundleName);
}
