using System.Text.Json;

namespace LocalServers.Assets;

/// <summary>The packed bundles on the disk, with their index. All processes of a checkout share them, and each finds its own version, since the stamp is part of a file's name.</summary>
sealed class Shelf(string folder)
{
    /// <summary>How long a bundle stays that no start has asked for.</summary>
    static readonly TimeSpan Kept = TimeSpan.FromDays(3);

    readonly string indexFile = Path.Combine(folder, "bundles.json");
    readonly Lock gate = new();

    public string FileOf(string bundle, string stamp) => Path.Combine(folder, "a", $"{bundle}.{stamp}");

    /// <summary>The bundle's file; the newest other version when this one was never made, because the content was edited first.</summary>
    public string? Find(string bundle, string stamp)
    {
        var file = new FileInfo(FileOf(bundle, stamp));
        return file.Exists ? file.FullName
            : file.Directory!.Exists
                ? file.Directory.GetFiles($"{Path.GetFileName(bundle)}.*").MaxBy(one => one.LastWriteTimeUtc)?.FullName
            : null;
    }

    /// <summary>Keeps other programs from changing anything here until it is disposed.</summary>
    public IDisposable Lock()
    {
        Directory.CreateDirectory(folder);
        return FileLock.Take(Path.Combine(folder, "lock"));
    }

    /// <summary>Reads the bundles by their stamps. The last line about a bundle counts; one that was cut off, when its program was ended, is ignored.</summary>
    public Dictionary<string, PackedBundle> Read()
    {
        var known = new Dictionary<string, PackedBundle>();
        if (File.Exists(indexFile))
            foreach (var line in File.ReadLines(indexFile))
                if (Parse(line) is { } bundle)
                    known[bundle.Stamp] = bundle;
        return known;
    }

    public void Write(IEnumerable<PackedBundle> bundles) => Packer.Write(indexFile, [.. bundles.SelectMany(Line)]);

    public void Add(PackedBundle bundle, byte[] bytes)
    {
        lock (gate)
        {
            using var alone = Lock();
            Packer.Write(FileOf(bundle.Name, bundle.Stamp), bytes);
            using var index = new FileStream(indexFile, FileMode.Append);
            index.Write(Line(bundle));
        }
    }

    /// <summary>Whether the file is there with all its bytes. Once a day it notes that somebody still wants it.</summary>
    public static bool Has(string path, int size)
    {
        var file = new FileInfo(path);
        if (!file.Exists || file.Length != size || size == 0)
            return false;
        if (file.LastWriteTimeUtc < DateTime.UtcNow.AddDays(-1))
            file.LastWriteTimeUtc = DateTime.UtcNow;
        return true;
    }

    /// <summary>Removes files that nobody has used for days. Newer ones stay, since another process may still play with older content.</summary>
    public void RemoveOld()
    {
        if (!Directory.Exists(Path.Combine(folder, "a")))
            return;
        foreach (var file in Directory.EnumerateFiles(Path.Combine(folder, "a"), "*", SearchOption.AllDirectories))
            if (File.GetLastWriteTimeUtc(file) < DateTime.UtcNow - Kept)
                File.Delete(file);
    }

    /// <summary>The line break comes first, so that a line that was cut off doesn't spoil the next one.</summary>
    static byte[] Line(PackedBundle bundle) => [(byte)'\n', .. JsonSerializer.SerializeToUtf8Bytes(bundle)];

    static PackedBundle? Parse(string line)
    {
        try
        {
            return JsonSerializer.Deserialize<PackedBundle>(line);
        }
        catch (JsonException)
        {
            return null;
        }
    }
}
