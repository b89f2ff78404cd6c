/*
 * Puts a signed 16-bit command number before a message body and takes it off again, moving the
 * caller's offset by two bytes.
 */
namespace Quorix.Vantu;

/// <summary>The number at the head of what RPC and relay services are sent.</summary>
public static class Command
{
    public const int Size = 2;

    public static void Write(short cmd, Span<byte> buf, ref int offset) => BinaryUtil.Write(cmd, buf, ref offset);

    public static bool Read(ReadOnlySpan<byte> buf, out short cmd, ref int offset)
    {
        cmd = 0;
        // A buffer this short gives false, command 0 and an unmoved offset instead of an
        // exception.
        if (buf.Length < Size)
        {
            VantuLog.Log.Error(
                "message payload with command too short to read command header (expected {0} bytes, but {1} bytes found",
                Size,
                buf.Length
            );
            return false;
        }
        cmd = BinaryUtil.ReadShort(buf, ref offset);
        return true;
    }
}
