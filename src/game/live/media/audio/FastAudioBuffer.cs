/*
 * Holds encoded packets sorted by revision and decodes one of them when TryRead asks for sound.
 * OnMessage fills the queue; TryRead empties it and either plays a packet, conceals a loss or
 * returns false. Both share m_PrevRevision, the last revision dealt with, and packets at or below
 * it are refused on arrival. SetDecoder must come before the first TryRead, and Initialize before
 * Dispose, because the decoder and the timeline have no default.
 */
using Quorix.AudioStream;
using Quorix.Pelloma.Media;

namespace Quorix.Pelloma;

/// <summary>Lets the audio thread decode each packet when it is its turn. After an underrun it collects some packets before it continues.</summary>
public sealed class FastAudioBuffer(bool canBuffering) : IAudioBuffer, ICustomTrackDataReceiver, IDisposable
{
    const int MostLost = 3;

    /// <summary>Locked by the audio thread and the main thread.</summary>
    readonly Lock m_Lock = new();
    readonly DataPriorityQueue<Entry> m_ReceiveData = new(null, 16, DataPriorityQueue<Entry>.MaxCapacity);
    MediaTimeline m_Timeline;
    IDecoder m_Decoder;
    float[] m_Buffer = [];
    int m_FrameSize;
    bool m_IsTimer,
        m_IsBuffering,
        m_PrevForwardErrorCorrection = true;

    /// <summary>The last packet that was played, or guessed.</summary>
    long m_PrevRevision,
        m_PrevTick;

    readonly record struct Entry(long Tick, long Revision, byte[] Data) : IComparable<Entry>
    {
        public int CompareTo(Entry other) => Revision.CompareTo(other.Revision);

        /// <summary>
        /// Only the revision counts, so a packet that arrives twice equals its first copy even
        /// though its Data is another array.
        /// </summary>
        public bool Equals(Entry other) => Revision == other.Revision;

        public override int GetHashCode() => Revision.GetHashCode();
    }

    public int Id { get; private set; }
    public long LastReceiveTick { get; private set; }

    public BufferTimeCalculator? BufferTimeCalculator { get; private set; }

    public void Initialize(int id, MediaTimeline timeline)
    {
        Id = id;
        m_Timeline = timeline;
    }

    public void SetDecoder(
        IDecoder decoder,
        int bufferSize,
        int frameSize,
        float initialBufferTime,
        float maxBufferTime,
        bool isTimer
    )
    {
        lock (m_Lock)
        {
            m_Decoder = decoder;
            m_Buffer = new float[bufferSize];
            m_FrameSize = frameSize;
            m_IsTimer = isTimer;
            // The calculator outlives a change of decoder, so what earlier underruns added is
            // kept. The two buffer times therefore matter only in the first call, while the frame
            // size is renewed in each.
            if (canBuffering)
                BufferTimeCalculator ??= new BufferTimeCalculator(initialBufferTime, maxBufferTime, frameSize);
            BufferTimeCalculator?.SetFrameSize(frameSize);
        }
        if (isTimer)
            LivePerformance.InitAudioLossCheck();
    }

    public void OnMessage(MediaTrackData message)
    {
        if (message is not AudioMediaData data)
            return;
        lock (m_Lock)
        {
            // Packets can arrive out of order, so a late one must not move this back.
            LastReceiveTick = Math.Max(LastReceiveTick, data.Tick);
            var entry = new Entry(data.Tick, data.Revision, data.Data);
            if (data.Data is not null && data.Revision > m_PrevRevision && !m_ReceiveData.Contains(entry))
                m_ReceiveData.Enqueue(entry);
        }
    }

    public void OnForceSync(long tick) => Clear();

    public void Update() { }

    public void Clear()
    {
        lock (m_Lock)
        {
            m_ReceiveData.Clear();
            // With 0 as the last revision, the next packet is taken as a new start: no gap is
            // measured before it, and any revision from 1 up is accepted.
            LastReceiveTick = m_PrevRevision = 0;
        }
    }

