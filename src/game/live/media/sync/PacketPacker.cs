using System.Buffers.Binary;

namespace Quorix.Pelloma;

/// <summary>Packs small records into few datagrams, which begin with a version. Each record follows its length. Records that are too large get their own datagram.</summary>
public sealed class PacketPacker
{
    const int Version = 2,
        VersionSize = 4,
        HeaderSize = 4;

    readonly byte[] m_Buffer;
    int m_Position = VersionSize;

    public PacketPacker(int size)
    {
        if (size < 1)
            throw new ArgumentException("1以上のsizeを指定してください");
        m_Buffer = new byte[Math.Max(size, VersionSize)];
        BinaryPrimitives.WriteInt32LittleEndian(m_Buffer, Version);
    }

    /// <summary>Raised with each datagram when it is full or flushed.</summary>
    public event Action<byte[]>? OnFlush;

    public bool CanPack(ReadOnlySpan<byte> record) => m_Buffer.Length >= record.Length + VersionSize + HeaderSize;

    /// <summary>True when a datagram has left.</summary>
    public bool Write(ReadOnlySpan<byte> record)
    {
        if (!CanPack(record))
        {
            var own = new byte[VersionSize + HeaderSize + record.Length];
            BinaryPrimitives.WriteInt32LittleEndian(own, Version);
            Put(own, VersionSize, record);
            OnFlush?.Invoke(own);
            return true;
        }
        var isFull = m_Position + HeaderSize + record.Length >= m_Buffer.Length;
        if (isFull)
            Flush();
        Put(m_Buffer, m_Position, record);
        m_Position += HeaderSize + record.Length;
        return isFull;
    }

    public void Flush()
    {
        if (m_Position == VersionSize)
            return;
        var datagram = m_Buffer[..m_Position];
        m_Position = VersionSize;
        OnFlush?.Invoke(datagram);
    }

    /// <summary>Reads up to the first record that isn't whole. What a handler can't take is logged and passed over.</summary>
    public static void Read(byte[] datagram, Action<ReadOnlyMemory<byte>> onRecord)
    {
        for (var at = VersionSize; at <= datagram.Length - HeaderSize; )
        {
            var length = BinaryPrimitives.ReadInt32LittleEndian(datagram.AsSpan(at));
            at += HeaderSize;
            if (length < 0 || length > datagram.Length - at)
                return;
            try
            {
                onRecord(datagram.AsMemory(at, length));
            }
            catch (Exception error)
            {
                var version = BinaryPrimitives.ReadInt32LittleEndian(datagram);
                PellomaCommBase.Log.Error("version: {0} , {1}", version, error);
            }
            at += length;
        }
    }

    static void Put(byte[] into, int at, ReadOnlySpan<byte> record)
    {
        BinaryPrimitives.WriteInt32LittleEndian(into.AsSpan(at), record.Length);
        record.CopyTo(into.AsSpan(at + HeaderSize));
    }
}
