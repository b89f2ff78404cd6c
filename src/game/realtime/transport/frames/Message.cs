namespace Quorix.Vantu;

/// <summary>A frame on its way between the owner's thread and a session's threads.</summary>
public readonly struct Message(OpCode op, short serviceId = 0, byte[]? payload = null)
{
    public readonly OpCode OpCode = op;
    public readonly short ServiceID = serviceId;
    public readonly byte[]? Payload = payload;

    public int PayloadSize => Payload?.Length ?? 0;

    public int GetFrameSize() =>
        (OpCode == OpCode.OpUserMessage ? UserMessage.Overhead : PingFrame.Overhead) + PayloadSize;
}
