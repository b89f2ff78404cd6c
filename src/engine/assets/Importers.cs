namespace Engine;

/// <summary>Makes an asset of a file's bytes, by its ending; built-in files and bundles ask the same ones.</summary>
internal static class Importers
{
    static readonly List<Importer> All = [];

    /// <summary>
    /// For all files with this ending (".png"). `read` gets the path without it, and throws with a text that names what is wrong in the file.
    /// With `anyThread` it may be called beside the main thread, on several at once.
    /// </summary>
    public static void Add<T>(string ending, Func<string, ReadOnlyMemory<byte>, T> read, bool anyThread = false)
        where T : class =>
        Add(new Importer(ending, typeof(T), (path, bytes, _) => Steps.Once(() => read(path, bytes)), anyThread));

    /// <summary>For what would stop a frame: `begin` does beside the main thread what can be done there, and returns the steps for the main one.</summary>
    public static void AddInSteps<T>(string ending, Func<string, ReadOnlyMemory<byte>, IEnumerator<T?>> begin)
        where T : class => Add(new Importer(ending, typeof(T), (path, bytes, _) => begin(path, bytes), false));

    /// <summary>The same for assets whose class the caller names: `read` makes one of the type that was asked for, or none when the file is of another kind.</summary>
    public static void AddFamily<T>(string ending, Func<string, ReadOnlyMemory<byte>, Type, T?> read)
        where T : class =>
        Add(
            new Importer(ending, typeof(T), (path, bytes, asked) => Steps.Once(() => read(path, bytes, asked)), false)
            {
                IsFamily = true,
            }
        );

    static void Add(Importer importer)
    {
        lock (All)
        {
            All.RemoveAll(old => old.Ending == importer.Ending && old.Makes == importer.Makes);
            All.Add(importer);
        }
    }

    /// <summary>Those that can make it, in the order in which they were added; a plain text comes last, since any file can be one.</summary>
    public static List<Importer> For(Type asked)
    {
        lock (All)
        {
            var found = All.FindAll(importer => importer.CanMake(asked) && importer.Makes != typeof(TextAsset));
            found.AddRange(All.FindAll(importer => importer.CanMake(asked) && importer.Makes == typeof(TextAsset)));
            return found;
        }
    }
}

internal sealed record Importer(
    string Ending,
    Type Makes,
    Func<string, ReadOnlyMemory<byte>, Type, IEnumerator<object?>> Begin,
    bool AnyThread
)
{
    public bool IsFamily { get; init; }

    public bool CanMake(Type asked) => Makes.IsAssignableTo(asked) || IsFamily && asked.IsAssignableTo(Makes);
}
