/*
 * Answers manifest queries from an array of rows, indexed by name in the constructor. Versions,
 * checksums and sizes are plain lookups with a fallback for unknown names. GetAllDependencies
 * follows the row's list through Walk and stores the result on that list, so bundles sharing a
 * list share the answer.
 */
using System.Diagnostics.CodeAnalysis;

namespace Quorix.AssetBundles.Manifest;

/// <summary>Looks the stored rows up by name. What a bundle needs in all is worked out once for each list.</summary>
public class CustomManifest<T> : IManifest
    where T : BundleData
{
    readonly string m_Version;
    readonly T[] m_Data;
    readonly BundleDataDependencies[] m_Dependencies;
    readonly Dictionary<string, T> m_Dic;
    readonly string[] m_EmptyStringArray = [];
    /// <summary>
    /// Scratch space for GetAllDependencies, so two walks must not overlap.
    /// </summary>
    readonly List<string> m_TempNameList = [];
    string[]? m_Names;

    public CustomManifest(string version, T[] data, BundleDataDependencies[] dependencies)
    {
        m_Version = version;
        m_Data = data;
        m_Dependencies = dependencies;
        // Add throws on a duplicate name, so names must be unique in the data.
        m_Dic = new Dictionary<string, T>(data.Length);
        foreach (var row in data)
            m_Dic.Add(row.Name, row);
    }

    public bool TryGetData(string assetBundleName, [NotNullWhen(true)] out T? row) =>
        m_Dic.TryGetValue(assetBundleName, out row);

    public string GetManifestVersion() => m_Version;

    /// <summary>
    /// Callers get the cached array itself; changing it would change later answers.
    /// </summary>
    public string[] GetAllAssetBundles() => m_Names ??= Array.ConvertAll(m_Data, row => row.Name);

    public string GetAssetBundleVersion(string assetBundleName) =>
        TryGetData(assetBundleName, out var row) ? row.Version : DefaultManifest.UnlistedVersion(assetBundleName);

    public uint GetAssetBundleCrc(string assetBundleName) => TryGetData(assetBundleName, out var row) ? row.Crc : 0;

    public int GetAssetBundleSize(string assetBundleName) => TryGetData(assetBundleName, out var row) ? row.Size : 0;

    public string[] GetAllDependencies(string assetBundleName)
    {
        if (!TryGetData(assetBundleName, out var row) || ListAt(row.DependenciesIndex) is not { } list)
            return m_EmptyStringArray;
        if (list.AllDependenciesCache is not null)
            return list.AllDependenciesCache;
        m_TempNameList.Clear();
        Walk(list);
        return list.AllDependenciesCache = m_TempNameList.Count == 0 ? m_EmptyStringArray : [.. m_TempNameList];
    }

    /// <summary>
    /// The cast turns -1 into 4294967295, so one comparison rejects negative and too large indices.
    /// </summary>
    BundleDataDependencies? ListAt(int index) => (uint)index < m_Dependencies.Length ? m_Dependencies[index] : null;

    void Walk(BundleDataDependencies? list)
    {
        if (list is null)
            return;
        foreach (var index in list.m_NameIndices)
        {
            var row = m_Data[index];
            // Also ends cycles, which is why a name is added before its own needs are walked. If A
            // and B need each other, asking for A gives B, then A, and stops when B comes up
            // again.
            if (m_TempNameList.Contains(row.Name))
                continue;
            m_TempNameList.Add(row.Name);
            Walk(ListAt(row.DependenciesIndex));
        }
    }
}
