namespace Desktop;

/// Where the program writes all that it writes. Who only tries something, without a folder of his own, leaves nothing behind.
sealed class DataFolder : IDisposable
{
    public DataFolder(StartOptions options)
    {
        IsTemporary = options.DataFolder is null && (options.NewUser || options.Part is not null);
        Path = IsTemporary
            ? Directory.CreateTempSubdirectory("brevant-").FullName
            : options.DataFolder
                ?? System.IO.Path.Combine(
                    Environment.GetFolderPath(
                        Environment.SpecialFolder.LocalApplicationData,
                        Environment.SpecialFolderOption.DoNotVerify
                    ),
                    "Brevant"
                );
    }

    public string Path { get; }

    public bool IsTemporary { get; }

    public void Dispose()
    {
        if (IsTemporary)
            Directory.Delete(Path, recursive: true);
    }
}
