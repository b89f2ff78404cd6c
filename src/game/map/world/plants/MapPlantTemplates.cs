/*
 * Keeps a path for each index of the ground's list and a loaded template for each path; Load drops
 * what the new list no longer names, here and in the pool, and fetches what is missing.
 */
namespace Brevant;

/// <summary>The templates of one kind of plant that the present ground names.</summary>
sealed class MapPlantTemplates
{
    readonly Dictionary<int, string> m_PathList = new(15);
    readonly Dictionary<string, SceneObject> m_RefObjs = new(15);

    public int Count => m_RefObjs.Count;
    /// <summary>
    /// A path may stand at several indices or still be loading, hence Distinct and the filter.
    /// </summary>
    public IEnumerable<(string Path, SceneObject Template)> All =>
        m_PathList.Values.Distinct().Where(m_RefObjs.ContainsKey).Select(path => (path, m_RefObjs[path]));

    /// <summary>What grows no longer leaves the pool, also where it is planted.</summary>
    public void Load(string[] paths, MapObjectPoolController pool)
    {
        foreach (var gone in m_PathList.Keys.Where(index => index >= paths.Length).ToArray())
            m_PathList.Remove(gone);
        for (var i = 0; i < paths.Length; i++)
            m_PathList[i] = paths[i];
        foreach (var old in m_RefObjs.Keys.Except(paths).ToArray())
        {
            m_RefObjs.Remove(old);
            pool.RemoveList(old);
        }
        foreach (var path in paths.Distinct())
            if (!m_RefObjs.ContainsKey(path))
                ResourceManager
                    .I.Load<SceneObject>(path)
                    .ObserveSuccess(template =>
                    {
                        // A later Load may have dropped this path before its template arrives.
                        if (m_PathList.ContainsValue(path))
                            m_RefObjs[path] = template;
                    });
    }
}
