/*
 * Downloads a file by way of a temporary one beside its target. Start queues Prepare on the thread
 * pool; Downloading waits for its flag, sends the call, polls it, and lets Place put the file
 * where it belongs. Finish disposes what is still open and deletes a leftover temporary file.
 * Subclasses can replace Prepare, Send and Place without touching this sequence.
 */
using System.Collections;

namespace Quorix.FileDownload;

/// <summary>Streams the answer into a temporary file and then puts that in its place.</summary>
public class WebRequestCacheFileDownload : DownloadMethod
{
    /// <summary>One preparation at a time in the whole program.</summary>
    static readonly Lock staticLockObject = new();

    protected WebCall? webRequest;
    string fullFilePath = "";
    string? tempCachePath;
    /// <summary>
    /// Written by the pool thread and read by the coroutine. Being volatile, it also guarantees
    /// that requestUri is visible once it reads true.
    /// </summary>
    volatile bool preparationCompleted;
    Uri requestUri = null!;
    bool downloadSuccess;

    public override float GetProgress() => downloadSuccess ? 1 : webRequest?.Progress ?? 0;

    protected override void Start()
    {
        fullFilePath = GetCreateFilePath();
        tempCachePath = fullFilePath + "__tmp";
        // Must be reset before the work is queued; afterwards it could overwrite the true that
        // Prepare has already set.
        preparationCompleted = false;
        downloadSuccess = false;
        ThreadPool.QueueUserWorkItem(_ => Prepare());
    }

    protected override IEnumerator Downloading()
    {
        while (!preparationCompleted)
            yield return null;
        try
        {
            webRequest = Send(requestUri, tempCachePath!);
        }
        catch (Exception error)
        {
            Failed(new CreateRequestException("failed create webrequest.", error));
            yield break;
        }

        var lastBytes = 0L;
        var lastProgress = 0f;
        while (true)
        {
            // Read before the byte count: if the call ended between the two reads in the other
            // order, its last bytes would go unreported.
            var done = webRequest.IsDone;
            var bytes = webRequest.Received;
            // Reports only the growth: counts of 100, 250 and 250 give 100, 150 and 0.
            ReportDownloadBytes(bytes - lastBytes);
            lastBytes = bytes;
            if (done)
                break;
            // Only progress beyond the highest value so far postpones the time-out, so a stalled
            // transfer still runs into it.
            if (webRequest.Progress > lastProgress)
            {
                lastProgress = webRequest.Progress;
                PostponeTimeOut();
            }
            if (CheckTimeOut())
            {
                Failed(new DownloadTimeOutException());
                yield break;
            }
            yield return null;
        }
        // A call can end without an error and still leave no file; that counts as a failed request
        // too.
        if (webRequest.Error is not null || !File.Exists(tempCachePath))
        {
            Failed(new WebRequestException(webRequest));
            yield break;
        }
        // Set before the call is dropped, so that GetProgress stays at 1 instead of falling back
        // to 0.
        downloadSuccess = true;
        WebRequestHelper.Abort(webRequest);
        webRequest = null;
        yield return null;

        try
        {
            Place(tempCachePath, fullFilePath);
        }
        catch (Exception error)
        {
            Failed(new MoveFileException(error));
        }
    }

    protected override void Finish()
    {
        if (webRequest is not null)
            WebRequestHelper.Abort(webRequest);
        webRequest = null;
        // After a success the file has already been moved or deleted, so only a failed or dropped
        // download has something to delete here. Clearing the field first makes a second call do
        // nothing.
        var leftover = tempCachePath;
        tempCachePath = null;
        if (leftover is null || !File.Exists(leftover))
            return;
        try
        {
            File.Delete(leftover);
        }
        catch (Exception error)
        {
            Failed(new DeleteFileException(error));
        }
    }

    protected virtual WebCall Send(Uri uri, string cachePath) =>
        WebRequestHelper.SendRequest(Downloader, uri, cachePath);

    protected virtual void Place(string temporary, string path)
    {
        if (Downloader.HeaderSize < 1)
        {
            File.Move(temporary, path, overwrite: true);
            return;
        }
        // Goes through memory, because the strategy writes the version along with the content. The
        // temporary file is deleted last; if writing fails, Finish removes it.
        Downloader.Caching.WriteFile(path, info.Version, File.ReadAllBytes(temporary));
        File.Delete(temporary);
    }

    protected virtual void Prepare()
    {
        lock (staticLockObject)
            PrepareAlone();
    }

    protected void PrepareAlone()
    {
        if (!TryDeleteCacheFile(info.RelativeFilePath) || !TryCreateDirectoryIfNeeded(info.RelativeFilePath))
            return;
        try
        {
            requestUri = new Uri(info.RequestUrl, UriKind.Absolute);
        }
        catch (Exception error)
        {
            Failed(new CreateRequestException("failed create uri.", error));
            return;
        }
        // Must stay the last step. After a failure above it remains false, so Downloading doesn't
        // send anything.
        preparationCompleted = true;
    }
}
