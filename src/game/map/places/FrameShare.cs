using System.Collections;
using System.Diagnostics;

/// <summary>Spreads work over several frames, so that a long list doesn't make one of them slow.</summary>
static class FrameShare
{
    const double Milliseconds = 1.5;

    /// <summary>Does the work for each entry, and waits for the next frame whenever this one's share is used up.</summary>
    public static IEnumerator Each<T>(IEnumerable<T> entries, Action<T> work)
    {
        var begun = Stopwatch.GetTimestamp();
        foreach (var entry in entries)
        {
            if (Stopwatch.GetElapsedTime(begun).TotalMilliseconds > Milliseconds)
            {
                yield return null;
                begun = Stopwatch.GetTimestamp();
            }
            work(entry);
        }
    }
}
