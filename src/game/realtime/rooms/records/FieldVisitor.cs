using Quorix.Vantu.Serialization;

namespace Brevant.Vantu;

/// <summary>Walks over a record's fields and counts, writes, reads or resets them.</summary>
public ref struct FieldVisitor
{
    readonly IWriter? m_Writer;
    readonly IReader? m_Reader;
    readonly uint m_Key;
    readonly bool m_Counts,
        m_SkipsDefault;

    FieldVisitor(IWriter? writer, IReader? reader, uint key, bool counts, bool skipsDefault)
    {
        m_Writer = writer;
        m_Reader = reader;
        m_Key = key;
        m_Counts = counts;
        m_SkipsDefault = skipsDefault;
    }

    public static FieldVisitor Counting(bool skipsDefault) => new(null, null, 0, true, skipsDefault);

    public static FieldVisitor Writing(IWriter writer, bool skipsDefault) => new(writer, null, 0, false, skipsDefault);

    /// <summary>Fills the field of that number from the value that comes next.</summary>
    public static FieldVisitor Reading(IReader reader, uint key) => new(null, reader, key, false, false);

    /// <summary>How many fields it counted or read.</summary>
    public int Count { get; private set; }

    public void Field(int number, ref int value)
    {
        if (Reads(number))
            value = m_Reader!.ReadInt();
        else if (Writes(number, value == 0))
            m_Writer!.Write(value);
        else if (Resets)
            value = 0;
    }

    public void Field(int number, ref bool value)
    {
        if (Reads(number))
            value = m_Reader!.ReadBool();
        else if (Writes(number, !value))
            m_Writer!.Write(value);
        else if (Resets)
            value = false;
    }

    public void Field(int number, ref string? value)
    {
        if (Reads(number))
            value = m_Reader!.ReadString();
        else if (Writes(number, value is null))
            m_Writer!.Write(value);
        else if (Resets)
            value = null;
    }

    public void Field(int number, ref byte[]? value)
    {
        if (Reads(number))
            value = ReadBytes(m_Reader!);
        else if (Writes(number, value is null))
            m_Writer!.Write(value);
        else if (Resets)
            value = null;
    }

    public void Field<T>(int number, ref T? value)
        where T : RoomRecord, new()
    {
        if (Reads(number))
            value = ReadRecord<T>(m_Reader!);
        else if (Writes(number, value is null))
            WriteRecord(m_Writer!, value, m_SkipsDefault);
        else if (Resets)
            value = null;
    }

    public void Field(int number, ref string?[]? value) =>
        Field(number, ref value, static reader => reader.ReadString(), static (writer, text) => writer.Write(text));

    public void Field(int number, ref byte[]?[]? value) =>
        Field(number, ref value, ReadBytes, static (writer, bytes) => writer.Write(bytes));

    public void Field<T>(int number, ref T?[]? value)
        where T : RoomRecord, new()
    {
        var skipsDefault = m_SkipsDefault;
        Field(number, ref value, ReadRecord<T>, (writer, record) => WriteRecord(writer, record, skipsDefault));
    }

    void Field<T>(int number, ref T[]? value, Func<IReader, T> read, Action<IWriter, T> write)
    {
        if (Reads(number))
            value = ReadArray(read);
        else if (Writes(number, value is null))
            WriteArray(value, write);
        else if (Resets)
            value = null;
    }

    readonly bool Resets => m_Writer is null && m_Reader is null && !m_Counts;

    bool Reads(int number)
    {
        if (m_Reader is null || m_Key != number)
            return false;
        m_Reader.Read();
        Count++;
        return true;
    }

    /// <summary>True when the value itself is to be written now, behind its number.</summary>
    bool Writes(int number, bool isDefault)
    {
        if (isDefault && m_SkipsDefault)
            return false;
        if (m_Counts)
            Count++;
        m_Writer?.Write(number);
        return m_Writer is not null;
    }

    // The length comes from outside: memory is taken for what really follows.
    readonly T[]? ReadArray<T>(Func<IReader, T> read)
    {
        if (m_Reader!.IsNil)
            return null;
        var items = new List<T>();
        for (var left = m_Reader.ReadArraySize(); left > 0; left--)
        {
            m_Reader.Read();
            items.Add(read(m_Reader));
        }
        return [.. items];
    }

    readonly void WriteArray<T>(T[]? items, Action<IWriter, T> write)
    {
        if (items is null)
        {
            m_Writer!.WriteNil();
            return;
        }
        m_Writer!.WriteArraySize(items.Length);
        foreach (var item in items)
            write(m_Writer, item);
    }

    static byte[]? ReadBytes(IReader reader) => reader.IsNil ? null : reader.ReadBytes();

    static T? ReadRecord<T>(IReader reader)
        where T : RoomRecord, new()
    {
        if (reader.IsNil)
            return null;
        var record = new T();
        record.ReadImpl(reader);
        return record;
    }

    static void WriteRecord(IWriter writer, RoomRecord? record, bool skipsDefault)
    {
        if (record is null)
            writer.WriteNil();
        else
            record.Write(writer, skipsDefault);
    }
}
