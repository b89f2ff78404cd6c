/*
 * Blends between the two colour keys around a place, and holds the first or last colour outside of
 * them.
 */
namespace Engine;

/// <summary>Colours along a way from 0 to 1; white without keys.</summary>
public sealed class ColorGradient
{
    readonly (float Place, Color Color)[] keys;

    public ColorGradient(params (float Place, Color Color)[] keys) => this.keys = [.. keys.OrderBy(key => key.Place)];

    public IReadOnlyList<(float Place, Color Color)> Keys => keys;

    public Color At(float place)
    {
        if (keys.Length == 0)
            return Color.White;
        var next = 0;
        // Passes keys at this very place too: of two at 0.5 the later counts, and the division
        // below never meets equal places.
        while (next < keys.Length && keys[next].Place <= place)
            next++;
        if (next == 0)
            return keys[0].Color;
        if (next == keys.Length)
            return keys[^1].Color;
        var (from, color) = keys[next - 1];
        return Color.Lerp(color, keys[next].Color, (place - from) / (keys[next].Place - from));
    }
}
