/*
 * Changes made through the list's own methods are reported to the parent SyncValue, which later
 * calls Sync to write the count and then each item. Apply reads the same layout on the other
 * devices and replaces the content without marking it, so it isn't sent back. Both convert items
 * through the single m_Element, which must be set before either runs.
 */
using System.Collections;

namespace Quorix.Sync;

/// <summary>A list that is the same on all devices. It always travels whole.</summary>
public class SyncList<E> : MultipleSyncValueBase, IList<E>
{
    readonly List<E> m_List = [];

    public int Count => m_List.Count;
    public bool IsReadOnly => false;

    public E this[int index]
    {
        get => m_List[index];
        set
        {
            // Marks the list even when the new item equals the old one, unlike SyncValue<T>.Set.
            m_List[index] = value;
            MarkChanged();
        }
    }

    public void Add(E item)
    {
        m_List.Add(item);
        MarkChanged();
    }

    public void Insert(int index, E item)
    {
        m_List.Insert(index, item);
        MarkChanged();
    }

    public bool Remove(E item)
    {
        MarkChanged();
        return m_List.Remove(item);
    }

    public void RemoveAt(int index)
    {
        // A bad index throws here, before the list is marked.
        m_List.RemoveAt(index);
        MarkChanged();
    }

    public void Clear()
    {
        m_List.Clear();
        MarkChanged();
    }

    public int IndexOf(E item) => m_List.IndexOf(item);

    public bool Contains(E item) => m_List.Contains(item);

    public void CopyTo(E[] array, int arrayIndex) => m_List.CopyTo(array, arrayIndex);

    public List<E>.Enumerator GetEnumerator() => m_List.GetEnumerator();

    IEnumerator<E> IEnumerable<E>.GetEnumerator() => GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    public override void Sync(Writer writer)
    {
        writer.Write(m_List.Count);
        foreach (var item in m_List)
        {
            // The element has no parent, so loading items into it marks nothing.
            m_Element.SetValue(item);
            m_Element.Sync(writer);
        }
    }

    public override void Apply(Reader reader)
    {
        m_List.Clear();
        // A count of zero leaves the list empty. If a read fails midway, the items read so far
        // remain.
        for (var left = reader.ReadInt(); left > 0; left--)
        {
            // Each element needs an object of its own.
            m_Element.SetValue(null);
            m_Element.Apply(reader);
            m_List.Add((E)m_Element.GetValue()!);
        }
    }

    public override void SetValue(object? value)
    {
        m_List.Clear();
        // Null empties the list.
        m_List.AddRange((IEnumerable<E>?)value ?? []);
        MarkChanged();
    }

    /// <summary>
    /// Hands out the list itself: changes made directly to it are not marked.
    /// </summary>
    public override object GetValue() => m_List;
}
