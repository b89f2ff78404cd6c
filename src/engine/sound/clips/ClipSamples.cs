namespace Engine;

/// <summary>A clip's samples, interleaved, wherever they come from. Places count once for all channels.</summary>
internal abstract class ClipSamples
{
    /// <summary>Opens a reader for the sound thread; each voice has its own.</summary>
    public virtual ClipSamples Open() => this;

    /// <summary>Callers ask only for samples within the clip.</summary>
    public abstract void Read(int from, Span<float> into);

    /// <summary>False where samples can't be written.</summary>
    public virtual bool Write(ReadOnlySpan<float> samples, int at) => false;

    /// <summary>True when samples can be read at any place without disturbing the voices that play them.</summary>
    public virtual bool CanBeRead => true;
}

/// <summary>Samples in memory, as files of 16 bits have them.</summary>
internal sealed class ShortSamples(short[] samples, int channels) : ClipSamples
{
    const float Unit = 1f / 32768;

    public override void Read(int from, Span<float> into)
    {
        ReadOnlySpan<short> source = samples.AsSpan(from * channels, into.Length);
        for (var i = 0; i < source.Length; i++)
            into[i] = source[i] * Unit;
    }
}

internal sealed class FloatSamples(float[] samples, int channels) : ClipSamples
{
    public override void Read(int from, Span<float> into) => samples.AsSpan(from * channels, into.Length).CopyTo(into);

    public override bool Write(ReadOnlySpan<float> written, int at)
    {
        written.CopyTo(samples.AsSpan(at * channels));
        return true;
    }
}

/// <summary>Samples that the game supplies while they are played.</summary>
internal sealed class StreamedSamples(AudioRead read, Action<int>? moved, int channels) : ClipSamples
{
    int next;

    public override bool CanBeRead => false;

    public override void Read(int from, Span<float> into)
    {
        if (from != next)
            moved?.Invoke(from);
        next = from + into.Length / channels;
        read(into);
    }
}
