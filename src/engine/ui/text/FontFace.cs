using SkiaSharp;

namespace Engine;

/// A font at one weight, with others in place of the signs that it lacks.
internal sealed class FontFace
{
    const string OwnFamily = "M PLUS 1";
    const float MeasuredSize = 128;

    static readonly Dictionary<(Font?, int), FontFace> Faces = [];

    readonly SKFont own;
    readonly int weight;
    readonly Dictionary<int, Sign> signs = [];

    FontFace(Font? font, int weight)
    {
        this.weight = weight;
        own = Measuring(font?.Typeface ?? OwnTypeface(weight));
    }

    static SKFont Measuring(SKTypeface typeface) => new(typeface, MeasuredSize) { LinearMetrics = true, Hinting = SKFontHinting.None };

    /// Where the machine lacks the game's own, any with Japanese signs.
    static SKTypeface OwnTypeface(int weight)
    {
        SKTypeface own = SKTypeface.FromFamilyName(OwnFamily, weight, (int)SKFontStyleWidth.Normal, SKFontStyleSlant.Upright);
        if (own.FamilyName == OwnFamily)
            return own;
        return SKFontManager.Default.MatchCharacter(null, weight, (int)SKFontStyleWidth.Normal, SKFontStyleSlant.Upright, ["ja"], 'あ') ?? own;
    }

    public static FontFace Of(Font? font, int weight)
    {
        if (!Faces.TryGetValue((font, weight), out FontFace? face))
            Faces.Add((font, weight), face = new FontFace(font, weight));
        return face;
    }

    /// At size 1.
    public float Advance(int rune) => Find(rune).Advance;
    public SKTypeface TypefaceOf(int rune) => Find(rune).Typeface;
    public ushort GlyphOf(int rune) => Find(rune).Glyph;

    Sign Find(int rune)
    {
        if (signs.TryGetValue(rune, out Sign known))
            return known;
        SKFont font = own;
        if (!font.ContainsGlyph(rune)
            && SKFontManager.Default.MatchCharacter(own.Typeface.FamilyName, weight, (int)SKFontStyleWidth.Normal, SKFontStyleSlant.Upright, ["ja"], rune) is { } other)
            font = Measuring(other);
        ushort glyph = font.GetGlyph(rune);
        var sign = new Sign(font.Typeface, glyph, MathF.Round(font.MeasureText([glyph]) / MeasuredSize, 4));
        signs.Add(rune, sign);
        return sign;
    }

    readonly record struct Sign(SKTypeface Typeface, ushort Glyph, float Advance);
}
