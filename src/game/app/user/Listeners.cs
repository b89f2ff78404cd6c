namespace Brevant;

/// <summary>Listeners in the order of their registration. They may be added and removed while they are notified.</summary>
class Listeners<T>
{
    T[] m_List = [];

    public bool Contains(T listener) => Array.IndexOf(m_List, listener) >= 0;

    public void Add(T listener) => m_List = [.. m_List, listener];

    /// <summary>Removes one registration of the listener.</summary>
    public void Remove(T listener)
    {
        var index = Array.IndexOf(m_List, listener);
        if (index >= 0)
            m_List = [.. m_List[..index], .. m_List[(index + 1)..]];
    }

    public void Tell<TValue>(TValue value, Action<T, TValue> notify)
    {
        foreach (var listener in m_List)
            notify(listener, value);
    }
}

/// <summary>Lists of those who follow one thing, by its id.</summary>
class KeyedListeners<T>
{
    readonly Dictionary<int, Listeners<T>> m_Lists = [];

    public void Add(int id, T listener)
    {
        if (!m_Lists.TryGetValue(id, out var list))
            m_Lists.Add(id, list = new Listeners<T>());
        list.Add(listener);
    }

    public void Remove(int id, T listener) => m_Lists.GetValueOrDefault(id)?.Remove(listener);

    public void Tell<TValue>(int id, TValue value, Action<T, TValue> notify) =>
        m_Lists.GetValueOrDefault(id)?.Tell(value, notify);
}
