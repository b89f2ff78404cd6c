using Quorix.Pelloma.Diagnostics;
using Tidewell.Serialization.MessagePack;

namespace Dorne.Profiler;

/// <summary>What a live's connection was like within a second. Fields that nobody measures stay 0.</summary>
public sealed class Message
{
    /// <summary>The kind of message, for tools that receive several.</summary>
    public static readonly Guid Id = new("8bbcfd11-f714-4195-8485-ecbdbc836f8f");

    public double recvKB;
    public float timeoutRemain;
    public double voiceLossRate;
    public float packetLossRate;
    public long bufferTime;
    public float bufferingDuration;
    public float refreshTimer;
    public List<byte[]> packedDataList = [];

    public byte[] Serialize() => new MessagePackFormatter().Serialize(this);

    public static Message? Deserialize(byte[] bytes) => new MessagePackFormatter().Deserialize<Message>(bytes);
}

public interface IProfileHandler
{
    void Sample(Message message);
}

/// <summary>Hands each message to all who have registered.</summary>
public static class EventService
{
    static readonly HashSet<IProfileHandler> s_Handlers = [];

    public static void Register(IProfileHandler handler) => s_Handlers.Add(handler);

    public static void Unregister(IProfileHandler handler) => s_Handlers.Remove(handler);

    public static void Sample(Message message)
    {
        foreach (var handler in s_Handlers.ToArray())
            handler.Sample(message);
    }
}

/// <summary>Collects a live's data and tells of it once a second. Who wants to look into a connection gives it each datagram and calls `Update` in each frame.</summary>
public sealed class Sampler
{
    const float Interval = 1;

    List<byte[]> m_PackedDataList = [];
    double m_LastTime = double.MinValue;

    public void AddPackedData(byte[] data) => m_PackedDataList.Add(data);

    public void Update()
    {
        if (Clock.RealTime - m_LastTime < Interval)
            return;
        m_LastTime = Clock.RealTime;
        EventService.Sample(new() { bufferTime = LatencyEvent.LastBufferTime, packedDataList = m_PackedDataList });
        m_PackedDataList = [];
    }
}

/// <summary>The place to start a tool that shows the messages; there is none.</summary>
public static class Launcher
{
    public static void Launch() { }
}
