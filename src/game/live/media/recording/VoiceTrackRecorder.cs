/*
 * Turns blocks of microphone samples into encoded audio samples with steady timestamps. `Setup`
 * subscribes to the reader, which then calls `OnRead` for each block. There the block gets its
 * time, its volume is moved towards the target set by the mute events, and `Send` encodes it once
 * for each encoder. Both versions of a block carry the same revision and tick. `Release` detaches
 * from reader and dispatcher, on disposal and before each new setup.
 */
using Quorix.AudioStream;
using Quorix.SimpleEvent;

namespace Quorix.Pelloma.Media;

/// <summary>Records a performer's voice. With a second encoder, each packet is also sent with a lower bitrate, to compensate for losses.</summary>
public sealed class VoiceTrackRecorder : TrackRecorder
{
    /// <summary>The largest difference in milliseconds between the microphone's clock and the packets' timestamps; beyond it the timestamps are corrected.</summary>
    const long FixRange = 150;
    /// <summary>
    /// Seconds for a full fade between silence and normal volume.
    /// </summary>
    const float MuteDuration = 0.2f;

    IEncoder m_Encoder;
    IEncoder? m_PreviosEncoder;
    IMicReaderContext? m_Context;
    IDispatcher? m_Dispatcher;
    byte[] m_Buffer = new byte[2048];
    long m_Revision,
        m_PreviousTick,
        m_CurrentTick,
        m_BufferSizeTick;
    float m_CurrentVolume = 1,
        m_VolumeTarget = 1,
        m_MuteValue;

    public enum ReceiveEvent
    {
        Mute = 0,
        Unmute = 1,
        MuteVoice = 2,
        UnmuteVoice = 3,
    }

    public enum Event
    {
        /// <summary>Payload: the raw samples.</summary>
        RecordRawData = 0,
    }

    public void Setup(IMicReader reader, IEncoder encoder, IEncoder? lowBitrateEncoder, IDispatcher? dispatcher)
    {
        // Otherwise a second `Setup` would leave the former reader's blocks coming in as well.
        Release();
        Change(encoder, lowBitrateEncoder);
        m_Dispatcher = dispatcher;
        dispatcher?.Bind(this);
        m_Context = reader.Create(encoder.BlockSize);
        m_Context.OnRead += OnRead;
        // Milliseconds in a block: 1920 values at 48000 Hz with 2 channels give 1920 * 1000 /
        // 96000 = 20. A fraction is cut off.
        m_BufferSizeTick = encoder.BlockSize * 1000L / ((int)reader.SamplingRate * (int)reader.Channel);
        // The largest volume step for one block: a frame size of 20 gives 0.02 / 0.2 = 0.1, so a
        // fade takes ten blocks.
        m_MuteValue = encoder.FrameSize * 0.001f / MuteDuration;
    }

    /// <summary>
    /// The block size and the volume step stay as `Setup` computed them, so new encoders must suit
    /// the same blocks.
    /// </summary>
    public void Change(IEncoder encoder, IEncoder? lowBitrateEncoder)
    {
        m_Encoder = encoder;
        m_PreviosEncoder = lowBitrateEncoder;
    }

    protected override void OnDispose() => Release();

    void Release()
    {
        m_Dispatcher?.Unbind(this);
        if (m_Context is null)
            return;
        m_Context.OnRead -= OnRead;
        (m_Context as IDisposable)?.Dispose();
        m_Context = null;
    }

    void OnRead(MicType type, int deviceId, float[] samples, int delay)
    {
        var tick = RawTick - delay;
        // If 1000 is expected, a block measured at 1080 gets 1000, which hides jitter. One
        // measured at 1200 is too far off and keeps 1200, and the next is expected from there.
        if (Math.Abs(tick - m_CurrentTick) <= FixRange)
            tick = m_CurrentTick;
        m_CurrentTick = tick + m_BufferSizeTick;
        // Listeners get the samples before the volume is applied, so also while muted.
        m_Dispatcher?.Dispatch(Event.RecordRawData, samples);

        m_CurrentVolume += Math.Clamp(m_VolumeTarget - m_CurrentVolume, -m_MuteValue, m_MuteValue);
        // This makes a new array, so the one given to the listeners stays as it was.
        var scaled = Array.ConvertAll(samples, sample => sample * m_CurrentVolume);
        m_Revision++;
        // Ticks must rise even when the clock is corrected backwards: after 1300, a block at 1100
        // gets 1301.
        m_PreviousTick = Math.Max(tick, m_PreviousTick + 1);
        Send(m_Encoder, scaled, lowBitrate: false);
        if (m_PreviosEncoder is not null)
            Send(m_PreviosEncoder, scaled, lowBitrate: true);
    }

    void Send(IEncoder encoder, float[] samples, bool lowBitrate)
    {
        // The buffer is reused for the next packet, so the sample below gets a copy of just the
        // encoded bytes.
        var length = encoder.Encode(samples, ref m_Buffer);
        Record(
            new AudioMediaData
            {
                Revision = m_Revision,
                Data = m_Buffer[..length],
                LowBitrate = lowBitrate,
            },
            m_PreviousTick
        );
    }

    [EventHandler(ReceiveEvent.Mute)]
    void Mute() => m_VolumeTarget = 0;

    [EventHandler(ReceiveEvent.Unmute)]
    void Unmute() => m_VolumeTarget = 1;

    [EventHandler(ReceiveEvent.MuteVoice)]
    void MuteVoice() => Mute();

    [EventHandler(ReceiveEvent.UnmuteVoice)]
    void UnmuteVoice() => Unmute();
}
