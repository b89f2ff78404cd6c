/*
 * Keeps a table of the peers in one relay's room and derives from it the list of those who are
 * sent voice. Connect announces this participant and then feeds the peers of the answer through
 * OnUpdatePeerStatusInfo, the same path that later status messages take. The base class unpacks
 * what arrives and calls the overrides here, which update the table or pass the content on as
 * events. Handlers have to be attached before Connect, because it raises HandleInstanceRoomInfo
 * before it returns.
 */
using Quorix.Vantu.Relay;

namespace Brevant.Vantu;

/// <summary>One stay in the room of one relay: who else is there, who of the users may take part, and who hears this participant's voice.</summary>
public sealed class MultiPathService : MultiPathSyncServiceBase
{
    const int MaxVoiceTargets = byte.MaxValue;

    readonly Dictionary<string, PeerStatusInfo> m_Peers = [];
    readonly PeerStatusInfo m_SelfStatusInfo = new();
    /// <summary>
    /// Set by UpdateInstanceRoomInfo alone; what the relay reports goes out through
    /// HandleInstanceRoomInfo and doesn't end up here. While it is null, it restricts nobody.
    /// </summary>
    InstanceRoomInfo? m_Info;
    /// <summary>
    /// Ids of users whose Connect status is refused, even if they are members of the game. The next
    /// UpdateInstanceRoomInfo empties it.
    /// </summary>
    readonly HashSet<string> m_DeletedInstanceRoomUser = [];

    /// <summary>Peers who have sent voice here: they talk by other means and need none from here.</summary>
    readonly HashSet<int> m_VoiceChatPeers = [];
    /// <summary>
    /// Player ids worked out in advance, so that a voice frame needs no pass over the peers. It
    /// goes stale unless UpdateVoiceSendList follows a change to m_Peers or m_VoiceChatPeers.
    /// </summary>
    int[] m_VoiceSendList = [];

    public event Action<MainRoomInfo>? OnUpdateRoomInfo;
    public event Action<string, byte[], int>? HandleCommand;
    public event Action<string, int>? HandleCommandAck;
    public event Action<string, Guid[]>? HandleSyncDeleteObject;
    public event Action<byte[]>? HandleData;
    public event Action<string, VoiceData>? HandleVoiceData;
    /// <summary>
    /// Null means that no game is running.
    /// </summary>
    public event Action<InstanceRoomInfo?>? HandleInstanceRoomInfo;

    public Dictionary<string, PeerStatusInfo>.ValueCollection Peers => m_Peers.Values;

    /// <summary>Joins the room. Fails as the request does.</summary>
    public async Task<ConnectResponse> Connect(string sessionId, int playerId)
    {
        // These fields must be set before the answer is processed: UpdateVoiceSendList recognises
        // this participant by the player id and leaves him out.
        m_SelfStatusInfo.Revision++;
        m_SelfStatusInfo.PeerId = sessionId;
        m_SelfStatusInfo.PeerPlayerId = playerId;
        m_SelfStatusInfo.Status = (int)PeerStatus.Connect;
        var response = await Connect(m_SelfStatusInfo);
        // Status messages may have come in during the wait. The revision check in
        // OnUpdatePeerStatusInfo keeps an older entry of the answer from overwriting them.
        foreach (var peer in response.Peers ?? [])
            if (peer is not null)
                OnUpdatePeerStatusInfo(
                    peer.PeerId,
                    peer.PeerPlayerId,
                    (PeerStatus)peer.Status,
                    peer.Revision,
                    peer.Role
                );
        HandleInstanceRoomInfo?.Invoke(response.InstanceRoomInfo);
        return response;
    }

    /// <summary>Tells the others that this participant leaves on purpose.</summary>
    public void Close()
    {
        m_SelfStatusInfo.Status = (int)PeerStatus.Close;
        // Receivers ignore a revision below the one they hold, so the farewell gets a higher one
        // than the Connect before it.
        m_SelfStatusInfo.Revision++;
        Close(
            m_SelfStatusInfo.PeerId,
            m_SelfStatusInfo.PeerPlayerId,
            PeerStatus.Close,
            m_SelfStatusInfo.Revision,
            m_SelfStatusInfo.Role
        );
    }

    /// <summary>Only the owner calls it. With null the game is over, and its members are dropped from the room.</summary>
    public void UpdateInstanceRoomInfo(InstanceRoomInfo? info)
    {
        // Refusals count only until the next call, so a new game starts with a clean slate.
        m_DeletedInstanceRoomUser.Clear();
        if (info is null)
        {
            // m_Info still holds the old game here, which is why it is replaced only after the
            // loop. If its members were a and b, both are refused from now on, and those present
            // are marked as closed. Their entries stay in m_Peers until RemovePeer is called.
            foreach (var id in m_Info?.Peers ?? [])
            {
                if (id is null)
                    continue;
                m_DeletedInstanceRoomUser.Add(id);
                if (m_Peers.TryGetValue(id, out var peer))
                    peer.Status = (int)PeerStatus.Close;
            }
        }
        m_Info = info;
        // An empty id tells the others that there is no game; OnUpdateInstanceRoom turns it back
        // into null.
        UpdateInstanceRoom(info is null ? "" : info.Id, info?.Peers);
    }

    public void RemovePeer(string id)
    {
        // The voice mark is kept by player id, which is known only from the removed entry. An
        // unknown id changes nothing.
        if (m_Peers.Remove(id, out var peer))
            m_VoiceChatPeers.Remove(peer.PeerPlayerId);
        UpdateVoiceSendList();
    }

