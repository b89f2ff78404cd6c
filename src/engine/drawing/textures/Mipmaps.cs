namespace Engine;

/// <summary>Smaller copies of a picture for where it is shown small. The card can make them too, but the first frame would wait for it.</summary>
internal static class Mipmaps
{
    /// <summary>Down to a single pixel, four bytes each.</summary>
    public static byte[][] Of(byte[] pixels, int width, int height)
    {
        List<byte[]> all = [];
        while (width > 1 || height > 1)
        {
            pixels = Half(pixels, width, height);
            all.Add(pixels);
            (width, height) = (Math.Max(width / 2, 1), Math.Max(height / 2, 1));
        }
        return [.. all];
    }

    static byte[] Half(byte[] pixels, int width, int height)
    {
        int wide = Math.Max(width / 2, 1),
            high = Math.Max(height / 2, 1),
            right = width > 1 ? 4 : 0,
            up = height > 1 ? width * 4 : 0;
        var half = new byte[wide * high * 4];
        for (var y = 0; y < high; y++)
        for (var x = 0; x < wide; x++)
        {
            int to = (y * wide + x) * 4,
                from = (y * 2 * width + x * 2) * 4;
            for (var channel = 0; channel < 4; channel++, from++)
                half[to + channel] = (byte)(
                    (pixels[from] + pixels[from + right] + pixels[from + up] + pixels[from + up + right] + 2) / 4
                );
        }
        return half;
    }
}
