/*
 * Builds a ping frame: the header, a 32-bit length, then an optional payload.
 */
namespace Quorix.Vantu;

public readonly struct PingFrame(byte[]? payload = null)
{
    /// <summary>Bytes of the frame beside the payload.</summary>
    public const int Overhead = FrameHeader.Size + sizeof(int);

    readonly byte[]? Payload = payload;

    public int Length => Payload?.Length ?? 0;

    /// <summary>
    /// This is what the header announces, so it includes the length field: 8 payload bytes give 12
    /// here and a frame of 17, no payload gives 4 and 9.
    /// </summary>
    public int GetPayloadSize() => Length + sizeof(int);

    public int GetFrameSize() => Length + Overhead;

    public void Write(Span<byte> buf, ref int offset)
    {
        BinaryUtil.WriteHeader(OpCode.OpPing, GetPayloadSize(), buf, ref offset);
        BinaryUtil.Write(Length, buf, ref offset);
        Payload?.CopyTo(buf[offset..]);
        offset += Length;
    }
}
