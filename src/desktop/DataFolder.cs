using LocalServers;

namespace Desktop;

/// <summary>Where the program writes all that it writes. Who only tries something, without a folder of his own, leaves nothing behind.</summary>
sealed class DataFolder : IDisposable
{
    /// <summary>Held as long as the game runs: two games in one folder would take files from each other.</summary>
    readonly FileStream mark;

    public DataFolder(StartOptions options)
    {
        IsTemporary = options.DataFolder is null && (options.NewUser || options.Part is not null);
        Path = IsTemporary
            ? Directory.CreateTempSubdirectory("brevant-").FullName
            : options.DataFolder ?? ServerSettings.UsualFolder;
        Directory.CreateDirectory(Path);
        try
        {
            mark = new FileStream(
                System.IO.Path.Combine(Path, "running"),
                FileMode.OpenOrCreate,
                FileAccess.ReadWrite,
                FileShare.None
            );
        }
        catch (IOException)
        {
            throw new InvalidOperationException(
                $"The game runs already, with {Path}. Another one beside it needs a folder of its own: --data DIR"
            );
        }
    }

    public string Path { get; }

    public bool IsTemporary { get; }

    public void Dispose()
    {
        mark.Dispose();
        if (!IsTemporary)
            return;
        try
        {
            Directory.Delete(Path, recursive: true);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // Who closes the window early leaves servers that still start and write there. The system clears its temporary files itself.
        }
    }
}
