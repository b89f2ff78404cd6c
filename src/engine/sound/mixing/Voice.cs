namespace Engine;

/// <summary>One sound that plays. The main thread says how, between two blocks or at any time; the sound thread moves it on.</summary>
internal sealed class Voice(AudioClip? clip, IAudioNode? node)
{
    /// <summary>How many samples before a place, and after it, interpolation needs.</summary>
    const int Before = 1,
        After = 2;

    readonly ClipSamples? samples = clip?.Samples.Open();
    readonly int count = clip?.SampleCount ?? 0;
    float[] window = [],
        raw = [];
    long windowStart;
    int windowLength;
    double position;
    float left = -1,
        right;

    public volatile float Left = 1,
        Right = 1,
        Speed = 1;
    public volatile bool Loops,
        IsPaused,
        HasEnded;

    /// <summary>The voice has one block left in which to fall silent.</summary>
    public bool IsStopping;

    public MixerGroup? Group;

    /// <summary>Nodes that hear the voice, and may change it, in this order.</summary>
    public IAudioNode[] Nodes = [];
    public History? Heard;

    public AudioClip? Clip => clip;
    public bool IsFromClipAlone => samples is { CanBeRead: true } && Nodes.Length == 0;

    /// <summary>The place in samples of the clip. Set it only with the sound thread locked out.</summary>
    public double Position
    {
        get => Volatile.Read(ref position);
        set => Volatile.Write(ref position, value);
    }

    /// <summary>Interleaved stereo at the output's rate.</summary>
    public void Fill(Span<float> into)
    {
        into.Clear();
        if (samples is not null)
            Play(into);
        else
            node?.OnAudio(into, 2);
        foreach (var filter in Nodes)
            if (filter is not Component { Active: false })
                filter.OnAudio(into, 2);
        var (toLeft, toRight) = IsStopping ? (0, 0) : (Left, Right);
        if (left < 0)
            (left, right) = (toLeft, toRight);
        var frames = into.Length / 2;
        float stepLeft = (toLeft - left) / frames,
            stepRight = (toRight - right) / frames;
        for (var i = 0; i < into.Length; i += 2)
        {
            into[i] *= left += stepLeft;
            into[i + 1] *= right += stepRight;
        }
        (left, right) = (toLeft, toRight);
        Heard?.Add(into);
    }

    void Play(Span<float> into)
    {
        if (count == 0 || clip!.IsDestroyed)
        {
            HasEnded = true;
            return;
        }
        var frames = into.Length / 2;
        double step = Speed * (Group?.TotalPitch ?? 1) * clip.Rate / AudioOutput.Rate,
            end = position + step * frames;
        Prepare((long)Math.Floor(Math.Min(position, end)) - Before, (long)Math.Floor(Math.Max(position, end)) + After);
        if (step == 1 && position == Math.Floor(position))
            window.AsSpan((int)((long)position - windowStart) * 2, into.Length).CopyTo(into);
        else
            for (var i = 0; i < frames; i++)
                Between(position + step * i, into.Slice(i * 2, 2));
        if (Loops)
        {
            var wrapped = end - Math.Floor(end / count) * count;
            windowStart += (long)Math.Round(wrapped - end);
            Position = wrapped;
            return;
        }
        Position = end;
        HasEnded = step >= 0 ? end >= count : end < 0;
    }

    /// <summary>Interpolates between samples by a cubic curve through the four around the place.</summary>
    void Between(double place, Span<float> into)
    {
        var whole = (long)Math.Floor(place);
        var part = (float)(place - whole);
        ReadOnlySpan<float> near = window.AsSpan((int)(whole - Before - windowStart) * 2, 8);
        for (var channel = 0; channel < 2; channel++)
        {
            float a = near[channel],
                b = near[2 + channel],
                c = near[4 + channel],
                d = near[6 + channel];
            float slope = (c - a) / 2,
                curve = a - 2.5f * b + 2 * c - d / 2,
                bend = (d - a) / 2 + 1.5f * (b - c);
            into[channel] = ((bend * part + curve) * part + slope) * part + b;
        }
    }

    /// <summary>Fills the window with these samples of the clip. Those that it has already are kept, so that a stream is read on without jumps.</summary>
    void Prepare(long first, long last)
    {
        int length = (int)(last - first) + 1,
            kept = 0;
        if (window.Length < length * 2)
            Array.Resize(ref window, length * 2);
        if (first >= windowStart && first < windowStart + windowLength)
        {
            var skipped = (int)(first - windowStart);
            kept = Math.Min(windowLength - skipped, length);
            window.AsSpan(skipped * 2, kept * 2).CopyTo(window);
        }
        windowStart = first;
        windowLength = length;
        // A stream begins where it was told to, not a sample before.
        if (kept == 0 && !samples!.CanBeRead)
            window.AsSpan(0, (kept = Before) * 2).Clear();
        var rest = window.AsSpan(kept * 2, (length - kept) * 2);
        for (var at = first + kept; rest.Length > 0; )
        {
            var read = Read(at, rest);
            rest = rest[(read * 2)..];
            at += read;
        }
    }

    /// <summary>Reads as many samples as follow one another in the clip, and returns their number. Before the beginning and after the end there is silence, unless the clip loops.</summary>
    int Read(long at, Span<float> into)
    {
        var wanted = into.Length / 2;
        if (!Loops && at >= count || at < 0 && !(Loops && Speed < 0))
        {
            var silent = at < 0 ? (int)Math.Min(wanted, -at) : wanted;
            into[..(silent * 2)].Clear();
            return silent;
        }
        int from = (int)((at % count + count) % count),
            length = Math.Min(wanted, count - from),
            channels = clip!.Channels;
        if (channels == 2)
        {
            samples!.Read(from, into[..(length * 2)]);
            return length;
        }
        if (raw.Length < length * channels)
            raw = new float[length * channels];
        samples!.Read(from, raw.AsSpan(0, length * channels));
        for (var i = 0; i < length; i++)
        {
            into[i * 2] = raw[i * channels];
            into[i * 2 + 1] = raw[i * channels + (channels > 1 ? 1 : 0)];
        }
        return length;
    }
}
