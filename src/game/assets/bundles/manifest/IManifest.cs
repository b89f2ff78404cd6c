namespace Quorix.AssetBundles;

/// What there is to load: for each bundle its version, which is also its key, its checksum, its size and what it needs.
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
