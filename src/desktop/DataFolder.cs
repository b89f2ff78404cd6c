namespace Desktop;

/// Where the program writes all that it writes. Who only tries something, without a folder of his own, leaves nothing behind.
sealed class DataFolder : IDisposable
{
    readonly bool isTemporary;

    public DataFolder(StartOptions options)
    {
        isTemporary = options.DataFolder is null && (options.NewUser || options.Part is not null);
        Path = isTemporary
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

    public void Dispose()
    {
        if (isTemporary)
            Directory.Delete(Path, recursive: true);
    }
}
