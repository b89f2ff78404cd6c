namespace Engine;

/// <summary>The engine's own list of the bundles that were written together.</summary>
public sealed class AssetBundleManifest : DataAsset
{
    [Serializable]
    public sealed class Row
    {
        public string Name = "";

        /// <summary>32 hexadecimal digits of its content.</summary>
        public string Hash = "";

        /// <summary>All that it needs, with what those need in turn.</summary>
        public string[] Needs = [];
    }

    public Row[] Bundles = [];

    public string[] GetAllAssetBundles() => [.. Bundles.Select(bundle => bundle.Name)];

    /// <summary>Returns nothing for a bundle that isn't listed.</summary>
    public string[] GetAllDependencies(string name) => Find(name)?.Needs ?? [];

    /// <summary>Returns null for a bundle that isn't listed.</summary>
    public string? GetAssetBundleHash(string name) => Find(name)?.Hash;

    Row? Find(string name) => Array.Find(Bundles, bundle => bundle.Name == name);
}
