using System.Text.Json;

namespace LocalServers.Assets;

/// The packed bundles on the disk, with what is known of them. All programs of a checkout share it.
sealed class Shelf(string folder)
{
    readonly string indexFile = Path.Combine(folder, "index.json");

    /// What the content was like when somebody packed it last.
    readonly string signFile = Path.Combine(folder, "sign");
    readonly Lock gate = new();

    public string FileOf(string bundle) => Path.Combine(folder, "a", bundle);

    /// Keeps other programs from changing anything here until it is disposed.
    public IDisposable Lock()
    {
        Directory.CreateDirectory(folder);
        return FileLock.Take(Path.Combine(folder, "lock"));
    }

    /// The last word on a bundle counts. A line that was cut off, by a program that was ended, is none.
    public Dictionary<string, PackedBundle> Read()
    {
        var known = new Dictionary<string, PackedBundle>();
        if (File.Exists(indexFile))
            foreach (var line in File.ReadLines(indexFile))
                if (Parse(line) is { } bundle)
                    known[bundle.Name] = bundle;
        return known;
    }

    public void Write(IEnumerable<PackedBundle> bundles, string sign)
    {
        Packer.Write(indexFile, [.. bundles.SelectMany(Line)]);
        File.WriteAllText(signFile, sign);
    }

    /// False when the content has another sign by now: then nothing happens.
    public bool Add(PackedBundle bundle, byte[] bytes, string sign)
    {
        lock (gate)
        {
            using var alone = Lock();
            if (File.ReadAllText(signFile) != sign)
                return false;
            Packer.Write(FileOf(bundle.Name), bytes);
            using var index = new FileStream(indexFile, FileMode.Append);
            index.Write(Line(bundle));
            return true;
        }
    }

    /// The line break comes first, so that a line that was cut off doesn't spoil the next one.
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
