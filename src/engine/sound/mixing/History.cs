namespace Engine;

/// <summary>The last samples that a source played, for those who measure them.</summary>
internal sealed class History
{
    const int Length = 8192;

    readonly float[] samples = new float[Length * 2];
    int place;

    public void Add(ReadOnlySpan<float> interleaved)
    {
        for (var i = 0; i < interleaved.Length; i++)
        {
            samples[place] = interleaved[i];
            place = (place + 1) % samples.Length;
        }
    }

    /// <summary>The newest stand last.</summary>
    public void Read(Span<float> into, int channel)
    {
        var at = place - into.Length * 2 + channel;
        for (var i = 0; i < into.Length; i++)
            into[i] =
                i < into.Length - Length
                    ? 0
                    : samples[((at + i * 2) % samples.Length + samples.Length) % samples.Length];
    }
}
