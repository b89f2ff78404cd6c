namespace Desktop;

/// Where the program writes all that it writes. That of a new user is gone at the end.
sealed class DataFolder : IDisposable
{
    readonly bool isTemporary;

    public DataFolder(StartOptions options)
    {
        isTemporary = options.NewUser && options.DataFolder is null;
        Path = isTemporary
            ? Directory.CreateTempSubdirectory("brevant-").FullName
            : options.DataFolder ?? System.IO.Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData), "Brevant");
        if (options.NewUser && !isTemporary)
            Path = EmptyPlace(System.IO.Path.Combine(Path, "new-user"));
        Directory.CreateDirectory(Path);
    }

    /// Only the program's own folder is ever emptied, never the one that was named.
    static string EmptyPlace(string path)
    {
        if (Directory.Exists(path))
            Directory.Delete(path, recursive: true);
        return path;
    }

    public string Path { get; }

    public void Dispose()
    {
        if (isTemporary)
            Directory.Delete(Path, recursive: true);
    }
}
