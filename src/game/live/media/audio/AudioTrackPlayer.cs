using Quorix.AudioStream;

namespace Quorix.Pelloma.Media;

/// <summary>Plays the audio of a live. With `UseTimer` it is the clock for everything else; it then buffers longer on a bad connection, and reports one that is too bad.</summary>
public sealed class AudioTrackPlayer : TrackPlayer
{
    const float InitialBufferTimeMSec = 300,
        MaxBufferTimeMSec = 1000;

    /// <summary>Seconds without a stall after which one earlier stall is forgotten. The fewer are left, the longer it takes.</summary>
    const float ExtendCountDecrementTime = 20;
    const int AllowMaxExtendCount = 3;

    /// <summary>Frames that an `AudioBuffer` may hold.</summary>
    const int DecodedAhead = 128;

    IAudioBuffer m_AudioBuffer;
    IDecoder? m_Decoder;
    IStreamPlayer? m_Player;
    AudioPlayerTimer? m_Timer;

    // The frame that is being played, on the sound thread alone.
    float[] m_Buffer = [];
    int m_BufferSize,
        m_BufferOffset;
    bool m_PrevEmpty = true,
        m_ForceRefresh = true;

    volatile bool m_ForceIncrementRevision;
    int m_CurrentBufferTimeExtendCount;
    float m_ExtendCountDecrementTimer = ExtendCountDecrementTime;
    long m_LastTick;

    /// <summary>Raised when the connection is too bad.</summary>
    public event Action<Exception>? OnError;
    public bool IsPlaying { get; private set; }

    /// <summary>Milliseconds, like all times here.</summary>
    public int FrameSize { get; private set; } = 20;
    public int Latency => (int)((m_Player?.Latency ?? 1) * 1000);
    public long LastReceiveTick => m_AudioBuffer.LastReceiveTick;

    /// <summary>Makes this audio the live's clock.</summary>
    public AudioPlayerTimer UseTimer(long tick)
    {
        m_Timer = new AudioPlayerTimer(this, InitialBufferTimeMSec);
        Timeline.SetTimer(m_Timer);
        m_Timer.Start();
        m_Timer.SetPlayingTick(tick);
        return m_Timer;
    }

    /// <summary>Player and decoder belong to this object from now on. Call it again for another format.</summary>
    public void Setup(AudioInfo info, IStreamPlayer player, IDecoder decoder, bool isTimer)
    {
        (m_Player as IDisposable)?.Dispose();
        var samples = (int)MathF.Round(info.FrameSize / 1000f * (int)info.SamplingRate) * (int)info.Channel;
        m_AudioBuffer.SetDecoder(decoder, samples, info.FrameSize, InitialBufferTimeMSec, MaxBufferTimeMSec, isTimer);
        (m_Decoder as IDisposable)?.Dispose();
        m_Decoder = decoder;
        m_Player = player;
        FrameSize = info.FrameSize;
        player.Setup(info, OnRequestData);
        if (IsPlaying)
            player.Play();
        m_Timer?.SetBufferTime(m_AudioBuffer.BufferTimeCalculator);
    }

    public void Play()
    {
        m_Player?.Play();
        IsPlaying = true;
    }

    public void Stop()
    {
        m_Player?.Stop();
        IsPlaying = false;
    }

    /// <summary>Drops the sound before that time.</summary>
    public void SetTick(long tick) => m_AudioBuffer.Seek(tick);

    protected override void OnInitialize()
    {
        if (AudioCodecProvider.IsUseFastMode)
        {
            var buffer = new FastAudioBuffer(CanAudioBuffering);
            Timeline.AddCustomReceiver(Id, buffer);
            m_AudioBuffer = buffer;
            return;
        }
        m_AudioBuffer = new AudioBuffer(DecodedAhead, Timeline.AddReceiver<AudioMediaData>(Id), CanAudioBuffering);
    }

    public override void Update()
    {
        m_Timer?.Update();
        m_ForceIncrementRevision = Timeline.IsPlayingLatestData;
        if (m_Player is not null)
        {
            m_Player.Update();
            IsPlaying = m_Player.IsPlaying;
            m_AudioBuffer.Update();
        }
        if (m_Timer is not null && CanAudioBuffering && m_AudioBuffer.BufferTimeCalculator is { } bufferTime)
            CheckStalls(bufferTime);
    }

    public override void OnForceSync(long tick)
    {
        m_Timer?.SetPlayingTick(tick);
        m_AudioBuffer.Clear();
    }

    protected override void OnDispose()
    {
        (m_Player as IDisposable)?.Dispose();
        (m_Decoder as IDisposable)?.Dispose();
        m_Player = null;
        m_Decoder = null;
    }

    void CheckStalls(BufferTimeCalculator bufferTime)
    {
        var count = bufferTime.ExtendCount;
        if (count != m_CurrentBufferTimeExtendCount)
        {
            m_CurrentBufferTimeExtendCount = count;
            m_ExtendCountDecrementTimer = ExtendCountDecrementTime;
            if (count - BufferTimeCalculator.MaxExtendCount <= AllowMaxExtendCount)
                return;
            m_Timer!.Stop();
            OnError?.Invoke(new FallbackException(FallbackException.Type.AudioBuffering));
            return;
        }
        // Time without a stall counts only while the live goes on.
        if (Timeline.Tick == m_LastTick)
            return;
        m_LastTick = Timeline.Tick;
        m_ExtendCountDecrementTimer -= Clock.Delta;
        if (m_ExtendCountDecrementTimer >= 0)
            return;
        m_ExtendCountDecrementTimer =
            ExtendCountDecrementTime * (1 << Math.Max(0, BufferTimeCalculator.MaxExtendCount - count));
        bufferTime.DecrementExtendCount();
        m_CurrentBufferTimeExtendCount = bufferTime.ExtendCount;
    }

    /// <summary>Called on the sound thread.</summary>
    int OnRequestData(float[] data, int size)
    {
        if (!Timeline.IsRunning)
            return 0;
        for (var done = 0; done < size; )
        {
            if (m_BufferOffset == m_BufferSize && !TryReadAudioData())
                return done;
            var count = Math.Min(size - done, m_BufferSize - m_BufferOffset);
            Array.Copy(m_Buffer, m_BufferOffset, data, done, count);
            m_BufferOffset += count;
            done += count;
        }
        return size;
    }

    bool TryReadAudioData()
    {
        if (!IsDue() || !TryRead())
        {
            m_PrevEmpty = true;
            return false;
        }
        return true;
    }

    /// <summary>Sound that isn't the live's clock waits for its tick after each silence.</summary>
    bool IsDue() =>
        m_Timer is not null || !m_PrevEmpty || m_AudioBuffer.TryGetTopTick(out var tick) && tick < Timeline.RawTick;

    bool TryRead()
    {
        if (!m_AudioBuffer.TryRead(m_ForceIncrementRevision, out var size, out var buffer, out var tick))
        {
            LivePerformance.AddSilentTime(FrameSize);
            return false;
        }
        if (m_PrevEmpty)
            LivePerformance.SetSilentTime();
        m_PrevEmpty = false;
        if (m_ForceRefresh && m_Timer is not null)
        {
            // In a live that runs already, the first sound only makes the clock jump to the newest.
            m_ForceRefresh = false;
            m_Timer.Refresh();
            return false;
        }
        m_Buffer = buffer;
        m_BufferSize = size;
        m_BufferOffset = 0;
        if (m_Timer is not null)
        {
            LivePerformance.BufferTime = (int)(m_AudioBuffer.LastReceiveTick - tick);
            m_Timer.SetPlayingTick(tick);
        }
        return true;
    }
}
