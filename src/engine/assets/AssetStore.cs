namespace Engine;

/// Files of one place, by paths without endings, each loaded once for all who ask.
internal abstract class AssetStore
{
    [ThreadStatic] static AssetStore? importing;

    readonly Dictionary<(string Path, Importer Importer), Entry> entries = [];

    /// The one whose file is being read on this thread: what that file refers to lies there first of all.
    public static AssetStore? Importing => importing;

    /// None when there is no such file.
    public abstract ReadOnlyMemory<byte>? Read(string file);

    /// None when nothing of that type is there. What is there and can't be read is an error.
    /// A component's type asks for the template at whose root it stands.
    public object? Load(string path, Type asked)
    {
        if (asked == typeof(Motion) && path.IndexOf(':') is > 0 and var colon)
            return ((ModelMotions?)Load(path[..colon], typeof(ModelMotions)))?.Find(path[(colon + 1)..]);
        foreach (Importer importer in Importers.For(FileTypeOf(asked)))
            if (Load(path, importer, asked, null) is { } found)
                return PartOf(found, asked);
        return null;
    }

    /// The same; what needs the main thread is done in the function that it returns.
    public Func<object?> Prepare(string path, Type asked)
    {
        if (asked == typeof(Motion))
            return () => Load(path, asked);
        foreach (Importer importer in Importers.For(FileTypeOf(asked)))
            if (importer.AnyThread)
            {
                if (Load(path, importer, asked, null) is { } found)
                    return () => found;
            }
            else if (Find(path, importer) is { } loaded)
                return () => PartOf(loaded, asked);
            else if (Read(path + importer.Ending) is { } bytes)
                return () => Load(path, importer, asked, bytes) is { } made ? PartOf(made, asked) : Load(path, asked);
        return () => null;
    }

    /// Holds its assets only as long as others do.
    public void Loosen() => ForEach(entry => entry.Loosen());
    /// Holds again what others still hold.
    public void Tighten() => ForEach(entry => entry.Tighten());

    public void FreeAll() => ForEach(entry => entry.Free());

    void ForEach(Action<Entry> act)
    {
        Entry[] all;
        lock (entries)
            all = [.. entries.Values];
        foreach (Entry entry in all)
            lock (entry)
                act(entry);
    }

    static Type FileTypeOf(Type asked) => asked.IsAssignableTo(typeof(Component)) ? typeof(SceneObject) : asked;
    static object? PartOf(object found, Type asked) => asked.IsAssignableTo(typeof(Component)) ? ((SceneObject)found).Get(asked) : found;

    object? Find(string path, Importer importer)
    {
        lock (entries)
            return entries.GetValueOrDefault((path, importer))?.Asset;
    }

    object? Load(string path, Importer importer, Type asked, ReadOnlyMemory<byte>? read)
    {
        Entry entry;
        lock (entries)
            if (!entries.TryGetValue((path, importer), out entry!))
                entries.Add((path, importer), entry = new Entry());
        lock (entry)
        {
            if (entry.Asset is { } loaded)
                return loaded;
            if ((read ?? Read(path + importer.Ending)) is not { } bytes)
                return null;
            if (entry.IsLoading)
                throw new InvalidDataException($"{path} needs itself");
            entry.IsLoading = true;
            AssetStore? outer = importing;
            importing = this;
            try
            {
                return entry.Asset = Import(path, importer, bytes, asked);
            }
            finally
            {
                importing = outer;
                entry.IsLoading = false;
            }
        }
    }

    static object? Import(string path, Importer importer, ReadOnlyMemory<byte> bytes, Type asked)
    {
        object? made = importer.Read(path, bytes, asked);
        if (made is Asset { AssetName: "" } asset)
            asset.AssetName = path[(path.LastIndexOf('/') + 1)..];
        return made;
    }

    /// One file as one kind of asset; its lock is held while it loads.
    sealed class Entry
    {
        object? asset;
        WeakReference? loose;

        public bool IsLoading;

        /// None before it is loaded, and once it was freed.
        public object? Asset
        {
            get => (asset ?? loose?.Target) is { } found && found.Exists() ? found : null;
            set => (asset, loose) = (value, null);
        }

        public void Loosen() => (asset, loose) = (null, Asset is { } held ? new WeakReference(held) : null);
        public void Tighten() => Asset = loose?.Target ?? asset;

        public void Free()
        {
            if (Asset is Asset loaded)
                loaded.Free();
            else if (Asset is SceneObject template)
                template.Destroy();
            Asset = null;
        }
    }
}
