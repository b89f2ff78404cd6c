namespace Quorix.Pelloma;

/// <summary>A priority queue with the smallest item first. When it is full, each new item replaces the smallest.</summary>
public sealed class DataPriorityQueue<T>(IComparer<T>? comparer, int capacity, int maxCount)
{
    public const int MaxCapacity = 512;

    readonly IComparer<T> m_Comparer = comparer ?? Comparer<T>.Default;
    readonly int m_MaxCount = maxCount;
    T[] m_Data = new T[capacity];
    int m_Count;

    public int Count => m_Count;
    public bool IsMax => m_Count >= m_MaxCount;

    public T Peek() => m_Count > 0 ? m_Data[0] : throw new InvalidOperationException("Queue empty.");

    public void Enqueue(T item)
    {
        if (m_Count == m_Data.Length)
            Array.Resize(ref m_Data, Math.Min(m_MaxCount + 1, 2 * m_Count));
        var i = m_Count++;
        m_Data[i] = item;
        for (int parent; i > 0 && IsBefore(i, parent = (i - 1) / 2); i = parent)
            Swap(i, parent);
        if (m_Count > m_MaxCount)
            Dequeue();
    }

    public T Dequeue()
    {
        var first = Peek();
        m_Data[0] = m_Data[--m_Count];
        m_Data[m_Count] = default!;
        for (int i = 0, child; (child = 2 * i + 1) < m_Count; i = child)
        {
            if (child + 1 < m_Count && IsBefore(child + 1, child))
                child++;
            if (!IsBefore(child, i))
                break;
            Swap(i, child);
        }
        return first;
    }

    public void Clear()
    {
        Array.Clear(m_Data, 0, m_Count);
        m_Count = 0;
    }

    public bool Contains(T item) => IndexOf(item) >= 0;

    /// <summary>Replaces the item that equals this one, and returns false when there is none. Both must have the same priority, because the queue isn't sorted again.</summary>
    public bool OverWriteOrEnqueue(T item)
    {
        var i = IndexOf(item);
        if (i >= 0)
            m_Data[i] = item;
        return i >= 0;
    }

    int IndexOf(T item) => Array.IndexOf(m_Data, item, 0, m_Count);

    bool IsBefore(int a, int b) => m_Comparer.Compare(m_Data[a], m_Data[b]) < 0;

    void Swap(int a, int b) => (m_Data[a], m_Data[b]) = (m_Data[b], m_Data[a]);
}
