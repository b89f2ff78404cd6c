/*
 * Translates between method calls and the packed messages of a room. Messages for the server go
 * out through RpcService under a RoomCommand number, those for peers through the RelayClient that
 * Setup provides. Incoming ones arrive in OnReceiveMessage or OnRelayMessage, are unpacked into a
 * record kept for their kind, and are handed field by field to virtual methods that a subclass
 * overrides. As the records are used again, their content holds only until the next message of the
 * same kind.
 */
using Quorix.Vantu;
using Quorix.Vantu.Relay;
using Quorix.Vantu.Rpc;

namespace Brevant.Vantu;

/// <summary>
/// The messages of a room, to and from its server, and what peers relay to one another beside it.
/// Each kind has one record that is filled again for every message.
/// </summary>
public abstract class MultiPathSyncServiceBase : RpcService, IRelayService
{
    /// <summary>
    /// Serves as the RPC service id and also as the command number of relay messages, by which
    /// OnRelayMessage recognises its own.
    /// </summary>
    public const short ServiceId = 2001;
    /// <summary>
    /// Field ids within a packed RelayMessage; the first one in the message tells OnRelayMessage
    /// what it carries.
    /// </summary>
    const uint DataField = 1,
        VoiceField = 2;

    /// <summary>
    /// Null until Setup; until then the methods that send data or voice to peers do nothing.
    /// </summary>
    RelayClient? m_RelayClient;
    readonly RelayMessage m_Message = new();
    /// <summary>
    /// This record and m_MessageVoice serve both directions: sending fills them, and so does
    /// OnRelayMessage.
    /// </summary>
    readonly ObjSyncData m_MessageData = new();
    readonly VoiceData m_MessageVoice = new();
    readonly ConnectRequest m_ConnectRequest = new();
    /// <summary>
    /// Room messages that go both ways have one record for each direction, so an arriving one
    /// doesn't overwrite what was filled in for sending.
    /// </summary>
    readonly PeerStatusInfo m_CloseRequest = new(),
        m_UpdatePeerStatusInfoResponse = new();
    readonly MainRoomInfo m_UpdateMainRoomRequest = new(),
        m_UpdateMainRoomResponse = new();
    readonly InstanceRoomInfo m_UpdateInstanceRoomRequest = new(),
        m_UpdateInstanceRoomResponse = new();
    readonly KickRequest m_KickRequest = new();
    readonly CheckRoomPeerRequest m_CheckRoomPeerRequest = new();
    readonly GetInstanceRoomRequest m_GetInstanceRoomRequest = new();
    readonly CommandRequest m_SendCommandRequest = new();
    readonly CommandMessage m_BroadcastCommandRequest = new(),
        m_CommandResponse = new();
    readonly CommandAckRequest m_CommandAckRequest = new(),
        m_CommandAckResponse = new();
    readonly SyncDeleteObjectRequest m_SyncDeleteObjectRequest = new(),
        m_SyncDeleteObjectResponse = new();

    protected override short GetServiceId() => ServiceId;

    protected override void OnReceiveMessage(short cmd, ArraySegment<byte> payload, bool reliable)
    {
        // A command without a case here is ignored.
        switch (cmd)
        {
            case RoomCommand.PeerStatus:
                var status = Unpack(m_UpdatePeerStatusInfoResponse, payload);
                OnUpdatePeerStatusInfo(
                    status.PeerId,
                    status.PeerPlayerId,
                    (PeerStatus)status.Status,
                    status.Revision,
                    status.Role
                );
                break;
            case RoomCommand.MainRoom:
                var main = Unpack(m_UpdateMainRoomResponse, payload);
                OnUpdateMainRoom(main.OwnerId, main.RoomId, main.Revision, main.LiveId);
                break;
            case RoomCommand.InstanceRoom:
                var instance = Unpack(m_UpdateInstanceRoomResponse, payload);
                OnUpdateInstanceRoom(instance.Id, instance.Peers);
                break;
            case RoomCommand.Command:
                // Commands arrive under this one number, although they leave as SendCommand or
                // BroadcastCommand.
                var command = Unpack(m_CommandResponse, payload);
                OnCommand(command.FromId, command.Data, command.Hash);
                break;
            case RoomCommand.CommandAck:
                var ack = Unpack(m_CommandAckResponse, payload);
                OnCommandAck(ack.To, ack.FromId, ack.Hash);
                break;
            case RoomCommand.SyncDeleteObject:
                var deletion = Unpack(m_SyncDeleteObjectResponse, payload);
                OnSyncDeleteObject(deletion.To, deletion.From, deletion.CurrentObjList);
                break;
        }
    }

