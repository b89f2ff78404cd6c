using System.Buffers.Binary;
using System.Net;

namespace Quorix.RUDP;

[Flags]
public enum PacketType : byte
{
    None = 0,
    Syn = 1,
    Ack = 2,
    Fin = 4,
    Data = 8,
    Reliable = 16,
    Ping = 32,
    Fragment = 64,
}

/// <summary>One datagram. Numbers are little-endian.</summary>
public sealed class Packet
{
    const int HeaderSize = 8,
        FragmentFieldsSize = 3;

    /// <summary>The largest datagram, in bytes.</summary>
    public const int BufferSize = 2000;

    /// <summary>Counts the sender's reliable packets; an `Ack` names the one that has come.</summary>
    public uint Seq;
    public byte Resend;
    public PacketType Type;
    public byte[] Payload = [];
    public SocketAddress To;
    public byte FragmentId,
        Fragment,
        FragmentMax;
    public long SentAt;

    public bool Has(PacketType flags) => (Type & flags) == flags;

    public static int Write(Packet packet, Span<byte> buffer)
    {
        BinaryPrimitives.WriteUInt32LittleEndian(buffer, packet.Seq);
        buffer[4] = packet.Resend;
        buffer[5] = (byte)packet.Type;
        var offset = 6;
        if (packet.Has(PacketType.Fragment))
        {
            buffer[offset++] = packet.FragmentId;
            buffer[offset++] = packet.Fragment;
            buffer[offset++] = packet.FragmentMax;
        }
        BinaryPrimitives.WriteUInt16LittleEndian(buffer[offset..], (ushort)packet.Payload.Length);
        offset += sizeof(ushort);
        packet.Payload.CopyTo(buffer[offset..]);
        return offset + packet.Payload.Length;
    }

    /// <summary>Returns null when the datagram is shorter than its header says.</summary>
    public static Packet? Read(ReadOnlySpan<byte> datagram)
    {
        if (datagram.Length < HeaderSize)
            return null;
        var packet = new Packet
        {
            Seq = BinaryPrimitives.ReadUInt32LittleEndian(datagram),
            Resend = datagram[4],
            Type = (PacketType)datagram[5],
        };
        var offset = 6;
        if (packet.Has(PacketType.Fragment))
        {
            if (datagram.Length < HeaderSize + FragmentFieldsSize)
                return null;
            packet.FragmentId = datagram[offset++];
            packet.Fragment = datagram[offset++];
            packet.FragmentMax = datagram[offset++];
        }
        int length = BinaryPrimitives.ReadUInt16LittleEndian(datagram[offset..]);
        offset += sizeof(ushort);
        if (datagram.Length - offset < length)
            return null;
        if (length > 0)
            packet.Payload = datagram.Slice(offset, length).ToArray();
        return packet;
    }

    public override string ToString() => $"{Seq}, {Type}, resend={Resend}, size={Payload.Length}";
}
