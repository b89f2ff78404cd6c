namespace Quorix;

/// A scene that needs an engine scene beside it.
public interface IRequireEngineScene
{
    /// Empty: none.
    string GetRequiredEngineSceneName();
}

/// Counts who needs what.
public class ResourceCounter<T>
    where T : notnull
{
    readonly Dictionary<T, int> m_Container = [];

    /// True for the first one who holds it.
    public bool Hold(T key) => Add(key, 1) == 0;

    /// True when nobody holds it any more.
    public bool Release(T key) => Add(key, -1) == 1;

    public bool Contains(T key) => m_Container.GetValueOrDefault(key) > 0;

    int Add(T key, int change)
    {
        var before = m_Container.GetValueOrDefault(key);
        m_Container[key] = before + change;
        return before;
    }
}
