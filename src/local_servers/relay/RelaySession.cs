using System.Net;
using System.Security.Cryptography;
using System.Threading.Channels;
using Quorix.Vantu;

namespace LocalServers.Relay;

/// <summary>One client's stay at a relay, from its hello until the connection ends.</summary>
public sealed class RelaySession
{
    /// <summary>A client that takes nothing while so many frames wait is gone.</summary>
    const int MostWaiting = 20_000;

    readonly RelayServer relay;
    readonly Stream stream;
    readonly Channel<byte[]> outgoing = Channel.CreateBounded<byte[]>(MostWaiting);
    readonly byte[] datagram = new byte[Constants.UdpFrameBufferSize];

    internal RelaySession(RelayServer relay, Stream stream, Guest guest)
    {
        this.relay = relay;
        this.stream = stream;
        Guest = guest;
        Token = new ReliableSessionToken
        {
            session_id = guest.SessionId,
            player_id = guest.PlayerId,
            encryption = true,
            mac_key = NewKey(32),
            aes_key = NewKey(32),
            iv = NewKey(16),
        };
        Packets = new UdpPacketData(new TcpConnectResult(Token));
    }

    public Guest Guest { get; }

    internal ReliableSessionToken Token { get; }
    internal UdpPacketData Packets { get; }

    /// <summary>Where the client's datagrams come from; null until the first one has come.</summary>
    internal SocketAddress? Address { get; set; }

    /// <summary>True when the client can't be reached by UDP and has asked for TCP.</summary>
    internal bool IsFallback { get; set; }
    internal long LastHeard { get; set; }

    /// <summary>Sends a message; any thread may call. What is unreliable may be lost, and is when it is too long for a datagram.</summary>
    public void Send(short serviceId, byte[] payload, bool reliable)
    {
        if (reliable)
            Write(RelayFrames.User(OpCode.OpUserMessage, serviceId, payload));
        else if (IsFallback)
            Write(RelayFrames.User(OpCode.OpFallbackUserMessage, serviceId, payload));
        else if (payload.Length <= Packets.MaxUserMessageSize)
            SendDatagram(RelayFrames.User(OpCode.OpUserMessage, serviceId, payload));
    }

    /// <summary>Tells the client why it must go. It doesn't come back by itself.</summary>
    public void Dismiss(byte status, string reason) => Write(RelayFrames.Alert(status, reason));

    /// <summary>Ends the connection without a word, as a failing network does.</summary>
    public void Cut()
    {
        outgoing.Writer.TryComplete();
        stream.Dispose();
    }

    internal void Ping()
    {
        Write(RelayFrames.Ping());
        if (Address is not null)
            SendDatagram(RelayFrames.Ping());
    }

    internal void Write(byte[] frame)
    {
        if (!outgoing.Writer.TryWrite(frame))
            Cut();
    }

    internal async Task WriteFrames()
    {
        await foreach (var frame in outgoing.Reader.ReadAllAsync())
            await stream.WriteAsync(frame);
    }

    void SendDatagram(byte[] frame)
    {
        lock (datagram)
        {
            if (Address is null)
                return;
            frame.CopyTo(datagram, UdpPacketData.FramesOffset);
            relay.SendDatagram(
                datagram.AsSpan(0, Packets.Seal(datagram, UdpPacketData.FramesOffset + frame.Length)),
                Address
            );
        }
    }

    static string NewKey(int size) => Convert.ToBase64String(RandomNumberGenerator.GetBytes(size));
}
