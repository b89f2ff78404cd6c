/*
 * Ties a download method to the linked list of contexts that wait for its result. Init comes
 * first, Start runs the first step, and each Update runs one more and passes the progress on. When
 * Update returns true, the outcome still has to be handed out through TriggerSuccess or
 * TriggerError. Failed only records an error, so it can be called from within a step without
 * running the callers' callbacks.
 */
using System.Collections;

namespace Quorix.FileDownload;

/// <summary>One download, waiting or running, with all who wait for it. It is also the lock between the download's steps and its preparation on another thread.</summary>
public sealed class DownloadRequestInfo
{
    DownloadMethod method = null!;
    IEnumerator? downloading;
    /// <summary>
    /// Head and tail of a list chained through Next. Both are null once the contexts have been
    /// taken.
    /// </summary>
    DownloadRequestContext? contexts,
        lastContext;
    FileDownloaderException? error;

    public string RequestUrl { get; private set; } = "";
    public string RelativeFilePath { get; private set; } = "";
    public string Version { get; private set; } = "";
    public int Priority { get; private set; }
    public int SubPriority { get; private set; }
    public bool hasError { get; private set; }
    public FileDownloader Downloader { get; private set; } = null!;
    public bool IsNotStartedLoading => downloading is null;

    public void Init(FileDownloader downloader, DownloadMethod method, DownloadRequestContext context)
    {
        Downloader = downloader;
        this.method = method;
        method.SetRequestInfo(this);
        contexts = lastContext = context;
    }

    public void SetRequestFileInfo(string url, string path, string version)
    {
        RequestUrl = url;
        RelativeFilePath = path;
        Version = version;
    }

    public void SetPriority(int priority, int subPriority)
    {
        Priority = priority;
        SubPriority = subPriority;
    }

    public void Join(DownloadRequestContext context)
    {
        // Appending at the tail keeps the order of arrival without walking the list.
        if (lastContext is null)
            contexts = context;
        else
            lastContext.Next = context;
        lastContext = context;
    }

    public void Start()
    {
        // Set before the first step, so that IsNotStartedLoading is already false while it runs.
        // The step's result is not needed: a method that has ended returns false again in Update.
        downloading = method;
        downloading.MoveNext();
    }

    /// <summary>Returns true once it has ended.</summary>
    public bool Update()
    {
        if (downloading is null)
            return false;
        var goesOn = downloading.MoveNext();
        // Also runs after the last step, so the waiting contexts get the final progress before the
        // outcome.
        NotifyProgress(method.GetProgress());
        return !goesOn;
    }

    public void NotifyProgress(float progress)
    {
        for (var context = contexts; context is not null; context = context.Next)
            context.NotifyProgress(progress);
    }

    public void Abort() => method.Abort();

    public void Failed(FileDownloaderException exception)
    {
        error = exception;
        hasError = true;
        exception.SetRequestInfo(this);
    }

    public void TriggerError(FileDownloaderException exception)
    {
        Failed(exception);
        TriggerError();
    }

    /// <summary>
    /// Hands out the error that Failed recorded, so Failed has to come first; the overload with an
    /// exception does both.
    /// </summary>
    public void TriggerError()
    {
        hasError = true;
        for (var context = TakeContexts(); context is not null; context = context.Next)
            context.Fail(error);
    }

    public void TriggerSuccess()
    {
        var path = method.GetCreateFilePath();
        for (var context = TakeContexts(); context is not null; context = context.Next)
            context.Success(path);
    }

    /// <summary>
    /// Empties the list before any context is completed, so a second trigger finds nobody and none
    /// is completed twice.
    /// </summary>
    DownloadRequestContext? TakeContexts()
    {
        var first = contexts;
        contexts = lastContext = null;
        return first;
    }
}

/// <summary>The more urgent first, then the earlier.</summary>
public sealed class DownloadRequestInfoPriorityComparer : IComparer<DownloadRequestInfo>
{
    /// <summary>
    /// Smaller numbers sort first, and SubPriority decides only between equal priorities: (1, 9)
    /// comes before (2, 0). Equal pairs compare as 0.
    /// </summary>
    public int Compare(DownloadRequestInfo? x, DownloadRequestInfo? y) =>
        (x!.Priority, x.SubPriority).CompareTo((y!.Priority, y.SubPriority));
}
