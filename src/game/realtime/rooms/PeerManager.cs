/*
 * Turns the peer lists that the paths report into joins, status changes and departures. The client
 * calls Update from its frame loop, and with zero seconds where news must be taken in at once. An
 * update lets the timers run, takes the reports, raises the events for newcomers and then removes
 * those who are gone. A peer that the main path shows as connected gets its full 20 seconds back.
 * Init has to come before the first update, and Setup follows once the client's own id is known.
 */
using Brevant.Realtime;
using Quorix.Sync;

namespace Brevant.Vantu;

/// <summary>The peers in the room. Only the main path adds peers and keeps them; any path can report that a peer has left on purpose.</summary>
public sealed class PeerManager
{
    MultiPathVantuClient? m_Client;
    readonly Dictionary<string, VantuPeer> m_Peers = [];
    readonly Dictionary<Identifier, IGamePeer> m_PeerIdentifierMap = [],
        m_GamePlayerMap = [];
    /// <summary>
    /// CheckJoin and CheckLeave fill and empty it in turn, so that the events for joining and
    /// leaving are raised after the loops over the peers.
    /// </summary>
    readonly Queue<string> m_EventQueue = [];

    public event Action<VantuPeer>? OnAdd,
        OnChangeStatus,
        OnRemove;

    /// <summary>Raised instead of `OnRemove` when the host has left.</summary>
    public event Action<VantuPeer>? OnHostRemove;
    public event Action<IGamePeer>? OnGamePlayerAdd,
        OnGamePlayerRemove;

    public IGamePeer? Self { get; private set; }

    public void Init(MultiPathVantuClient client) => m_Client = client;

    public void Setup(string id, Role role)
    {
        // Marked as self, it is passed over by the timers and by CheckLeave. No OnAdd is raised
        // for it.
        var self = new VantuPeer(id, RoleUtil.ToString(role), isSelf: true);
        Self = self;
        Enter(self);
    }

    public IReadOnlyCollection<VantuPeer> GetAll() => m_Peers.Values;

    public IReadOnlyCollection<IGamePeer> GetGamePlayers() => m_GamePlayerMap.Values;

    public IGamePeer? Find(Identifier identifier) => m_PeerIdentifierMap.GetValueOrDefault(identifier);

    public bool TryGetRawPeer(string id, out VantuPeer? peer) => m_Peers.TryGetValue(id, out peer);

    /// <summary>Updates the peers from the reports of all paths, `deltaSeconds` after the last update.</summary>
    public void Update(float deltaSeconds)
    {
        if (!m_Client.Exists())
            return;
        foreach (var peer in m_Peers.Values)
        {
            if (peer.IsSelf)
                continue;
            // Take sets this again if the main path still reports the peer as connected.
            peer.IsMainJoin = false;
            peer.DisconnectTimer -= deltaSeconds;
        }
        CheckJoin(m_Client);
        CheckLeave();
    }

    void CheckJoin(MultiPathVantuClient client)
    {
        foreach (var connection in client.GetConnections())
        {
            var isMain = connection == client.GetMainConnection();
            if (connection.GetService() is not { } service)
                continue;
            foreach (var info in service.Peers)
                if (info.PeerId != client.SelfId)
                    Take(info, isMain);
        }
        while (m_EventQueue.TryDequeue(out var id))
        {
            if (!m_Peers.TryGetValue(id, out var peer))
                continue;
            OnAdd?.Invoke(peer);
            OnGamePlayerAdd?.Invoke(peer);
        }
    }

    void Take(PeerStatusInfo info, bool isMain)
    {
        var status = (PeerStatus)info.Status;
        if (m_Peers.TryGetValue(info.PeerId!, out var peer))
        {
            if (status == PeerStatus.Close)
                peer.Closed = true;
            if (!isMain)
                return;
            if (status == PeerStatus.Connect)
            {
                peer.IsMainJoin = true;
                peer.DisconnectTimer = MultiPathVantuClient.PeerDisconnectTimeLimit;
            }
            // The same report is read again with each update, so only a higher revision counts as
            // a change: after 3, another 3 is silent and 4 raises the event.
            if (info.Revision <= peer.Revision)
                return;
            peer.Revision = info.Revision;
            OnChangeStatus?.Invoke(peer);
        }
        else if (isMain && status != PeerStatus.Close)
        {
            peer = new VantuPeer(info.PeerId!, info.Role) { Revision = info.Revision };
            Enter(peer);
            m_EventQueue.Enqueue(peer.Id);
            OnChangeStatus?.Invoke(peer);
        }
    }

    void CheckLeave()
    {
        // A closed peer goes at once, one that the main path doesn't show as connected only when
        // its timer is below zero.
        foreach (var peer in m_Peers.Values)
            if (!peer.IsSelf && (peer.Closed || !peer.IsMainJoin && peer.DisconnectTimer < 0))
                m_EventQueue.Enqueue(peer.Id);
        while (m_EventQueue.TryDequeue(out var id))
        {
            if (!m_Peers.Remove(id, out var peer))
                continue;
            m_PeerIdentifierMap.Remove(peer.Identifier);
            if (peer.IsHost)
            {
                // The client gives up the room when the host goes, so the departures still waiting
                // are not raised.
                m_EventQueue.Clear();
                OnHostRemove?.Invoke(peer);
                return;
            }
            // Find and GetAll don't know the peer any more at this point, while GetGamePlayers
            // still lists him.
            OnRemove?.Invoke(peer);
            m_GamePlayerMap.Remove(peer.Identifier);
            OnGamePlayerRemove?.Invoke(peer);
        }
    }

    void Enter(VantuPeer peer)
    {
        // Add throws for an id that is already there, so Take looks the peer up first.
        m_Peers.Add(peer.Id, peer);
        m_PeerIdentifierMap.Add(peer.Identifier, peer);
        m_GamePlayerMap.Add(peer.Identifier, peer);
    }
}
