/*
 * Sends stereo sound through four delay lines whose softened outputs are mixed together and fed
 * back. The lines and filters keep their state between calls, so an instance belongs to one
 * continuous sound.
 */
namespace Engine;

/// <summary>A room: echoes that feed one another, darker each time.</summary>
internal sealed class Reverb
{
    const float Feedback = 0.84f,
        Darkness = 0.35f;
    static readonly int[] Lengths = [1687, 2053, 2399, 2777];

    readonly float[][] lines = [.. Lengths.Select(length => new float[length])];
    readonly float[] dark = new float[Lengths.Length];
    readonly int[] places = new int[Lengths.Length];

    /// <summary>Adds the room to interleaved stereo.</summary>
    public void Run(Span<float> samples, float amount)
    {
        Span<float> echoes = stackalloc float[4];
        for (var i = 0; i < samples.Length; i += 2)
        {
            for (var line = 0; line < echoes.Length; line++)
                echoes[line] = dark[line] += (lines[line][places[line]] - dark[line]) * (1 - Darkness);
            // Taking half the sum from each echo spreads sound among the lines without changing
            // its total energy: 1, 0, 0, 0 becomes 0.5, -0.5, -0.5, -0.5. Feedback, being below 1,
            // then makes it die away.
            var half = (echoes[0] + echoes[1] + echoes[2] + echoes[3]) / 2;
            for (var line = 0; line < echoes.Length; line++)
            {
                lines[line][places[line]] = samples[i + (line & 1)] * 0.5f + (echoes[line] - half) * Feedback;
                places[line] = (places[line] + 1) % lines[line].Length;
            }
            samples[i] += (echoes[0] + echoes[2]) * amount;
            samples[i + 1] += (echoes[1] + echoes[3]) * amount;
        }
    }
}
