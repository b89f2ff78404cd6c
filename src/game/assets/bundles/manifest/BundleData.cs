namespace Quorix.AssetBundles.Manifest;

/// <summary>A bundle's row in the stored manifest.</summary>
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

    /// <summary>The name with its ending, as the loader looks it up.</summary>
    public string Name => m_Name;
    public string Version => m_Version;
    public uint Crc => m_Crc;
    public int Size => m_Size;

    /// <summary>The list of what it needs itself; out of range when that is nothing.</summary>
    public int DependenciesIndex => m_DependenciesIndex;
}

/// <summary>What bundles need themselves, as rows of the manifest. Bundles with the same needs share a list.</summary>
[Serializable]
public class BundleDataDependencies
{
    public int[] m_NameIndices = [];

    /// <summary>All bundles that it needs, with what those need in turn; set once somebody asked.</summary>
    [NonSerialized]
    public string[]? AllDependenciesCache;
}
