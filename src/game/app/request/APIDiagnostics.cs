/*
 * Adds up traffic in two running totals and derives from them the bytes of the latest interval.
 * Callers report bytes through the Add methods, and Update, run in each frame, compares the totals
 * with those it saw last time. The methods marked PerfSnapshot give out the results.
 */
using Quorix.Diagnostics;

namespace Brevant;

/// <summary>Counts the bytes that the game sends to its server and receives from it.</summary>
public static class APIDiagnostics
{
    const string Category = "network-manager";
    const string SendAllBytesIdentifier = "SendAllBytes",
        RecvAllBytesIdentifier = "RecvAllBytes";
    const string SendBytesPerSecIdentifier = "SendBytesPerSec",
        RecvBytesPerSecIdentifier = "RecvBytesPerSec";

    /// <summary>
    /// The cached totals are those of the last measurement, and only Update touches them.
    /// </summary>
    static long s_SendAllBytes,
        s_RecvAllBytes,
        s_CachedSendAllBytes,
        s_CachedRecvAllBytes;
    static double s_LatestUpdateTime;

    public static long SendBytesPerSec { get; private set; }
    public static long RecvBytesPerSec { get; private set; }

    /// <summary>
    /// Interlocked, so that requests finishing on several threads at once lose no bytes.
    /// </summary>
    public static void AddTotalSendBytes(long bytes) => Interlocked.Add(ref s_SendAllBytes, bytes);

    public static void AddTotalRecvBytes(long bytes) => Interlocked.Add(ref s_RecvAllBytes, bytes);

    [PerfSnapshot(Category, SendAllBytesIdentifier, "総送信バイト")]
    public static long GetSendAllBytes() => Interlocked.Read(ref s_SendAllBytes);

    [PerfSnapshot(Category, RecvAllBytesIdentifier, "総受信バイト")]
    public static long GetRecvAllBytes() => Interlocked.Read(ref s_RecvAllBytes);

    [PerfSnapshot(Category, SendBytesPerSecIdentifier, "秒間送信バイト")]
    public static long GetSendBytesPerSec() => SendBytesPerSec;

    [PerfSnapshot(Category, RecvBytesPerSecIdentifier, "秒間受信バイト")]
    public static long GetRecvBytesPerSec() => RecvBytesPerSec;

    /// <summary>Called in each frame. The numbers of a second stand until the next one is over.</summary>
    public static void Update()
    {
        if (Clock.RealTime - s_LatestUpdateTime < 1)
            return;
        // The next interval starts at the actual time, so a long frame isn't followed by several
        // measurements in a row.
        s_LatestUpdateTime = Clock.RealTime;
        // A total of 5000 after a cached 3000 gives 2000. The cached total must be replaced only
        // after this subtraction, or the result would be 0.
        SendBytesPerSec = GetSendAllBytes() - s_CachedSendAllBytes;
        s_CachedSendAllBytes = GetSendAllBytes();
        RecvBytesPerSec = GetRecvAllBytes() - s_CachedRecvAllBytes;
        s_CachedRecvAllBytes = GetRecvAllBytes();
    }
}
