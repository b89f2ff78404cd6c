/*
 * Receives and sends the relay's UDP traffic. One thread reads the datagrams: a handshake ties the
 * sender's address to a session that already exists over TCP, and other packets are matched to
 * their session by that address, opened, and split into frames for Receive. Sessions send through
 * SendDatagram. The simulated outage and loss apply in both directions, to handshakes as well.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;
using Quorix.Vantu;

namespace LocalServers.Relay;

// Datagrams: quick, lost now and then, and encrypted for each session.
public sealed partial class RelayServer
{
    void ReceiveDatagrams()
    {
        // Buffer and sender are reused for each datagram, so whatever must outlast one turn of the
        // loop has to be copied.
        var buffer = new byte[Constants.UdpFrameBufferSize];
        var sender = new SocketAddress(AddressFamily.InterNetwork);
        while (true)
        {
            int size;
            try
            {
                size = datagrams.ReceiveFrom(buffer, SocketFlags.None, sender);
            }
            catch (SocketException error)
                when (error.SocketErrorCode
                        is SocketError.ConnectionRefused
                            or SocketError.ConnectionReset
                            or SocketError.MessageSize
                )
            {
                // These errors concern a single datagram, and the socket still works.
                continue;
            }
            catch (Exception error) when (error is SocketException or ObjectDisposedException)
            {
                // Disposing the server closes the socket, which ends this thread here.
                return;
            }
            // The shortest useful datagram is the packet type byte and a frame header.
            if (IsDown || IsLost || size < 1 + FrameHeader.Size)
                continue;
            if (buffer[0] == (byte)UdpPacketType.Handshake)
                WelcomeDatagrams(buffer.AsSpan(1, size - 1), sender);
            else if (addresses.TryGetValue(sender, out var session))
                ReceiveData(session, buffer, size);
        }
    }

    void WelcomeDatagrams(ReadOnlySpan<byte> frame, SocketAddress sender)
    {
        var (op, length) = BinaryUtil.ReadHeader(frame, 0);
        // The stated length must fill the datagram exactly and leave room for the token's two
        // length bytes.
        if (
            op != OpCode.OpUnreliableHelloRequest
            || length != frame.Length - FrameHeader.Size
            || length < sizeof(short)
        )
            return;
        // The token is the rest of the frame, after its length.
        var guest = guests.Find(Encoding.UTF8.GetString(frame[(FrameHeader.Size + sizeof(short))..]), reliable: false);
        // The guest needs a live TCP session first, because the keys for datagrams are handed out
        // in its hello.
        if (guest is null || !sessions.TryGetValue(guest.SessionId, out var session))
        {
            Answer(HandshakeStatus.Failed, null, "unknown token", sender);
            return;
        }
        // A client may say hello again from another port; the old address then no longer leads to
        // the session.
        if (session.Address is { } old)
            addresses.TryRemove(old, out _);
        // The receive loop overwrites sender with the next datagram, which would change the
        // dictionary's key in place.
        var address = Copy(sender);
        session.Address = address;
        addresses[address] = session;
        Answer(HandshakeStatus.Ok, Known(guest), "", sender);
    }

    void Answer(HandshakeStatus status, object? token, string message, SocketAddress to) =>
        SendDatagram(
            [
                (byte)UdpPacketType.Handshake,
                .. RelayFrames.Hello(OpCode.OpUnreliableHelloResponse, status, token, message),
            ],
            to
        );

    static SocketAddress Copy(SocketAddress address)
    {
        var copy = new SocketAddress(address.Family, address.Size);
        address.Buffer.Span[..address.Size].CopyTo(copy.Buffer.Span);
        return copy;
    }

    void ReceiveData(RelaySession session, byte[] buffer, int size)
    {
        // A packet that can't be opened is dropped without an answer. Otherwise end marks where
        // its frames stop.
        if (!session.Packets.Open(buffer, size, out var end, out _))
            return;
        var frames = buffer.AsSpan(UdpPacketData.FramesOffset, end - UdpPacketData.FramesOffset);
        // One datagram may carry several frames, one after the other.
        while (frames.Length >= FrameHeader.Size)
        {
            var (op, length) = BinaryUtil.ReadHeader(frames, 0);
            frames = frames[FrameHeader.Size..];
            // As uint a negative length becomes huge (-1 is 4294967295) and fails the test too.
            // Frames before the bad one have already been delivered.
            if ((uint)length > frames.Length)
                return;
            // Frames with another op, such as pings, are skipped, and datagrams don't renew
            // LastHeard.
            if (op == OpCode.OpUserMessage)
                Receive(session, frames[..length], false);
            frames = frames[length..];
        }
    }

    internal void SendDatagram(ReadOnlySpan<byte> datagram, SocketAddress to)
    {
        // Each read of IsLost draws anew, so an answer can get lost though its request came
        // through.
        if (IsDown || IsLost)
            return;
        try
        {
            datagrams.SendTo(datagram, SocketFlags.None, to);
        }
        catch (Exception error) when (error is SocketException or ObjectDisposedException)
        {
            // The datagram is lost, as datagrams are.
        }
    }
}
