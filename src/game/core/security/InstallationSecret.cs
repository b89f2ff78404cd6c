using System.Security.Cryptography;

namespace Quorix;

/// <summary>Random bytes of this installation, made on first use and kept in a file that only its user can read. Any thread may ask.</summary>
public static class InstallationSecret
{
    static readonly Lock Making = new();

    public static byte[] Get(string name, int size)
    {
        var file = Path.Combine(Device.DataFolder, "secrets", name);
        lock (Making)
        {
            if (File.Exists(file) && File.ReadAllBytes(file) is { } kept && kept.Length == size)
                return kept;
            return Make(file, size);
        }
    }

    static byte[] Make(string file, int size)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        var made = RandomNumberGenerator.GetBytes(size);
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows())
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        // The file only gets its final name once it is complete.
        using (var stream = new FileStream(file + ".new", options))
            stream.Write(made);
        File.Move(file + ".new", file, true);
        return made;
    }
}
