using System.Diagnostics;
using Brevant;
using Engine;

namespace Benchmarks;

/// <summary>An engine to measure in, and the measuring.</summary>
sealed class Stage : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("benchmark").FullName;

    public Stage(EngineMode mode = EngineMode.Bare, string? contentFolder = null, bool loadsBeside = false) =>
        Host = new EngineHost(
            GameProgram.Options(folder, contentFolder ?? folder, mode) with
            {
                Icon = null,
                Seed = 1,
                LoadsBeside = loadsBeside,
            }
        );

    public EngineHost Host { get; }

    /// <summary>For what a benchmark needs as files.</summary>
    public string ShaderFolder => Directory.CreateDirectory(Path.Combine(folder, "Shaders")).FullName;

    /// <summary>After as many frames to warm up.</summary>
    public void Measure(string what, int frames = 300) => Measure(what, () => Host.Step(), frames);

    /// <summary>Of pictures: the quickest frames count, since other programs take turns on the machine's cores.</summary>
    public static void MeasureBest(string what, Action frame, int frames = 600)
    {
        var times = new double[frames];
        for (var i = 0; i < frames / 10; i++)
            frame();
        var bytes = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < frames; i++)
        {
            var start = Stopwatch.GetTimestamp();
            frame();
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        bytes = GC.GetAllocatedBytesForCurrentThread() - bytes;
        Array.Sort(times);
        Console.WriteLine($"{what, -50}{times[frames / 10], 8:0.000} ms a frame{bytes / frames, 10} bytes");
    }

    /// <summary>The work is that of all threads: it tells more than the time when the machine is busy with other things.</summary>
    public static void Measure(string what, Action frame, int frames = 300)
    {
        for (var i = 0; i < frames; i++)
            frame();
        var work = Environment.CpuUsage.TotalTime;
        long bytes = GC.GetAllocatedBytesForCurrentThread(),
            start = Stopwatch.GetTimestamp();
        for (var i = 0; i < frames; i++)
            frame();
        var milliseconds = Stopwatch.GetElapsedTime(start).TotalMilliseconds / frames;
        work = Environment.CpuUsage.TotalTime - work;
        bytes = GC.GetAllocatedBytesForCurrentThread() - bytes;
        Console.WriteLine(
            $"{what, -50}{milliseconds, 8:0.000} ms a frame{work.TotalMilliseconds / frames, 8:0.000} ms of work{bytes / frames, 10} bytes"
        );
    }

    public void Dispose()
    {
        Host.Dispose();
        Directory.Delete(folder, recursive: true);
    }
}
