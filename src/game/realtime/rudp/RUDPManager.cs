using System.Net;
using System.Net.Sockets;
using Quorix.Logging;

namespace Quorix.RUDP;

/// <summary>Manages reliable connections to and from peers over one UDP port.</summary>
public sealed class RUDPManager : IDisposable
{
    public static readonly LogContext Log = LibraryLogs.Context.CreateContext("rudp", LogForwardMode.Mixed);

    internal delegate void Carrier(ReadOnlySpan<byte> datagram, SocketAddress to);

    /// <summary>Connections that were asked for and never confirmed; whoever floods the port gets no more.</summary>
    const int MaxUnconfirmed = 1024;

    /// <summary>The maximum length of the send queue; a flood of requests can't fill the memory.</summary>
    const int MostWaiting = 10_000;
    static readonly TimeSpan TimerInterval = TimeSpan.FromSeconds(2),
        WaitClose = TimeSpan.FromSeconds(10),
        WaitDispose = TimeSpan.FromMilliseconds(500);

    readonly Dictionary<SocketAddress, RUDPConnection> m_Connections = [];

    /// <summary>Ended connections, the oldest first. Their last packets are still sent again for a while.</summary>
    readonly Queue<(RUDPConnection Connection, long Since)> m_ClosingConnections = new();
    readonly Queue<RUDPConnection> m_NewConnections = new();
    readonly BlockingQueue<Packet> m_SendQueue = new();
    readonly Carrier? m_Carrier;
    readonly Socket? m_Client;
    readonly ITimer? m_Timer;
    (float Delay, float DropRate)? m_DebugInfo;
    volatile bool m_Stopped;

    /// <summary>0 takes a free port.</summary>
    public RUDPManager(ushort port)
    {
        Clock = TimeProvider.System;
        m_Client = new Socket(AddressFamily.InterNetwork, SocketType.Dgram, ProtocolType.Udp);
        m_Client.SetSocketOption(SocketOptionLevel.Socket, SocketOptionName.ReuseAddress, true);
        m_Client.Bind(new IPEndPoint(IPAddress.Any, port));
        new Thread(RecvLoop) { Name = "rudp receive", IsBackground = true }.Start();
        new Thread(SendLoop) { Name = "rudp send", IsBackground = true }.Start();
        m_Timer = Clock.CreateTimer(_ => ProcessTimer(), null, TimeSpan.Zero, TimerInterval);
    }

    /// <summary>Without a socket, threads and a timer: the caller carries the datagrams, and calls `Receive` and `ProcessTimer`.</summary>
    internal RUDPManager(TimeProvider clock, Carrier carrier)
    {
        Clock = clock;
        m_Carrier = carrier;
    }

    internal TimeProvider Clock { get; }
    public IPEndPoint LocalEndPoint => (IPEndPoint)m_Client!.LocalEndPoint!;

    public bool HasNewConnection
    {
        get
        {
            lock (m_NewConnections)
                return m_NewConnections.Count > 0;
        }
    }

    /// <summary>The oldest accepted connection. Ask `HasNewConnection` first.</summary>
    public RUDPConnection AcquireNewConnection()
    {
        lock (m_NewConnections)
            return m_NewConnections.Dequeue();
    }

    public RUDPConnection Connect(IPEndPoint remote)
    {
        lock (m_Connections)
        {
            var connection = m_Connections[remote.Serialize()] = new RUDPConnection(this, remote);
            connection.Connect();
            return connection;
        }
    }

    /// <summary>Sends a packet. Thread-safe.</summary>
    public void Send(Packet packet)
    {
        if (packet.To is null)
            throw new InvalidOperationException("a packet without a destination");
        if (m_Carrier is not null)
            m_Carrier(ToDatagram(packet), packet.To);
        // Beyond that the packet is lost, as datagrams are.
        else if (m_SendQueue.Count < MostWaiting)
            m_SendQueue.Enqueue(packet);
    }

    /// <summary>Tests a bad network: each datagram leaves `delay` seconds late, or is lost by the chance `dropRate`.</summary>
    public void Debug(float delay, float dropRate) => m_DebugInfo = (delay, dropRate);

    /// <summary>Returns immediately. Data that was queued before is still sent in the background, for some seconds at most.</summary>
    public void Dispose()
    {
        lock (m_Connections)
            foreach (var connection in m_Connections.Values)
                connection.Close();
        _ = Stop();
    }

