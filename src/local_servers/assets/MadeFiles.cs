namespace LocalServers.Assets;

/// <summary>What recipes have made, kept outside of the data folder so that all checkouts and data folders of this machine share it.</summary>
static class MadeFiles
{
    static readonly TimeSpan Kept = TimeSpan.FromDays(30);

    static readonly Lock Gate = new();

    static string Folder => Path.Combine(ServerSettings.UsualFolder, "made");

    public static bool Has(string path, string stamp) => Packer.HasBytes(Path.Combine(Folder, stamp, path));

    /// <summary>The file of this stamp; made when it isn't there.</summary>
    public static byte[] Get(string path, string stamp, Func<byte[]> make)
    {
        var file = Path.Combine(Folder, stamp, path);
        if (Packer.HasBytes(file))
            return File.ReadAllBytes(file);
        lock (Gate)
        {
            if (!Directory.Exists(Path.Combine(Folder, stamp)))
                RemoveOld();
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        }
        // Whoever needs the same file meanwhile waits for it.
        using var alone = FileLock.Take($"{file}.lock", FileOptions.DeleteOnClose);
        if (Packer.HasBytes(file))
            return File.ReadAllBytes(file);
        var made = make();
        var fresh = $"{file}.{Guid.NewGuid():N}";
        File.WriteAllBytes(fresh, made);
        File.Move(fresh, file, overwrite: true);
        return made;
    }

    /// <summary>Removes files of programs that nobody builds any more.</summary>
    static void RemoveOld()
    {
        Directory.CreateDirectory(Folder);
        foreach (var old in Directory.GetDirectories(Folder))
            if (Directory.GetLastWriteTimeUtc(old) < DateTime.UtcNow - Kept)
                Directory.Delete(old, recursive: true);
    }
}
