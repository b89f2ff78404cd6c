namespace Quorix;

/// <summary>A scene that needs an engine scene beside it.</summary>
public interface IRequireEngineScene
{
    /// <summary>Returns an empty name for none.</summary>
    string GetRequiredEngineSceneName();
}

/// <summary>Counts the users of each resource.</summary>
public class ResourceCounter<T>
    where T : notnull
{
    readonly Dictionary<T, int> m_Container = [];

    /// <summary>Returns true for the first user.</summary>
    public bool Hold(T key) => Add(key, 1) == 0;

    /// <summary>Returns true when the last user has released it.</summary>
    public bool Release(T key) => Add(key, -1) == 1;

    public bool Contains(T key) => m_Container.GetValueOrDefault(key) > 0;

    int Add(T key, int change)
    {
        var before = m_Container.GetValueOrDefault(key);
        m_Container[key] = before + change;
        return before;
    }
}
