namespace Parlo;

/// <summary>The sound of the voice service: one channel, in frames of 20 ms.</summary>
public static class VoiceFormat
{
    public const int Rate = 48000,
        FrameSize = Rate / 50,
        MaxPacketSize = 1275;

    /// <summary>How loud it is, 0 to 1.</summary>
    public static float EnergyOf(ReadOnlySpan<short> samples)
    {
        double sum = 0;
        foreach (var sample in samples)
            sum += (double)sample * sample;
        return (float)(Math.Sqrt(sum / Math.Max(1, samples.Length)) / short.MaxValue);
    }
}
