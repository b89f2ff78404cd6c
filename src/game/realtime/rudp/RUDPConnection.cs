using System.Collections.Concurrent;
using System.Net;

namespace Quorix.RUDP;

/// <summary>Messages to one peer and from it, in order and complete, or quick and unsure. Any thread may use it.</summary>
public sealed class RUDPConnection : IDisposable
{
    public enum State
    {
        Initialized = 0,
        Connecting = 1,
        Connected = 2,
        Closing = 3,
        Closed = 4,
    }

    public const int MaxSize = 1024,
        ResendMax = 10;
    const int MaxMessageSize = 0x40000,
        MaxFragments = byte.MaxValue;

    /// <summary>Unread messages take no more than this many bytes; the peer sends the others again.</summary>
    const int MaxUnread = 1 << 26;
    static readonly TimeSpan PingDuration = TimeSpan.FromSeconds(3),
        PingTimeout = TimeSpan.FromSeconds(30);

    readonly RUDPManager m_Manager;
    readonly SocketAddress m_Address;
    readonly SlidingWindow m_SlidingWindow;
    readonly ReliableQueue m_ReliableQueue = new();
    readonly FragmentConstructor m_UnreliableFragmentConstructor = new(),
        m_ReliableFragmentConstructor = new();
    readonly ConcurrentQueue<byte[]> m_RecvQueue = new();
    int m_Unread;
    int m_Fragment;
    volatile State m_State;
    bool m_SynAckSent,
        m_FinAckSent;
    long m_LastPong,
        m_LastPing;

    internal RUDPConnection(RUDPManager manager, IPEndPoint remote)
    {
        m_Manager = manager;
        RemoteEndPoint = remote;
        m_Address = remote.Serialize();
        m_SlidingWindow = new SlidingWindow(manager);
    }

    public IPEndPoint RemoteEndPoint { get; }
    public bool IsConnecting => m_State == State.Connecting;
    public bool IsConnected => m_State == State.Connected;
    public bool Disconnected => m_State is State.Closing or State.Closed;

    /// <summary>True when the connection can be removed: the peer has closed it, or has acknowledged everything after this side closed.</summary>
    internal bool IsDone => m_State == State.Closed || m_State == State.Closing && m_SlidingWindow.IsEmpty;

    public void Connect()
    {
        m_State = State.Connecting;
        SendPacket(PacketType.Syn | PacketType.Reliable);
    }

    internal void ConnectAsServer() => m_State = State.Connecting;

    /// <summary>The bytes are copied.</summary>
    public void Send(byte[] bytes) => Send(bytes, bytes?.Length ?? 0);

    public void Send(byte[] bytes, int size) => SendMessage(PacketType.Data | PacketType.Reliable, bytes, size);

    public void SendUnreliable(byte[] bytes) => SendUnreliable(bytes, bytes?.Length ?? 0);

    public void SendUnreliable(byte[] bytes, int size) => SendMessage(PacketType.Data, bytes, size);

    /// <summary>The next message, or none. What had arrived can also be read after the end.</summary>
    public byte[]? Read()
    {
        if (!m_RecvQueue.TryDequeue(out var message))
            return null;
        Interlocked.Add(ref m_Unread, -message.Length);
        return message;
    }

    /// <summary>Closes the connection after everything that was sent has been acknowledged.</summary>
    public void Close()
    {
        if (Disconnected)
            return;
        var wasConnected = m_State == State.Connected;
        m_State = wasConnected ? State.Closing : State.Closed;
        if (wasConnected)
            SendPacket(PacketType.Fin | PacketType.Reliable);
    }

    public void Dispose() => Close();

    void SendMessage(PacketType type, byte[]? bytes, int size)
    {
        if (bytes is null)
            throw new InvalidOperationException("null");
        if (size > MaxMessageSize)
            throw new InvalidOperationException($"too large: {size}");
        if (size <= MaxSize)
        {
            SendPacket(type, bytes.AsSpan(0, size).ToArray());
            return;
        }
        // The longest messages have slightly longer pieces, since these are counted by a byte.
        var pieceSize = Math.Max(MaxSize, (size + MaxFragments - 1) / MaxFragments);
        var id = (byte)(Interlocked.Increment(ref m_Fragment) - 1);
        var count = (size + pieceSize - 1) / pieceSize;
        for (var i = 0; i < count; i++)
            SendPacket(
                new Packet
                {
                    Type = type | PacketType.Fragment,
                    FragmentId = id,
                    Fragment = (byte)i,
                    FragmentMax = (byte)count,
                    Payload = bytes.AsSpan(i * pieceSize, Math.Min(pieceSize, size - i * pieceSize)).ToArray(),
                }
            );
    }

