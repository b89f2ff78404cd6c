namespace Engine;

/// <summary>Files of one place, by paths without endings, each loaded once for all who ask.</summary>
internal abstract class AssetStore
{
    [ThreadStatic]
    static AssetStore? importing;

    readonly Dictionary<(string Path, Importer Importer), Entry> entries = [];

    /// <summary>The store whose file is being read on this thread. What the file refers to is looked up there first.</summary>
    public static AssetStore? Importing => importing;

    /// <summary>Null when there is no such file.</summary>
    public abstract ReadOnlyMemory<byte>? Read(string file);
    public abstract bool Has(string file);

    /// <summary>
    /// Null when nothing of that type is there. What is there and can't be read is an error.
    /// A component's type asks for the template at whose root it stands.
    /// </summary>
    public object? Load(string path, Type asked)
    {
        if (asked == typeof(Motion) && path.IndexOf(':') is > 0 and var colon)
            return MotionOf(path[..colon], path[(colon + 1)..]);
        foreach (var importer in Importers.For(FileTypeOf(asked)))
            if (Load(path, importer, asked) is { } found)
                return PartOf(found, asked);
        return null;
    }

    /// <summary>A motion of a model, or of a file of states.</summary>
    Motion? MotionOf(string path, string name) =>
        ((ModelMotions?)Load(path, typeof(ModelMotions)))?.Find(name)
        ?? ((AnimatorController?)Load(path, typeof(AnimatorController)))?.Find(name);

    /// <summary>When the file can't be read, the reason is in `Error` and in the log.</summary>
    public Pending<T> LoadLater<T>(string path, Type asked)
        where T : class => Background.RunInSteps(LogKind.Error, () => Cast<T>(LoadInSteps(path, asked)));

    /// <summary>Like `Load`, but only what the main thread has to do is left for the steps. All else is done on the calling thread, before this returns.</summary>
    public IEnumerator<object?> LoadInSteps(string path, Type asked)
    {
        if (asked == typeof(Motion))
            return Given(Load(path, asked));
        foreach (var importer in Importers.For(FileTypeOf(asked)))
            if (importer.AnyThread)
            {
                if (Load(path, importer, asked) is { } found)
                    return found is Asset asset ? asset.GetReady() : Given(found);
            }
            else if (EntryOf(path, importer).Asset is { } loaded)
                return Given(PartOf(loaded, asked));
            else if (Read(path + importer.Ending) is { } bytes)
                return Make(path, importer, asked, Begin(path, importer, asked, bytes));
        return Given(null);
    }

    /// <summary>Keeps only weak references to its assets from now on.</summary>
    public void Loosen() => ForEach(entry => entry.Loosen());

    /// <summary>Keeps strong references again to the assets that still exist.</summary>
    public void Tighten() => ForEach(entry => entry.Tighten());

    public void FreeAll() => ForEach(entry => entry.Free());

    void ForEach(Action<Entry> act)
    {
        Entry[] all;
        lock (entries)
            all = [.. entries.Values];
        foreach (var entry in all)
            lock (entry)
                act(entry);
    }

    static Type FileTypeOf(Type asked) => asked.IsAssignableTo(typeof(Component)) ? typeof(SceneObject) : asked;

    static object? PartOf(object found, Type asked) =>
        asked.IsAssignableTo(typeof(Component)) ? ((SceneObject)found).Get(asked) : found;

    static IEnumerator<T?> Cast<T>(IEnumerator<object?> steps)
        where T : class
    {
        while (steps.MoveNext())
            yield return (T?)steps.Current;
    }

    static IEnumerator<object?> Given(object? asset) => Steps.Once(() => asset);

    IEnumerator<object?> Make(string path, Importer importer, Type asked, IEnumerator<object?> making)
    {
        var entry = EntryOf(path, importer);
        while (!Step(path, entry, making))
            yield return null;
        yield return entry.Asset is { } made ? PartOf(made, asked) : Load(path, asked);
    }

    Entry EntryOf(string path, Importer importer)
    {
        lock (entries)
        {
            if (!entries.TryGetValue((path, importer), out var entry))
                entries.Add((path, importer), entry = new Entry());
            return entry;
        }
    }

    object? Load(string path, Importer importer, Type asked)
    {
        var entry = EntryOf(path, importer);
        lock (entry)
        {
            if (entry.Asset is { } loaded)
                return loaded;
            if (entry.Making is not { } making)
            {
                if (Read(path + importer.Ending) is not { } bytes)
                    return null;
                making = Begin(path, importer, asked, bytes);
            }
            while (!Step(path, entry, making)) { }
            return entry.Asset;
        }
    }

    IEnumerator<object?> Begin(string path, Importer importer, Type asked, ReadOnlyMemory<byte> bytes)
    {
        var outer = importing;
        importing = this;
        try
        {
            return importer.Begin(path, bytes, asked);
        }
        finally
        {
            importing = outer;
        }
    }

    /// <summary>True once the asset is loaded, or turns out to be of another kind. Whoever asks for it meanwhile shares the work.</summary>
    bool Step(string path, Entry entry, IEnumerator<object?> making)
    {
        lock (entry)
        {
            if (entry.Asset is not null)
                return true;
            if (entry.IsLoading)
                throw new InvalidDataException($"{path} needs itself");
            entry.Making ??= making;
            entry.IsLoading = true;
            var outer = importing;
            importing = this;
            var isOver = true;
            try
            {
                isOver = !entry.Making.MoveNext();
                if (!isOver && entry.Making.Current is { } made)
                {
                    entry.Asset = Named(made, path);
                    isOver = true;
                }
                return isOver;
            }
            finally
            {
                importing = outer;
                entry.IsLoading = false;
                if (isOver)
                    entry.Making = null;
            }
        }
    }

    static object Named(object made, string path)
    {
        if (made is Asset { AssetName: "" } asset)
            asset.AssetName = path[(path.LastIndexOf('/') + 1)..];
        return made;
    }

    /// <summary>One file as one kind of asset; its lock is held while it loads.</summary>
    sealed class Entry
    {
        object? asset;
        WeakReference? loose;

        public bool IsLoading;

        /// <summary>The steps that are left while the asset loads.</summary>
        public IEnumerator<object?>? Making;

        /// <summary>Null before it is loaded, and once it was freed.</summary>
        public object? Asset
        {
            get => (asset ?? loose?.Target) is { } found && found.Exists() ? found : null;
            set
            {
                asset = value;
                loose = null;
            }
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
