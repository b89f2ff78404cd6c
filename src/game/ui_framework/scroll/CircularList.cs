namespace Quorix.UGUIExtension.Scroll;

/// <summary>A list that can begin at any of its entries: indices are virtual, counted from there.</summary>
public sealed class CircularList<T>
{
    readonly List<T> m_List = [];
    int startIndex;

    public int Count => m_List.Count;
    public T First => this[0];
    public T Last => this[Count - 1];

    public T this[int index]
    {
        get => m_List[WrapIndex(index, startIndex)];
        set => m_List[WrapIndex(index, startIndex)] = value;
    }

    /// <summary>Adds to the end of the real list.</summary>
    public void Add(T item) => m_List.Add(item);

    public void Clear()
    {
        m_List.Clear();
        startIndex = 0;
    }

    /// <summary>Rotates the list: it begins that many entries later.</summary>
    public void Shift(int offset) => startIndex = WrapIndex(startIndex, offset);

    public int CalculateVirtualIndex(int realIndex) => WrapIndex(realIndex, -startIndex);

    public int WrapIndex(int index, int offset) =>
        Count == 0 ? index + offset : ((index + offset) % Count + Count) % Count;
}
