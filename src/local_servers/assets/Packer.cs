using System.Collections.Concurrent;
using System.IO.Hashing;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Brevant.Assets;
using Engine;

namespace LocalServers.Assets;

/// Packs the content into bundles, one for each path that the game loads by: files of one name share a bundle, and so does all below a folder that ends with ".bundle".
/// What hasn't changed since the last time is left alone.
public sealed class Packer(string contentFolder, string packedFolder, IReadOnlyList<IRecipe> recipes)
{
    const string BundleFolder = ".bundle";

    readonly string indexFile = Path.Combine(packedFolder, "index.json");

    /// How many bundles were packed and how many there are, while it works.
    public event Action<int, int>? Progress;

    /// Returns what the manifest is known by.
    public string Pack()
    {
        Directory.CreateDirectory(packedFolder);
        using var alone = Lock();
        var known = ReadIndex();
        var wanted = Group(new ContentFolder(contentFolder).Files(recipes));
        var packed = new ConcurrentDictionary<string, PackedBundle>();
        var changed = new List<(string Name, string Stamp, ContentFile[] Files)>();
        foreach (var (name, files) in wanted)
        {
            var stamp = Hash(
                string.Join('\n', files.Select(file => $"{file.Path} {file.Stamp}").Append($"{References.Version}"))
            );
            if (
                known.TryGetValue(name, out var bundle)
                && bundle.Stamp == stamp
                && File.Exists(FileOf(name))
                && files.All(file => !file.IsBuiltIn || File.Exists(BuiltIn(file)))
            )
                packed[name] = bundle;
            else
                changed.Add((name, stamp, files));
        }
        // Whoever is ended in the middle leaves none behind whose file is newer than what is known of it.
        if (changed.Count > 0)
            WriteIndex(packed.Values);
        int done = 0;
        Parallel.ForEach(
            Partitioner.Create(changed, EnumerablePartitionerOptions.NoBuffering),
            // Pictures share their work out again, and while they wait, ever more would be begun: gigabytes of them.
            new ParallelOptions { MaxDegreeOfParallelism = Environment.ProcessorCount },
            bundle =>
            {
                packed[bundle.Name] = Pack(bundle.Name, bundle.Stamp, bundle.Files);
                Progress?.Invoke(Interlocked.Increment(ref done), changed.Count);
            }
        );
        foreach (var gone in known.Keys.Except(wanted.Keys))
            File.Delete(FileOf(gone));
        PackedBundle[] all = [.. packed.Values.OrderBy(bundle => bundle.Name, StringComparer.Ordinal)];
        WriteIndex(all);
        return new ManifestWriter(all).Write(Path.Combine(packedFolder, "a"));
    }

    /// The place from which the game loads what comes with the program.
    string BuiltIn(ContentFile file) => Path.Combine(packedFolder, "built_in", InBundle(file));

    static string InBundle(ContentFile file) => file.Path.Replace(BundleFolder + "/", "/");

    string FileOf(string bundle) => Path.Combine(packedFolder, "a", bundle);

    /// Two programs may start at the same time.
    FileStream Lock()
    {
        while (true)
            try
            {
                return new FileStream(
                    Path.Combine(packedFolder, "lock"),
                    FileMode.OpenOrCreate,
                    FileAccess.ReadWrite,
                    FileShare.None
                );
            }
            catch (IOException)
            {
                Thread.Sleep(100);
            }
    }

    Dictionary<string, PackedBundle> ReadIndex()
    {
        try
        {
            return JsonSerializer
                .Deserialize<PackedBundle[]>(File.ReadAllBytes(indexFile))!
                .ToDictionary(bundle => bundle.Name);
        }
        catch (Exception error) when (error is IOException or JsonException)
        {
            return [];
        }
    }

    void WriteIndex(IEnumerable<PackedBundle> bundles) =>
        Write(indexFile, JsonSerializer.SerializeToUtf8Bytes(bundles));

    static Dictionary<string, ContentFile[]> Group(IEnumerable<ContentFile> files) =>
        files
            .GroupBy(file => BundleNameConversion.ToBundleName(PathOf(file.Path)))
            .ToDictionary(group => group.Key, group => group.ToArray());

    static string PathOf(string file)
    {
        int end = file.IndexOf(BundleFolder + "/", StringComparison.Ordinal);
        return end < 0 ? Path.ChangeExtension(file, null) : file[..end];
    }

    PackedBundle Pack(string name, string stamp, ContentFile[] files)
    {
        var writer = new BundleWriter(name);
        var references = new SortedSet<string>(StringComparer.Ordinal);
        foreach (var file in files)
        {
            byte[] content = file.Read();
            writer.Add(InBundle(file), content);
            if (file.IsBuiltIn)
                Write(BuiltIn(file), content);
            references.UnionWith(References.In(file.Path, content));
        }
        var bundle = new MemoryStream();
        writer.Save(bundle);
        byte[] bytes = bundle.ToArray();
        Write(FileOf(name), bytes);
        return new PackedBundle(name, stamp, Hash(bytes), Crc32.HashToUInt32(bytes), bytes.Length, [.. references]);
    }

    /// Whole or not at all.
    internal static void Write(string path, byte[] bytes)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllBytes(path + ".new", bytes);
        File.Move(path + ".new", path, overwrite: true);
    }

    internal static string Hash(string text) => Hash(Encoding.UTF8.GetBytes(text));

    static string Hash(byte[] bytes) => Convert.ToHexStringLower(SHA256.HashData(bytes))[..32];
}
