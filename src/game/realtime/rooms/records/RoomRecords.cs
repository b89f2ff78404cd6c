namespace Brevant.Vantu;

/// <summary>Which of the rooms carries the live, as its owner last announced it.</summary>
public sealed class MainRoomInfo : RoomRecord
{
    public string? OwnerId;
    public string? RoomId;
    public int Revision;
    public int LiveId;

    protected override void Visit(ref FieldVisitor fields)
    {
        fields.Field(1, ref OwnerId);
        fields.Field(2, ref RoomId);
        fields.Field(3, ref Revision);
        fields.Field(4, ref LiveId);
    }
}

/// <summary>The users who take part in one game. Without an id there is no such game.</summary>
public sealed class InstanceRoomInfo : RoomRecord
{
    public string? Id;
    public string?[]? Peers;

    protected override void Visit(ref FieldVisitor fields)
    {
        fields.Field(1, ref Id);
        fields.Field(2, ref Peers);
    }
}

public sealed class ConnectRequest : RoomRecord
{
    public PeerStatusInfo? Info;

    protected override void Visit(ref FieldVisitor fields) => fields.Field(1, ref Info);
}

public sealed class ConnectResponse : RoomRecord
{
    public string? RoomId;
    public MainRoomInfo? MainRoomInfo;
    public PeerStatusInfo?[]? Peers;
    public InstanceRoomInfo? InstanceRoomInfo;

    protected override void Visit(ref FieldVisitor fields)
    {
        fields.Field(1, ref RoomId);
        fields.Field(2, ref MainRoomInfo);
        fields.Field(3, ref Peers);
        fields.Field(4, ref InstanceRoomInfo);
    }
}

public sealed class KickRequest : RoomRecord
{
    public string? PeerId;

    protected override void Visit(ref FieldVisitor fields) => fields.Field(1, ref PeerId);
}

public sealed class CheckRoomPeerRequest : RoomRecord
{
    protected override void Visit(ref FieldVisitor fields) { }
}

public sealed class GetInstanceRoomRequest : RoomRecord
{
    protected override void Visit(ref FieldVisitor fields) { }
}

public sealed class GetInstanceRoomResponse : RoomRecord
{
    public InstanceRoomInfo? Info;

    protected override void Visit(ref FieldVisitor fields) => fields.Field(1, ref Info);
}

public sealed class SimpleResponse : RoomRecord
{
    public bool Success;

    protected override void Visit(ref FieldVisitor fields) => fields.Field(1, ref Success);
}

/// <summary>Asks a peer to delete those of the listed objects that it doesn't own.</summary>
public sealed class SyncDeleteObjectRequest : RoomRecord
{
    public string? To;
    public string? From;

    /// <summary>The 16 bytes of each object's GUID.</summary>
    public byte[]?[]? CurrentObjList;

    protected override void Visit(ref FieldVisitor fields)
    {
        fields.Field(1, ref To);
        fields.Field(2, ref From);
        fields.Field(3, ref CurrentObjList);
    }
}
