/*
 * Finds, checks and deletes the cached files of a downloader, while the caching strategy decides
 * their names and how a version is recognised. Versions found on disk are remembered in
 * checkedFileVersion, so repeated checks need no file access. Every deletion must therefore drop
 * the matching entries as well, under the dictionary's lock. Paths given to the version check and
 * to the deletions pass IsInside before the disk is touched.
 */
namespace Quorix;

// The files that a downloader keeps. Paths may come from a server, so none leads out of the cache directory.
public sealed partial class FileDownloader
{
    /// <summary>
    /// Five attempts have four pauses between them, so a listing that keeps failing blocks its
    /// thread for 2 seconds before the exception gets out.
    /// </summary>
    const int ListAttempts = 5;
    const int ListPauseMilliseconds = 500;

    public readonly string cacheDirectoryPath;

    /// <summary>By a file's full path, the version that was found there. Lock it: preparing a download removes entries on another thread.</summary>
    readonly Dictionary<string, string> checkedFileVersion = [];

    public string CombineDir(string relativeFilePath) => Path.Combine(m_Directory, relativeFilePath);

    public string GetFullFilePath(string relativeFilePath) => Path.Combine(cacheDirectoryPath, relativeFilePath);

    public static string GetFilePathWithVersion(string relativeFilePath, string version) =>
        relativeFilePath + "." + version;

    public string GetFullFilePathWithVersion(string relativeFilePath, string version) =>
        GetFullFilePath(GetFilePathWithVersion(relativeFilePath, version));

    /// <summary>Returns whether this version of the file is in the cache.</summary>
    public bool CheckCacheFileVersion(string relativeFilePath, string version)
    {
        if (!IsInside(relativeFilePath, version))
            return false;
        var fullPath = m_Caching.GetFullPath(relativeFilePath, version);
        // Only hits are remembered; a miss looks at the disk each time. The lock is released
        // before CheckExists, so that reading a file does not hold up other threads.
        lock (checkedFileVersion)
            if (checkedFileVersion.GetValueOrDefault(fullPath) == version)
                return true;
        if (!m_Caching.CheckExists(fullPath, version))
            return false;
        lock (checkedFileVersion)
            checkedFileVersion[fullPath] = version;
        return true;
    }

    /// <summary>Deletes all versions of the file. Any thread may call.</summary>
    public void DeleteCacheFile(string relativeFilePath)
    {
        if (!IsInside(relativeFilePath))
            return;
        var path = m_Caching.GetFullPath(relativeFilePath, "");
        var directory = Path.GetDirectoryName(path);
        // Without this check, a missing directory would send GetFiles through all its attempts and
        // pauses and then throw.
        if (!Directory.Exists(directory))
            return;
        Delete(path);
        // The pattern only narrows the listing, and CheckFileName has the last word. When versions
        // are in the name, ui/a.png removes a.png.v1 and a.png.v2 from ui. Errors from deleting
        // reach the caller, and DownloadMethod turns them into a failed attempt.
        foreach (var file in GetFiles(directory, m_Caching.GetFileNamePattern(relativeFilePath)))
            if (m_Caching.CheckFileName(relativeFilePath, Path.GetFileName(file)))
                Delete(file);
    }

    public void RemoveCache(string relativePath)
    {
        if (!IsInside(relativePath))
            return;
        RemoveDirectory(GetFullFilePath(relativePath));
        // Entries are not sorted by directory, so all are dropped. Files that remain are simply
        // checked on disk again.
        lock (checkedFileVersion)
            checkedFileVersion.Clear();
    }

    /// <summary>
    /// Unlike RemoveAllCache, this leaves an empty directory with its marker in place.
    /// </summary>
    public void RemoveCache()
    {
        RemoveAllCache();
        InitCacheDirectory();
    }

    /// <summary>The directory goes too; the next download makes what it needs.</summary>
    public void RemoveAllCache()
    {
        RemoveDirectory(cacheDirectoryPath);
        lock (checkedFileVersion)
            checkedFileVersion.Clear();
    }

    void InitCacheDirectory()
    {
        Directory.CreateDirectory(cacheDirectoryPath);
        TryCreateNoMedia(cacheDirectoryPath);
    }

    /// <summary>Keeps the pictures out of the device's gallery.</summary>
    static void TryCreateNoMedia(string path)
    {
        try
        {
            var marker = Path.Combine(path, ".nomedia");
            if (!File.Exists(marker))
                File.Create(marker).Dispose();
        }
        catch (Exception error)
        {
            // Only logged, because the cache works without the marker.
            Log.Error("failed to create .nomedia. {0}", error);
        }
    }

    /// <summary>
    /// Resolves ".." before comparing, and the added separator keeps out siblings: with the cache
    /// at /c, both ../x and ../c2/x are refused, and so is /c itself. The version may hold no
    /// separator because it can become part of the file name. The prefix only matches if
    /// cacheDirectoryPath is a full, normalised path without a trailing separator.
    /// </summary>
    bool IsInside(string relativeFilePath, string version = "") =>
        version.AsSpan().IndexOfAny('/', '\\') < 0
        && Path.GetFullPath(GetFullFilePath(relativeFilePath))
            .StartsWith(cacheDirectoryPath + Path.DirectorySeparatorChar, StringComparison.Ordinal);

    void Delete(string path)
    {
        if (!File.Exists(path))
            return;
        File.Delete(path);
        lock (checkedFileVersion)
            checkedFileVersion.Remove(path);
    }

    static string[] GetFiles(string directory, string pattern)
    {
        for (var attempt = 1; ; attempt++)
            try
            {
                return Directory.GetFiles(directory, pattern);
            }
            catch (Exception) when (attempt < ListAttempts)
            {
                Thread.Sleep(ListPauseMilliseconds);
            }
    }

    /// <summary>Removes as much as it can; the log has the rest.</summary>
    static void RemoveDirectory(string directoryPath)
    {
        if (!Directory.Exists(directoryPath))
            return;
        // Files go one by one first, so that one which cannot be deleted does not keep the others.
        foreach (var file in Directory.GetFiles(directoryPath, "*", SearchOption.AllDirectories))
            Try(() => File.Delete(file));
        Try(() => Directory.Delete(directoryPath, recursive: true));
    }

    /// <summary>
    /// Swallows the error after logging it, which lets RemoveDirectory carry on with the next file.
    /// </summary>
    static void Try(Action remove)
    {
        try
        {
            remove();
        }
        catch (Exception error)
        {
            Log.Error(
                error is UnauthorizedAccessException
                    ? "[System.UnauthorizedAccessException] message = {0}"
                    : "[System.Exception] message = {0}",
                error.Message
            );
        }
    }
}
