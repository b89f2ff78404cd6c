/*
 * Keeps two process-wide totals that DownloadMethod raises; Interlocked makes each update and each
 * 64-bit read atomic, so callers need no lock.
 */
using Quorix.Diagnostics;

namespace Quorix.FileDownload;

/// <summary>How much the whole program has downloaded.</summary>
public static class Diagnostics
{
    static long s_TotalDownloadCount;
    static long s_TotalDownloadBytes;

    [PerfSnapshot("file-downloader", "TotalDownloadCount", "総ダウンロード数")]
    public static long GetTotalDownloadCount() => Interlocked.Read(ref s_TotalDownloadCount);

    [PerfSnapshot("file-downloader", "TotalDownloadBytes", "総ダウンロードバイト")]
    public static long GetTotalDownloadBytes() => Interlocked.Read(ref s_TotalDownloadBytes);

    public static void AddTotalDownloadBytes(long bytes) => Interlocked.Add(ref s_TotalDownloadBytes, bytes);

    /// <summary>
    /// DownloadMethod calls this in its constructor, so a download that retries still counts once.
    /// </summary>
    public static void IncTotalDownloadCount() => Interlocked.Increment(ref s_TotalDownloadCount);
}
