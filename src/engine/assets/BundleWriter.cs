using System.IO.Compression;
using System.Xml;

namespace Engine;

/// <summary>
/// Packs files into a bundle. The same files give the same bytes.
/// A bundle is "EngineB1", the length of the index, the index (the bundle's name, the number of files, an entry for each) and the files' bytes one after the other.
/// </summary>
public sealed class BundleWriter(string name)
{
    /// <summary>The first bytes of every bundle.</summary>
    public static readonly ReadOnlyMemory<byte> Mark = "EngineB1"u8.ToArray();

    readonly List<(BundleEntry Entry, byte[] Stored)> files = [];
    long length;

    /// <summary>Adds a file by its path with ending; templates that are engine scenes are found by their content.</summary>
    public void Add(string file, byte[] content)
    {
        var packed = Pack(content);
        var isPacked = packed.Length < content.Length * 9 / 10;
        var stored = isPacked ? packed : content;
        files.Add(
            (
                new BundleEntry(
                    file,
                    file.EndsWith(".xml") && IsScene(content),
                    isPacked,
                    length,
                    stored.Length,
                    content.Length
                ),
                stored
            )
        );
        length += stored.Length;
    }

    public void Save(Stream stream)
    {
        var index = new MemoryStream();
        var indexWriter = new BinaryWriter(index);
        indexWriter.Write(name);
        indexWriter.Write(files.Count);
        foreach (var (entry, _) in files)
            entry.Write(indexWriter);
        indexWriter.Flush();

        stream.Write(Mark.Span);
        stream.Write(BitConverter.GetBytes((int)index.Length));
        stream.Write(index.GetBuffer().AsSpan(0, (int)index.Length));
        foreach ((_, var stored) in files)
            stream.Write(stored);
    }

    static bool IsScene(byte[] content)
    {
        using var reader = XmlReader.Create(new MemoryStream(content));
        return reader.MoveToContent() == XmlNodeType.Element && reader.Name == "Scene";
    }

    static byte[] Pack(byte[] content)
    {
        var packed = new MemoryStream();
        using (var packer = new BrotliStream(packed, CompressionLevel.Optimal))
            packer.Write(content);
        return packed.ToArray();
    }
}
