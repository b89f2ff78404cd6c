using System.Collections.Concurrent;
using System.IO.Hashing;
using System.Security.Cryptography;
using System.Text;
using Brevant.Assets;
using Engine;

namespace LocalServers.Assets;

/// <summary>
/// Packs the content into bundles, one for each path that the game loads by: files of one name share a bundle, and so does all below a folder that ends with ".bundle".
/// What hasn't changed since the last time is left alone.
/// </summary>
public sealed class Packer(string contentFolder, string packedFolder, IReadOnlyList<IRecipe> recipes)
{
    const string BundleFolder = ".bundle";

    readonly Shelf shelf = new(packedFolder);
    Dictionary<string, Parcel> later = [];
    Dictionary<string, string> stamps = [];
    PackedBundle[] all = [];

    /// <summary>How many bundles were packed and how many there are, while it works.</summary>
    public event Action<int, int>? Progress;

    /// <summary>What `Pack` has left to `Make`.</summary>
    public IReadOnlyCollection<string> Later => later.Keys;

    /// <summary>What `Pack` packs anew though nothing about it has changed: its file was cut off, emptied or deleted.</summary>
    public IReadOnlyCollection<string> Damaged { get; private set; } = [];

    /// <summary>What belongs into a bundle. The stamp changes with any of it.</summary>
    sealed record Parcel(string Name, string Stamp, ContentFile[] Files)
    {
        public bool IsBuiltIn => Files.Any(file => file.IsBuiltIn);
        public bool CanWait => Files.Any(file => file.CanWait) && !IsBuiltIn;
    }

    /// <summary>Packs all bundles except those that take long and can wait. Returns the manifest's hash.</summary>
    public string Pack()
    {
        Parcel[] wanted = [.. Group(new ContentFolder(contentFolder).Files(recipes))];
        stamps = wanted.ToDictionary(parcel => parcel.Name, parcel => parcel.Stamp);
        IReadOnlyDictionary<string, PackedBundle> packed = shelf.Read();
        // Most starts find everything ready, and then none waits for others.
        if (!Array.TrueForAll(wanted, parcel => IsReady(parcel, packed)))
            packed = PackChanged(wanted);
        all =
        [
            .. wanted
                .Select(parcel => packed.GetValueOrDefault(parcel.Stamp) ?? Announce(parcel))
                .OrderBy(bundle => bundle.Name, StringComparer.Ordinal),
        ];
        return new ManifestWriter(all).Write(Path.Combine(packedFolder, "a"));
    }

    /// <summary>Returns all bundles that are packed now, by their stamps.</summary>
    ConcurrentDictionary<string, PackedBundle> PackChanged(Parcel[] wanted)
    {
        using var alone = shelf.Lock();
        var known = shelf.Read();
        var changed = wanted.Where(parcel => !IsReady(parcel, known)).ToLookup(parcel => parcel.CanWait);
        later = changed[true].ToDictionary(parcel => parcel.Name);
        Damaged =
        [
            .. changed
                .SelectMany(parcels => parcels)
                .Where(parcel => known.ContainsKey(parcel.Stamp))
                .Select(parcel => parcel.Name),
        ];
        foreach (var parcel in changed.SelectMany(parcels => parcels))
        {
            known.Remove(parcel.Stamp);
            if (File.Exists(FileOf(parcel)))
                File.Delete(FileOf(parcel));
        }
        // Built-in files exist in one version only, so their older bundles are forgotten: whoever returns to older content packs them again.
        var replaced = changed[false].Where(parcel => parcel.IsBuiltIn).Select(parcel => parcel.Name).ToHashSet();
        foreach (var older in known.Values.Where(bundle => replaced.Contains(bundle.Name)).ToArray())
            known.Remove(older.Stamp);
        shelf.RemoveOld();
        // The index forgets changed bundles before their files are written, so that a process that is killed halfway leaves no file that differs from its entry.
        var packed = new ConcurrentDictionary<string, PackedBundle>(
            known.Where(one => File.Exists(shelf.FileOf(one.Value.Name, one.Key)))
        );
        shelf.Write(packed.Values);
        InParallel(changed[false], parcel =>
        {
            var (bundle, bytes) = Wrap(parcel);
            Write(FileOf(parcel), bytes);
            packed[parcel.Stamp] = bundle;
        });
        shelf.Write(packed.Values);
        return packed;
    }

    /// <summary>Makes all bundles that `Pack` has left out.</summary>
    public void MakeAll() => InParallel([.. later.Keys], Make);

    /// <summary>Makes one of the bundles that wait.</summary>
    public void Make(string name)
    {
        // Another program may have made it, also before this one looked.
        if (File.Exists(shelf.FileOf(name, stamps[name])))
            return;
        var (bundle, bytes) = Wrap(later[name]);
        shelf.Add(bundle, bytes);
    }

