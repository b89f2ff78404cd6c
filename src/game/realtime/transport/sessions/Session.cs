/*
 * Moves messages between the owner's thread and two socket threads, whose loops the subclasses
 * supply. `StartThreads` runs `ReceiveLoop` and `SendLoop`; received messages go through
 * `m_RecvQueue` to `Dispatch`, which raises `OnMessage`, and outgoing ones wait in `m_SendQueue`.
 * Handshake answers bypass the queue and complete a waiting task directly. `Dispatch` also drives
 * the heartbeat, so without it no ping is queued and no time-out noticed.
 */
namespace Quorix.Vantu;

/// <summary>
/// Base of a client's two sessions. It has a thread for sending and one for receiving, a queue of messages for `Dispatch`, and the heartbeat.
/// A session is connected once and never used again after `Dispose`.
/// </summary>
public abstract class Session : IDisposable
{
    readonly Protocol m_Protocol;
    readonly ReceivedMessages m_RecvQueue = new();
    readonly HeartbeatTimer m_HeartbeatTimer;
    Thread? m_RecvThread,
        m_SendThread;
    int m_DisposedFlag;

    private protected readonly PacketSendQueue m_SendQueue = new();
    private protected readonly InitConfig m_Config;
    private protected string m_Address = "";
    private protected bool IsDisposed => Volatile.Read(ref m_DisposedFlag) != 0;

    private protected Session(Protocol protocol, InitConfig config, int heartbeatInterval, int heartbeatTimeout)
    {
        m_Protocol = protocol;
        m_Config = config;
        // Both callbacks run inside `Update`, on the thread that calls `Dispatch`. A ping passes
        // the held messages, or buffering could delay it; a time-out only raises `OnError` and
        // doesn't dispose the session.
        m_HeartbeatTimer = new HeartbeatTimer(
            TimeSpan.FromMilliseconds(heartbeatInterval),
            TimeSpan.FromMilliseconds(heartbeatTimeout),
            TimeSpan.FromMilliseconds(Constants.HeartbeatPingReduceTime),
            config.Clock
        )
        {
            OnSend = () => m_SendQueue.EnqueueImmediate(new Message(OpCode.OpPing)),
            OnTimeout = () =>
                OnError?.Invoke(
                    new VantuHeartbeatTimeoutException($"{GetType().Name} heartbeat timeout.", protocol, m_Address)
                ),
        };
    }

    /// <summary>Raised on any thread.</summary>
    public event Action<Exception>? OnError;

    /// <summary>Raised within `Dispatch`.</summary>
    public event VantuClient.ReceiveMessage? OnMessage;

    /// <summary>A pause after each write; a negative one is none.</summary>
    public TimeSpan SendThreadSleepTime { get; set; } =
        TimeSpan.FromMilliseconds(Constants.TcpDefaultSendThreadSleepTime);
    public int MaxFlushSize { get; set; } = Constants.TcpDefaultMaxFlushSize;
    public int MaxSendBatchCount { get; set; } = Constants.TcpDefaultMaxSendBatchCount;
    public TimeProvider Clock => m_Config.Clock;
    public IHeartbeatConfig HeartbeatConfig => m_HeartbeatTimer;
    public IBufferingController Buffering => m_SendQueue;

    /// <summary>Delivers what had arrived when it was called, and keeps the heartbeat. The owner calls it once a frame.</summary>
    public void Dispatch()
    {
        // The count is taken once: with 3 messages queued and 2 more arriving meanwhile, 3 are
        // delivered. `IsDisposed` is read before each one because a handler may dispose the
        // session.
        for (var count = m_RecvQueue.Count; count > 0 && !IsDisposed && m_RecvQueue.TryTake(out var message); count--)
            OnMessage?.Invoke(
                message.ServiceID,
                message.Payload!,
                m_Protocol == Protocol.Reliable && message.OpCode == OpCode.OpUserMessage
            );
        if (!IsDisposed)
            m_HeartbeatTimer.Update();
    }

    public void Dispose()
    {
        // Only the first caller goes on. The flag is up before anything closes, so exceptions that
        // the closing causes in the loops aren't raised as errors.
        if (Interlocked.Exchange(ref m_DisposedFlag, 1) != 0)
            return;
        CloseSocket();
        // Wakes a sending thread that waits in `Dequeue`, which then throws and so ends its loop.
        m_SendQueue.Dispose();
        // Releases a receiving thread that waits in `Add` for room, since `Dispatch` takes no more
        // messages.
        m_RecvQueue.Close();
        ThreadUtil.SafeAbort(ref m_RecvThread);
        ThreadUtil.SafeAbort(ref m_SendThread);
        FailHandshakes();
    }

