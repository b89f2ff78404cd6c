/*
 * Opens a TCP stream to the server, wraps it in TLS when the settings have a verifier, and
 * exchanges frames that announce their payload length. Connect has to come first, because it
 * builds the stream that both loops use and starts the threads only when that stream is complete.
 * SendLoop gathers queued messages into one buffer and writes them in batches, while ReceiveLoop
 * reads frame by frame and passes them to HandleFrame. There the answers arrive that Connect and
 * FallbackRequest wait for.
 */
using System.Net.Security;
using System.Net.Sockets;
using System.Security.Cryptography.X509Certificates;
using Quorix.Vantu.Debugs;

namespace Quorix.Vantu;

/// <summary>The reliable session: frames over TCP, encrypted when the settings can check a certificate.</summary>
public sealed class TcpConnection(InitConfig config)
    : Session(Protocol.Reliable, config, Constants.TcpDefaultHeartbeatInterval, Constants.TcpDefaultHeartbeatTimeout)
{
    readonly PendingAnswer<ReliableHelloResponse> m_Handshake = new();
    readonly PendingAnswer<ProtocolFallbackResponse> m_FallbackRequest = new();
    TcpClient? m_Client;
    Stream? m_Stream;

    public TcpDebugConfig DebugConfig => m_Config.TcpDebug;

    /// <summary>
    /// Before Connect there is no socket: reading gives false and setting is ignored. Connect then
    /// applies TcpNoDelay from the configuration.
    /// </summary>
    public bool NoDelay
    {
        get => m_Client?.NoDelay ?? false;
        set { m_Client?.NoDelay = value; }
    }

    public void SendMessage(short serviceId, byte[] buf) =>
        m_SendQueue.Enqueue(new Message(OpCode.OpUserMessage, serviceId, buf), MaxFlushSize);

    public void SendFallbackMessage(short serviceId, byte[] buf) =>
        m_SendQueue.Enqueue(new Message(OpCode.OpFallbackUserMessage, serviceId, buf), MaxFlushSize);

    public async Task<TcpConnectResult> Connect(ServerSettings setting, CancellationToken token)
    {
        token.ThrowIfCancellationRequested();
        var server = await setting.ReliableEndPoint.GetIPEndPoint();
        m_Address = $"{server.Address}:{server.Port}";
        m_Client = new TcpClient(server.AddressFamily) { NoDelay = m_Config.TcpNoDelay };
        await WithinTime(
            "Connect",
            m_Config.TcpConnectTimeout,
            stop => m_Client.ConnectAsync(server, stop).AsTask(),
            token
        );

        m_Stream = m_Client.GetStream();
        // The delay lies below TLS, so it also slows the TLS handshake and acts on encrypted
        // bytes.
        if (DebugFlag.Enabled)
            m_Stream = new RandomDelayStream(m_Stream, DebugConfig.ReceiveDelay, DebugConfig.SendDelay);
        if (setting.SslVerifier is not null)
        {
            var options = new SslClientAuthenticationOptions
            {
                TargetHost = server.Address.ToString(),
                EnabledSslProtocols = setting.SslProtocols,
                CertificateRevocationCheckMode = X509RevocationMode.NoCheck,
            };
            // Disposing the encrypted stream closes the inner one too, because of the false. It
            // replaces m_Stream before the handshake, so CloseSocket reaches it even while the
            // handshake still runs.
            var encrypted = new SslStream(m_Stream, false, setting.SslVerifier.Validation);
            m_Stream = encrypted;
            await WithinTime(
                "TLS handshake",
                m_Config.TcpHandshakeTimeout,
                stop => encrypted.AuthenticateAsClientAsync(options, stop),
                token
            );
        }
        token.ThrowIfCancellationRequested();

        // Not earlier: a receive loop that reads the stream during the TLS handshake would take
        // bytes that belong to it. Not later: the hello's answer arrives through that loop.
        StartThreads();
        var hello = ReliableHelloRequest.Pack(setting.Credentials.Get(true));
        return new TcpConnectResult(Accept(await Ask(hello, m_Handshake, "handshake", token), "handshake fail."));
    }

    /// <summary>Asks the server to take over TCP what was meant for UDP.</summary>
    public async Task<UdpConnectResult> FallbackRequest() =>
        new(
            Accept(
                await Ask(ProtocolFallbackRequest.Pack(), m_FallbackRequest, "fallback request", default),
                "fallback fail."
            )
        );

    /// <summary>
    /// Runs one step under a time limit and the caller's token at once. A limit of zero or less
    /// means no limit.
    /// </summary>
    async Task WithinTime(string step, TimeSpan limit, Func<CancellationToken, Task> work, CancellationToken token)
    {
        using var time = new CancellationTokenSource(
            limit > TimeSpan.Zero ? limit : System.Threading.Timeout.InfiniteTimeSpan,
            m_Config.Clock
        );
        using var either = CancellationTokenSource.CreateLinkedTokenSource(time.Token, token);
        try
        {
            await work(either.Token);
        }
        catch (OperationCanceledException) when (time.IsCancellationRequested && !token.IsCancellationRequested)
        {
            // Only the limit's own expiry becomes a timeout. If the caller cancelled, even at the
            // same moment, the filter lets the cancellation through unchanged.
            throw Timeout(step);
        }
    }

    /// <summary>Writes past the queue: while a handshake waits, nothing else is sent.</summary>
    async Task<T> Ask<T>(byte[] request, PendingAnswer<T> pending, string step, CancellationToken token)
    {
        // Registered before the request is written, since the receiving thread may get the answer
        // before WriteAsync returns here.
        var answer = pending.Expect();
        await m_Stream!.WriteAsync(request, token);
        try
        {
            return await answer.WaitAsync(m_Config.TcpHandshakeTimeout, m_Config.Clock, token);
        }
        catch (Exception error) when (error is TimeoutException or OperationCanceledException)
        {
            throw Timeout(step);
        }
    }

    private protected override void SendLoop()
    {
        var buffer = new byte[Constants.TcpFrameBufferInitSize];
        int offset = 0,
            count = 0;

        void Flush()
        {
            m_Stream!.Write(buffer, 0, offset);
            offset = count = 0;
            HasSent();
        }

        while (!IsDisposed)
        {
            var message = m_SendQueue.Dequeue();
            var size =
                message.OpCode == OpCode.OpPing ? PingFrame.Overhead : UserMessage.Overhead + message.PayloadSize;
            // Decided before the frame is written, so a batch stays within MaxFlushSize. With a
            // limit of 1000, 900 bytes waiting and a frame of 200, the 900 go out first. A single
            // frame above the limit still passes, because an empty buffer is not flushed.
            if (offset > 0 && (MaxFlushSize < offset + size || count >= MaxSendBatchCount))
                Flush();
            // Doubling keeps resizes rare, and the second term covers a frame that doubling can't
            // hold: from 1000 bytes, a need of 1500 gives 2000, a need of 5000 gives 5000.
            if (buffer.Length < offset + size)
                Array.Resize(ref buffer, Math.Max(2 * buffer.Length, offset + size));
            if (message.OpCode == OpCode.OpPing)
                new PingFrame().Write(buffer, ref offset);
            else
                new UserMessage(message.ServiceID, message.Payload!).Write(message.OpCode, buffer, ref offset);
            count++;

            // While more is queued the batch grows. Once the queue is empty it is flushed, so no
            // frame waits for a later message.
            if (m_SendQueue.HasSendMessage)
                continue;
            Flush();
            // The pause lets messages gather for the next batch. Negative values must skip it,
            // because Thread.Sleep throws on them or, at -1 ms, never returns.
            if (SendThreadSleepTime >= TimeSpan.Zero)
                Thread.Sleep(SendThreadSleepTime);
        }
    }

    private protected override void ReceiveLoop()
    {
        var buffer = new byte[Constants.TcpFrameBufferInitSize];
        while (!IsDisposed)
        {
            Read(buffer.AsSpan(0, FrameHeader.Size));
            var header = BinaryUtil.ReadHeader(buffer, 0);
            // Checked before the length is used for an allocation. The cast catches negative
            // lengths as well: -1 becomes 4294967295, which is above the limit.
            if ((uint)header.PayloadLength > Constants.TcpMaxPayloadLength)
                throw new VantuException(
                    $"TcpConnection broken stream. A frame announces {header.PayloadLength} bytes.",
                    Protocol.Reliable,
                    m_Address
                );
            // Nothing is copied to the new array, since the header has been decoded already and
            // the payload is yet to be read.
            if (buffer.Length < header.PayloadLength)
                buffer = new byte[Math.Max(2 * buffer.Length, header.PayloadLength)];
            // This is a view of the shared buffer, valid only until the next frame is read over
            // it.
            var payload = buffer.AsSpan(0, header.PayloadLength);
            Read(payload);
            HandleFrame(header.OpCode, payload);
        }
    }

    /// <summary>
    /// Fills the whole target, because TCP may deliver a frame in pieces: if 10 bytes are wanted
    /// and 4 come, the next turn asks for 6. An empty target returns at once, so a frame without
    /// payload isn't mistaken for the end of the stream.
    /// </summary>
    void Read(Span<byte> target)
    {
        while (target.Length > 0)
        {
            var count = m_Stream!.Read(target);
            if (count == 0)
                throw new VantuDisconnectException(
                    "TcpConnection disconnect from server. Reason read size 0.",
                    Protocol.Reliable,
                    m_Address
                );
            target = target[count..];
        }
    }

    void HandleFrame(OpCode op, ReadOnlySpan<byte> payload)
    {
        // Any complete frame counts as a sign of life, even one whose code has no case below, such
        // as a ping. Its payload has been read by then, so the next header is still found in the
        // right place.
        HasReceived();
        switch (op)
        {
            case OpCode.OpReliableHelloResponse:
                ReceiveAnswer(m_Handshake, payload, answer => new ReliableHelloResponse(answer));
                break;
            case OpCode.OpProtocolFallbackResponse:
                ReceiveAnswer(m_FallbackRequest, payload, answer => new ProtocolFallbackResponse(answer));
                break;
            case OpCode.OpUserMessage or OpCode.OpFallbackUserMessage:
                ReceiveUserMessage(op, payload);
                break;
            case OpCode.OpAlert:
                var alert = AlertFrame.Read(payload);
                RaiseError(new VantuAlertException(alert.Message, alert.Status, Protocol.Reliable, m_Address));
                break;
        }
    }

    private protected override void CloseSocket()
    {
        // The socket goes first: that frees the threads that wait inside the encrypted stream.
        m_Client?.Dispose();
        m_Stream?.Dispose();
    }

    /// <summary>
    /// Ends a waiting Connect or FallbackRequest when the session closes, rather than leaving it to
    /// run into its timeout.
    /// </summary>
    private protected override void FailHandshakes()
    {
        m_Handshake.Fail(Closed("handshake"));
        m_FallbackRequest.Fail(Closed("fallback request"));
    }
}
