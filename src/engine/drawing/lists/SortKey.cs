namespace Engine;

/// <summary>
/// When a thing is drawn: solid ones first, near before far, and of these the faded ones last; all others by sorting layer, order, queue and distance, far before near.
/// What sorts as a group has the group's key first, and its own below that.
/// </summary>
internal readonly record struct SortKey(ulong First, ulong Second, int Added) : IComparable<SortKey>
{
    const ulong AfterSolid = 1UL << 63,
        AfterOpaque = 1UL << 62;

    /// <summary>Things that can be drawn in one call come together.</summary>
    public static SortKey Solid(int queue, bool faded, int material, int mesh, float distance, int added) =>
        new(
            (faded ? AfterOpaque : 0)
                | (ulong)(queue & 0x3FFF) << 48
                | (ulong)(material & 0xFFFFFF) << 24
                | (uint)mesh & 0xFFFFFF,
            BitConverter.SingleToUInt32Bits(MathF.Max(distance, 0)),
            added
        );

    /// <summary>For a solid thing: its queue, then its distance.</summary>
    public ulong NearFirst => First >> 48 << 32 | Second;

    public static ulong Turn(int layer, int order, int queue, float distance)
    {
        var near = int.MaxValue - (uint)BitConverter.SingleToInt32Bits(MathF.Max(distance, 0));
        return AfterSolid
            | (ulong)(layer & 0x7F) << 56
            | (ulong)(Math.Clamp(order, short.MinValue, short.MaxValue) - short.MinValue) << 40
            | (ulong)(queue & 0x3FFF) << 26
            | near >> 5;
    }

    public int CompareTo(SortKey other)
    {
        if (First != other.First)
            return First < other.First ? -1 : 1;
        if (Second != other.Second)
            return Second < other.Second ? -1 : 1;
        return Added.CompareTo(other.Added);
    }
}
