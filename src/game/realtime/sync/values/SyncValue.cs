namespace Quorix.Sync;

/// <summary>
/// The values of one behaviour, 32 at most, in the order in which its constructor makes them: that order is the same on every device, and values travel by it.
/// Changed ones are sent with the next update. One that went unreliably and then rests is sent once more, reliably: its last datagram may be lost.
/// </summary>
public sealed class SyncValue
{
    const int MaxValues = 32;

    readonly List<SyncValueBase> m_Values = [];
    uint m_Flags,
        m_Unsure,
        m_Template;

    public bool IsDirty => (m_Flags | m_Unsure) != 0;

    /// <summary>True when a value has changed since the last update, false when values only wait to be sent once more.</summary>
    public bool HasChanged => m_Flags != 0;

    public T Create<T>(bool reliable)
        where T : SyncValueBase, new()
    {
        if (m_Values.Count == MaxValues)
            throw new InvalidOperationException($"a behaviour has no more than {MaxValues} synced values");
        var value = new T();
        value.Setup(this, m_Values.Count);
        value.SetReliable(reliable);
        m_Template |= 1u << m_Values.Count;
        m_Values.Add(value);
        return value;
    }

    /// <summary>`TT` reads and writes the elements.</summary>
    public T CreateList<T, TT>(bool reliable)
        where T : MultipleSyncValueBase, new()
        where TT : SyncValueBase, new()
    {
        var list = Create<T>(reliable);
        var element = new TT();
        element.Setup(null, 0);
        list.SetElement(element);
        return list;
    }

    /// <summary>True when one of the values must be sent reliably.</summary>
    public bool Sync(Writer writer, bool full)
    {
        var mask = full ? m_Template : m_Flags | m_Unsure;
        var resting = m_Unsure & ~m_Flags;
        var (reliable, unsure) = (!full && resting != 0, 0u);
        writer.Write(mask);
        for (var i = 0; i < m_Values.Count; i++)
        {
            if ((mask & 1u << i) == 0)
                continue;
            if (WriteCounted(writer, m_Values[i]))
                reliable = true;
            else
                unsure |= 1u << i;
        }
        // A full state may be for a single newcomer: the others still wait for the changes.
        if (!full)
        {
            m_Flags = 0;
            m_Unsure = reliable ? 0 : unsure;
        }
        return reliable;
    }

    public void Apply(Reader reader)
    {
        var mask = reader.ReadUInt();
        for (var i = 0; i < m_Values.Count; i++)
        {
            if ((mask & 1u << i) == 0)
                continue;
            reader.ReadShort();
            m_Values[i].DoApply(reader);
        }
    }

    internal void Change(int index) => m_Flags |= 1u << index;

    static bool WriteCounted(Writer writer, SyncValueBase value)
    {
        var start = writer.Current;
        writer.Write((short)0);
        var reliable = value.DoSync(writer);
        var end = writer.Current;
        writer.Current = start;
        // Only servers that keep the values need this length; values that are too long for it still reach the other devices.
        writer.Write(unchecked((short)(end - start - sizeof(short))));
        writer.Current = end;
        return reliable;
    }
}
