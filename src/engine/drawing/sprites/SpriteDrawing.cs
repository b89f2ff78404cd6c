using System.Globalization;
using System.Text;
using System.Xml;
using SkiaSharp;
using Svg.Skia;

namespace Engine;

/// <summary>An SVG file as a sprite. One unit of the drawing is one unit of a canvas; it is drawn anew when the window shows canvases at another size.</summary>
internal sealed class SpriteDrawing
{
    /// <summary>Larger ones get a texture of their own.</summary>
    const int LargestOnSheet = 512;

    /// <summary>Nothing is drawn larger than this many times its own size.</summary>
    const float LargestScale = 8;

    readonly ReadOnlyMemory<byte> file;
    readonly string name;
    readonly float width,
        height;
    readonly Insets border,
        room;
    SpritePlace place;
    Drawn? ahead;
    int version = -1;
    float enlarged = 1;

    /// <summary>Textures for what doesn't fit on a sheet. Older ones stay for those who still show them.</summary>
    readonly List<Texture> own = [];

    public SpriteDrawing(string name, ReadOnlyMemory<byte> file)
    {
        this.name = name;
        this.file = file;
        using var reader = XmlReader.Create(
            new StringReader(Encoding.UTF8.GetString(file.Span)),
            new XmlReaderSettings { DtdProcessing = DtdProcessing.Ignore }
        );
        reader.MoveToContent();
        if (reader.LocalName != "svg")
            throw new InvalidDataException($"{name}.svg: it is no drawing");
        var box = Numbers(reader.GetAttribute("viewBox"));
        width =
            Numbers(reader.GetAttribute("width")?.Replace("px", "")) is [var wide] ? wide
            : box is [_, _, var w, _] ? w
            : 100;
        height =
            Numbers(reader.GetAttribute("height")?.Replace("px", "")) is [var high] ? high
            : box is [_, _, _, var h] ? h
            : 100;
        border = Insets(reader.GetAttribute("data-border"));
        room = Insets(reader.GetAttribute("data-room"));
    }

    /// <summary>Draws in advance what `PlaceNow` will need. Any thread may call.</summary>
    public void DrawAhead()
    {
        if (Card.IsThere && version != SpriteSheets.Version)
            ahead = new Drawn(Rasterise(SpriteSheets.Sharpness * enlarged), SpriteSheets.Sharpness * enlarged);
    }

    /// <summary>The place on the sheets as they are now.</summary>
    public SpritePlace PlaceNow()
    {
        if (version == SpriteSheets.Version)
            return place;
        version = SpriteSheets.Version;
        Free();
        return place = Card.IsThere ? Draw(SpriteSheets.Sharpness * enlarged) : Unseen();
    }

    /// <summary>Something shows it so many times as large as it was drawn: from now on it is as sharp as that.</summary>
    public void Enlarge(float times)
    {
        if (times <= enlarged || !Card.IsThere)
            return;
        enlarged = Math.Min(MathF.Ceiling(times * 2) / 2, LargestScale);
        if (version == SpriteSheets.Version)
            place = Draw(SpriteSheets.Sharpness * enlarged);
    }

    public void Free()
    {
        foreach (var texture in own)
            texture.Free();
        own.Clear();
    }

    /// <summary>Stands in without graphics, where only its measures count.</summary>
    SpritePlace Unseen()
    {
        own.Add(Texture.Create((int)width, (int)height));
        return new SpritePlace(own[0], new Rect(0, 0, width, height), border, room, 100);
    }

    SpritePlace Draw(float scale)
    {
        using var picture =
            Interlocked.Exchange(ref ahead, null) is { } drawn && drawn.Scale == scale
                ? drawn.Picture
                : Rasterise(scale);
        Texture texture;
        Rect rect;
        if (Math.Max(picture.Width, picture.Height) > LargestOnSheet)
        {
            texture = PictureFiles.FromBitmap(picture, mipmaps: false);
            texture.AssetName = name;
            own.Add(texture);
            rect = new Rect(0, 0, picture.Width, picture.Height);
        }
        else
            (texture, rect) = SpriteSheets.Add(picture);
        // the picture was rounded up to whole pixels
        return new SpritePlace(
            texture,
            rect with
            {
                Width = width * scale,
                Height = height * scale,
                Y = rect.Y + picture.Height - height * scale,
            },
            border * scale,
            room * scale,
            100 * scale
        );
    }

    public SKBitmap Rasterise(float scale)
    {
        using var svg = new SKSvg();
        using var stream = new MemoryStream(file.ToArray());
        var drawing = svg.Load(stream) ?? throw new InvalidDataException($"{name}.svg can't be drawn");
        var info = new SKImageInfo(
            Math.Max((int)MathF.Ceiling(width * scale), 1),
            Math.Max((int)MathF.Ceiling(height * scale), 1),
            SKColorType.Rgba8888,
            SKAlphaType.Premul
        );
        var picture = new SKBitmap(info);
        picture.Erase(SKColors.Transparent);
        using var canvas = new SKCanvas(picture);
        canvas.Scale(scale);
        canvas.DrawPicture(drawing);
        canvas.Flush();
        return picture;
    }

    sealed record Drawn(SKBitmap Picture, float Scale);

    static float[] Numbers(string? text) =>
        [
            .. (text ?? "")
                .Split([' ', ','], StringSplitOptions.RemoveEmptyEntries)
                .Select(part => float.TryParse(part, CultureInfo.InvariantCulture, out var number) ? number : 0),
        ];

    static Insets Insets(string? text) =>
        Numbers(text) is [var left, var top, var right, var bottom] ? new Insets(left, top, right, bottom) : default;
}
