/*
 * Keeps a list of the connections on top of a RUDPManager. A client gets its connection from
 * ConnectToServer, a server accepts them in Dispatch, and both go through Add. Dispatch takes in
 * what has arrived and reports lost connections; Send then flushes the connections that were
 * scheduled since the last call.
 */
using System.Net;
using Quorix.RUDP;

namespace Quorix.Sync;

/// <summary>Carries operations by reliable UDP: between a client and its server, whichever side it is made on.</summary>
public sealed class RUDPTransport(RUDPManager manager) : IPTransport
{
    readonly RUDPManager m_Manager = manager;
    /// <summary>
    /// A set, so a connection with many queued operations is processed once per Send.
    /// </summary>
    readonly HashSet<RUDPPeerConnection> m_Schedules = [];
    readonly List<RUDPPeerConnection> m_Connections = [];

    /// <summary>Port 0 takes a free one.</summary>
    public RUDPTransport(ushort port)
        : this(new RUDPManager(port)) { }

    public override int LocalPort => m_Manager.LocalEndPoint.Port;

    /// <summary>
    /// SetServer must come first. The address is parsed, not looked up, so a host name throws.
    /// </summary>
    public override PeerConnection ConnectToServer() =>
        Add(m_Manager.Connect(new IPEndPoint(IPAddress.Parse(ServerAddr), ServerPort)));

    public override void Send()
    {
        foreach (var connection in m_Schedules)
            connection.Process();
        m_Schedules.Clear();
    }

    public override void Dispatch(ITransportHandler handler)
    {
        while (m_Manager.HasNewConnection)
        {
            var connection = Add(m_Manager.AcquireNewConnection());
            (handler as IServerTransportHandler)?.OnConnect(connection);
        }
        for (var i = 0; i < m_Connections.Count; i++)
        {
            // A connection without a Peer is not read: its batches wait until one is set.
            var connection = m_Connections[i];
            // What came before the end still counts.
            if (connection.Peer is { } peer)
            {
                connection.Dispatch(peer);
                // Dispatch above only fills the peer; this loop empties it into the handler.
                while (peer.Read() is { } operation)
                    handler.OnOperation(operation, operation.GetReader(), peer);
            }
            if (!connection.Disconnected)
                continue;
            // Stepping back keeps the next connection from being skipped: when index 2 is removed,
            // the one at 3 moves to 2, and i++ returns there.
            m_Connections.RemoveAt(i--);
            m_Schedules.Remove(connection);
            if (connection.Peer is not null)
                handler.OnDisconnect(connection.Peer);
        }
    }

    public override void Dispose() => m_Manager.Dispose();

    internal void Schedule(RUDPPeerConnection connection) => m_Schedules.Add(connection);

    /// <summary>Simulates a bad network.</summary>
    public void Debug(float delay, float dropRate) => m_Manager.Debug(delay, dropRate);

    RUDPPeerConnection Add(RUDPConnection connection)
    {
        var added = new RUDPPeerConnection(this, connection);
        m_Connections.Add(added);
        return added;
    }
}
