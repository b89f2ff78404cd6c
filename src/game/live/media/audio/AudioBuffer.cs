/*
 * Holds decoded frames in order of revision between the main thread, which decodes them, and the
 * audio thread, which reads them. SetDecoder must come before the first packet is written. Update
 * moves packets from the receiver through Write until the queue is full, and TryRead hands out the
 * frame with the lowest revision. Seek and Clear change which frames are still accepted.
 */
using Quorix.AudioStream;
using Quorix.Pelloma.Media;

namespace Quorix.Pelloma;

/// <summary>Decodes sound ahead, on the main thread. It takes at most `size` frames from its receiver.</summary>
public sealed class AudioBuffer(int size, TrackDataReceiver<AudioMediaData> receiver, bool useBuffering) : IAudioBuffer
{
    /// <summary>Locked by the audio thread and the main thread.</summary>
    readonly Lock m_Lock = new();
    readonly DataPriorityQueue<Buffer> m_Buffer = new(null, size, size);
    IDecoder m_Decoder;
    int m_OutputBufferSize;
    bool m_IsBuffering;

    /// <summary>The last frame that was read. Earlier ones come too late.</summary>
    long m_ReadRevision;

    /// <summary>What was recorded until then isn't played any more, also when it still lies in the receiver, which belongs to the main thread.</summary>
    long m_SeekTick = long.MinValue;

    /// <summary>
    /// Order and equality look at the revision alone, which lets Write search for a duplicate with
    /// an empty frame.
    /// </summary>
    readonly record struct Buffer(long Tick, long Revision, int Size, float[] Data) : IComparable<Buffer>
    {
        public int CompareTo(Buffer other) => Revision.CompareTo(other.Revision);

        public bool Equals(Buffer other) => Revision == other.Revision;

        public override int GetHashCode() => Revision.GetHashCode();
    }

    public long LastReceiveTick => receiver.LastReceiveTick;
    public BufferTimeCalculator? BufferTimeCalculator { get; private set; }

    public void SetDecoder(
        IDecoder decoder,
        int bufferSize,
        int frameSize,
        float initialBufferTime,
        float maxBufferTime,
        bool isTimer
    )
    {
        m_Decoder = decoder;
        m_OutputBufferSize = bufferSize;
        lock (m_Lock)
            BufferTimeCalculator = new BufferTimeCalculator(initialBufferTime, maxBufferTime, frameSize);
    }

    public void Update()
    {
        // Once the queue is full, further packets wait in the receiver, still encoded.
        while (m_Buffer.Count < size && receiver.Dequeue() is { } data)
            Write(data.Tick, data.Revision, data.Data);
    }

    void Write(long tick, long revision, byte[] packet)
    {
        // After revision 7 was read, a late 6 is dropped, while a 9 that arrives after 10 is still
        // sorted in before it.
        lock (m_Lock)
            if (tick <= m_SeekTick || revision <= m_ReadRevision || m_Buffer.Contains(new(tick, revision, 0, [])))
                return;
        var samples = new float[m_OutputBufferSize];
        var count = m_Decoder.Decode(packet, ref samples);
        // Decoding runs outside the lock so that the audio thread needn't wait for it. A seek may
        // have come in meanwhile, so the tick is checked again.
        lock (m_Lock)
            if (tick > m_SeekTick)
                m_Buffer.Enqueue(new(tick, revision, count, samples));
    }

    public void Seek(long tick)
    {
        lock (m_Lock)
        {
            m_SeekTick = tick;
            // Stops at the first frame past the tick, which relies on ticks rising with revisions.
            while (m_Buffer.Count > 0 && m_Buffer.Peek().Tick <= tick)
                m_Buffer.Dequeue();
        }
    }

    public void Clear()
    {
        lock (m_Lock)
        {
            // Resetting both marks lets lower revisions and earlier ticks in again.
            m_ReadRevision = 0;
            m_SeekTick = long.MinValue;
            m_Buffer.Clear();
        }
    }

    public bool TryGetTopTick(out long tick)
    {
        lock (m_Lock)
        {
            tick = m_Buffer.Count > 0 ? m_Buffer.Peek().Tick : long.MinValue;
            return m_Buffer.Count > 0;
        }
    }

    public bool TryRead(bool forceIncrementRevision, out int size, out float[] buffer, out long tick)
    {
        size = 0;
        buffer = [];
        tick = 0;
        lock (m_Lock)
        {
            // This can end the buffering but never start it. Without a calculator the threshold is
            // 0, so it ends at once.
            m_IsBuffering &= m_Buffer.Count < (BufferTimeCalculator?.ChunkCount ?? 0);
            if (m_IsBuffering)
                return false;
            if (m_Buffer.Count == 0)
            {
                // While the flag holds, later calls return above, so one stall extends the buffer
                // time once.
                m_IsBuffering = useBuffering;
                if (useBuffering)
                    BufferTimeCalculator?.Extend();
                return false;
            }
            var next = m_Buffer.Dequeue();
            m_ReadRevision = next.Revision;
            (size, buffer, tick) = (next.Size, next.Data, next.Tick);
            BufferTimeCalculator?.Begin();
            return true;
        }
    }
}
