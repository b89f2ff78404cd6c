/*
 * Reads a bundle's index once, in the constructor, and fetches a file's bytes only when Read asks
 * for them, keeping no copy. The constructor checks the head, then hands each entry to Add, which
 * checks its range and fills two tables. `entries` finds an entry by its file name for Has and
 * Read; `paths` turns looser names into a path for PathOf, and the other two don't consult it.
 */
using System.IO.Compression;
using System.Text;

namespace Engine;

/// <summary>A bundle's files. Its names may be paths or the last part of them, with or without ending, in any case of letters.</summary>
internal sealed class BundleStore : AssetStore, IDisposable
{
    readonly BundleBytes bytes;
    readonly long dataStart;
    readonly Dictionary<string, BundleEntry> entries = new(StringComparer.OrdinalIgnoreCase);
    readonly Dictionary<string, string> paths = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>Throws an error that says what is wrong with the bytes.</summary>
    public BundleStore(BundleBytes bytes)
    {
        this.bytes = bytes;
        Span<byte> head = stackalloc byte[BundleWriter.Mark.Length + sizeof(int)];
        if (bytes.Length < head.Length)
            throw new InvalidDataException("it is no bundle");
        bytes.Read(0, head);
        var indexLength = BitConverter.ToInt32(head[BundleWriter.Mark.Length..]);
        if (!head.StartsWith(BundleWriter.Mark.Span) || indexLength < 0 || head.Length + indexLength > bytes.Length)
            throw new InvalidDataException("it is no bundle");
        var index = new byte[indexLength];
        bytes.Read(head.Length, index);
        // Offsets in the index count from here, and Add needs it for its range check, so it is set
        // before the entries are read. With 8 bytes of mark, 4 of length and an index of 100 it is
        // 112, and an entry at offset 50 starts at 162.
        dataStart = head.Length + indexLength;

        using var reader = new BinaryReader(new MemoryStream(index), Encoding.UTF8);
        Name = reader.ReadString();
        for (var count = reader.ReadInt32(); count > 0; count--)
            Add(BundleEntry.Read(reader));
    }

    public string Name { get; }
    public List<string> AssetNames { get; } = [];
    public List<string> SceneNames { get; } = [];

    /// <summary>The path that a name stands for; itself when nothing bears it.</summary>
    public string PathOf(string name) => paths.GetValueOrDefault(name, name);

    public override bool Has(string file) => entries.ContainsKey(file);

    public override ReadOnlyMemory<byte>? Read(string file)
    {
        if (!entries.TryGetValue(file, out var entry))
            return null;
        var stored = new byte[entry.StoredLength];
        bytes.Read(dataStart + entry.Offset, stored);
        if (!entry.IsPacked)
            return stored;
        var content = new byte[entry.Length];
        // Content longer than the buffer makes TryDecompress fail; shorter content is caught by
        // comparing the lengths.
        if (!BrotliDecoder.TryDecompress(stored, content, out var length) || length != content.Length)
            throw new InvalidDataException($"{file} is damaged in the bundle {Name}");
        return content;
    }

    public void Dispose() => bytes.Dispose();

    void Add(in BundleEntry entry)
    {
        if (
            entry.StoredLength < 0
            || entry.Length < 0
            || entry.Offset < 0
            || dataStart + entry.Offset + entry.StoredLength > bytes.Length
        )
            throw new InvalidDataException($"{entry.File} isn't all there");
        entries.Add(entry.File, entry);
        var path = entry.Path;
        // When the path is already taken, the file stays readable by its file name, but isn't
        // listed and adds no short names.
        if (!paths.TryAdd(path, path))
            return;
        (entry.IsScene ? SceneNames : AssetNames).Add(path);
        // A taken name stays with its first owner: after a/x.png, b/x.png can't claim x.png.
        paths.TryAdd(entry.File, path);
        paths.TryAdd(Path.GetFileName(path), path);
        paths.TryAdd(Path.GetFileName(entry.File), path);
    }
}
