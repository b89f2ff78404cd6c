using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>Where a glyph's picture lies in the texture, and in pixels from where the pen stands on the baseline.</summary>
internal readonly record struct GlyphPicture(Rect Uv, Rect Place);

/// <summary>One texture for the glyphs of all texts, filled as characters appear. When it is full it begins anew, larger while it may.</summary>
internal static class GlyphAtlas
{
    const int FirstSize = 2048,
        LargestSize = 4096;

    /// <summary>Sizes and outlines are rounded to steps of a pixel divided by this.</summary>
    const float Steps = 4;
    const int Gap = 1;

    /// <summary>Higher letters are drawn from the picture of one that is as high as this, so that each finds room.</summary>
    const float Highest = 1000;
    const float Slant = -0.2f;

    static readonly Dictionary<Key, GlyphPicture> Known = [];
    static readonly Dictionary<(SKTypeface, short, bool), SKFont> Fonts = [];

    /// <summary>Where the next glyph of a row goes, by the row's height.</summary>
    static readonly Dictionary<int, (int X, int Y)> Rows = [];
    static readonly SKPaint Fill = new() { IsAntialias = true };
    static readonly SKPaint Grown = new()
    {
        IsAntialias = true,
        Style = SKPaintStyle.StrokeAndFill,
        StrokeJoin = SKStrokeJoin.Round,
    };

    /// <summary>Prints coloured signs such as emojis in the text's one colour: the darker a place is, the more ink it gets.</summary>
    static readonly SKPaint Stamp = new()
    {
        ColorFilter = SKColorFilter.CreateColorMatrix([.. new float[15], -0.2f, -0.55f, -0.05f, 1, 0]),
    };

    /// <summary>What the texture will hold, and its lines that changed since it was sent.</summary>
    static SKBitmap page = new();
    static SKCanvas brush = new(page);
    static int size,
        used,
        changedFrom,
        changedTo;

    public static Texture Texture { get; private set; } = null!;

    /// <summary>Grows when it begins anew: pictures found before are gone.</summary>
    public static int Version { get; private set; }

    public static void Start()
    {
        size = 0;
        Begin(Card.IsThere ? FirstSize : 1);
    }

    public static void Stop()
    {
        Texture.Free();
        Known.Clear();
    }

    static void Begin(int size)
    {
        Known.Clear();
        Rows.Clear();
        used = 0;
        Version++;
        if (GlyphAtlas.size == size && Texture.Exists())
        {
            page.Erase(SKColors.Transparent);
            return;
        }
        Texture?.Free();
        Texture = Texture.Create(size, size, TextureFormat.R8);
        Texture.AssetName = "Glyphs";
        GlyphAtlas.size = size;
        brush.Dispose();
        page.Dispose();
        page = new SKBitmap(new SKImageInfo(size, size, SKColorType.Alpha8, SKAlphaType.Premul));
        page.Erase(SKColors.Transparent);
        brush = new SKCanvas(page);
        changedFrom = size;
        changedTo = 0;
    }

    /// <summary>Sizes in pixels. An outline is drawn as the glyph grown by it. What can't be drawn has an empty picture.</summary>
    public static GlyphPicture Find(FontFace face, int sign, float pixels, float outline = 0, bool slanted = false)
    {
        if (!(pixels > 0 && float.IsFinite(pixels)))
            return default;
        if (pixels > Highest)
        {
            var share = pixels / Highest;
            var smaller = Find(face, sign, Highest, outline / share, slanted);
            var place = smaller.Place;
            return smaller with
            {
                Place = new Rect(place.X * share, place.Y * share, place.Width * share, place.Height * share),
            };
        }
        var key = new Key(face, sign, (short)(pixels * Steps + 0.5f), (short)(outline * Steps + 0.5f), slanted);
        if (!Known.TryGetValue(key, out var picture))
            Known.Add(key, picture = Card.IsThere ? Draw(key) : Unseen(key));
        return picture;
    }

    /// <summary>Stands in without graphics, where a letter's box will do.</summary>
    static GlyphPicture Unseen(in Key key)
    {
        var pixels = key.Size / Steps;
        return new GlyphPicture(
            new Rect(0, 0, 1, 1),
            new Rect(0, -pixels * TextLines.Descent, key.Face.Advance(key.Sign) * pixels, pixels)
        );
    }

    /// <summary>Sends new glyphs to the card, before the texts are drawn.</summary>
    public static void Send()
    {
        if (changedFrom >= changedTo)
            return;
        Texture.WritePixels(
            0,
            changedFrom,
            size,
            changedTo - changedFrom,
            page.GetPixelSpan()[(changedFrom * size)..(changedTo * size)]
        );
        changedFrom = size;
        changedTo = 0;
    }

    static GlyphPicture Draw(in Key key)
    {
        var typeface = key.Face.TypefaceOf(key.Sign);
        if (!Fonts.TryGetValue((typeface, key.Size, key.Slanted), out var font))
            Fonts.Add(
                (typeface, key.Size, key.Slanted),
                font = new SKFont(typeface, key.Size / Steps)
                {
                    Hinting = SKFontHinting.None,
                    SkewX = key.Slanted ? Slant : 0,
                }
            );
        var glyph = key.Face.GlyphOf(key.Sign);
        using var path = font.GetGlyphPath(glyph);
        var isColoured = path is null || path.IsEmpty;
        var outline = isColoured ? 0 : key.Outline / Steps;
        var shape = path?.Bounds ?? default;
        if (isColoured)
            font.MeasureText([glyph], out shape);
        if (shape.IsEmpty)
            return default;
        var bounds = SKRectI.Ceiling(SKRect.Inflate(shape, outline, outline), outwards: true);
        if (bounds.Width + Gap > LargestSize || bounds.Height + Gap > LargestSize)
            return default;
        var (x, y) = FindRoom(bounds.Width + Gap, bounds.Height + Gap);
        brush.SetMatrix(SKMatrix.CreateTranslation(x - bounds.Left, y - bounds.Top));
        if (outline > 0)
            Grown.StrokeWidth = outline * 2;
        if (isColoured)
            brush.DrawText(
                char.ConvertFromUtf32(key.Sign),
                0,
                0,
                SKTextAlign.Left,
                font,
                key.Outline > 0 ? Fill : Stamp
            );
        else
            brush.DrawPath(path, outline > 0 ? Grown : Fill);
        changedFrom = Math.Min(changedFrom, y);
        changedTo = Math.Max(changedTo, y + bounds.Height);
        // the page begins with its upper row
        var unit = 1f / size;
        return new GlyphPicture(
            new Rect(x * unit, (y + bounds.Height) * unit, bounds.Width * unit, -bounds.Height * unit),
            new Rect(bounds.Left, -bounds.Bottom, bounds.Width, bounds.Height)
        );
    }

    static (int X, int Y) FindRoom(int width, int height)
    {
        // few kinds of rows, or those that hold two or three large letters would fill the page
        var step = Math.Max(8, (int)BitOperations.RoundUpToPowerOf2((uint)height) / 4);
        height = (height + step - 1) / step * step;
        if (Rows.TryGetValue(height, out var row) && row.X + width <= size)
        {
            Rows[height] = (row.X + width, row.Y);
            return row;
        }
        if (used + height > size || width > size)
            Begin(Math.Min(size * 2, LargestSize));
        row = (0, used);
        used += height;
        Rows[height] = (width, row.Y);
        return row;
    }

    readonly record struct Key(FontFace Face, int Sign, short Size, short Outline, bool Slanted);
}