    void SendPacket(PacketType type, byte[]? payload = null, uint seq = 0) =>
        SendPacket(
            new Packet
            {
                Type = type,
                Seq = seq,
                Payload = payload ?? [],
            }
        );

    void SendPacket(Packet packet)
    {
        packet.To = m_Address;
        if (packet.Has(PacketType.Reliable))
            m_SlidingWindow.Enqueue(packet);
        else
            m_Manager.Send(packet);
    }

    /// <summary>Called on the receiving thread.</summary>
    internal void ReceivePacket(Packet packet)
    {
        m_LastPong = m_Manager.Clock.GetTimestamp();
        if (packet.Has(PacketType.Ping))
        {
            if (!packet.Has(PacketType.Ack) && IsConnected)
                SendPacket(PacketType.Ping | PacketType.Ack);
        }
        else if (packet.Has(PacketType.Syn | PacketType.Ack))
        {
            SendPacket(PacketType.Ack, seq: packet.Seq);
            // Both ends' first packet has the same number, so this answers our request.
            m_SlidingWindow.Ack(packet.Seq);
            if (IsConnecting)
                BecomeConnected();
        }
        else if (packet.Has(PacketType.Ack | PacketType.Fin))
        {
            m_SlidingWindow.Clear();
            m_State = State.Closed;
        }
        else if (packet.Has(PacketType.Syn))
        {
            if (m_SynAckSent)
                return;
            m_SynAckSent = true;
            SendPacket(PacketType.Syn | PacketType.Ack | PacketType.Reliable);
        }
        else if (packet.Has(PacketType.Ack))
        {
            if (IsConnecting)
            {
                BecomeConnected();
                m_Manager.Accept(this);
            }
            m_SlidingWindow.Ack(packet.Seq);
        }
        else if (packet.Has(PacketType.Data))
        {
            ReceiveData(packet);
        }
        else if (packet.Has(PacketType.Fin))
        {
            if (!m_FinAckSent)
                SendPacket(PacketType.Ack | PacketType.Fin | PacketType.Reliable);
            m_FinAckSent = true;
            m_State = State.Closed;
        }
    }

    void BecomeConnected()
    {
        m_LastPing = m_LastPong;
        m_State = State.Connected;
    }

    void ReceiveData(Packet packet)
    {
        if (m_Unread > MaxUnread)
            return;
        if (packet.Has(PacketType.Fragment) && packet.Resend == 0)
            m_UnreliableFragmentConstructor.Forget(packet.FragmentId);
        if (!packet.Has(PacketType.Reliable))
        {
            Deliver(m_UnreliableFragmentConstructor.Enqueue(packet));
            return;
        }
        if (!m_ReliableQueue.Enqueue(packet))
            return;
        SendPacket(PacketType.Ack, seq: packet.Seq);
        while (m_ReliableQueue.Dequeue() is { } next)
            Deliver(m_ReliableFragmentConstructor.Enqueue(next));
    }

    void Deliver(byte[]? message)
    {
        if (message is null)
            return;
        Interlocked.Add(ref m_Unread, message.Length);
        m_RecvQueue.Enqueue(message);
    }

    internal void ProcessTimer()
    {
        if (m_SlidingWindow.ProcessTimeouts())
            m_State = State.Closed;
        if (!IsConnected)
            return;
        var clock = m_Manager.Clock;
        if (clock.GetElapsedTime(m_LastPong) > PingTimeout)
            m_State = State.Closed;
        if (clock.GetElapsedTime(m_LastPing) <= PingDuration)
            return;
        m_LastPing = clock.GetTimestamp();
        SendPacket(PacketType.Ping);
    }
}
