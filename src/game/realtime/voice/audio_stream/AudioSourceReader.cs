using Quorix.Logging;

namespace Quorix.AudioStream;

public delegate void AudioFilterRead(float[] buffer, int channels);

/// <summary>Lets handlers of `OnAudioRead` read and change the sound of a source, or of the listener. They run on the sound thread.</summary>
public sealed class AudioSourceReader : Component, IAudioNode
{
    float[] m_Buffer = [];

    public event AudioFilterRead? OnAudioRead;

    public static AudioSourceReader? Get(AudioSource? source) =>
        source.Exists() ? source.Object.GetOrAdd<AudioSourceReader>() : null;

    public static AudioSourceReader? Get(AudioListener? listener) =>
        listener.Exists() ? listener.Object.GetOrAdd<AudioSourceReader>() : null;

    public void OnAudio(Span<float> interleaved, int channels)
    {
        if (OnAudioRead is not { } read)
            return;
        if (m_Buffer.Length != interleaved.Length)
            m_Buffer = new float[interleaved.Length];
        interleaved.CopyTo(m_Buffer);
        read(m_Buffer, channels);
        m_Buffer.CopyTo(interleaved);
    }
}

static class AudioStreamLog
{
    public static readonly LogContext Context = LibraryLogs.Context.CreateContext("audio-stream", LogForwardMode.Mixed);
}
