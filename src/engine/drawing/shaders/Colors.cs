/*
 * Applies the sRGB curve to red, green and blue and passes alpha on unchanged; Packed converts
 * nothing and only rounds the four values to bytes.
 */
using System.Numerics;

namespace Engine;

/// <summary>Converts colours from sRGB to linear and back.</summary>
internal static class Colors
{
    public static Vector4 Linear(this Color color) =>
        new(Color.ToLinear(color.R), Color.ToLinear(color.G), Color.ToLinear(color.B), color.A);

    public static Color FromLinear(Vector4 light) =>
        new(FromLinear(light.X), FromLinear(light.Y), FromLinear(light.Z), light.W);

    /// <summary>A byte each, red first.</summary>
    public static uint Packed(Color color) =>
        Byte(color.R) | Byte(color.G) << 8 | Byte(color.B) << 16 | Byte(color.A) << 24;

    /// <summary>
    /// Clamped first, then rounded to the nearest: .5 becomes 128, and what is above 1 stays at
    /// 255.
    /// </summary>
    static uint Byte(float value) => (uint)(Math.Clamp(value, 0, 1) * 255 + .5f);

    static float FromLinear(float value) =>
        value <= 0.0031308f ? value * 12.92f : 1.055f * MathF.Pow(value, 1 / 2.4f) - 0.055f;
}
