namespace Figures;

/// Courses of a value through a movement, whose time runs from 0 to 1.
static class Course
{
    /// To and fro between 1 and -1, so many times; whole numbers go round without a seam.
    public static float Sway(float t, float times = 1, float late = 0) => MathF.Sin((t * times - late) * MathF.Tau);

    /// From 0 to 1 with soft ends.
    public static float Rise(float t, float from = 0, float to = 1) => Smooth.Step(from, to, t);

    /// Up to 1 and back to 0.
    public static float Hump(float t, float from = 0, float to = 1)
    {
        var part = (t - from) / (to - from);
        return part is <= 0 or >= 1 ? 0 : .5f - .5f * MathF.Cos(part * MathF.Tau);
    }

    /// Up quickly, held at 1, and back.
    public static float Hold(float t, float from, float to, float edge = .06f) =>
        Rise(t, from, from + edge) - Rise(t, to - edge, to);

    /// A shaking that dies away, as of jelly that was poked.
    public static float Ring(float t, float from = 0, float times = 6, float fade = 5) =>
        t < from ? 0 : MathF.Exp((from - t) * fade) * MathF.Sin((t - from) * times * MathF.Tau);

    /// From stop to stop.
    public static float Path(float t, params ReadOnlySpan<(float At, float Value)> stops)
    {
        var value = stops[0].Value;
        for (var i = 1; i < stops.Length; i++)
            value += (stops[i].Value - stops[i - 1].Value) * Smooth.Step(stops[i - 1].At, stops[i].At, t);
        return value;
    }
}
