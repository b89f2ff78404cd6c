namespace Engine;

/// What the program carries with it, by a path without ending such as "UI/UIDialog".
/// A template is asked for as `SceneObject`, or as the component that stands at its root.
public static class BuiltIn
{
    static AssetFolder folder = new("");

    /// None when nothing of that kind is there; an error that names the file when it can't be read.
    public static T? Load<T>(string path) where T : class => (T?)folder.Load(path, typeof(T));
    public static Pending<T> LoadLater<T>(string path) where T : class => throw null!;
    /// Also from the folders in it, in the order of their paths.
    public static IReadOnlyList<T> LoadAll<T>(string folder) where T : class => [.. BuiltIn.folder.PathsIn(folder).Select(Load<T>).OfType<T>()];
    /// Frees what nobody holds any more, from bundles too.
    public static Pending FreeUnused() => throw null!;

    internal static void Open(string contentFolder)
    {
        folder = new AssetFolder(contentFolder);
        foreach (string ending in new[] { ".txt", ".csv", ".json", ".xml", ".bytes" })
            Importers.Add(ending, (path, bytes) => new TextAsset("", bytes), anyThread: true);
    }

    /// What a file refers to by its path.
    internal static object? Load(string path, Type type) => folder.Load(path, type);
}
