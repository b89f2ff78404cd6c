using System.Runtime.InteropServices;

namespace Engine;

/// <summary>One kind of value for all vertices of a mesh; its room is used again and again.</summary>
internal sealed class VertexValues<T>
    where T : unmanaged
{
    T[] items = [];

    public int Count { get; private set; }
    public Span<T> Items => items.AsSpan(0, Count);
    public ReadOnlySpan<byte> Bytes => MemoryMarshal.AsBytes(Items);

    public void Set(ReadOnlySpan<T> values) => values.CopyTo(Resize(values.Length));

    /// <summary>Changes the number of values and returns them all. Those that were there keep their places.</summary>
    public Span<T> Resize(int count)
    {
        if (items.Length < count)
            Array.Resize(ref items, count);
        Count = count;
        return Items;
    }

    public void CopyFrom(VertexValues<T> other) => Set(other.Items);

    public void Forget()
    {
        items = [];
        Count = 0;
    }
}
