namespace Engine;

/// Turns the whole mix down for as long as it would be too loud for the device, so that many sounds together don't crackle.
internal sealed class Limiter
{
    const float Ceiling = 0.98f, Recovery = 0.02f;

    float gain = 1;

    public void Run(Span<float> samples)
    {
        float peak = 0;
        foreach (float sample in samples)
            peak = MathF.Max(peak, MathF.Abs(sample));
        float wanted = peak > Ceiling ? Ceiling / peak : 1, next = wanted < gain ? wanted : gain + (wanted - gain) * Recovery;
        if (gain == 1 && next == 1)
            return;
        float step = (next - gain) / samples.Length;
        for (int i = 0; i < samples.Length; i++)
            samples[i] = Math.Clamp(samples[i] * (gain += step), -1, 1);
        gain = next > 0.9999f ? 1 : next;
    }
}
