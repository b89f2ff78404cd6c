using System.Diagnostics;

namespace Tests;

/// <summary>
/// How long a test waits for something before it fails. It ends after more frames than any wait here needs, whole rounds of a game included, if it is asked once a frame.
/// Loads and servers have threads of their own, which a busy machine runs late: they get a minute.
/// </summary>
public sealed class Patience
{
    const int Frames = 8_000;

    static readonly TimeSpan s_Least = TimeSpan.FromMinutes(1);

    readonly long start = Stopwatch.GetTimestamp();
    int frames;

    public bool IsOver => ++frames > Frames && Stopwatch.GetElapsedTime(start) > s_Least;
}
