namespace Engine;

/// <summary>Changes the pitch without the speed: two readers move through a short buffer at another speed, and each is silent while it jumps back.</summary>
internal sealed class PitchShifter
{
    const int TapeLength = 8192,
        ShortestWindow = 256;

    readonly float[] tape = new float[TapeLength * 2];
    int place;
    float offset;

    /// <summary>Shifts interleaved stereo. The window is in samples: low voices need a long one, and a short one makes the sound flutter.</summary>
    public void Run(Span<float> samples, float pitch, float windowLength)
    {
        var window = Math.Clamp(windowLength, ShortestWindow, TapeLength / 2);
        for (var i = 0; i < samples.Length; i += 2)
        {
            tape[place * 2] = samples[i];
            tape[place * 2 + 1] = samples[i + 1];
            offset = (offset + 1 - pitch + window) % window;
            float other = (offset + window / 2) % window,
                share = MathF.Abs(1 - 2 * offset / window);
            samples[i] = At(other, 0) * share + At(offset, 0) * (1 - share);
            samples[i + 1] = At(other, 1) * share + At(offset, 1) * (1 - share);
            place = (place + 1) % TapeLength;
        }
    }

    float At(float ago, int channel)
    {
        var whole = (int)ago;
        var part = ago - whole;
        int near = (place - whole + TapeLength) % TapeLength,
            far = (near - 1 + TapeLength) % TapeLength;
        return tape[near * 2 + channel] * (1 - part) + tape[far * 2 + channel] * part;
    }
}
