namespace Engine;

/// Makes an asset of a file's bytes, by its ending; built-in files and bundles ask the same ones.
internal static class Importers
{
    static readonly List<Importer> All = [];

    /// For all files with this ending (".png"). `read` gets the path without it, and throws with a text that names what is wrong in the file.
    /// With `anyThread` it may be called beside the main thread, on several at once.
    public static void Add<T>(string ending, Func<string, ReadOnlyMemory<byte>, T> read, bool anyThread = false) where T : class =>
        Add(new Importer(ending, typeof(T), (path, bytes, _) => read(path, bytes), anyThread));

    /// The same for assets whose class the caller names: `read` makes one of the type that was asked for.
    public static void AddFamily<T>(string ending, Func<string, ReadOnlyMemory<byte>, Type, T> read) where T : class =>
        Add(new Importer(ending, typeof(T), read, false) { IsFamily = true });

    static void Add(Importer importer)
    {
        lock (All)
        {
            All.RemoveAll(old => old.Ending == importer.Ending && old.Makes == importer.Makes);
            All.Add(importer);
        }
    }

    /// Those that can make it, in the order in which they were added.
    public static List<Importer> For(Type asked)
    {
        lock (All)
            return All.FindAll(importer => importer.CanMake(asked));
    }
}

internal sealed record Importer(string Ending, Type Makes, Func<string, ReadOnlyMemory<byte>, Type, object> Read, bool AnyThread)
{
    public bool IsFamily { get; init; }

    public bool CanMake(Type asked) => Makes.IsAssignableTo(asked) || IsFamily && asked.IsAssignableTo(Makes);
}
