using System.Diagnostics;

namespace Tests;

/// How long a test waits for something until it says that it hasn't come. Asked once a frame, it ends after as many frames as any wait here needs, but gives loads and servers, which have threads of their own, two minutes.
public sealed class Patience
{
    const int Frames = 12_000;

    static readonly TimeSpan s_Least = TimeSpan.FromMinutes(2);

    readonly long start = Stopwatch.GetTimestamp();
    int frames;

    public bool IsOver => ++frames > Frames && Stopwatch.GetElapsedTime(start) > s_Least;
}
