using System.Diagnostics;

namespace Engine;

/// <summary>How long frames take, and when the next one is due.</summary>
internal sealed class FramePace
{
    /// <summary>Seconds by which a frame may come too early, since the display's own rhythm isn't exact.</summary>
    const double Tolerance = 0.001;

    /// <summary>Seconds. Whoever sets the clock by years shouldn't have all that waits believe in them.</summary>
    const double ShortestJump = 5,
        LongestJump = 30 * 24 * 3600;

    readonly Stopwatch watch = Stopwatch.StartNew();
    double last;
    double wallAhead = WallTime;

    static double WallTime => DateTime.UtcNow.Ticks / (double)TimeSpan.TicksPerSecond;

    /// <summary>Waits until the next frame is due and returns how many seconds the last one took.</summary>
    public float Wait(int framesPerSecond)
    {
        var due = last + 1.0 / Math.Max(framesPerSecond, 1) - Tolerance;
        while (due - watch.Elapsed.TotalSeconds is > 0 and var left)
            Thread.Sleep(left > 0.002 ? 1 : 0);
        return (float)Lap();
    }

    /// <summary>The time since the last frame, which then counts as begun now.</summary>
    public double Lap()
    {
        double now = watch.Elapsed.TotalSeconds,
            seconds = now - last;
        last = now;
        return seconds;
    }

    /// <summary>
    /// Seconds by which the clock on the wall has run ahead of the watch since this was last asked: so long the machine slept, or somebody set its clock.
    /// Less than 0 if it was set back.
    /// </summary>
    public double WallJump()
    {
        var before = wallAhead;
        wallAhead = WallTime - watch.Elapsed.TotalSeconds;
        var jump = wallAhead - before;
        return Math.Abs(jump) < ShortestJump ? 0 : Math.Min(jump, LongestJump);
    }
}
