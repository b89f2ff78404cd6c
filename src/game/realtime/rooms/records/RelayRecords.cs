namespace Brevant.Vantu;

/// <summary>Whether the sound is as the microphone gave it, or as it is sent to those who talk along.</summary>
public enum VoiceDataType
{
    BeforeFilter = 1,
    AfterFilter = 2,
}

/// <summary>One encoded chunk of somebody's voice.</summary>
public sealed class VoiceData : RoomRecord
{
    public int SamplingRate;
    public int Channel;
    public byte[]? Data;

    /// <summary>Counted by the sender, also for chunks that could not be sent.</summary>
    public int Seq;
    public int Type;

    protected override void Visit(ref FieldVisitor fields)
    {
        fields.Field(1, ref SamplingRate);
        fields.Field(2, ref Channel);
        fields.Field(3, ref Data);
        fields.Field(4, ref Seq);
        fields.Field(5, ref Type);
    }
}

public sealed class ObjSyncData : RoomRecord
{
    public byte[]? Data;

    protected override void Visit(ref FieldVisitor fields) => fields.Field(1, ref Data);
}

/// <summary>A message from peer to peer, outside the room. It carries either object data or voice.</summary>
public sealed class RelayMessage : RoomRecord
{
    public ObjSyncData? Data;
    public VoiceData? Voice;

    protected override void Visit(ref FieldVisitor fields)
    {
        fields.Field(1, ref Data);
        fields.Field(2, ref Voice);
    }
}
