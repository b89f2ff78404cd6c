/*
 * Holds the manifest's rows and shared dependency lists as stored fields, from which
 * CreateManifest builds the lookup object.
 */
namespace Quorix.AssetBundles.Manifest;

/// <summary>The manifest as it lies in its bundle.</summary>
public abstract class CustomManifestDataAsset<T> : DataAsset
    where T : BundleData
{
    public T[] m_Data = [];
    public BundleDataDependencies[] m_Dependencies = [];

    public T[] Data => m_Data;
    public BundleDataDependencies[] Dependencies => m_Dependencies;

    public void SetData(T[] data, BundleDataDependencies[] dependencies)
    {
        m_Data = data;
        m_Dependencies = dependencies;
    }

    /// <summary>
    /// The manifest works on these same arrays, so its dependency caches end up on the lists held
    /// here.
    /// </summary>
    public virtual CustomManifest<T> CreateManifest(string version) => new(version, Data, Dependencies);
}

public sealed class DefaultCustomManifestDataAsset : CustomManifestDataAsset<BundleData>;
