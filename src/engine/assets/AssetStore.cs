namespace Engine;

/// Files of one place, by paths without endings, each loaded once for all who ask.
internal abstract class AssetStore
{
    readonly Dictionary<(string Path, Importer Importer), Entry> entries = [];

    /// None when there is no such file.
    protected abstract ReadOnlyMemory<byte>? Read(string file);

    /// None when nothing of that type is there. What is there and can't be read is an error.
    /// A component's type asks for the template at whose root it stands.
    public object? Load(string path, Type asked)
    {
        bool isPart = asked.IsAssignableTo(typeof(Component));
        foreach (Importer importer in Importers.For(isPart ? typeof(SceneObject) : asked))
            if (Load(path, importer, asked) is { } found)
                return isPart ? ((SceneObject)found).Get(asked) : found;
        return null;
    }

    object? Load(string path, Importer importer, Type asked)
    {
        Entry entry;
        lock (entries)
            if (!entries.TryGetValue((path, importer), out entry!))
                entries.Add((path, importer), entry = new Entry());
        lock (entry)
        {
            if (entry.Asset.Exists())
                return entry.Asset;
            entry.Asset = null;
            if (Read(path + importer.Ending) is not { } bytes)
                return null;
            if (entry.IsLoading)
                throw new InvalidDataException($"{path} needs itself");
            entry.IsLoading = true;
            try
            {
                return entry.Asset = Import(path, importer, bytes, asked);
            }
            finally
            {
                entry.IsLoading = false;
            }
        }
    }

    static object Import(string path, Importer importer, ReadOnlyMemory<byte> bytes, Type asked)
    {
        object made = importer.Read(path, bytes, asked);
        if (made is Asset { AssetName: "" } asset)
            asset.AssetName = path[(path.LastIndexOf('/') + 1)..];
        return made;
    }

    /// One file as one kind of asset; its lock is held while it loads.
    sealed class Entry
    {
        public object? Asset;
        public bool IsLoading;
    }
}
