/*
 * Measures loudness by frequency with a fast Fourier transform: it fades the samples, reorders
 * them, joins ever larger transforms in place and writes the magnitudes.
 */
namespace Engine;

/// How strong each pitch is in a piece of sound.
internal static class Spectrum
{
    /// Twice as many samples as results, a power of two; the last result stands for half the sampling rate.
    public static void Measure(ReadOnlySpan<float> samples, Span<float> into)
    {
        int count = samples.Length;
        Span<(float Real, float Imaginary)> values = new (float, float)[count];
        for (int i = 0; i < count; i++)
        {
            // Fades from 0 at the start to 1 in the middle and back, since hard edges would smear
            // over all frequencies.
            float fade = 0.5f - 0.5f * MathF.Cos(2 * MathF.PI * i / count);
            values[Reverse(i, count)] = (samples[i] * fade, 0);
        }
        // Each round joins neighbouring pairs of finished transforms into one of twice the size,
        // which works only from the reversed order.
        for (int size = 2; size <= count; size *= 2)
        for (int start = 0; start < count; start += size)
        for (int i = 0; i < size / 2; i++)
        {
            (float sine, float cosine) = MathF.SinCos(-2 * MathF.PI * i / size);
            (float Real, float Imaginary) a = values[start + i],
                b = values[start + i + size / 2];
            (float Real, float Imaginary) turned = (
                b.Real * cosine - b.Imaginary * sine,
                b.Real * sine + b.Imaginary * cosine
            );
            values[start + i] = (a.Real + turned.Real, a.Imaginary + turned.Imaginary);
            values[start + i + size / 2] = (a.Real - turned.Real, a.Imaginary - turned.Imaginary);
        }
        for (int i = 0; i < into.Length; i++)
            into[i] =
                MathF.Sqrt(values[i].Real * values[i].Real + values[i].Imaginary * values[i].Imaginary) * 2 / count;
    }

    /// <summary>
    /// Mirrors the bits of an index: with a count of 8, 3 is 011 and becomes 110, which is 6.
    /// </summary>
    static int Reverse(int index, int count)
    {
        int reversed = 0;
        for (int bit = 1; bit < count; bit <<= 1, index >>= 1)
            reversed = reversed << 1 | index & 1;
        return reversed;
    }
}
