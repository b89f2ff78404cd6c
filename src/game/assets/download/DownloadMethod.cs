/*
 * Runs a download as a small state machine: Begin starts the transport, Process advances the
 * enumerator from Downloading, and DoFinish cleans up. SetRequestInfo must come before the first
 * MoveNext, since the request info is both the lock and the source of the settings. Failed either
 * puts the machine back to Initialize for another attempt or aborts it and records the error in
 * the request info. A subclass supplies the transport and reports its errors through Failed.
 */
using System.Collections;
using Quorix.Logging;

namespace Quorix.FileDownload;

/// <summary>Carries out one download, a step in each frame: the downloader moves it on as an enumerator. It starts over while retries are left.</summary>
public abstract class DownloadMethod : IEnumerator
{
    public enum Step
    {
        Initialize = 0,
        Processing = 1,
        Finished = 2,
    }

    public static readonly Func<DownloadMethod> WWWCacheFileDownload = () => new WWWCacheFileDownload();
    public static readonly Func<DownloadMethod> WebRequestCacheFileDownload = () => new WebRequestCacheFileDownload();

    protected static readonly LogContext Log = FileDownloadManager.Log;

    Step step = Step.Initialize;
    IEnumerator? innerProc;
    bool aborted;
    /// <summary>
    /// Tells Process that the attempt ended in a restart, not in the end of the download.
    /// </summary>
    bool retry;
    int retryNum;
    double timeOutAt;

    protected DownloadMethod() => Diagnostics.IncTotalDownloadCount();

    protected DownloadRequestInfo info { get; private set; } = null!;
    protected FileDownloader Downloader => info.Downloader;
    public object? Current => innerProc?.Current;

    public void SetRequestInfo(DownloadRequestInfo info) => this.info = info;

    public bool MoveNext()
    {
        // Failed takes the same lock, so a failure from another thread waits until the current
        // step is over. The lock is reentrant, so a step may call Failed itself.
        lock (info)
            return step switch
            {
                Step.Initialize => Begin(),
                Step.Processing => Process(),
                _ => false,
            };
    }

    public void Reset() { }

    public void Abort()
    {
        aborted = true;
        // Before the first step, or between two attempts, there is no running transport to finish;
        // the flag alone makes Begin return false.
        if (step == Step.Processing)
            DoFinish();
    }

    /// <summary>Starts over when another attempt may help and is left; else ends the request with this error. Any thread may call.</summary>
    public void Failed(FileDownloaderException exception)
    {
        lock (info)
        {
            if (exception.IsRetryable && IsRetryable())
            {
                Retry();
                return;
            }
            Abort();
            info.Failed(exception);
        }
    }

    public string GetCreateFilePath() => Downloader.Caching.GetFullPath(info.RelativeFilePath, info.Version);

    public virtual float GetProgress() => 0;

    /// <summary>Begins the transport.</summary>
    protected abstract void Start();

    /// <summary>The transport's steps, one for each frame.</summary>
    protected abstract IEnumerator Downloading();

    /// <summary>Frees the transport and deletes what it left behind.</summary>
    protected abstract void Finish();

    /// <summary>
    /// With AutoRetry at 2, failures at retryNum 0 and 1 start over and the third ends the request:
    /// three attempts in all.
    /// </summary>
    protected virtual bool IsRetryable() => retryNum < GetMaxRetryNum();

    /// <summary>Uses the machine's time: a server is no quicker because the game's clock is.</summary>
    protected virtual double GetTimeOutAt() => Seconds + GetTimeoutTime();

    protected int GetMaxRetryNum() => Downloader.Config.AutoRetry;

    protected float GetTimeoutTime() => Downloader.Config.Timeout;

    protected bool CheckTimeOut() => Seconds > timeOutAt;

    static double Seconds =>
        System.Diagnostics.Stopwatch.GetTimestamp() / (double)System.Diagnostics.Stopwatch.Frequency;

    /// <summary>
    /// Moves the limit on from now: with a timeout of 30, a call at second 120 sets it to 150.
    /// Begin does this for each attempt.
    /// </summary>
    protected void PostponeTimeOut() => timeOutAt = GetTimeOutAt();

    protected static void ReportDownloadBytes(long bytes) => Diagnostics.AddTotalDownloadBytes(bytes);

    /// <summary>
    /// When this returns false, Failed has already run and may have prepared a new attempt, so the
    /// caller only has to stop its step.
    /// </summary>
    protected bool TryDeleteCacheFile(string relativeFilePath)
    {
        try
        {
            Downloader.DeleteCacheFile(relativeFilePath);
            return true;
        }
        catch (Exception error)
        {
            Failed(new DeleteFileException(error));
            return false;
        }
    }

    protected bool TryCreateDirectoryIfNeeded(string relativeFilePath)
    {
        if (!relativeFilePath.Contains('/'))
            return true;
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(Downloader.GetFullFilePath(relativeFilePath))!);
            return true;
        }
        catch (Exception error)
        {
            Failed(new CreateDirectoryException(error));
            return false;
        }
    }

    bool Begin()
    {
        if (aborted)
            return false;
        PostponeTimeOut();
        innerProc = Downloading();
        // A retry set from another thread between two frames never passes through Process, so it
        // is cleared here too.
        retry = false;
        step = Step.Processing;
        // Comes last because Start may call Failed, which resets the step and the enumerator;
        // setting them afterwards would undo that.
        Start();
        return true;
    }

    bool Process()
    {
        if (!aborted && innerProc!.MoveNext())
            return true;
        // Failed was called during the step just run. Returning true keeps the download alive, and
        // the next frame enters Begin.
        if (retry)
        {
            retry = false;
            return true;
        }
        // After a final failure within the step, Abort has already finished the transport, so
        // Finish is not run twice.
        if (step == Step.Processing)
            DoFinish();
        return false;
    }

    void DoFinish()
    {
        innerProc = null;
        step = Step.Finished;
        Finish();
    }

    void Retry()
    {
        DoFinish();
        step = Step.Initialize;
        retry = true;
        retryNum++;
    }
}
