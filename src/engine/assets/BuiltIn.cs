namespace Engine;

/// <summary>The assets that ship with the program, by a path without ending such as "UI/UIDialog". A template is asked for as `SceneObject`, or as the component that stands at its root.</summary>
public static class BuiltIn
{
    static AssetFolder folder = new("");

    /// <summary>Null when nothing of that kind is there; an error that names the file when it can't be read.</summary>
    public static T? Load<T>(string path)
        where T : class => (T?)folder.Load(path, typeof(T));

    /// <summary>When the file can't be read, the reason is in `Error` and in the log.</summary>
    public static Pending<T> LoadLater<T>(string path)
        where T : class => folder.LoadLater<T>(path, typeof(T));

    /// <summary>All paths in a folder and in the folders below it, without endings.</summary>
    public static IEnumerable<string> PathsIn(string folder) => BuiltIn.folder.PathsIn(folder);

    /// <summary>Frees what nobody holds any more, from bundles too.</summary>
    public static Pending FreeUnused()
    {
        AssetStore[] stores = [folder, .. Bundle.Stores];
        foreach (var store in stores)
            store.Loosen();
        return Background.Run<object>(LogKind.Error, () =>
        {
            FindGarbage();
            GC.WaitForPendingFinalizers();
            return () =>
            {
                foreach (var store in stores)
                    store.Tighten();
                return null;
            };
        });
    }

    /// <summary>The game goes on meanwhile: a collection that stops it would take as long as several frames.</summary>
    static void FindGarbage()
    {
        static long Collections() =>
            Math.Max(GC.GetGCMemoryInfo(GCKind.Background).Index, GC.GetGCMemoryInfo(GCKind.FullBlocking).Index);
        var before = Collections();
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
        while (Collections() == before)
            Thread.Sleep(1);
    }

    /// <summary>Loads what a file refers to by its path: from beside the file, from any loaded bundle, or built in.</summary>
    internal static object? Load(string path, Type type)
    {
        if (AssetStore.Importing?.Load(path, type) is { } near)
            return near;
        foreach (var store in Bundle.Stores)
            if (store != AssetStore.Importing && store.Load(path, type) is { } found)
                return found;
        return AssetStore.Importing == folder ? null : folder.Load(path, type);
    }

    /// <summary>Like `Load`, but only what the main thread has to do is left for the steps. All else is done on the calling thread, before this returns.</summary>
    internal static IEnumerator<object?> LoadInSteps(string path, Type type) =>
        StoreOf(path, type).LoadInSteps(path, type);

    internal static Pending<T> LoadAnywhere<T>(string path)
        where T : class => StoreOf(path, typeof(T)).LoadLater<T>(path, typeof(T));

    static AssetStore StoreOf(string path, Type type)
    {
        var file = path.Split(':')[0];
        var importers = Importers.For(type == typeof(Motion) ? typeof(ModelMotions) : type);
        AssetStore?[] stores = [AssetStore.Importing, .. Bundle.Stores];
        return Array.Find(stores, store =>
            store is not null && importers.Exists(importer => store.Has(file + importer.Ending))
        ) ?? folder;
    }

    internal static void Open(string contentFolder)
    {
        // Content that is generated from recipes lies in folders beside this one.
        folder = new AssetFolder(
            contentFolder,
            Path.Combine(contentFolder, "..", "figures"),
            Path.Combine(contentFolder, "..", ".packed", "built_in")
        );
        foreach (var ending in new[] { ".txt", ".csv", ".json", ".xml", ".bytes" })
            Importers.Add(ending, (path, bytes) => new TextAsset("", bytes), anyThread: true);
        DataFiles.Start();
    }
}