    public void Seek(long tick)
    {
        // The queue is sorted by revision, so this relies on ticks rising with it. m_PrevRevision
        // stays, so packets dropped here look like a gap to the next TryRead.
        lock (m_Lock)
            while (m_ReceiveData.Count > 0 && m_ReceiveData.Peek().Tick < tick)
                m_ReceiveData.Dequeue();
    }

    public bool TryGetTopTick(out long tick)
    {
        lock (m_Lock)
        {
            tick = m_ReceiveData.Count > 0 ? m_ReceiveData.Peek().Tick : long.MinValue;
            return m_ReceiveData.Count > 0;
        }
    }

    public bool TryRead(bool forceIncrementRevision, out int size, out float[] buffer, out long tick)
    {
        size = 0;
        buffer = m_Buffer;
        tick = 0;
        lock (m_Lock)
        {
            // With a Time of 100 and frames of 20, reading resumes once 5 packets wait.
            if (m_IsBuffering && m_ReceiveData.Count < (BufferTimeCalculator?.ChunkCount ?? 0))
                return false;
            m_IsBuffering = false;
            if (m_ReceiveData.Count == 0)
            {
                // Only one frame is guessed on an empty queue; the flag then stays set until a
                // packet is at hand again.
                if (m_Decoder.ForwardErrorCorrection && !m_PrevForwardErrorCorrection)
                    return Conceal(out size, out tick);
                if (canBuffering)
                {
                    // While ChunkCount is above 0, later reads stop at the first check, so one
                    // stall extends the time once.
                    m_IsBuffering = true;
                    BufferTimeCalculator?.Extend();
                }
                return false;
            }
            if (IsShortGap())
                return Conceal(out size, out tick);
            m_PrevForwardErrorCorrection = false;
            if (forceIncrementRevision && !IsNext())
                return false;
            var entry = m_ReceiveData.Dequeue();
            if (m_IsTimer)
                LivePerformance.AddAudioInfo(m_FrameSize, entry.Revision);
            m_PrevRevision = entry.Revision;
            m_PrevTick = entry.Tick;
            tick = entry.Tick;
            size = m_Decoder.Decode(entry.Data, ref m_Buffer);
            buffer = m_Buffer;
            BufferTimeCalculator?.Begin();
            return true;
        }
    }

    public void Dispose() => m_Timeline.RemoveReceiver(this);

    /// <summary>
    /// After revision 10, a waiting 14 means 3 lost packets, which are concealed one per call
    /// before 14 is decoded. A waiting 15 means 4, which is too many.
    /// </summary>
    bool IsShortGap() =>
        m_Decoder.ForwardErrorCorrection
        && m_PrevRevision >= 1
        && m_ReceiveData.Peek().Revision - m_PrevRevision - 1 is >= 1 and <= MostLost;

    /// <summary>Drops what is too old; false when a packet is missing, which then counts as played.</summary>
    bool IsNext()
    {
        while (m_PrevRevision != 0 && m_ReceiveData.Peek().Revision != m_PrevRevision + 1)
        {
            if (m_ReceiveData.Peek().Revision > m_PrevRevision)
            {
                // With 10 played and 13 waiting, two calls return false for 11 and 12, and the
                // third plays 13.
                m_PrevRevision++;
                return false;
            }
            m_ReceiveData.Dequeue();
            if (m_ReceiveData.Count == 0)
                return false;
        }
        return true;
    }

    /// <summary>Conceals a lost packet.</summary>
    bool Conceal(out int size, out long tick)
    {
        // The guessed packet counts as played, so OnMessage refuses the real one if it still
        // comes.
        m_PrevRevision++;
        size = m_Decoder.Decode(null, ref m_Buffer);
        tick = m_PrevTick += m_FrameSize;
        m_PrevForwardErrorCorrection = true;
        return true;
    }
}
