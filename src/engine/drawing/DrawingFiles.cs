/*
 * Registers the drawing side's readers with Importers when Drawing starts. An ending may have
 * several readers, told apart by the type they make, so one .png serves as Texture or Sprite
 * depending on what is asked for. Joining again replaces the readers instead of doubling them.
 */
using System.Text;

namespace Engine;

/// <summary>Says by their endings which files are read as pictures, sprites, shaders, materials and films.</summary>
internal static class DrawingFiles
{
    public static void Join()
    {
        foreach (var ending in new[] { ".png", ".jpg" })
        {
            Importers.Add(ending, (path, bytes) => ReadPicture(path + ending, bytes), anyThread: true);
            Importers.Add(ending, (path, bytes) => WholeOf(ReadPicture(path + ending, bytes)), anyThread: true);
        }
        Importers.Add(".svg", (path, bytes) => new Sprite(new SpriteDrawing(path, bytes)), anyThread: true);
        Importers.Add(".svg", ReadDrawing, anyThread: true);
        // The shader's name is what follows "Shaders/", whose length is the 8:
        // "Engine/Shaders/Lit" gives "Lit". Without `anyThread`, this reader and the one for
        // materials aren't offered to other threads.
        Importers.Add(".glsl", (path, bytes) =>
            StandardShaders.Read(
                path[(path.IndexOf("Shaders/", StringComparison.Ordinal) + 8)..],
                Encoding.UTF8.GetString(bytes.Span)
            )
        );
        Importers.Add(".json", MaterialFile.Read);
        Importers.Add(".atlas", SpriteAtlas.Read, anyThread: true);
        Importers.Add(".avi", (_, bytes) => Film.Read(bytes), anyThread: true);
    }

    static Texture ReadPicture(string file, ReadOnlyMemory<byte> bytes) =>
        Texture.Decode(bytes.Span) ?? throw new InvalidDataException($"{file} is no picture");

    static Sprite WholeOf(Texture texture) =>
        Sprite.Create(texture, new Rect(0, 0, texture.Width, texture.Height), new(.5f));

    static Texture ReadDrawing(string path, ReadOnlyMemory<byte> bytes)
    {
        // The bitmap is released on return, so the texture is made from it before that.
        using var picture = new SpriteDrawing(path, bytes).Rasterise(1);
        return PictureFiles.FromBitmap(picture, mipmaps: true);
    }
}
