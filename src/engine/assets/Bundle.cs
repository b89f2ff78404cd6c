namespace Engine;

/// <summary>
/// Many assets in one file.
/// None comes back when the file is missing, damaged or no bundle; the log says which, and `Error` of what comes later.
/// </summary>
public sealed class Bundle
{
    static readonly Lock Gate = new();
    static AssetStore[] stores = [];

    readonly BundleStore store;

    Bundle(BundleStore store)
    {
        this.store = store;
        lock (Gate)
            stores = [.. stores, store];
    }

    // The checksum is the CRC-32 of all bytes from the offset on; 0 checks nothing.
    public static Bundle? FromFile(string path, uint checksum = 0, long offset = 0) =>
        Try(() => OpenFile(path, checksum, offset));

    public static Pending<Bundle> FromFileLater(string path, uint checksum = 0, long offset = 0) =>
        Later(() => OpenFile(path, checksum, offset));

    public static Bundle? FromMemory(byte[] bytes, uint checksum = 0) =>
        Try(() => Open(new BundleBytes(bytes), checksum, "a bundle in memory"));

    /// <summary>Reads from where the stream stands. The stream belongs to the bundle from then on.</summary>
    public static Bundle? FromStream(Stream stream, uint checksum = 0) =>
        Try(() => Open(new BundleBytes(stream), checksum, "a bundle from a stream"));

    public static Pending<Bundle> FromStreamLater(Stream stream, uint checksum = 0) =>
        Later(() => Open(new BundleBytes(stream), checksum, "a bundle from a stream"));

    public string Name => store.Name;

    /// <summary>Paths without endings. `Load` also takes the last part of a path alone, in any case of letters.</summary>
    public IReadOnlyList<string> AssetNames => store.AssetNames;

    /// <summary>Names for `EngineScene.Load`; they hold as long as the bundle is loaded.</summary>
    public IReadOnlyList<string> SceneNames => store.SceneNames;

    public T? Load<T>(string name)
        where T : class => (T?)Load(name, typeof(T));

    public object? Load(string name, Type type) => store.Load(store.PathOf(name), type);

    public Pending<T> LoadLater<T>(string name)
        where T : class => store.LoadLater<T>(store.PathOf(name), typeof(T));

    public Pending<object> LoadLater(string name, Type type) => store.LoadLater<object>(store.PathOf(name), type);

    /// <summary>With `assetsToo` everything that was loaded from it goes as well, used or not.</summary>
    public void Unload(bool assetsToo)
    {
        lock (Gate)
            stores = Array.FindAll(stores, other => other != store);
        if (assetsToo)
            store.FreeAll();
        store.Dispose();
    }

    /// <summary>The stores of all loaded bundles.</summary>
    internal static AssetStore[] Stores => stores;

    internal static void UnloadAll()
    {
        foreach (var store in stores)
            ((BundleStore)store).Dispose();
        stores = [];
    }

    static BundleStore OpenFile(string path, uint checksum, long offset)
    {
        var file = new FileStream(
            path,
            FileMode.Open,
            FileAccess.Read,
            FileShare.Read | FileShare.Delete,
            bufferSize: 0
        );
        file.Position = offset;
        return Open(new BundleBytes(file), checksum, path);
    }

    static BundleStore Open(BundleBytes bytes, uint checksum, string what)
    {
        try
        {
            if (checksum != 0 && bytes.Checksum() != checksum)
                throw new InvalidDataException("its checksum is wrong");
            return new BundleStore(bytes);
        }
        catch (Exception error)
        {
            bytes.Dispose();
            throw new InvalidDataException($"{what} can't be loaded: {error.Message}", error);
        }
    }

    static Bundle? Try(Func<BundleStore> open)
    {
        try
        {
            return new Bundle(open());
        }
        catch (Exception error) when (error is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            EngineLog.Write(LogKind.Warning, error.Message);
            return null;
        }
    }

    static Pending<Bundle> Later(Func<BundleStore> open) => Background.Run<Bundle>(LogKind.Warning, () =>
        {
            var store = open();
            return () => new Bundle(store);
        });
}