    /// <summary>Unfiltered voice is for the owner alone, all other for everyone who has no better way to hear it.</summary>
    public void SendVoice(int sampleingRate, int channel, byte[] data, int seq, bool silent, int type)
    {
        if (type == (int)VoiceDataType.BeforeFilter)
        {
            // The first owner found gets the frame. Without an owner it goes nowhere.
            foreach (var peer in m_Peers.Values)
            {
                if (!IsOwner(peer))
                    continue;
                SendVoice(peer.PeerPlayerId, sampleingRate, channel, data, seq, type, RelayOption.Unreliable);
                return;
            }
            return;
        }
        if (m_VoiceSendList.Length <= MaxVoiceTargets)
        {
            if (m_VoiceSendList.Length > 0)
                SendVoice(m_VoiceSendList, sampleingRate, channel, data, seq, type, RelayOption.Unreliable);
            return;
        }
        // One call takes at most 255 targets: 300 listeners are served by two calls, with 255 and
        // 45.
        foreach (var targets in m_VoiceSendList.Chunk(MaxVoiceTargets))
            SendVoice(targets, sampleingRate, channel, data, seq, type, RelayOption.Unreliable);
    }

    protected override void OnUpdatePeerStatusInfo(
        string? peerId,
        int peerPlayerId,
        PeerStatus status,
        int revision,
        string? role
    )
    {
        // Admission is checked for Connect only, so a refused user's departure is still recorded.
        // An id that is null or no Guid is ignored.
        if (!Guid.TryParse(peerId, out _) || status == PeerStatus.Connect && !IsAdmitted(peerId, role))
            return;
        if (m_Peers.TryGetValue(peerId, out var peer))
        {
            // With revision 5 stored, 4 is dropped, while 5 and 6 are applied.
            if (revision < peer.Revision)
                return;
        }
        else
        {
            // Nobody needs an entry just to be marked as gone.
            if (status == PeerStatus.Close)
                return;
            m_Peers.Add(peerId, peer = new PeerStatusInfo { PeerId = peerId, PeerPlayerId = peerPlayerId });
        }
        peer.Role = role;
        peer.Status = (int)status;
        peer.Revision = revision;
        if (status != PeerStatus.Connect)
        {
            // A member who closes during the game is refused if he comes back, until
            // UpdateInstanceRoomInfo is called again.
            if (status == PeerStatus.Close && IsUser(role) && m_Info?.Peers?.Contains(peerId) == true)
                m_DeletedInstanceRoomUser.Add(peerId);
            // Without the mark he is sent voice again, until he sends some here himself.
            m_VoiceChatPeers.Remove(peerPlayerId);
        }
        UpdateVoiceSendList();
    }

    protected override void OnUpdateMainRoom(string? ownerId, string? roomId, int revision, int liveId) =>
        OnUpdateRoomInfo?.Invoke(
            new MainRoomInfo
            {
                OwnerId = ownerId,
                RoomId = roomId,
                Revision = revision,
                LiveId = liveId,
            }
        );

    protected override void OnUpdateInstanceRoom(string? id, string?[]? peers) =>
        HandleInstanceRoomInfo?.Invoke(
            string.IsNullOrEmpty(id) ? null : new InstanceRoomInfo { Id = id, Peers = peers }
        );

    protected override void OnCommand(string? fromId, byte[]? data, int hash) =>
        HandleCommand?.Invoke(fromId ?? "", data ?? [], hash);

    protected override void OnCommandAck(string? to, string? fromId, int hash) =>
        HandleCommandAck?.Invoke(fromId ?? "", hash);

    protected override void OnData(int fromPlayerId, byte[]? data) => HandleData?.Invoke(data ?? []);

    /// <summary>
    /// Each id must have exactly 16 bytes, otherwise the Guid constructor throws.
    /// </summary>
    protected override void OnSyncDeleteObject(string? to, string? from, byte[]?[]? currentObjList) =>
        HandleSyncDeleteObject?.Invoke(from ?? "", Array.ConvertAll(currentObjList ?? [], id => new Guid(id ?? [])));

    protected override void OnVoice(int fromPlayerId, int samplingRate, int channel, byte[]? data, int seq, int type)
    {
        foreach (var peer in m_Peers.Values)
        {
            // Relay messages carry only the player id, so the peer id is looked up here. Voice
            // from a player without an entry is dropped.
            if (peer.PeerPlayerId != fromPlayerId)
                continue;
            // Add returns true only for a peer's first frame, so the list isn't rebuilt for every
            // frame.
            if (m_VoiceChatPeers.Add(fromPlayerId))
                UpdateVoiceSendList();
            HandleVoiceData?.Invoke(
                peer.PeerId!,
                new VoiceData
                {
                    SamplingRate = samplingRate,
                    Channel = channel,
                    Data = data,
                    Seq = seq,
                    Type = type,
                }
            );
        }
    }

    /// <summary>Once a game has begun, only its members among the users count as present.</summary>
    bool IsAdmitted(string peerId, string? role) =>
        !IsUser(role)
        || !m_DeletedInstanceRoomUser.Contains(peerId) && (m_Info?.Peers is null || m_Info.Peers.Contains(peerId));

    /// <summary>
    /// Owners stay in the list even after sending voice here. With self 1, owner 2, users 3 and 4,
    /// and marks on 2 and 3, the result is 2 and 4.
    /// </summary>
    void UpdateVoiceSendList() =>
        m_VoiceSendList = [
            .. m_Peers
                .Values.Where(peer =>
                    peer.PeerPlayerId != m_SelfStatusInfo.PeerPlayerId
                    && (IsOwner(peer) || !m_VoiceChatPeers.Contains(peer.PeerPlayerId))
                )
                .Select(peer => peer.PeerPlayerId),
        ];

    static bool IsOwner(PeerStatusInfo peer) => RoleUtil.ToRole(peer.Role) == Role.Owner;

    static bool IsUser(string? role) => RoleUtil.ToRole(role) == Role.User;
}