    /// <summary>The bundles that those refer to whose names begin so, as far as they have the name of a path.</summary>
    public IEnumerable<string> NeededBy(string bundles) =>
        all.Where(bundle => bundle.Name.StartsWith(bundles, StringComparison.Ordinal))
            .SelectMany(bundle => bundle.References)
            .Select(BundleNameConversion.ToBundleName);

    /// <summary>Where a bundle of this content lies, once it is made. Null when the content has no such bundle.</summary>
    public string? Find(string name) => stamps.TryGetValue(name, out var stamp) ? shelf.Find(name, stamp) : null;

    string FileOf(Parcel parcel) => shelf.FileOf(parcel.Name, parcel.Stamp);

    bool IsReady(Parcel parcel, IReadOnlyDictionary<string, PackedBundle> known) =>
        known.TryGetValue(parcel.Stamp, out var bundle)
        && Shelf.Has(FileOf(parcel), bundle.Size)
        && parcel.Files.All(file => !file.IsBuiltIn || HasBytes(BuiltIn(file)));

    /// <summary>False for empty files too, which a power cut leaves behind. Without `size` any other length is right.</summary>
    internal static bool HasBytes(string path, int? size = null) =>
        new FileInfo(path) is { Exists: true, Length: > 0 and var length } && length == (size ?? length);

    void InParallel<T>(IEnumerable<T> things, Action<T> work)
    {
        T[] all = [.. things];
        var done = 0;
        Parallel.ForEach(
            Partitioner.Create(all, EnumerablePartitionerOptions.NoBuffering),
            // Without this limit `Parallel` starts ever more pictures while others wait for their own parallel work, and they take gigabytes.
            new ParallelOptions { MaxDegreeOfParallelism = Environment.ProcessorCount },
            thing =>
            {
                work(thing);
                Progress?.Invoke(Interlocked.Increment(ref done), all.Length);
            }
        );
    }

    /// <summary>The place from which the game loads what comes with the program.</summary>
    string BuiltIn(ContentFile file) => Path.Combine(packedFolder, "built_in", InBundle(file));

    static string InBundle(ContentFile file) => file.Path.Replace(BundleFolder + "/", "/");

    static IEnumerable<Parcel> Group(IEnumerable<ContentFile> files) =>
        from file in files
        group file by BundleNameConversion.ToBundleName(PathOf(file.Path)) into bundle
        let stamps = bundle.Select(file => $"{file.Path} {file.Stamp}").Append($"{References.Version}")
        select new Parcel(bundle.Key, Hash(string.Join('\n', stamps)), [.. bundle]);

    static string PathOf(string file)
    {
        var end = file.IndexOf(BundleFolder + "/", StringComparison.Ordinal);
        return end < 0 ? Path.ChangeExtension(file, null) : file[..end];
    }

    /// <summary>The manifest's entry for a bundle that isn't made yet. It has no checksum, so clients can't check the bundle until there is one.</summary>
    static PackedBundle Announce(Parcel parcel) =>
        new(
            parcel.Name,
            parcel.Stamp,
            parcel.Stamp,
            0,
            parcel.Files.Sum(file => file.Size),
            ReferencesIn(parcel.Files.Where(file => !file.CanWait).Select(file => (file.Path, file.Read())))
        );

    (PackedBundle Bundle, byte[] Bytes) Wrap(Parcel parcel)
    {
        var writer = new BundleWriter(parcel.Name);
        (string Path, byte[] Content)[] files = [.. parcel.Files.Select(file => (InBundle(file), file.Read()))];
        foreach (var (path, content) in files)
            writer.Add(path, content);
        foreach (var (file, (_, content)) in parcel.Files.Zip(files).Where(pair => pair.First.IsBuiltIn))
            Write(BuiltIn(file), content);
        var bundle = new MemoryStream();
        writer.Save(bundle);
        var bytes = bundle.ToArray();
        // A bundle that can wait was announced under its stamp, and clients have saved it with that version.
        var version = parcel.CanWait ? parcel.Stamp : Hash(bytes);
        return (
            new PackedBundle(
                parcel.Name,
                parcel.Stamp,
                version,
                Crc32.HashToUInt32(bytes),
                bytes.Length,
                ReferencesIn(files)
            ),
            bytes
        );
    }

    static string[] ReferencesIn(IEnumerable<(string Path, byte[] Content)> files) =>
        [.. files.SelectMany(file => References.In(file.Path, file.Content)).Distinct().Order(StringComparer.Ordinal)];

    /// <summary>Writes the file whole or not at all, also when others write it at the same time.</summary>
    internal static void Write(string path, byte[] bytes)
    {
        var folder = Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        var fresh = Path.Combine(folder.FullName, $"{Guid.NewGuid():N}.new");
        File.WriteAllBytes(fresh, bytes);
        File.Move(fresh, path, overwrite: true);
    }

    internal static string Hash(string text) => Hash(Encoding.UTF8.GetBytes(text));

    static string Hash(byte[] bytes) => Convert.ToHexStringLower(SHA256.HashData(bytes))[..32];
}
