/*
 * Keeps callbacks in a linked list of key and callback, which the subclasses walk to call them
 * with one or two arguments. The walk runs on the live list, so a callback added during Invoke is
 * still reached in that pass.
 */
namespace Quorix.FileDownload;

/// <summary>Callbacks in the order in which they came, each under the object by which it can be taken out again.</summary>
public abstract class EventCollectionBase<T>
{
    protected readonly LinkedList<(object Key, T Event)> m_Events = [];

    public void Add(object key, T evt) => m_Events.AddLast((key, evt));

    public void Remove(object key)
    {
        // Delegates are compared by value, because naming the same method twice can create two
        // objects; other keys must be the same object. Only the first match goes, so a callback
        // added twice needs two removals.
        for (var node = m_Events.First; node is not null; node = node.Next)
            if (ReferenceEquals(node.Value.Key, key) || node.Value.Key is Delegate && node.Value.Key.Equals(key))
            {
                m_Events.Remove(node);
                return;
            }
    }

    public void Clear() => m_Events.Clear();
}

public sealed class EventCollection<T1> : EventCollectionBase<Action<T1>>
{
    public void Invoke(T1 value)
    {
        for (var node = m_Events.First; node is not null; node = node.Next)
            node.Value.Event(value);
    }
}

public sealed class EventCollection<T1, T2> : EventCollectionBase<Action<T1, T2>>
{
    public void Invoke(T1 first, T2 second)
    {
        for (var node = m_Events.First; node is not null; node = node.Next)
            node.Value.Event(first, second);
    }
}