    async Task Stop()
    {
        var start = Clock.GetTimestamp();
        do await Task.Delay(WaitDispose, Clock).ConfigureAwait(false);
        while (!IsDone() && Clock.GetElapsedTime(start) < WaitClose);
        m_Stopped = true;
        m_Timer?.Dispose();
        m_Client?.Dispose();
        // Wakes a thread that waits for the next packet.
        m_SendQueue.Enqueue(new Packet());
    }

    bool IsDone()
    {
        lock (m_Connections)
            return m_Connections.Values.All(connection => connection.IsDone);
    }

    internal void Accept(RUDPConnection connection)
    {
        lock (m_NewConnections)
            m_NewConnections.Enqueue(connection);
    }

    internal void Receive(ReadOnlySpan<byte> datagram, SocketAddress sender)
    {
        if (Packet.Read(datagram) is not { } packet)
            return;
        // A peer repeats its answer to our close until we acknowledge it, so this is done even when the connection has been removed.
        if (packet.Has(PacketType.Ack | PacketType.Fin))
            Send(
                new Packet
                {
                    Type = PacketType.Ack,
                    Seq = packet.Seq,
                    To = Copy(sender),
                }
            );
        RUDPConnection? connection;
        lock (m_Connections)
            if (!m_Connections.TryGetValue(sender, out connection))
            {
                if (
                    packet.Type != (PacketType.Syn | PacketType.Reliable)
                    || m_Connections.Values.Count(known => known.IsConnecting) >= MaxUnconfirmed
                )
                    return;
                var address = Copy(sender);
                connection = m_Connections[address] = new RUDPConnection(
                    this,
                    (IPEndPoint)new IPEndPoint(IPAddress.Any, 0).Create(address)
                );
                connection.ConnectAsServer();
            }
        connection.ReceivePacket(packet);
    }

    internal void ProcessTimer()
    {
        lock (m_Connections)
        {
            foreach (var connection in m_Connections.Values)
                connection.ProcessTimer();
            foreach (var (connection, _) in m_ClosingConnections)
                connection.ProcessTimer();
            while (m_ClosingConnections.TryPeek(out var oldest) && Clock.GetElapsedTime(oldest.Since) > WaitClose)
                m_ClosingConnections.Dequeue();
            foreach (var (address, connection) in m_Connections)
            {
                if (!connection.IsDone)
                    continue;
                m_Connections.Remove(address);
                m_ClosingConnections.Enqueue((connection, Clock.GetTimestamp()));
            }
        }
    }

    void RecvLoop()
    {
        var buffer = new byte[Packet.BufferSize];
        var sender = new SocketAddress(AddressFamily.InterNetwork);
        while (!m_Stopped)
            try
            {
                Receive(buffer.AsSpan(0, m_Client!.ReceiveFrom(buffer, SocketFlags.None, sender)), sender);
            }
            catch (Exception error)
            {
                // Only this datagram is lost.
                if (!m_Stopped)
                    Log.Error("receive fail. {0}", error);
            }
    }

    void SendLoop()
    {
        var group = new PacketGroup(m_Client!);
        while (true)
        {
            var packet = m_SendQueue.Dequeue();
            if (m_Stopped)
                return;
            if (m_DebugInfo is { } trouble)
            {
                if (Random.Shared.NextSingle() >= trouble.DropRate)
                    _ = SendLater(packet, trouble.Delay);
                continue;
            }
            if (!group.TryAdd(packet))
            {
                group.Send();
                group.TryAdd(packet);
            }
            if (m_SendQueue.Count == 0)
                group.Send();
        }
    }

    async Task SendLater(Packet packet, float delay)
    {
        var datagram = ToDatagram(packet);
        await Task.Delay(TimeSpan.FromSeconds(delay), Clock).ConfigureAwait(false);
        try
        {
            m_Client!.SendTo(datagram, SocketFlags.None, packet.To);
        }
        catch (Exception error) when (error is SocketException or ObjectDisposedException)
        {
            // The datagram is lost, as datagrams are.
        }
    }

    static byte[] ToDatagram(Packet packet)
    {
        Span<byte> buffer = stackalloc byte[Packet.BufferSize];
        return buffer[..Packet.Write(packet, buffer)].ToArray();
    }

    static SocketAddress Copy(SocketAddress address)
    {
        var copy = new SocketAddress(address.Family, address.Size);
        address.Buffer.Span[..address.Size].CopyTo(copy.Buffer.Span);
        return copy;
    }
}
