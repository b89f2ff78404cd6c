namespace Quorix.Sync;

/// <summary>An object as a server keeps it: how it is made, and the latest bytes of each value, whatever they mean.</summary>
public sealed class ServerIdentity
{
    const int MaxBits = 32;

    /// <summary>Values by the numbers of their behaviour and their own.</summary>
    readonly SortedDictionary<int, SortedDictionary<int, byte[]>> m_Data = [];

    public Identifier Identifier { get; private init; }
    public Identifier Owner { get; set; }
    public string Prefab { get; private init; } = "";
    public int Type { get; private init; }
    public string[] ExtraBehaviours { get; private init; } = [];
    public bool UseMigration { get; private init; }

    /// <summary>Reads the body of the object's creation, up to the owner.</summary>
    public static ServerIdentity Read(Reader reader, Identifier owner) =>
        new()
        {
            UseMigration = reader.ReadBool(),
            Prefab = reader.ReadString(),
            Type = reader.ReadInt(),
            ExtraBehaviours = ReadNames(reader),
            Identifier = reader.ReadIdentifier(),
            Owner = owner,
        };

    static string[] ReadNames(Reader reader)
    {
        var names = new List<string>();
        for (var left = reader.ReadInt(); left > 0; left--)
            names.Add(reader.ReadString());
        return [.. names];
    }

    public void Write(Writer writer)
    {
        writer.Write(UseMigration);
        writer.Write(Prefab);
        writer.Write(Type);
        writer.Write(ExtraBehaviours.Length);
        foreach (var name in ExtraBehaviours)
            writer.Write(name);
        writer.Write(Identifier);
    }

    /// <summary>Takes the changed values from an object's state.</summary>
    public void SetData(uint behaviourMask, Reader reader)
    {
        for (var behaviour = 0; behaviour < MaxBits; behaviour++)
        {
            if ((behaviourMask & 1u << behaviour) == 0)
                continue;
            var valueMask = reader.ReadUInt();
            for (var value = 0; value < MaxBits; value++)
                if ((valueMask & 1u << value) != 0)
                    SetData(behaviour, value, reader.ReadBytes((ushort)reader.ReadShort()));
        }
    }

    public void SetData(int behaviour, int value, byte[] bytes)
    {
        if (!m_Data.TryGetValue(behaviour, out var values))
            m_Data.Add(behaviour, values = []);
        values[value] = bytes;
    }

    /// <summary>The whole state, as the behaviours would write it.</summary>
    public void WriteData(Writer writer, bool reliable)
    {
        writer.Write(true);
        writer.Write(MaskOf(m_Data.Keys));
        writer.Write(reliable);
        foreach (var values in m_Data.Values)
        {
            writer.Write(MaskOf(values.Keys));
            foreach (var bytes in values.Values)
            {
                writer.Write((short)bytes.Length);
                writer.Write(bytes, bytes.Length);
            }
        }
    }

    static uint MaskOf(IEnumerable<int> bits) => bits.Aggregate(0u, (mask, bit) => mask | 1u << bit);
}
