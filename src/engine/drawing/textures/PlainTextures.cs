/*
 * Makes four textures of a single pixel when they are first needed and shares them with all who
 * ask, so freeing or rewriting one would show everywhere it is used.
 */
namespace Engine;

/// <summary>What shaders read where no texture is set.</summary>
internal static class PlainTextures
{
    public static readonly Texture White = Make(255, 255, 255, 255),
        Black = Make(0, 0, 0, 255),
        Gray = Make(128, 128, 128, 255),
        Clear = Make(0, 0, 0, 0);

    static Texture Make(byte red, byte green, byte blue, byte alpha)
    {
        var texture = new Texture
        {
            Width = 1,
            Height = 1,
            KeepsPixels = true,
        };
        texture.WritePixels([red, green, blue, alpha]);
        return texture;
    }
}
