namespace Quorix.Vantu;

public enum HandshakeStatus : byte
{
    Ok = 0,
    Failed = 1,
}

/// <summary>Opens the TCP session with the client's token.</summary>
public static class ReliableHelloRequest
{
    public static byte[] Pack(byte[] body)
    {
        var frame = new byte[FrameHeader.Size + 3 + body.Length];
        var offset = 0;
        BinaryUtil.WriteHeader(OpCode.OpReliableHelloRequest, 3 + body.Length, frame, ref offset);
        frame[offset++] = Constants.ProtocolVersion;
        BinaryUtil.WriteCounted(body, frame, ref offset);
        return frame;
    }
}

/// <summary>Opens the UDP session; a whole datagram, neither encrypted nor signed.</summary>
public static class UnreliableHelloRequest
{
    public static byte[] GetUdpPacketData(byte[] body)
    {
        var datagram = new byte[1 + FrameHeader.Size + 2 + body.Length];
        datagram[0] = (byte)UdpPacketType.Handshake;
        var offset = 1;
        BinaryUtil.WriteHeader(OpCode.OpUnreliableHelloRequest, 2 + body.Length, datagram, ref offset);
        BinaryUtil.WriteCounted(body, datagram, ref offset);
        return datagram;
    }
}

/// <summary>Asks that the TCP session carry what was meant for UDP.</summary>
public static class ProtocolFallbackRequest
{
    public static byte[] Pack(byte[]? body = null)
    {
        var frame = new byte[FrameHeader.Size + 2 + (body?.Length ?? 0)];
        var offset = 0;
        BinaryUtil.WriteHeader(OpCode.OpProtocolFallbackRequest, frame.Length - FrameHeader.Size, frame, ref offset);
        BinaryUtil.WriteCounted(body, frame, ref offset);
        return frame;
    }
}

/// <summary>The server's answer to one of the three: its status, a session token if it agrees, and what it has to say.</summary>
public abstract class HandshakeResponse<TToken>
    where TToken : class, new()
{
    protected HandshakeResponse(ReadOnlySpan<byte> payload)
    {
        var offset = 1;
        Status = (HandshakeStatus)payload[0];
        SessionToken = BinaryUtil.ReadString(payload, ref offset) is { } json ? Json.FromJson<TToken>(json) : null;
        Message = BinaryUtil.ReadString(payload, ref offset);
    }

    public HandshakeStatus Status { get; }
    public TToken? SessionToken { get; }
    public string? Message { get; }
}

public sealed class ReliableHelloResponse(ReadOnlySpan<byte> payload)
    : HandshakeResponse<ReliableSessionToken>(payload);

public sealed class UnreliableHelloResponse(ReadOnlySpan<byte> payload)
    : HandshakeResponse<UnreliableSessionToken>(payload);

public sealed class ProtocolFallbackResponse(ReadOnlySpan<byte> payload)
    : HandshakeResponse<UnreliableSessionToken>(payload);