    /// <summary>
    /// Call it once, before anything is sent to peers. A second call with the same client would
    /// deliver each relay message twice.
    /// </summary>
    public virtual void Setup(RelayClient client)
    {
        m_RelayClient = client;
        client.OnMessage += OnRelayMessage;
        // The relay module belongs to the client and can outlive this service, since Connection
        // reuses an existing module. Without this step a disposed service would go on receiving.
        // The lambda holds the client it was given, so it detaches from the right one whatever
        // m_RelayClient refers to by then.
        m_OnDispose += () => client.OnMessage -= OnRelayMessage;
    }

    /// <summary>
    /// The handlers from here on do nothing by themselves, so a subclass overrides only those it
    /// needs. Strings and arrays come straight from the unpacked record and may be null.
    /// </summary>
    protected virtual void OnData(int fromPlayerId, byte[]? data) { }

    protected virtual void OnVoice(int fromPlayerId, int samplingRate, int channel, byte[]? data, int seq, int type) { }

    protected virtual void OnUpdatePeerStatusInfo(
        string? peerId,
        int peerPlayerId,
        PeerStatus status,
        int revision,
        string? role
    ) { }

    protected virtual void OnUpdateMainRoom(string? ownerId, string? roomId, int revision, int liveId) { }

    protected virtual void OnUpdateInstanceRoom(string? id, string?[]? peers) { }

    protected virtual void OnCommand(string? fromId, byte[]? data, int hash) { }

    protected virtual void OnCommandAck(string? to, string? fromId, int hash) { }

    protected virtual void OnSyncDeleteObject(string? to, string? from, byte[]?[]? currentObjList) { }

    public Request<ConnectResponse> Connect(PeerStatusInfo info)
    {
        // The request refers to the caller's own object, not to a copy. MultiPathService passes
        // its m_SelfStatusInfo, which it changes again in Close.
        m_ConnectRequest.Info = info;
        return Request<ConnectRequest, ConnectResponse>(RoomCommand.Connect, m_ConnectRequest);
    }

    public void Close(string? peerId, int peerPlayerId, PeerStatus status, int revision, string? role)
    {
        m_CloseRequest.PeerId = peerId;
        m_CloseRequest.PeerPlayerId = peerPlayerId;
        m_CloseRequest.Status = (int)status;
        m_CloseRequest.Revision = revision;
        m_CloseRequest.Role = role;
        // Goes out by Send, so unlike Connect there is no answer to wait for. Connection therefore
        // allows a short time before it disposes the client.
        Send(RoomCommand.Close, m_CloseRequest);
    }

    public void UpdateMainRoom(string? ownerId, string? roomId, int revision, int liveId)
    {
        m_UpdateMainRoomRequest.OwnerId = ownerId;
        m_UpdateMainRoomRequest.RoomId = roomId;
        m_UpdateMainRoomRequest.Revision = revision;
        m_UpdateMainRoomRequest.LiveId = liveId;
        Send(RoomCommand.MainRoom, m_UpdateMainRoomRequest);
    }

    /// <summary>
    /// MultiPathService passes an empty id and null peers when no game is running.
    /// </summary>
    public void UpdateInstanceRoom(string? id, string?[]? peers)
    {
        m_UpdateInstanceRoomRequest.Id = id;
        m_UpdateInstanceRoomRequest.Peers = peers;
        Send(RoomCommand.InstanceRoom, m_UpdateInstanceRoomRequest);
    }

    public Request<SimpleResponse> Kick(string peerId)
    {
        m_KickRequest.PeerId = peerId;
        return Request<KickRequest, SimpleResponse>(RoomCommand.Kick, m_KickRequest);
    }

    /// <summary>
    /// The request has no content to fill in; the command number says it all.
    /// </summary>
    public Request<SimpleResponse> CheckRoomPeer() =>
        Request<CheckRoomPeerRequest, SimpleResponse>(RoomCommand.CheckRoomPeer, m_CheckRoomPeerRequest);

    public Request<GetInstanceRoomResponse> GetInstanceRoom() =>
        Request<GetInstanceRoomRequest, GetInstanceRoomResponse>(RoomCommand.GetInstanceRoom, m_GetInstanceRoomRequest);

    public void SendCommand(string peerId, CommandMessage command)
    {
        // For a single peer. The caller's message is put into the request as it is, whereas
        // BroadcastCommand fills a record of its own.
        m_SendCommandRequest.PeerId = peerId;
        m_SendCommandRequest.Command = command;
        Send(RoomCommand.SendCommand, m_SendCommandRequest);
    }

    public void BroadcastCommand(string fromId, byte[] data, int hash)
    {
        m_BroadcastCommandRequest.FromId = fromId;
        m_BroadcastCommandRequest.Data = data;
        m_BroadcastCommandRequest.Hash = hash;
        Send(RoomCommand.BroadcastCommand, m_BroadcastCommandRequest);
    }

