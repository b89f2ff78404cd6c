namespace Engine;

/// <summary>A low-pass or high-pass filter with a gentle slope, 12 dB an octave.</summary>
internal sealed class Filter
{
    float first,
        second,
        steepness,
        damping,
        low,
        high;

    public void Set(float cutoff, int rate)
    {
        steepness = MathF.Tan(MathF.PI * Math.Clamp(cutoff, 10, rate * 0.45f) / rate);
        damping = 1.41421356f;
        high = 1 / (1 + steepness * (steepness + damping));
        low = steepness * high;
    }

    /// <summary>Filters every `stride`th sample, from the first on: one channel of several.</summary>
    public void Run(Span<float> samples, int stride, bool keepsLow)
    {
        for (var i = 0; i < samples.Length; i += stride)
        {
            var rest = samples[i] - second;
            var band = high * first + low * rest;
            var below = second + steepness * band;
            first = 2 * band - first;
            second = 2 * below - second;
            samples[i] = keepsLow ? below : samples[i] - damping * band - below;
        }
    }
}
