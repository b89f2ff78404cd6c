/*
 * Performs a playbill of nine repeats of one dance as fast as it can and prints the time beside
 * the number and size of the streaming records. The handler is attached before AdvanceTo, so it
 * sees the records raised on the way to the end.
 */
using System.Diagnostics;
using LocalServers;
using LocalServers.Performers;
using Quorix.Pelloma;

namespace Benchmarks;

/// <summary>Twelve minutes of a live, performed without waiting. They may take 8 s.</summary>
static class Lives
{
    const int Dances = 9;

    public static void Run()
    {
        Brevant.Live.StaticSerializerWrapper.Init();
        var dance = new Repertoire(ServerSettings.FindContent()).Sing("ToyBox", [1, 2, 3]);
        var playbill = new Playbill(1, [.. Enumerable.Repeat(dance, Dances)]);
        using var performance = new Performance(playbill, new Guestbook());
        var (records, bytes, longest) = (0, 0L, 0);
        performance.OnRecordStreamingData += record =>
        {
            // Measuring each size happens inside the timed stretch, so its cost is part of the
            // printed seconds.
            var length = Serializer.GetSerializedSize(record);
            records++;
            bytes += length;
            longest = Math.Max(longest, length);
        };
        var watch = Stopwatch.StartNew();
        performance.AdvanceTo(playbill.EndTick);
        Console.WriteLine(
            $"{playbill.Length / 60000.0:0.0} minutes of a live in {watch.Elapsed.TotalSeconds:0.0} s: "
                + $"{records} records, {bytes / 1e6:0.0} MB, the longest {longest} bytes"
        );
    }
}
