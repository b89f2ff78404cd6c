using SkiaSharp;

namespace Engine;

/// Where a glyph's picture lies in the texture, and in pixels from where the pen stands on the baseline.
internal readonly record struct GlyphPicture(Rect Uv, Rect Place);

/// One texture for the glyphs of all texts, filled as characters appear. When it is full it begins anew, larger while it may.
internal static class GlyphAtlas
{
    const int FirstSize = 2048, LargestSize = 4096;
    /// Sizes and outlines are told apart to this part of a pixel.
    const float Steps = 4;
    const int Gap = 1;
    const float Slant = -0.2f;

    static readonly Dictionary<Key, GlyphPicture> Known = [];
    /// By height: where the next glyph of a row goes.
    static readonly Dictionary<int, (int X, int Y)> Rows = [];
    static int size, used;

    public static Texture Texture { get; private set; } = null!;
    /// Grows when it begins anew: pictures found before are gone.
    public static int Version { get; private set; }

    public static void Start() => Begin(FirstSize);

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
            return;
        Texture?.Free();
        Texture = Texture.Create(size, size, TextureFormat.R8);
        Texture.AssetName = "Glyphs";
        GlyphAtlas.size = size;
    }

    /// Sizes in pixels. An outline is drawn as the glyph grown by it.
    public static GlyphPicture Find(FontFace face, int sign, float pixels, float outline = 0, bool slanted = false)
    {
        var key = new Key(face, sign, (short)(pixels * Steps + 0.5f), (short)(outline * Steps + 0.5f), slanted);
        if (!Known.TryGetValue(key, out GlyphPicture picture))
            Known.Add(key, picture = Draw(key));
        return picture;
    }

    static GlyphPicture Draw(in Key key)
    {
        float outline = key.Outline / Steps;
        using var font = new SKFont(key.Face.TypefaceOf(key.Sign), key.Size / Steps) { Hinting = SKFontHinting.None, SkewX = key.Slanted ? Slant : 0 };
        using SKPath? path = font.GetGlyphPath(key.Face.GlyphOf(key.Sign));
        if (path is null || path.IsEmpty)
            return default;
        SKRectI bounds = SKRectI.Ceiling(SKRect.Inflate(path.Bounds, outline, outline), outwards: true);
        var (x, y) = FindRoom(bounds.Width + Gap, bounds.Height + Gap);
        using var bitmap = new SKBitmap(new SKImageInfo(bounds.Width, bounds.Height, SKColorType.Alpha8, SKAlphaType.Premul));
        bitmap.Erase(SKColors.Transparent);
        using var canvas = new SKCanvas(bitmap);
        canvas.Translate(-bounds.Left, -bounds.Top);
        using var paint = new SKPaint
        {
            IsAntialias = true,
            Style = outline > 0 ? SKPaintStyle.StrokeAndFill : SKPaintStyle.Fill,
            StrokeWidth = outline * 2,
            StrokeJoin = SKStrokeJoin.Round,
        };
        canvas.DrawPath(path, paint);
        canvas.Flush();
        Texture.WritePixels(x, y, bounds.Width, bounds.Height, bitmap.GetPixelSpan());
        // the bitmap begins with its upper row
        float unit = 1f / size;
        return new GlyphPicture(
            new Rect(x * unit, (y + bounds.Height) * unit, bounds.Width * unit, -bounds.Height * unit),
            new Rect(bounds.Left, -bounds.Bottom, bounds.Width, bounds.Height));
    }

    static (int X, int Y) FindRoom(int width, int height)
    {
        height = (height + 7) / 8 * 8;
        if (Rows.TryGetValue(height, out (int X, int Y) row) && row.X + width <= size)
        {
            Rows[height] = (row.X + width, row.Y);
            return row;
        }
        if (used + height > size)
            Begin(Math.Min(size * 2, LargestSize));
        row = (0, used);
        used += height;
        Rows[height] = (width, row.Y);
        return row;
    }

    readonly record struct Key(FontFace Face, int Sign, short Size, short Outline, bool Slanted);
}
