namespace LocalServers.Assets;

/// <summary>Keeps other programs, and other threads of this one, from doing the same at the same time.</summary>
static class FileLock
{
    const int Pause = 20;

    /// <summary>How Linux, macOS and Windows say that somebody else has a file.</summary>
    static readonly int[] InUse = [11, 35, unchecked((int)0x80070020), unchecked((int)0x80070021)];

    /// <summary>Waits until nobody else has the file. It is free again when the result is disposed, or when this program ends.</summary>
    public static IDisposable Take(string file, FileOptions options = FileOptions.None)
    {
        while (true)
            try
            {
                return new FileStream(file, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None, 1, options);
            }
            catch (IOException error) when (InUse.Contains(error.HResult))
            {
                Thread.Sleep(Pause);
            }
    }
}
