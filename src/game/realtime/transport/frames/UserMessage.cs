/*
 * Lays out and parses a service message: a 16-bit service ID, a 32-bit length and the payload.
 * Write puts the frame header in front, while Read expects bytes from which the header is already
 * gone.
 */
namespace Quorix.Vantu;

/// <summary>A message from one service to another.</summary>
public struct UserMessage(short serviceId, byte[] payload)
{
    /// <summary>
    /// Two bytes of service ID and four of length.
    /// </summary>
    const int FieldsSize = 6;

    /// <summary>Bytes of the frame beside the payload.</summary>
    public const int Overhead = FrameHeader.Size + FieldsSize;

    public short ServiceID = serviceId;
    public int Length = payload.Length;
    public byte[] Payload = payload;

    public readonly int GetFrameSize() => Length + Overhead;

    /// <summary>
    /// The caller chooses the op code; the layout stays the same. With 10 bytes of payload the
    /// header announces 16 and the frame takes 21.
    /// </summary>
    public readonly void Write(OpCode code, Span<byte> buf, ref int offset)
    {
        BinaryUtil.WriteHeader(code, Length + FieldsSize, buf, ref offset);
        BinaryUtil.Write(ServiceID, buf, ref offset);
        BinaryUtil.Write(Length, buf, ref offset);
        Payload.AsSpan(0, Length).CopyTo(buf[offset..]);
        offset += Length;
    }

    /// <summary>False when it announces more than is there.</summary>
    public static bool Read(ReadOnlySpan<byte> payload, out UserMessage message)
    {
        var offset = 0;
        var serviceId = BinaryUtil.ReadShort(payload, ref offset);
        var length = BinaryUtil.ReadInt(payload, ref offset);
        var left = payload.Length - offset;
        if (length > left)
        {
            VantuLog.Log.Error("remaining payload length ({0}) is less than read len ({1})", left, length);
            message = default;
            return false;
        }
        // Copies the bytes, so the message doesn't depend on the buffer it came from. What follows
        // the announced length is ignored.
        message = new UserMessage(serviceId, payload.Slice(offset, length).ToArray());
        return true;
    }
}
