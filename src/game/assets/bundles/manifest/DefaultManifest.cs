using System.IO.Hashing;
using System.Text;

namespace Quorix.AssetBundles.Manifest;

/// <summary>The library's default: the engine's own list, which knows neither checksums nor sizes.</summary>
public sealed class DefaultManifest(string version, AssetBundleManifest manifest) : IManifest
{
    public AssetBundleManifest AssetBundleManifest => manifest;

    public string GetManifestVersion() => version;

    public string[] GetAllAssetBundles() => manifest.GetAllAssetBundles();

    public string[] GetAllDependencies(string assetBundleName) => manifest.GetAllDependencies(assetBundleName);

    public string GetAssetBundleVersion(string assetBundleName) =>
        manifest.GetAssetBundleHash(assetBundleName) ?? UnlistedVersion(assetBundleName);

    public uint GetAssetBundleCrc(string assetBundleName) => 0;

    public int GetAssetBundleSize(string assetBundleName) => 0;

    /// <summary>The same on every run, so that what was cached under it is found again.</summary>
    internal static string UnlistedVersion(string name) =>
        ((int)Crc32.HashToUInt32(Encoding.UTF8.GetBytes(name))).ToString();
}
