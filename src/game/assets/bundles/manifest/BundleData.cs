namespace Quorix.AssetBundles.Manifest;

/// A bundle's row in the stored manifest.
[Serializable]
public class BundleData
{
    public string m_Name = "";
    public string m_Version = "";
    public uint m_Crc;
    public int m_Size;
    public int m_DependenciesIndex = -1;

    public BundleData() { }

    public BundleData(string name, string version, uint crc, int size, int dependenciesIndex)
    {
        m_Name = name;
        m_Version = version;
        m_Crc = crc;
        m_Size = size;
        m_DependenciesIndex = dependenciesIndex;
    }

    /// The name with its ending, as the loader looks it up.
    public string Name => m_Name;
    public string Version => m_Version;
    public uint Crc => m_Crc;
    public int Size => m_Size;

    /// The list of what it needs itself; out of range when that is nothing.
    public int DependenciesIndex => m_DependenciesIndex;
}

/// What bundles need themselves, as rows of the manifest. Bundles with the same needs share a list.
[Serializable]
public class BundleDataDependencies
{
    public int[] m_NameIndices = [];

    /// All bundles that it needs, with what those need in turn; set once somebody asked.
    [NonSerialized]
    public string[]? AllDependenciesCache;
}
