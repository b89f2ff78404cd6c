namespace Engine;

/// <summary>
/// Turns the whole mix down for as long as it would be too loud for the device, so that many sounds together don't crackle.
/// It looks ahead by delaying the sound a little, so it is turned down before the loud part comes.
/// </summary>
internal sealed class Limiter
{
    /// <summary>Samples by which the sound is delayed; the gain changes over the same time.</summary>
    public const int Ahead = 240;

    /// <summary>Samples for which it stays quiet, so that it doesn't follow the waves of a bass.</summary>
    const int Hold = 1200;

    /// <summary>The share by which the gain rises in each sample: from half to whole in 140 ms.</summary>
    const float Recovery = 1 / 9600f;

    /// <summary>Kept so far below the device's limit that the gain, which rises again within `Ahead`, doesn't reach it.</summary>
    const float Ceiling = 0.97f;

    readonly float[] waiting = new float[Ahead * 2],
        gains = [.. Enumerable.Repeat(1f, Ahead)];
    double sum = Ahead;
    float gain = 1;
    int held,
        place;

    /// <summary>Interleaved stereo.</summary>
    public void Run(Span<float> samples)
    {
        for (var i = 0; i < samples.Length; i += 2)
        {
            var peak = MathF.Max(MathF.Abs(samples[i]), MathF.Abs(samples[i + 1]));
            if (peak * gain > Ceiling)
                (gain, held) = (Ceiling / peak, Hold);
            else if (held > 0)
                held--;
            else
                gain = MathF.Min(1, gain * (1 + Recovery));
            sum += (double)gain - gains[place];
            gains[place] = gain;
            var now = (float)(sum / Ahead);
            var first = place * 2;
            (samples[i], waiting[first]) = (waiting[first] * now, samples[i]);
            (samples[i + 1], waiting[first + 1]) = (waiting[first + 1] * now, samples[i + 1]);
            place = (place + 1) % Ahead;
        }
    }
}
