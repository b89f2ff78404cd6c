using Concentus;

namespace Parlo;

/// <summary>The jitter buffer of one talker: it delays playback by a few frames, so that late packets can still be put in order.</summary>
sealed class TalkerStream
{
    const int StartFrames = 3,
        MostFrames = 25;

    readonly IOpusDecoder decoder = OpusCodecFactory.CreateDecoder(VoiceFormat.Rate, 1);
    readonly Queue<float[]> frames = [];
    int offset;
    bool waits = true;

    public bool Muted { get; set; }

    /// <summary>-50 to 50.</summary>
    public int Volume { get; set; }
    public float Distance { get; set; }

    public void Add(ReadOnlySpan<byte> packet)
    {
        var frame = new float[VoiceFormat.FrameSize];
        try
        {
            if (decoder.Decode(packet, frame, frame.Length, false) != frame.Length)
                return;
        }
        catch (OpusException)
        {
            // One talker's nonsense mustn't silence the others.
            return;
        }
        frames.Enqueue(frame);
        if (frames.Count > MostFrames)
            frames.Dequeue();
    }

    /// <summary>False when there is nothing to hear.</summary>
    public bool MixInto(Span<float> mono)
    {
        if (frames.Count == 0 || waits && frames.Count < StartFrames)
            return false;
        waits = false;
        var gain = Muted ? 0 : MathF.Pow(2, Volume / 25f) / MathF.Max(1, Distance);
        for (var i = 0; i < mono.Length; i++)
        {
            if (!frames.TryPeek(out var frame))
            {
                waits = true;
                break;
            }
            mono[i] += frame[offset++] * gain;
            if (offset < frame.Length)
                continue;
            offset = 0;
            frames.Dequeue();
        }
        return gain > 0;
    }
}