    private protected abstract void SendLoop();
    private protected abstract void ReceiveLoop();
    private protected abstract void CloseSocket();
    private protected abstract void FailHandshakes();

    /// <summary>
    /// `m_Address` must be set by then, as the thread names include it.
    /// </summary>
    private protected void StartThreads()
    {
        var name = m_Protocol == Protocol.Reliable ? "Tcp" : "Udp";
        m_RecvThread = StartThread($"[Vantu]{name}:Recv({m_Address})", ReceiveLoop);
        m_SendThread = StartThread($"[Vantu]{name}:Send({m_Address})", SendLoop);
    }

    Thread StartThread(string name, Action loop)
    {
        var thread = new Thread(() =>
        {
            try
            {
                loop();
            }
            catch (Exception error)
            {
                // An exception ends the loop and its thread. Left uncaught, it would end the
                // process.
                if (!IsDisposed)
                    OnError?.Invoke(error);
            }
        })
        {
            Name = name,
            IsBackground = true,
        };
        thread.Start();
        return thread;
    }

    private protected void RaiseError(Exception error) => OnError?.Invoke(error);

    /// <summary>
    /// Only sets a flag that the next `Update` applies, so the timers themselves are changed on the
    /// owner's thread.
    /// </summary>
    private protected void HasReceived() => m_HeartbeatTimer.ResetTimeoutTimer();

    /// <summary>
    /// Puts off the next ping only if data came lately. With a `Timeout` of 30 s and a
    /// `PingReduceTime` of 5 s, the timer starts at 35 s: after 4 s of silence it is at 31 s, above
    /// 30, and a send restarts the ping interval; after 6 s it no longer does.
    /// </summary>
    private protected void HasSent() => m_HeartbeatTimer.TryResetPingInterval();

    /// <summary>A message that can't be read is dropped alone. One without room waits over TCP, which slows the server down, and is lost over UDP.</summary>
    private protected void ReceiveUserMessage(OpCode op, ReadOnlySpan<byte> payload)
    {
        if (!UserMessage.Read(payload, out var received))
            return;
        var message = new Message(op, received.ServiceID, received.Payload);
        // `Add` can hold the calling thread until `Dispatch` takes a message, and nothing more is
        // read meanwhile.
        if (m_Protocol == Protocol.Reliable)
            m_RecvQueue.Add(message);
        else
            m_RecvQueue.TryAdd(message);
    }

    private protected void ReceiveAnswer<T>(
        PendingAnswer<T> pending,
        ReadOnlySpan<byte> payload,
        Func<ReadOnlySpan<byte>, T> read
    )
    {
        // Taking it is atomic, so either an answer or a failure completes the task, not both.
        if (!pending.TryTake(out var waiting))
            return;
        try
        {
            waiting.SetResult(read(payload));
        }
        catch (Exception error)
        {
            // Hands the error to the connecting method; if it escaped instead, it would end the
            // receiving loop.
            waiting.SetException(
                new VantuHandshakeException($"{typeof(T).Name} read fail.", error, m_Protocol, m_Address)
            );
        }
    }

    /// <summary>Gives the token of an answer that agrees; any other is an error.</summary>
    private protected TToken Accept<TToken>(HandshakeResponse<TToken> answer, string failure)
        where TToken : class, new()
    {
        // `Ok` without a token is refused too, so the result is never null.
        if (answer.Status == HandshakeStatus.Ok && answer.SessionToken is not null)
            return answer.SessionToken;
        throw new VantuHandshakeException(
            $"{answer.Message ?? failure}Addr:{m_Address}",
            false,
            true,
            m_Protocol,
            m_Address
        );
    }

    /// <summary>
    /// Of the two flags, the first is set here alone and the second in `Accept` alone; `Closed`
    /// sets neither, which keeps the three cases apart.
    /// </summary>
    private protected VantuHandshakeException Timeout(string step) =>
        new($"{GetType().Name} {step} timeout. Addr:{m_Address}", true, false, m_Protocol, m_Address);

    private protected VantuHandshakeException Closed(string step) =>
        new($"{step} fail. vantu closed {GetType().Name}. Addr:{m_Address}", false, false, m_Protocol, m_Address);
}
