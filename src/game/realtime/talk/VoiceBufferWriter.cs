using Brevant.Vantu;
using Quorix.Vantu;

namespace Brevant;

/// <summary>Writes a voice, packet by packet, into a file of the cache, to listen to it later: its type, its format, and then each packet behind its length.</summary>
public sealed class VoiceBufferWriter : IDisposable
{
    const string Extension = ".vvoice";

    readonly BufferedStream m_Stream;

    public enum Type : byte
    {
        Opus = 1,
        RawShort = 2,
    }

    /// <summary>An older file of that name is overwritten.</summary>
    public VoiceBufferWriter(string name, Type type)
    {
        m_Stream = new BufferedStream(File.Create(Path.Combine(Device.CacheFolder, name + Extension)));
        m_Stream.WriteByte((byte)type);
    }

    public void Init(int samplingRate, int channel) =>
        Write(Packer.Pack(new VoiceData { SamplingRate = samplingRate, Channel = channel }, skipDefaultValue: true));

    public void Write(byte[] record)
    {
        m_Stream.WriteByte((byte)record.Length);
        m_Stream.WriteByte((byte)(record.Length >> 8));
        m_Stream.Write(record);
    }

    public void Dispose() => m_Stream.Dispose();
}
