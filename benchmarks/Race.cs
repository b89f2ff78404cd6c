using System.Diagnostics;

namespace Benchmarks;

/// <summary>Two ways of doing the same work, in turns in one run; each one's best time counts.</summary>
static class Race
{
    public static void Run(string what, Action ours, Action rival, double limit, int rounds = 3000)
    {
        var (best, bestRival) = (double.MaxValue, double.MaxValue);
        for (var round = 0; round < rounds; round++)
        {
            best = Math.Min(best, Time(ours));
            bestRival = Math.Min(bestRival, Time(rival));
        }
        Console.WriteLine(
            $"{what, -32} {best * 1e6, 9:0.0} µs   rival {bestRival * 1e6, 9:0.0} µs   ratio {best / bestRival:0.00} (limit {limit:0.00})"
        );
    }

    static double Time(Action work)
    {
        var start = Stopwatch.GetTimestamp();
        work();
        return Stopwatch.GetElapsedTime(start).TotalSeconds;
    }
}
