namespace Figures;

/// <summary>Curves for a value during a movement, whose time runs from 0 to 1.</summary>
static class Course
{
    /// <summary>A sine wave with so many periods; with whole numbers it loops without a seam.</summary>
    public static float Sway(float t, float times = 1, float late = 0) => MathF.Sin((t * times - late) * MathF.Tau);

    /// <summary>Rises smoothly from 0 to 1.</summary>
    public static float Rise(float t, float from = 0, float to = 1) => Smooth.Step(from, to, t);

    /// <summary>Up to 1 and back to 0.</summary>
    public static float Hump(float t, float from = 0, float to = 1)
    {
        var part = (t - from) / (to - from);
        return part is <= 0 or >= 1 ? 0 : .5f - .5f * MathF.Cos(part * MathF.Tau);
    }

    /// <summary>Up quickly, held at 1, and back.</summary>
    public static float Hold(float t, float from, float to, float edge = .06f) =>
        Rise(t, from, from + edge) - Rise(t, to - edge, to);

    /// <summary>A shaking that dies away, as of jelly that was poked.</summary>
    public static float Ring(float t, float from = 0, float times = 6, float fade = 5) =>
        t < from ? 0 : MathF.Exp((from - t) * fade) * MathF.Sin((t - from) * times * MathF.Tau);

    /// <summary>Passes smoothly through the given values and rests at each.</summary>
    public static float Path(float t, params ReadOnlySpan<(float At, float Value)> stops)
    {
        var value = stops[0].Value;
        for (var i = 1; i < stops.Length; i++)
            value += (stops[i].Value - stops[i - 1].Value) * Smooth.Step(stops[i - 1].At, stops[i].At, t);
        return value;
    }
}
