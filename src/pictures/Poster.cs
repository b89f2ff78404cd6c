using SkiaSharp;

namespace Pictures;

/// <summary>Pictures that are laid out flat: a face on its colour, a live's poster. Photos in them are stickers.</summary>
static class Poster
{
    const int Width = 356,
        Height = 200,
        Portrait = 200;
    const float Border = 5,
        Corner = 16,
        Gap = 6;

    /// <summary>A face from the shoulders up; without a colour nothing lies behind it.</summary>
    public static byte[] Face(Part[] face, uint? ground)
    {
        using var bitmap = new SKBitmap(Portrait, Portrait);
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(ground is { } colour ? Opaque(colour) : SKColors.Transparent);
        var photo = Photo.Take(face, Portrait, new(0, .12f, 0), .98f);
        if (IsCutAbove(photo))
        {
            photo.Dispose();
            photo = Photo.Take(face, Portrait, new(0, .25f, 0), 1.08f);
        }
        using (photo)
            canvas.DrawBitmap(photo, 0, 0, SKSamplingOptions.Default);
        return Photo.Png(bitmap);
    }

    /// <summary>Buns and caps need more room than other hair, above all in a round frame.</summary>
    static bool IsCutAbove(SKBitmap photo)
    {
        var radius = photo.Width / 2f;
        for (var y = 0; y < photo.Height / 8; y++)
        for (var x = 0; x < photo.Width; x++)
            if (new Vector2(x - radius, y - radius).Length() > radius && photo.GetPixel(x, y).Alpha > 0)
                return true;
        return false;
    }

    /// <summary>A live's poster: the thing that it is about, and those who are in it.</summary>
    public static byte[] Live(Part[] thing, IReadOnlyList<byte[]> faces, uint colour)
    {
        using var bitmap = new SKBitmap(Width, Height);
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(Opaque(colour));
        DrawRays(canvas);
        using var photo = Photo.Take(thing, 170);
        canvas.DrawBitmap(photo, faces.Count == 0 ? 93 : 8, 14, Smooth);
        int columns = faces.Count switch
            {
                < 3 => 1,
                < 5 => 2,
                _ => 3,
            },
            rows = (faces.Count + columns - 1) / columns;
        var size = MathF.Min(140, MathF.Min(188f / Math.Max(rows, 1), 196f / columns) - Gap);
        for (var i = 0; i < faces.Count; i++)
        {
            float x = Width - 12 - (columns - i % columns) * (size + Gap),
                y = (Height - rows * (size + Gap)) / 2 + i / columns * (size + Gap) + Gap / 2;
            DrawSticker(canvas, faces[i], SKRect.Create(x, y, size, size));
        }
        return Photo.Png(bitmap);
    }

    /// <summary>One thing alone.</summary>
    public static byte[] Scene(Part[] thing, uint colour)
    {
        using var bitmap = new SKBitmap(Width, Height);
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(Opaque(colour));
        using var photo = Photo.Take(thing, 170);
        canvas.DrawBitmap(photo, (Width - photo.Width) / 2f, 14, Smooth);
        return Photo.Png(bitmap);
    }

    static SKSamplingOptions Smooth => new(SKCubicResampler.Mitchell);

    static SKColor Opaque(uint colour) => new(colour | 0xFF000000);

    static void DrawRays(SKCanvas canvas)
    {
        using var paint = new SKPaint { Color = SKColors.White.WithAlpha(46), IsAntialias = true };
        const int count = 14;
        var middle = new SKPoint(93, 100);
        for (var i = 0; i < count; i++)
        {
            using var ray = new SKPathBuilder();
            ray.MoveTo(middle);
            foreach (var turn in (float[])[i, i + .5f])
                ray.LineTo(
                    middle.X + 400 * MathF.Cos(turn * MathF.Tau / count),
                    middle.Y + 400 * MathF.Sin(turn * MathF.Tau / count)
                );
            ray.Close();
            using var path = ray.Detach();
            canvas.DrawPath(path, paint);
        }
    }

    static void DrawSticker(SKCanvas canvas, byte[] png, SKRect place)
    {
        using var white = new SKPaint { Color = SKColors.White, IsAntialias = true };
        canvas.DrawRoundRect(place, Corner, Corner, white);
        place.Inflate(-Border, -Border);
        using var picture = SKBitmap.Decode(png);
        canvas.Save();
        using var inner = new SKRoundRect(place, Corner - Border);
        canvas.ClipRoundRect(inner, SKClipOperation.Intersect, antialias: true);
        canvas.DrawBitmap(picture, place, Smooth);
        canvas.Restore();
    }
}
