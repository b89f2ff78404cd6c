using SkiaSharp;

namespace Engine;

/// Reads and writes PNG and JPEG. Files begin at the top, textures at the bottom.
internal static class PictureFiles
{
    /// The most pixels, as many as a texture of 8192 by 8192 has. A small file can claim more than any machine holds.
    const long MostPixels = 8192 * 8192;

    public static Texture? Decode(ReadOnlySpan<byte> file, int longestSide)
    {
        using SKData data = SKData.CreateCopy(file);
        using SKCodec? codec = SKCodec.Create(data);
        if (codec is null || (long)codec.Info.Width * codec.Info.Height > MostPixels)
            return null;
        var info = new SKImageInfo(codec.Info.Width, codec.Info.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        using var picture = new SKBitmap(info);
        if (codec.GetPixels(info, picture.GetPixels()) is not (SKCodecResult.Success or SKCodecResult.IncompleteInput))
            return null;
        var share = (float)longestSide / Math.Max(info.Width, info.Height);
        if (longestSide <= 0 || share >= 1)
            return FromBitmap(picture, mipmaps: true);
        using SKBitmap smaller = picture.Resize(
            info.WithSize(Math.Max(1, (int)(info.Width * share)), Math.Max(1, (int)(info.Height * share))),
            new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear)
        );
        return FromBitmap(smaller, mipmaps: true);
    }

    /// The bitmap has four bytes a pixel.
    public static Texture FromBitmap(SKBitmap picture, bool mipmaps)
    {
        var texture = new Texture
        {
            Width = picture.Width,
            Height = picture.Height,
            HasMipmaps = mipmaps,
            IsMultiplied = picture.AlphaType == SKAlphaType.Premul,
        };
        texture.WritePixels(Turned(picture));
        if (mipmaps && Card.IsThere)
            texture.MakeMipmaps();
        return texture;
    }

    /// Rows from the bottom. Without multiplied alpha, invisible pixels take the colour beside them, else edges would blend with black.
    public static byte[] Turned(SKBitmap picture)
    {
        int width = picture.Width,
            height = picture.Height;
        ReadOnlySpan<byte> rows = picture.GetPixelSpan();
        var turned = new byte[width * height * 4];
        for (var y = 0; y < height; y++)
            rows.Slice(y * picture.RowBytes, width * 4).CopyTo(turned.AsSpan((height - 1 - y) * width * 4));
        if (picture.AlphaType == SKAlphaType.Unpremul)
            Bleed(turned, width, height);
        return turned;
    }

    static void Bleed(byte[] pixels, int width, int height)
    {
        for (var y = 0; y < height; y++)
        for (var x = 0; x < width; x++)
        {
            var at = (y * width + x) * 4;
            if (pixels[at + 3] != 0)
                continue;
            var from =
                x > 0 && pixels[at - 1] != 0 ? at - 4
                : x < width - 1 && pixels[at + 7] != 0 ? at + 4
                : y > 0 && pixels[at - width * 4 + 3] != 0 ? at - width * 4
                : y < height - 1 && pixels[at + width * 4 + 3] != 0 ? at + width * 4
                : -1;
            if (from >= 0)
                (pixels[at], pixels[at + 1], pixels[at + 2]) = (pixels[from], pixels[from + 1], pixels[from + 2]);
        }
    }

    public static byte[] ToPng(Texture texture) => Encode(texture, SKEncodedImageFormat.Png, 100);

    public static byte[] ToJpeg(Texture texture, int quality) => Encode(texture, SKEncodedImageFormat.Jpeg, quality);

    static byte[] Encode(Texture texture, SKEncodedImageFormat format, int quality)
    {
        var row = texture.Width * 4;
        var pixels = new byte[row * texture.Height];
        texture.ReadPixels(pixels);
        using var picture = new SKBitmap(
            new SKImageInfo(
                texture.Width,
                texture.Height,
                SKColorType.Rgba8888,
                texture.IsMultiplied ? SKAlphaType.Premul : SKAlphaType.Unpremul
            )
        );
        Span<byte> rows = picture.GetPixelSpan();
        for (var y = 0; y < texture.Height; y++)
            pixels.AsSpan((texture.Height - 1 - y) * row, row).CopyTo(rows[(y * row)..]);
        using SKData data = picture.Encode(format, quality);
        return data.ToArray();
    }
}
