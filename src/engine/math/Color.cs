/*
 * Holds a colour as four floats, with parsing, blending and arithmetic on them. TryParse sends
 * text that starts with '#' to TryParseDigits and looks up all other text as a name. The operators
 * work on the numbers as they stand, so ToLinear has to be applied first where linear light is
 * needed.
 */
using System.Globalization;

namespace Engine;

/// <summary>sRGB numbers, unclamped, as light is. Materials, lights and fog turn them linear.</summary>
public record struct Color(float R, float G, float B, float A = 1)
{
    public static readonly Color White = new(1, 1, 1),
        Black = new(0, 0, 0),
        Clear = new(0, 0, 0, 0);

    /// <summary>"#RGB", "#RRGGBB", "#RRGGBBAA", or a name such as "red".</summary>
    public static bool TryParse(string text, out Color color)
    {
        color = default;
        if (text.StartsWith('#'))
            return TryParseDigits(text.AsSpan(1), out color);
        var named = System.Drawing.Color.FromName(text);
        // An unknown name still yields a colour, only not a known one. System colours such as
        // "Window" depend on the desktop and are refused.
        if (!named.IsKnownColor || named.IsSystemColor)
            return false;
        color = new Color(named.R / 255f, named.G / 255f, named.B / 255f, named.A / 255f);
        return true;
    }

    static bool TryParseDigits(ReadOnlySpan<char> digits, out Color color)
    {
        color = default;
        // The length is tested first, so a lone "#" fails, and eight digits just fill the 32 bits.
        if (
            digits.Length is not (3 or 6 or 8)
            || !uint.TryParse(digits, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var bits)
        )
            return false;
        // A short digit is divided by 15, which equals writing it twice: the 8 in "#F80" gives 8 /
        // 15, as 0x88 / 255 does.
        color = digits.Length switch
        {
            3 => new Color((bits >> 8) / 15f, (bits >> 4 & 15) / 15f, (bits & 15) / 15f),
            6 => new Color((bits >> 16) / 255f, (bits >> 8 & 255) / 255f, (bits & 255) / 255f),
            _ => new Color(
                (bits >> 24) / 255f,
                (bits >> 16 & 255) / 255f,
                (bits >> 8 & 255) / 255f,
                (bits & 255) / 255f
            ),
        };
        return true;
    }

    /// <summary>Goes on beyond 0 and 1.</summary>
    public static Color Lerp(Color from, Color to, float amount) =>
        new(
            from.R + (to.R - from.R) * amount,
            from.G + (to.G - from.G) * amount,
            from.B + (to.B - from.B) * amount,
            from.A + (to.A - from.A) * amount
        );

    public readonly Color WithAlpha(float alpha) => this with { A = alpha };

    /// <summary>
    /// Decodes one sRGB channel: 0.5 becomes about 0.214. Negative values take the straight branch,
    /// so the power never gets a negative base.
    /// </summary>
    public static float ToLinear(float value) =>
        value <= 0.04045f ? value / 12.92f : MathF.Pow((value + 0.055f) / 1.055f, 2.4f);

    /// <summary>
    /// Alpha is scaled too; use WithAlpha afterwards to keep the old one.
    /// </summary>
    public static Color operator *(Color color, float factor) =>
        new(color.R * factor, color.G * factor, color.B * factor, color.A * factor);

    public static Color operator +(Color a, Color b) => new(a.R + b.R, a.G + b.G, a.B + b.B, a.A + b.A);

    public static Color operator *(Color a, Color b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);
}
