namespace Quorix;

/// A scene that needs an engine scene beside it.
public interface IRequireEngineScene
{
    /// Returns an empty name for none.
    string GetRequiredEngineSceneName();
}

/// Counts the users of each resource.
public class ResourceCounter<T>
    where T : notnull
{
    readonly Dictionary<T, int> m_Container = [];

    /// Returns true for the first user.
    public bool Hold(T key) => Add(key, 1) == 0;

    /// Returns true when the last user has released it.
    public bool Release(T key) => Add(key, -1) == 1;

    public bool Contains(T key) => m_Container.GetValueOrDefault(key) > 0;

    int Add(T key, int change)
    {
        var before = m_Container.GetValueOrDefault(key);
        m_Container[key] = before + change;
        return before;
    }
}
