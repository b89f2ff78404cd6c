/*
 * Maps each texture format to what OpenGL stores for it, and to the layout and size of the bytes
 * that the program itself keeps.
 */
using Silk.NET.OpenGL;

namespace Engine;

public enum TextureFormat
{
    Rgba8,
    Rgba16F,
    R8,
    R16F,
    Rgb565,
    Depth,
}

internal static class TextureFormats
{
    public static InternalFormat OnCard(this TextureFormat format) =>
        format switch
        {
            TextureFormat.Rgba16F => InternalFormat.Rgba16f,
            TextureFormat.R8 => InternalFormat.R8,
            TextureFormat.R16F => InternalFormat.R16f,
            TextureFormat.Rgb565 => InternalFormat.Rgb565,
            TextureFormat.Depth => InternalFormat.Depth24Stencil8,
            _ => InternalFormat.Rgba8,
        };

    /// <summary>How pixels come and go: one byte each for `R8`, four for all others.</summary>
    public static PixelFormat InMemory(this TextureFormat format) =>
        format == TextureFormat.R8 ? PixelFormat.Red : PixelFormat.Rgba;

    /// <summary>
    /// Buffers are sized by this and must agree with `InMemory`: 10 by 10 pixels take 100 bytes as
    /// `R8` but 400 as `R16F`.
    /// </summary>
    public static int BytesEach(this TextureFormat format) => format == TextureFormat.R8 ? 1 : 4;
}
