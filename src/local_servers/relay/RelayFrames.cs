/*
 * Builds complete frames, header included, as byte arrays ready to be queued for TCP or put into a
 * datagram. Hello and Alert go through Build, which sizes the array and writes the header, while
 * pings and user messages write themselves.
 */
using System.Text;
using Quorix.Vantu;

namespace LocalServers.Relay;

/// <summary>The frames that only a server writes.</summary>
static class RelayFrames
{
    /// <summary>
    /// The payload is a status byte and two counted fields. Without a token and with "unknown
    /// token" (13 bytes) it is 1 + 4 + 0 + 13 = 18 bytes long.
    /// </summary>
    public static byte[] Hello(OpCode op, HandshakeStatus status, object? token, string message)
    {
        byte[] json = token is null ? [] : Encoding.UTF8.GetBytes(Json.ToJson(token)),
            text = Encoding.UTF8.GetBytes(message);
        return Build(op, 1 + 2 * sizeof(short) + json.Length + text.Length, (frame, offset) =>
        {
            frame[offset++] = (byte)status;
            BinaryUtil.WriteCounted(json, frame, ref offset);
            BinaryUtil.WriteCounted(text, frame, ref offset);
        });
    }

    public static byte[] Alert(byte status, string message)
    {
        var text = Encoding.UTF8.GetBytes(message);
        return Build(OpCode.OpAlert, 1 + sizeof(short) + text.Length, (frame, offset) =>
        {
            frame[offset++] = status;
            BinaryUtil.WriteCounted(text, frame, ref offset);
        });
    }

    public static byte[] Ping()
    {
        var frame = new byte[PingFrame.Overhead];
        var offset = 0;
        new PingFrame().Write(frame, ref offset);
        return frame;
    }

    /// <summary>
    /// The caller picks the op, as the same message travels under another one when it falls back to
    /// TCP.
    /// </summary>
    public static byte[] User(OpCode op, short serviceId, byte[] payload)
    {
        var frame = new byte[UserMessage.Overhead + payload.Length];
        var offset = 0;
        new UserMessage(serviceId, payload).Write(op, frame, ref offset);
        return frame;
    }

    /// <summary>
    /// The callback starts right after the header and must fill exactly payloadLength bytes, since
    /// the header already states that length.
    /// </summary>
    static byte[] Build(OpCode op, int payloadLength, Action<byte[], int> write)
    {
        var frame = new byte[FrameHeader.Size + payloadLength];
        var offset = 0;
        BinaryUtil.WriteHeader(op, payloadLength, frame, ref offset);
        write(frame, offset);
        return frame;
    }
}
