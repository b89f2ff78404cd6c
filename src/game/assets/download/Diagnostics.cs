namespace Quorix.FileDownload;

/// How much the whole program has downloaded.
public static class Diagnostics
{
    static long s_TotalDownloadCount;
    static long s_TotalDownloadBytes;

    public static long GetTotalDownloadCount() => Interlocked.Read(ref s_TotalDownloadCount);
    public static long GetTotalDownloadBytes() => Interlocked.Read(ref s_TotalDownloadBytes);
    public static void AddTotalDownloadBytes(long bytes) => Interlocked.Add(ref s_TotalDownloadBytes, bytes);
    public static void IncTotalDownloadCount() => Interlocked.Increment(ref s_TotalDownloadCount);
}
