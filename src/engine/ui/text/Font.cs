using SkiaSharp;

namespace Engine;

/// <summary>A font file. Texts without one use the game's own font, in the weight that they ask for.</summary>
public sealed class Font : Asset
{
    internal SKTypeface Typeface { get; }

    Font(SKTypeface typeface) => Typeface = typeface;

    internal static void AddImporters()
    {
        Importers.Add(".ttf", Read);
        Importers.Add(".otf", Read);
    }

    static Font Read(string path, ReadOnlyMemory<byte> bytes)
    {
        using var data = SKData.CreateCopy(bytes.Span);
        return new Font(SKTypeface.FromData(data) ?? throw new InvalidDataException($"{path} is no font"));
    }

    private protected override void FreeContent() => Typeface.Dispose();
}
