using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Benchmarks;

/// <summary>How long this thread has worked: what others do on the machine's cores doesn't count, where the system can tell.</summary>
static partial class ThreadClock
{
    const int OfThisThread = 3;

    public static double Milliseconds =>
        OperatingSystem.IsLinux() && Read(OfThisThread, out var time) == 0
            ? time.Seconds * 1e3 + time.Nanoseconds / 1e6
            : Stopwatch.GetElapsedTime(0).TotalMilliseconds;

    [LibraryImport("libc", EntryPoint = "clock_gettime")]
    private static partial int Read(int clock, out Time time);

    [StructLayout(LayoutKind.Sequential)]
    struct Time
    {
        public nint Seconds,
            Nanoseconds;
    }
}
