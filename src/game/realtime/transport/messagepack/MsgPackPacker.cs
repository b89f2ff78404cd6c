namespace Quorix.Vantu.Serialization;

/// <summary>Converts records to bytes and back. It reuses its two streams, so it is for one thread, and can't be called from within a record's own `Write` or `Read`.</summary>
public sealed class MsgPackPacker
{
    readonly ByteStream m_WriteStream = new();
    readonly MsgPackWriter m_Writer;
    readonly ByteStream m_ReadStream = new();
    readonly MsgPackReader m_Reader;

    public MsgPackPacker()
    {
        m_Writer = new MsgPackWriter(m_WriteStream);
        m_Reader = new MsgPackReader(m_ReadStream);
    }

    public byte[] Pack<T>(T record, bool skipDefaultValue)
        where T : IMessage => Pack([], record, skipDefaultValue);

    /// <summary>The record's bytes behind the header.</summary>
    public byte[] Pack<T>(ReadOnlySpan<byte> header, T record, bool skipDefaultValue)
        where T : IMessage
    {
        m_WriteStream.SetLength(0);
        m_WriteStream.Write(header);
        record.Write(m_Writer, skipDefaultValue);
        return m_WriteStream.ToArray();
    }

    public void Unpack<T>(T record, byte[] bytes, int offset, int size)
        where T : IMessage
    {
        Fill(bytes.AsSpan(offset, size));
        record.Read(m_Reader);
    }

    /// <summary>The key of a map's first entry. The offset moves past it, to the entry's value.</summary>
    public uint ReadMapFirstFieldId(byte[] bytes, ref int offset, int size)
    {
        Fill(bytes.AsSpan(offset, size));
        m_Reader.Read();
        m_Reader.ReadMapSize();
        m_Reader.Read();
        var key = m_Reader.ReadUint();
        offset += (int)m_ReadStream.Position;
        return key;
    }

    // What is left of a longer message must not be read for this one.
    void Fill(ReadOnlySpan<byte> bytes)
    {
        m_ReadStream.SetLength(0);
        m_ReadStream.Write(bytes);
        m_ReadStream.Position = 0;
    }
}
