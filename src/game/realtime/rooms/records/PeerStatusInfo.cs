namespace Brevant.Vantu;

/// `Close` means that the peer has left on purpose.
public enum PeerStatus
{
    Disconnect = 0,
    Connect = 1,
    Close = 2,
}

/// How one participant of a room fares. Of two statuses, the one with the higher revision is the newer.
public sealed class PeerStatusInfo : RoomRecord
{
    public string? PeerId;
    public int PeerPlayerId;
    public int Status;
    public int Revision;

    /// As `RoleUtil` writes it. Only the server knows it: what a peer says of itself carries none.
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
