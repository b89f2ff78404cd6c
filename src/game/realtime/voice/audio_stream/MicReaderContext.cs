namespace Quorix.AudioStream;

/// <summary>Gives one listener the microphone's sound in pieces of his size, without gaps.</summary>
public sealed class MicReaderContext(MicReader reader, int bufferSize) : IMicReaderContext, IDisposable
{
    readonly float[] m_Buf = new float[bufferSize];
    int m_PrevPosition;

    // Samples since the beginning.
    long m_Recorded,
        m_Read;

    public event OnMicAudioRead? OnRead;
    public SamplingRate SamplingRate => reader.SamplingRate;
    public Channel Channel => reader.Channel;
    public int BufferSize => m_Buf.Length;

    /// <summary>`position` is the place in the clip, a loop, that is recorded next.</summary>
    public void Update(AudioClip clip, int position)
    {
        m_Recorded += (position - m_PrevPosition + clip.SampleCount) % clip.SampleCount;
        m_PrevPosition = position;
        for (var frames = BufferSize / clip.Channels; m_Read + frames <= m_Recorded; m_Read += frames)
        {
            clip.Read(m_Buf, (int)(m_Read % clip.SampleCount));
            OnRead?.Invoke(reader.Type, reader.DeviceId, m_Buf, (int)((m_Recorded - m_Read) * 1000 / clip.Rate));
        }
    }

    public void Dispose() => reader.Release(this);
}
