/*
 * Turns picture files into textures and textures into files. `Decode` reads a file, shrinks it if
 * asked and has `FromPhoto` set it upright; `FromBitmap` then makes the texture, with `Turned`
 * putting the rows in the texture's order. `Encode` goes the other way for PNG and JPEG. Pixels
 * have four bytes throughout, and the bitmap's alpha type decides whether a texture counts as
 * multiplied.
 */
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Engine;

/// <summary>Reads and writes PNG and JPEG. Files begin at the top, textures at the bottom.</summary>
internal static class PictureFiles
{
    /// <summary>The most pixels, as many as a texture of 8192 by 8192 has. A small file can claim more than any machine holds.</summary>
    const long MostPixels = 8192 * 8192;

    /// <summary>
    /// Gives null for what is no picture, is too large or can't be decoded. `longestSide` is a
    /// limit, not a wish: smaller pictures aren't enlarged, and 0 or less means no limit.
    /// </summary>
    public static Texture? Decode(ReadOnlySpan<byte> file, int longestSide)
    {
        using var data = SKData.CreateCopy(file);
        using var codec = SKCodec.Create(data);
        if (codec is null)
            return null;
        // The codec offers only sizes it can decode to, so this is a first step and the rest is
        // done by `Resize`. With a limit of 1000, a PNG of 8000 by 6000 is still read whole, and
        // the second share of 0.125 makes it 1000 by 750.
        var share = longestSide <= 0 ? 1 : (float)longestSide / Math.Max(codec.Info.Width, codec.Info.Height);
        // A photo of hundreds of millions of pixels can be read smaller than it is.
        var size = share < 1 ? codec.GetScaledDimensions(share) : codec.Info.Size;
        // Checked before the bitmap is allocated. The cast matters: as an int, 65536 times 65536
        // would wrap round to 0 and pass.
        if ((long)size.Width * size.Height > MostPixels)
            return null;
        var info = new SKImageInfo(size.Width, size.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        using var picture = new SKBitmap(info);
        // A file that breaks off early still gives a picture, with as much as could be read.
        if (codec.GetPixels(info, picture.GetPixels()) is not (SKCodecResult.Success or SKCodecResult.IncompleteInput))
            return null;
        share = (float)longestSide / Math.Max(info.Width, info.Height);
        if (longestSide <= 0 || share >= 1)
            return FromPhoto(picture, codec.EncodedOrigin);
        // At least 1 each way, since a thin strip would vanish: 5000 by 2 with a limit of 100 has
        // a share of 0.02, and its height would be cut to 0.
        using var smaller = picture.Resize(
            info.WithSize(Math.Max(1, (int)(info.Width * share)), Math.Max(1, (int)(info.Height * share))),
            new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear)
        );
        return FromPhoto(smaller, codec.EncodedOrigin);
    }

    /// <summary>Phones keep an upright photo as it lay on the sensor, with a note of where its first row and column belong.</summary>
    static Texture FromPhoto(SKBitmap picture, SKEncodedOrigin origin)
    {
        if (origin is SKEncodedOrigin.TopLeft or SKEncodedOrigin.Default)
            return FromBitmap(picture, mipmaps: true);
        // From `LeftTop` on, the four remaining origins swap rows and columns, so the upright
        // picture swaps width and height too.
        var lies = origin >= SKEncodedOrigin.LeftTop;
        var fromRight =
            origin
            is SKEncodedOrigin.TopRight
                or SKEncodedOrigin.BottomRight
                or SKEncodedOrigin.RightTop
                or SKEncodedOrigin.RightBottom;
        var fromBottom =
            origin
            is SKEncodedOrigin.BottomRight
                or SKEncodedOrigin.BottomLeft
                or SKEncodedOrigin.RightBottom
                or SKEncodedOrigin.LeftBottom;
        var (width, height) = lies ? (picture.Height, picture.Width) : (picture.Width, picture.Height);
        using var upright = new SKBitmap(picture.Info.WithSize(width, height));
        // One uint is one whole pixel. Indexing by width alone works because both bitmaps were
        // allocated without gaps between their rows.
        var from = MemoryMarshal.Cast<byte, uint>(picture.GetPixelSpan());
        var to = MemoryMarshal.Cast<byte, uint>(upright.GetPixelSpan());
        for (var row = 0; row < picture.Height; row++)
        for (var column = 0; column < picture.Width; column++)
        {
            // With `RightTop`, a picture 4 wide and 3 high becomes 3 wide and 4 high. Its first
            // pixel goes to x 0, then from the right to x 2, y 0; the last one of that row goes to
            // x 2, y 3. So the first row becomes the right column, read downwards.
            var (x, y) = lies ? (row, column) : (column, row);
            x = fromRight ? width - 1 - x : x;
            y = fromBottom ? height - 1 - y : y;
            to[y * width + x] = from[row * picture.Width + column];
        }
        return FromBitmap(upright, mipmaps: true);
    }

    /// <summary>The bitmap has four bytes a pixel.</summary>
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

    /// <summary>Rows from the bottom. Without multiplied alpha, invisible pixels take the colour beside them, else edges would blend with black.</summary>
    public static byte[] Turned(SKBitmap picture)
    {
        int width = picture.Width,
            height = picture.Height;
        ReadOnlySpan<byte> rows = picture.GetPixelSpan();
        var turned = new byte[width * height * 4];
        // Steps by `RowBytes` but copies only the pixels, as a bitmap's rows may be padded. Of
        // three rows, the first lands at index 2.
        for (var y = 0; y < height; y++)
            rows.Slice(y * picture.RowBytes, width * 4).CopyTo(turned.AsSpan((height - 1 - y) * width * 4));
        if (picture.AlphaType == SKAlphaType.Unpremul)
            Bleed(turned, width, height);
        return turned;
    }

    /// <summary>
    /// Fills only the ring of invisible pixels right beside visible ones. Alpha stays 0, so a
    /// filled pixel isn't taken as a source by the next, and working in place is sound.
    /// </summary>
    static void Bleed(byte[] pixels, int width, int height)
    {
        for (var y = 0; y < height; y++)
        for (var x = 0; x < width; x++)
        {
            var at = (y * width + x) * 4;
            if (pixels[at + 3] != 0)
                continue;
            // Left, right, the row before, the row after: the first visible one wins. `at - 1` is
            // the alpha of the left pixel and `at + 7` that of the right one.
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
        // The alpha type tells the encoder whether the colours are already multiplied; a wrong one
        // would darken or brighten half-transparent pixels.
        using var picture = new SKBitmap(
            new SKImageInfo(
                texture.Width,
                texture.Height,
                SKColorType.Rgba8888,
                texture.IsMultiplied ? SKAlphaType.Premul : SKAlphaType.Unpremul
            )
        );
        var rows = picture.GetPixelSpan();
        for (var y = 0; y < texture.Height; y++)
            pixels.AsSpan((texture.Height - 1 - y) * row, row).CopyTo(rows[(y * row)..]);
        using var data = picture.Encode(format, quality);
        return data.ToArray();
    }
}
