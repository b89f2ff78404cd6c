using System.Text;
using SkiaSharp;

namespace Engine;

/// A font at one weight, with others in place of the signs that it lacks.
internal sealed class FontFace
{
    const string OwnFamily = "M PLUS 1";
    const float MeasuredSize = 128;

    static readonly Dictionary<(Font?, int), FontFace> Faces = [];

    readonly SKTypeface typeface;
    readonly int weight;
    readonly Dictionary<int, Sign> signs = [];
    readonly Dictionary<SKTypeface, SKFont> measures = [];

    FontFace(Font? font, int weight)
    {
        this.weight = weight;
        typeface = font?.Typeface ?? OwnTypeface(weight);
    }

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
        SKTypeface found = typeface;
        if (!found.ContainsGlyph(rune))
            found = SKFontManager.Default.MatchCharacter(typeface.FamilyName, weight, (int)SKFontStyleWidth.Normal, SKFontStyleSlant.Upright, ["ja"], rune) ?? typeface;
        if (!measures.TryGetValue(found, out SKFont? font))
            measures.Add(found, font = new SKFont(found, MeasuredSize) { LinearMetrics = true, Hinting = SKFontHinting.None });
        ushort glyph = found.GetGlyph(rune);
        var sign = new Sign(found, glyph, font.MeasureText([glyph]) / MeasuredSize);
        signs.Add(rune, sign);
        return sign;
    }

    readonly record struct Sign(SKTypeface Typeface, ushort Glyph, float Advance);
}
