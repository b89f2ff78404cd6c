using SkiaSharp;

namespace Pictures;

/// <summary>Pictures that are laid out flat: a face on its colour, a live's poster. Photos in them are stickers.</summary>
static class Poster
{
    const int Width = 356,
        Height = 200,
        Portrait = 200,
        Thing = 184;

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

    /// <summary>One thing alone. A bust goes on below the lower edge.</summary>
    public static byte[] Scene(Part[] thing, uint colour, bool isBust = false)
    {
        using var bitmap = new SKBitmap(Width, Height);
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(Opaque(colour));
        using var photo = Photo.Take(thing, Thing);
        canvas.DrawBitmap(photo, (Width - Thing) / 2f, isBust ? Height - Thing * .9f : (Height - Thing) / 2f, Smooth);
        return Photo.Png(bitmap);
    }

    static SKSamplingOptions Smooth => new(SKCubicResampler.Mitchell);

    static SKColor Opaque(uint colour) => new(colour | 0xFF000000);
}
