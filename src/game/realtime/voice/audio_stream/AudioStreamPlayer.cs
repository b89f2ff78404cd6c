/*
 * Pulls samples from a callback into an audio source by one of two paths. Setup picks the direct
 * path, which overwrites the source's sound in OnAudioSourceRead, when the rates agree, and else a
 * streamed clip that asks through OnAudioClipRead. Both fill their buffers with ReadAudio. Init
 * must come before Setup, since Setup needs the source, and Update restarts a source that stopped
 * by itself.
 */
namespace Quorix.AudioStream;

/// <summary>Plays the samples that a callback gives. With the output's sampling rate they have only the output's own latency; otherwise they pass through a clip, and are heard a second later.</summary>
public sealed class AudioStreamPlayer : IStreamPlayer, IDisposable
{
    const float ClipLatency = 1;

    AudioSource m_AudioSource;
    OnAcquireStreamAudioData? m_OnAcquire;
    AudioSourceReader? m_AudioSourceReader;
    AudioClip? m_Clip;
    float[] m_OutputBuffer = [];
    float m_Latency = ClipLatency;
    int m_OutputSamplingRate,
        m_InputChannel;

    public AudioInfo? Info { get; private set; }
    public bool IsPlaying { get; private set; }
    /// <summary>
    /// Read only in Setup, so a change takes effect at the next Setup.
    /// </summary>
    public bool DisabledLowLatency { get; set; }

    /// <summary>True when the player starts again after a change of the output, which may have another rate.</summary>
    public bool ObserveOutputSamplingRate { get; private set; }

    /// <summary>Seconds that are added to the calculated latency.</summary>
    public float OffsetLatency { get; set; }
    public float Latency => m_Latency + OffsetLatency;

    public void Init(AudioSource audioSource, bool observeOutputSamplingRate)
    {
        m_AudioSource = audioSource;
        ObserveOutputSamplingRate = observeOutputSamplingRate;
    }

    public void Setup(AudioInfo? info, OnAcquireStreamAudioData? onAcquire)
    {
        // Detaches the previous path first; otherwise a second Setup would subscribe the handlers
        // twice. With null info the player therefore ends up cleared.
        Dispose();
        if (info is null)
        {
            AudioStreamLog.Context.Error("setup failed audio info is null");
            return;
        }
        Info = info;
        m_OnAcquire = onAcquire;
        m_InputChannel = (int)info.Channel;
        if (ObserveOutputSamplingRate)
            AudioOutput.Changed += OnAudioConfiguration;
        m_OutputSamplingRate = AudioOutput.Rate;
        // The enum's values are hertz, so they compare directly: a 48000 stream on a 48000 output
        // goes direct, a 16000 stream goes through a clip.
        if (DisabledLowLatency || m_OutputSamplingRate != (int)info.SamplingRate)
            SetupClip(info);
        else
            SetupDirect();
    }

    public void Play()
    {
        IsPlaying = true;
        m_AudioSource.Play();
    }

    public void Stop()
    {
        IsPlaying = false;
        if (m_AudioSource.Exists())
            m_AudioSource.Stop();
    }

    public void Update()
    {
        if (IsPlaying && m_AudioSource.Exists() && !m_AudioSource.IsPlaying)
            m_AudioSource.Play();
    }

    /// <summary>The player can be set up again afterwards.</summary>
    public void Dispose()
    {
        AudioOutput.Changed -= OnAudioConfiguration;
        Info = null;
        m_OnAcquire = null;
        m_AudioSourceReader?.OnAudioRead -= OnAudioSourceRead;
        m_AudioSourceReader = null;
        if (m_Clip is not null && m_AudioSource.Exists())
            m_AudioSource.Clip = null;
        m_Clip = null;
    }

    void SetupClip(AudioInfo info)
    {
        m_Clip = AudioClip.Streamed(
            "AudioClipStreaming",
            m_OutputSamplingRate,
            m_InputChannel,
            (int)info.SamplingRate,
            OnAudioClipRead
        );
        m_Latency = ClipLatency;
        m_AudioSource.Loops = true;
        m_AudioSource.Clip = m_Clip;
        m_AudioSource.Play();
    }

    void SetupDirect()
    {
        m_AudioSourceReader = AudioSourceReader.Get(m_AudioSource);
        // Get gives null when the source no longer exists; then nothing is subscribed.
        m_AudioSourceReader?.OnAudioRead += OnAudioSourceRead;
        m_Latency = (float)AudioOutput.Latency;
    }

    void OnAudioClipRead(Span<float> buffer)
    {
        ResizeBuffer(buffer.Length);
        ReadAudio(m_OutputBuffer, buffer.Length);
        // The shared buffer may be longer than this request, so only the part just filled is
        // copied.
        m_OutputBuffer.AsSpan(0, buffer.Length).CopyTo(buffer);
    }

    void OnAudioSourceRead(float[] buffer, int channels)
    {
        var size = buffer.Length;
        // The sound thread may already be calling this handler while Dispose unsubscribes it; the
        // sound is then left as it came.
        if (Info is null)
            return;
        if (channels == m_InputChannel)
            ReadAudio(buffer, size);
        else if ((channels, m_InputChannel) == (2, 1))
        {
            // Each mono sample goes to both sides: for 8 output values 4 samples are asked for,
            // and buffer[4] and buffer[5] both get sample 2.
            ResizeBuffer(size / 2);
            ReadAudio(m_OutputBuffer, size / 2);
            for (var i = 0; i < size; i++)
                buffer[i] = m_OutputBuffer[i / 2];
        }
        else if ((channels, m_InputChannel) == (1, 2))
        {
            // Left and right are averaged: for 4 output values 8 samples are asked for, and
            // buffer[1] is the mean of samples 2 and 3.
            ResizeBuffer(size * 2);
            ReadAudio(m_OutputBuffer, size * 2);
            for (var i = 0; i < size; i++)
                buffer[i] = (m_OutputBuffer[2 * i] + m_OutputBuffer[2 * i + 1]) / 2;
        }
    }

    /// <summary>Fills the buffer from the callback, and the rest of it with silence.</summary>
    void ReadAudio(float[] buffer, int size)
    {
        // Without a callback nothing counts as read, and all becomes silence. Clearing matters
        // because the buffers still hold older sound. The callback's count must lie between 0 and
        // size, or the slice throws.
        var read = m_OnAcquire?.Invoke(buffer, size) ?? 0;
        buffer.AsSpan(read, size - read).Clear();
    }

    void ResizeBuffer(int size)
    {
        // Only grows, so that the sound thread seldom allocates; the old contents are not kept.
        if (m_OutputBuffer.Length < size)
            m_OutputBuffer = new float[size];
    }

    void OnAudioConfiguration(bool isOtherDevice)
    {
        if (Info is not { } info)
        {
            Dispose();
            return;
        }
        // Only a change to or from the stream's own rate can switch the path. For a 48000 stream,
        // 44100 to 48000 sets up again, while 44100 to 32000 keeps the clip.
        var (before, now, own) = (m_OutputSamplingRate, AudioOutput.Rate, (int)info.SamplingRate);
        // The callback is read as an argument before Setup calls Dispose, which clears the field.
        if (before != now && (before == own || now == own))
            Setup(info, m_OnAcquire);
    }
}
