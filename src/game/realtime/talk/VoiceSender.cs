/*
 * Cuts microphone samples into 20 ms frames, encodes each with Opus and queues the packets for the
 * network. `Add` fills `m_Input` and, whenever it is full, puts a packet into `m_Data`; `Update`
 * later empties that queue through `Send`. The two sides run on different threads, so `m_Lock`
 * covers the queue, the encoder and the buffers.
 */
using Brevant.Vantu;
using Quorix.AudioStream.Opus;

namespace Brevant.Realtime;

/// <summary>Sends what the microphone hears to those who only listen. The sound thread adds, the main thread sends.</summary>
public sealed class VoiceSender : IDisposable
{
    const int BitRate = 20000,
        MaxWaiting = 10,
        PacketSize = 1024;

    readonly Lock m_Lock = new();
    readonly Queue<SendData> m_Data = [];
    int m_SampleingRate,
        m_Channel,
        m_InputIndex;
    VoiceDataType m_Type;
    OpusEncoder? m_Encoder;
    float[] m_Input = [];
    byte[] m_Output = [];
    bool m_Disposed;

    readonly record struct SendData(byte[] Data, bool Silent);

    public void Add(short[] samples, bool silent, int samplingRate, int channel, VoiceDataType type)
    {
        lock (m_Lock)
        {
            if (m_Disposed)
                return;
            // The fields start at zero, so the first call with a real format builds the encoder
            // here too.
            if ((m_SampleingRate, m_Channel, m_Type) != (samplingRate, channel, type))
            {
                m_SampleingRate = samplingRate;
                m_Channel = channel;
                m_Type = type;
                Init();
            }
            Encode(samples, silent);
        }
    }

    void Init()
    {
        // `Send` labels packets with the current format fields, so packets of the old format must
        // not stay queued.
        m_Data.Clear();
        m_Encoder?.Dispose();
        m_Encoder = new OpusEncoder(m_SampleingRate, m_Channel, ApplicationType.Audio, VoiceFrames.Milliseconds)
        {
            Bitrate = BitRate,
        };
        m_Input = VoiceFrames.NewBuffer(m_SampleingRate, m_Channel);
        m_InputIndex = 0;
        m_Output = new byte[PacketSize];
    }

    void Encode(short[] samples, bool silent)
    {
        foreach (var sample in samples)
        {
            // At 48000 Hz and one channel `m_Input` holds 960 samples: a first call with 1000
            // gives one packet and leaves 40 for the next call.
            m_Input[m_InputIndex++] = sample / (float)short.MaxValue;
            if (m_InputIndex < m_Input.Length)
                continue;
            m_InputIndex = 0;
            var length = m_Encoder!.Encode(m_Input, ref m_Output);
            // The range copies the bytes, so the next frame may overwrite `m_Output`. `silent` is
            // that of the call that completed the frame.
            m_Data.Enqueue(new SendData(m_Output[..length], silent));
        }
    }

    /// <summary>Called in each frame. What is too old by then is dropped.</summary>
    public void Update()
    {
        int count;
        lock (m_Lock)
        {
            while (m_Data.Count > MaxWaiting)
                m_Data.Dequeue();
            // Fixes the batch: what is added during sending waits for the next call. With 13
            // packets waiting, 3 are dropped and 10 sent.
            count = m_Data.Count;
        }
        for (; count > 0; count--)
            Send();
    }

    // Sends outside the lock: the sound thread never waits for the network.
    void Send()
    {
        SendData next;
        lock (m_Lock)
            if (!m_Data.TryDequeue(out next))
                return;
        if (GameSync.IsValid)
            GameSync.SendVoiceData(m_SampleingRate, m_Channel, next.Data, next.Silent, m_Type);
    }

    public void Clear()
    {
        lock (m_Lock)
            m_Data.Clear();
    }

    public void Dispose()
    {
        lock (m_Lock)
        {
            // `Add` checks this under the same lock, so it neither rebuilds nor uses the encoder
            // afterwards.
            m_Disposed = true;
            m_Data.Clear();
            m_Encoder?.Dispose();
            m_Encoder = null;
        }
    }
}
