namespace Brevant.Vantu;

/// <summary>`Close` means that the peer has left on purpose.</summary>
public enum PeerStatus
{
    Disconnect = 0,
    Connect = 1,
    Close = 2,
}

/// <summary>The status of one participant of a room. The status with the higher revision is newer.</summary>
public sealed class PeerStatusInfo : RoomRecord
{
    public string? PeerId;
    public int PeerPlayerId;
    public int Status;
    public int Revision;

    /// <summary>The role in the format of `RoleUtil`. Only the server sets it; records sent by peers have none.</summary>
    public string? Role;

    protected override void Visit(ref FieldVisitor fields)
    {
        fields.Field(1, ref PeerId);
        fields.Field(5, ref PeerPlayerId);
        fields.Field(2, ref Status);
        fields.Field(3, ref Revision);
        fields.Field(4, ref Role);
    }
}
