namespace Quorix.FileDownload;

/// What a caller holds while a file is on its way; its value is the full path of the cached file. Canceling it leaves the download to the others who wait for it.
public sealed class DownloadRequestContext : Loading<string>
{
    public DownloadRequestContext() { }

    public DownloadRequestContext(string path) => Success(path);

    public DownloadRequestContext(Exception error) => Fail(error);

    /// A request that never completes.
    public static DownloadRequestContext Empty { get; } = new();

    /// The next one that waits for the same file.
    public DownloadRequestContext? Next;

    /// Raised with the downloaded share, from 0 to 1.
    public event Action<float>? Progress;

    public void Cancel(bool force) => Cancel();

    internal void NotifyProgress(float progress)
    {
        if (!IsCanceled)
            Progress?.Invoke(progress);
    }
}
