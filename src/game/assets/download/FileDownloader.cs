/*
 * Turns requests for files into downloads that run in a fixed number of slots. Request answers
 * from the cache where it can, and otherwise joins a scheduled download of the same path or queues
 * a new one. Update first finishes what is done and then moves queued entries into free slots. An
 * entry is in scheduledToDownload while it waits and while it runs, so both can be joined;
 * requestQueue holds just the waiting ones.
 */
using System.Security.Cryptography.X509Certificates;
using Quorix.FileDownload;
using Quorix.Logging;

namespace Quorix;

/// <summary>
/// Fetches files into one cache directory, the urgent ones first and several at once. Who asks for the same file shares its download.
/// Call it on the main thread; only single files may be removed from any thread.
/// </summary>
public sealed partial class FileDownloader
{
    public static readonly LogContext Log = FileDownloadManager.Log;

    readonly FileDownloadManager m_Manager;
    readonly string m_Directory;
    readonly FileDownloaderConfig m_Config;
    /// <summary>
    /// Min is the next to start. The order depends on the priorities of the entries, so an entry
    /// must be taken out before its priority changes.
    /// </summary>
    readonly SortedSet<DownloadRequestInfo> requestQueue = new(new DownloadRequestInfoPriorityComparer());
    readonly Dictionary<string, DownloadRequestInfo> scheduledToDownload = new(512);
    /// <summary>
    /// One element per slot, null when free. The length is taken from Concurrency once, so a later
    /// change of the config has no effect; with 0 nothing would start.
    /// </summary>
    readonly DownloadRequestInfo?[] currentDownloads;
    readonly CachingStrategy m_Caching;
    /// <summary>
    /// Grows with each new request, so that entries of equal priority still differ: a SortedSet
    /// refuses an element that compares equal to one it holds.
    /// </summary>
    int currentSubPriority;
    bool m_Aborted;

    public FileDownloader(FileDownloaderConfig config)
    {
        m_Config = config;
        m_Directory = config.Directory;
        m_Manager = FileDownloadManager.Acquire(this);
        m_Caching = config.Caching();
        m_Caching.SetDownloader(this);
        currentDownloads = new DownloadRequestInfo?[config.Concurrency];
        cacheDirectoryPath = Path.GetFullPath(Path.Combine(config.RootDirectory, config.Directory));
        InitCacheDirectory();
    }

    public FileDownloaderConfig Config => m_Config;
    public CachingStrategy Caching => m_Caching;
    public int HeaderSize => m_Caching.HeaderSize;
    public Func<Uri, X509Chain, bool>? CertificateHandler => m_Config.CertificateHandler;

    /// <summary>Requests a file. One that is cached in this version is returned at once.</summary>
    public DownloadRequestContext Request(
        string requestUrl,
        string relativeFilePath,
        string version,
        int priority,
        bool ignoreCacheCheck = false
    )
    {
        // Comes before the cache lookup, and holds with ignoreCacheCheck too, because paths on
        // disk are built from these two strings.
        if (!IsInside(relativeFilePath, version))
            return Refuse(requestUrl, relativeFilePath, version);
        if (!ignoreCacheCheck && CheckCacheFileVersion(relativeFilePath, version))
            return new DownloadRequestContext(m_Caching.GetFullPath(relativeFilePath, version));

        var context = new DownloadRequestContext();
        if (scheduledToDownload.TryGetValue(relativeFilePath, out var scheduled))
        {
            RaisePriority(scheduled, priority);
            scheduled.Join(context);
            return context;
        }
        var info = new DownloadRequestInfo();
        info.Init(this, m_Config.Method(), context);
        info.SetRequestFileInfo(requestUrl, relativeFilePath, version);
        info.SetPriority(priority, currentSubPriority++);
        requestQueue.Add(info);
        scheduledToDownload.Add(relativeFilePath, info);
        return context;
    }

    /// <summary>Stops the downloader for good. Waiting requests fail; running ones are dropped without a callback.</summary>
    public void Abort()
    {
        if (m_Aborted)
            return;
        m_Aborted = true;
        m_Manager.Release(this);
        var error = new AbortRequestException();
        // Goes over a copy, because the loop removes from the set.
        foreach (var info in requestQueue.ToArray())
        {
            info.TriggerError(error);
            requestQueue.Remove(info);
        }
        for (var i = 0; i < currentDownloads.Length; i++)
        {
            currentDownloads[i]?.Abort();
            currentDownloads[i] = null;
        }
    }

    /// <summary>Called in each frame.</summary>
    public void Update()
    {
        // Finished downloads come first, so the loop below can refill their slots in the same
        // call, even with a file that a callback has just requested.
        for (var i = 0; i < currentDownloads.Length; i++)
            if (currentDownloads[i] is { } info && info.Update())
                Finish(i, info);
        for (var i = 0; i < currentDownloads.Length && requestQueue.Count > 0; i++)
            if (currentDownloads[i] is null && TakeNext() is { } next)
            {
                currentDownloads[i] = next;
                next.Start();
            }
    }

    void Finish(int slot, DownloadRequestInfo info)
    {
        // Slot and schedule are cleared before the callbacks, so a callback that requests this
        // path again doesn't join the finished download.
        currentDownloads[slot] = null;
        scheduledToDownload.Remove(info.RelativeFilePath);
        if (info.hasError)
            info.TriggerError();
        else
            info.TriggerSuccess();
    }

    DownloadRequestInfo? TakeNext()
    {
        while (requestQueue.Min is { } next)
        {
            requestQueue.Remove(next);
            if (!next.hasError)
                return next;
        }
        return null;
    }

    void RaisePriority(DownloadRequestInfo info, int priority)
    {
        // A lower number is more urgent, and Remove fails for a download that already runs. If 2
        // is queued, a request with 0 moves it forward, and a later one with 1 changes nothing.
        if (priority >= info.Priority || !requestQueue.Remove(info))
            return;
        info.SetPriority(priority, info.SubPriority);
        requestQueue.Add(info);
    }

    /// <summary>
    /// The info is never queued; it just carries the path and the URL into the exception.
    /// </summary>
    static DownloadRequestContext Refuse(string requestUrl, string relativeFilePath, string version)
    {
        var info = new DownloadRequestInfo();
        info.SetRequestFileInfo(requestUrl, relativeFilePath, version);
        var error = new CreateRequestException(
            "failed create uri.",
            new ArgumentException($"{relativeFilePath} {version} lies outside of the cache")
        );
        error.SetRequestInfo(info);
        return new DownloadRequestContext(error);
    }
}
