namespace Quorix.FileDownload;

/// <summary>What a caller holds while a file is on its way; its value is the full path of the cached file. Canceling it leaves the download to the others who wait for it.</summary>
public sealed class DownloadRequestContext : Loading<string>
{
    public DownloadRequestContext() { }

    public DownloadRequestContext(string path) => Success(path);

    public DownloadRequestContext(Exception error) => Fail(error);

    /// <summary>A request that never completes.</summary>
    public static DownloadRequestContext Empty { get; } = new();

    /// <summary>The next one that waits for the same file.</summary>
    public DownloadRequestContext? Next;

    /// <summary>Raised with the downloaded share, from 0 to 1.</summary>
    public event Action<float>? Progress;

    public void Cancel(bool force) => Cancel();

    internal void NotifyProgress(float progress)
    {
        if (!IsCanceled)
            Progress?.Invoke(progress);
    }
}
