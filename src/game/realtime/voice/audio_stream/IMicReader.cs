namespace Quorix.AudioStream;

public enum MicType
{
    Hardware = 0,
    VoIP = 1,
    HardwareNative = 2,
    Engine = 3,
}

/// <summary>A buffer of what was heard, and how many milliseconds ago that began.</summary>
public delegate void OnMicAudioRead(MicType type, int deviceId, float[] samples, int delay);

/// <summary>A microphone that several may listen to, each in pieces of his own size.</summary>
public interface IMicReader
{
    SamplingRate SamplingRate { get; }
    int DeviceId { get; }
    Channel Channel { get; }
    MicType Type { get; }
    IMicReaderContext Create(int bufferSize);
}

public interface IMicReaderContext
{
    SamplingRate SamplingRate { get; }
    Channel Channel { get; }
    int BufferSize { get; }
    event OnMicAudioRead? OnRead;
}
