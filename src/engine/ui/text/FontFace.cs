using System.Text;
using SkiaSharp;

namespace Engine;

/// <summary>A font at one weight, with others in place of the signs that it lacks.</summary>
internal sealed class FontFace
{
    const string OwnFamily = "M PLUS 1";
    const float MeasuredSize = 128;

    static readonly Dictionary<(Font?, int), FontFace> Faces = [];

    readonly SKFont own;
    readonly int weight;
    readonly List<SKFont> others = [];
    readonly Dictionary<int, Sign> signs = [];
    readonly Dictionary<SKTypeface, float> ideographs = [];

    FontFace(Font? font, int weight)
    {
        this.weight = weight;
        own = Measuring(font?.Typeface ?? OwnTypeface(weight));
    }

    static SKFont Measuring(SKTypeface typeface) =>
        new(typeface, MeasuredSize) { LinearMetrics = true, Hinting = SKFontHinting.None };

    /// <summary>Where the machine lacks the game's own, any with Japanese signs.</summary>
    static SKTypeface OwnTypeface(int weight)
    {
        var own = SKTypeface.FromFamilyName(OwnFamily, weight, (int)SKFontStyleWidth.Normal, SKFontStyleSlant.Upright);
        if (own.FamilyName == OwnFamily)
            return own;
        return SKFontManager.Default.MatchCharacter(
            null,
            weight,
            (int)SKFontStyleWidth.Normal,
            SKFontStyleSlant.Upright,
            ["ja"],
            'あ'
        ) ?? own;
    }

    public static FontFace Of(Font? font, int weight)
    {
        if (!Faces.TryGetValue((font, weight), out var face))
            Faces.Add((font, weight), face = new FontFace(font, weight));
        return face;
    }

    /// <summary>The width at size 1.</summary>
    public float Advance(int rune) => Find(rune).Advance;

    public SKTypeface TypefaceOf(int rune) => Find(rune).Typeface;

    public ushort GlyphOf(int rune) => Find(rune).Glyph;

    Sign Find(int rune)
    {
        if (signs.TryGetValue(rune, out var known))
            return known;
        var shown = rune;
        var font = FindFont(shown) ?? FindFont(shown = Plain(rune)) ?? own;
        var glyph = font.GetGlyph(shown);
        var sign = new Sign(font.Typeface, glyph, IsIdeograph(rune) ? WidthOfIdeographs(font) : Measure(font, glyph));
        signs.Add(rune, sign);
        return sign;
    }

    /// <summary>What a wide letter or a narrow kana stands for. Few fonts have them, and people type them.</summary>
    static int Plain(int rune) =>
        rune switch
        {
            '～' => '〜',
            >= 0xFF01 and <= 0xFFEE => char.ToString((char)rune).Normalize(NormalizationForm.FormKC)[0],
            _ => rune,
        };

    SKFont? FindFont(int rune) => own.ContainsGlyph(rune) ? own : FindOther(rune);

    /// <summary>Asking the system takes long, so the ones that helped before are tried first.</summary>
    SKFont? FindOther(int rune)
    {
        foreach (var known in others)
            if (known.ContainsGlyph(rune))
                return known;
        if (
            SKFontManager.Default.MatchCharacter(
                own.Typeface.FamilyName,
                weight,
                (int)SKFontStyleWidth.Normal,
                SKFontStyleSlant.Upright,
                ["ja"],
                rune
            )
            is not { } found
        )
            return null;
        others.Add(Measuring(found));
        return others[^1];
    }

    static float Measure(SKFont font, ushort glyph) => MathF.Round(font.MeasureText([glyph]) / MeasuredSize, 4);

    /// <summary>They are all as wide as one another, and measuring takes longer than drawing.</summary>
    static bool IsIdeograph(int rune) => rune is >= 0x3400 and <= 0x9FFF;

    float WidthOfIdeographs(SKFont font)
    {
        if (!ideographs.TryGetValue(font.Typeface, out var width))
            ideographs.Add(font.Typeface, width = Measure(font, font.GetGlyph('一')));
        return width;
    }

    readonly record struct Sign(SKTypeface Typeface, ushort Glyph, float Advance);
}