    public void CommandAck(string to, string fromId, int hash)
    {
        // The receiving side gets both ids in OnCommandAck; MultiPathService passes on only the
        // sender's.
        m_CommandAckRequest.To = to;
        m_CommandAckRequest.FromId = fromId;
        m_CommandAckRequest.Hash = hash;
        Send(RoomCommand.CommandAck, m_CommandAckRequest);
    }

    public void SyncDeleteObject(string to, string from, byte[][] currentObjList)
    {
        m_SyncDeleteObjectRequest.To = to;
        m_SyncDeleteObjectRequest.From = from;
        m_SyncDeleteObjectRequest.CurrentObjList = currentObjList;
        Send(RoomCommand.SyncDeleteObject, m_SyncDeleteObjectRequest);
    }

    /// <summary>
    /// If there is no relay client, `?.` skips the arguments too, so Data isn't called and the
    /// shared record stays as it was.
    /// </summary>
    public void SendData(int target, byte[] data, RelayOption option) =>
        m_RelayClient?.Send(ServiceId, target, Data(data), option);

    public void SendData(IReadOnlyList<int> targets, byte[] data, RelayOption option) =>
        m_RelayClient?.Send(ServiceId, targets, Data(data), option);

    public void BroadcastData(byte[] data, RelayOption option) =>
        m_RelayClient?.Broadcast(ServiceId, Data(data), option);

    public void SendVoice(
        int target,
        int samplingRate,
        int channel,
        byte[] data,
        int seq,
        int type,
        RelayOption option
    ) => m_RelayClient?.Send(ServiceId, target, Voice(samplingRate, channel, data, seq, type), option);

    /// <summary>
    /// The list isn't split here. MultiPathService keeps to at most 255 targets per call.
    /// </summary>
    public void SendVoice(
        IReadOnlyList<int> targets,
        int samplingRate,
        int channel,
        byte[] data,
        int seq,
        int type,
        RelayOption option
    ) => m_RelayClient?.Send(ServiceId, targets, Voice(samplingRate, channel, data, seq, type), option);

    public void BroadcastVoice(int samplingRate, int channel, byte[] data, int seq, int type, RelayOption option) =>
        m_RelayClient?.Broadcast(ServiceId, Voice(samplingRate, channel, data, seq, type), option);

    RelayMessage Data(byte[] data)
    {
        m_MessageData.Data = data;
        m_Message.Data = m_MessageData;
        // m_Message is shared with Voice, so after a voice frame its Voice field is still set.
        // Unless it is cleared, the old frame would be sent along with the data.
        m_Message.Voice = null;
        return m_Message;
    }

    RelayMessage Voice(int samplingRate, int channel, byte[] data, int seq, int type)
    {
        m_MessageVoice.SamplingRate = samplingRate;
        m_MessageVoice.Channel = channel;
        m_MessageVoice.Data = data;
        m_MessageVoice.Seq = seq;
        m_MessageVoice.Type = type;
        // The reverse of Data: what an earlier SendData left behind has to go, because the
        // receiver evaluates only the first field.
        m_Message.Data = null;
        m_Message.Voice = m_MessageVoice;
        return m_Message;
    }

    void OnRelayMessage(short cmd, int fromPlayerId, ArraySegment<byte> message, bool reliable)
    {
        // The relay client can also carry messages of other services.
        if (cmd != ServiceId)
            return;
        // Counts from the start of the array, not of the segment. The call below moves it past the
        // map header and the field id to the value.
        var offset = message.Offset;
        var field = Packer.ReadMapFirstFieldId(message.Array!, ref offset, message.Count);
        // What remains runs from the new offset to the end of the segment. With Offset 10, Count
        // 50 and 2 bytes read, offset is 12 and 10 + 50 - 12 = 48 bytes are left.
        var value = new ArraySegment<byte>(message.Array!, offset, message.Offset + message.Count - offset);
        // Exactly one of the two handlers is called; a message with another field id is dropped.
        if (field == VoiceField)
        {
            var voice = Unpack(m_MessageVoice, value);
            OnVoice(fromPlayerId, voice.SamplingRate, voice.Channel, voice.Data, voice.Seq, voice.Type);
        }
        else if (field == DataField)
            OnData(fromPlayerId, Unpack(m_MessageData, value).Data);
    }

    /// <summary>
    /// Returns the same record it was given, filled from the payload. Whoever wants to keep the
    /// values must take them out before the next message, as the callers do by passing single
    /// fields on.
    /// </summary>
    static T Unpack<T>(T record, ArraySegment<byte> payload)
        where T : RoomRecord
    {
        Packer.Unpack(record, payload.Array!, payload.Offset, payload.Count);
        return record;
    }
}
