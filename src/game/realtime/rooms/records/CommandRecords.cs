namespace Brevant.Vantu;

/// <summary>A command of a game, on its way. `Hash` is its id.</summary>
public sealed class CommandMessage : RoomRecord
{
    public string? FromId;
    public byte[]? Data;
    public int Hash;

    protected override void Visit(ref FieldVisitor fields)
    {
        fields.Field(1, ref FromId);
        fields.Field(2, ref Data);
        fields.Field(3, ref Hash);
    }
}

public sealed class CommandRequest : RoomRecord
{
    public string? PeerId;
    public CommandMessage? Command;

    protected override void Visit(ref FieldVisitor fields)
    {
        fields.Field(1, ref PeerId);
        fields.Field(2, ref Command);
    }
}

/// <summary>`FromId` has received the command of `To`.</summary>
public sealed class CommandAckRequest : RoomRecord
{
    public string? To;
    public string? FromId;
    public int Hash;

    protected override void Visit(ref FieldVisitor fields)
    {
        fields.Field(1, ref To);
        fields.Field(2, ref FromId);
        fields.Field(3, ref Hash);
    }
}
