/*
 * Runs a session over UDP: a repeated hello for the handshake, then sealed datagrams that hold one
 * or more frames. Connect creates the packet state and the socket before it starts the threads,
 * since both loops rely on them. SendLoop packs queued messages behind the datagram's header and
 * lets UdpPacketData seal them in place; ReceiveLoop sorts datagrams by their first byte into
 * handshake answers and sealed data.
 */
using Quorix.Vantu.Debugs;

namespace Quorix.Vantu;

/// <summary>The unreliable session: frames in encrypted and signed datagrams. What is lost stays lost.</summary>
public sealed class UdpConnection(InitConfig config)
    : Session(Protocol.Unreliable, config, Constants.UdpDefaultHeartbeatInterval, Constants.UdpDefaultHeartbeatTimeout)
{
    readonly PendingAnswer<UnreliableHelloResponse> m_Handshake = new();
    UdpSocket? m_Client;
    UdpPacketData? m_Packets;
    int m_MaxUserMessageSize;

    public UdpDebugConfig DebugConfig => m_Config.UdpDebug;

    /// <summary>Longer messages are dropped. It can't grow beyond what fits into a datagram.</summary>
    public int MaxUserMessageSize
    {
        get => m_MaxUserMessageSize;
        set
        {
            // Without packet state the value is its own limit, so anything is accepted before
            // Connect, which then overwrites it. Afterwards, with a limit of 1000, setting 1200
            // logs an error and stores 1000.
            var limit = m_Packets?.MaxUserMessageSize ?? value;
            if (value > limit)
                VantuLog.Log.Error("UdpConnection.MaxUserMessageSize is Must be {0} or less", limit);
            m_MaxUserMessageSize = Math.Min(value, limit);
        }
    }

    /// <summary>
    /// Keeps room for what sealing adds: 32 bytes of signature and, with encryption, up to 16 of
    /// padding. A MaxFlushSize of 1000 then leaves 952.
    /// </summary>
    int FlushSize => MaxFlushSize - (m_Packets?.Overhead ?? 0);

    public void SendMessage(short serviceId, byte[] buf)
    {
        // The limit is 0 until it is set or Connect runs, so until then only empty messages get
        // through.
        if (buf.Length <= m_MaxUserMessageSize)
            m_SendQueue.Enqueue(new Message(OpCode.OpUserMessage, serviceId, buf), FlushSize);
    }

    /// <summary>`keys` are those that the reliable session was given.</summary>
    public async Task<UdpConnectResult> Connect(
        ServerSettings setting,
        IUdpEncryptionConfig keys,
        CancellationToken token
    )
    {
        token.ThrowIfCancellationRequested();
        m_Packets = new UdpPacketData(keys);
        m_MaxUserMessageSize = m_Packets.MaxUserMessageSize;
        var server = await setting.UnreliableEndPoint!.GetIPEndPoint();
        m_Address = $"{server.Address}:{server.Port}";
        m_Client = new UdpSocket(server, DebugConfig, m_Config.Clock);
        StartThreads();

        // Expected before the first hello leaves, so that a quick answer finds somebody waiting.
        var answer = m_Handshake.Expect();
        var hello = UnreliableHelloRequest.GetUdpPacketData(setting.Credentials.Get(false));
        // Datagrams can get lost, so the same hello is repeated until an answer comes. The count
        // includes the first try: 3 tries of one second each give up after about 3 seconds.
        for (var sent = 0; sent < m_Config.UdpHandshakeMaxRetryCount && !answer.IsCompleted; sent++)
        {
            m_Client.Send(hello);
            await Task.WhenAny(answer, Task.Delay(m_Config.UdpHandshakeTimeout, m_Config.Clock));
        }
        // A failed answer is completed too; awaiting it then throws its error instead of a
        // timeout.
        return answer.IsCompleted
            ? new UdpConnectResult(Accept(await answer, "handshake fail."))
            : throw Timeout("handshake");
    }

    private protected override void SendLoop()
    {
        var buffer = new byte[Constants.UdpFrameBufferSize];
        int offset = UdpPacketData.FramesOffset,
            count = 0;

        void Flush()
        {
            // Seal writes the header into the first bytes, and padding and signature behind the
            // frames, and returns the full size. Hence the offset goes back to FramesOffset, not
            // to 0.
            m_Client!.Send(buffer.AsSpan(0, m_Packets!.Seal(buffer, offset)));
            offset = UdpPacketData.FramesOffset;
            count = 0;
            HasSent();
        }

        while (!IsDisposed)
        {
            var message = m_SendQueue.Dequeue();
            var size = message.GetFrameSize();
            // The test is on count, because offset is never 0 here: even an empty datagram begins
            // at FramesOffset.
            if (count > 0 && (FlushSize < offset + size || count >= MaxSendBatchCount))
                Flush();
            if (message.OpCode == OpCode.OpPing)
                new PingFrame().Write(buffer, ref offset);
            else
                new UserMessage(message.ServiceID, message.Payload!).Write(OpCode.OpUserMessage, buffer, ref offset);
            count++;

            if (m_SendQueue.HasSendMessage)
                continue;
            Flush();
            if (SendThreadSleepTime >= TimeSpan.Zero)
                Thread.Sleep(SendThreadSleepTime);
        }
    }

    private protected override void ReceiveLoop()
    {
        var buffer = new byte[Constants.UdpFrameBufferSize];
        while (!IsDisposed)
        {
            var size = m_Client!.Read(buffer);
            // Drops datagrams with nothing behind the type byte and one header, so the type can be
            // read and HandleHandshake finds a whole header.
            if (size <= 1 + FrameHeader.Size)
                continue;
            if (buffer[0] == (byte)UdpPacketType.Handshake)
                HandleHandshake(buffer.AsSpan(1, size - 1));
            else if (buffer[0] != (byte)UdpPacketType.None)
                HandleData(buffer, size);
        }
    }

    void HandleHandshake(ReadOnlySpan<byte> frame)
    {
        var header = BinaryUtil.ReadHeader(frame, 0);
        var payload = frame[FrameHeader.Size..];
        // The cast turns a negative length into a huge one, which fails the comparison, so the
        // slice can't leave the datagram. Bytes behind the payload are ignored.
        if (header.OpCode == OpCode.OpUnreliableHelloResponse && (uint)header.PayloadLength <= payload.Length)
            ReceiveAnswer(m_Handshake, payload[..header.PayloadLength], answer => new UnreliableHelloResponse(answer));
    }

    void HandleData(byte[] buffer, int size)
    {
        if (!m_Packets!.Open(buffer, size, out var end, out var acknowledges))
            return;
        // A datagram alone is no sign of life. It has to acknowledge a new number of ours, or
        // carry a ping.
        if (acknowledges)
            HasReceived();
        var frames = buffer.AsSpan(UdpPacketData.FramesOffset, end - UdpPacketData.FramesOffset);
        while (frames.Length >= FrameHeader.Size)
        {
            var header = BinaryUtil.ReadHeader(frames, 0);
            frames = frames[FrameHeader.Size..];
            // Only a faulty server could have signed this.
            if ((uint)header.PayloadLength > frames.Length)
                return;
            // Frames with other codes are skipped by their length, and the ones behind them are
            // still read.
            if (header.OpCode == OpCode.OpPing)
                HasReceived();
            else if (header.OpCode == OpCode.OpUserMessage)
                ReceiveUserMessage(OpCode.OpUserMessage, frames[..header.PayloadLength]);
            frames = frames[header.PayloadLength..];
        }
    }

    private protected override void CloseSocket() => m_Client?.Dispose();

    private protected override void FailHandshakes() => m_Handshake.Fail(Closed("handshake"));
}
