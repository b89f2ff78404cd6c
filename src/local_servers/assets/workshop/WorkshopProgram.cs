using System.Collections.Concurrent;
using System.Diagnostics;
using LocalServers.Assets.Recipes;

namespace LocalServers.Assets.Workshop;

/// Makes the sounds and pictures that the packer has left, in a program of its own: `--workshop CONTENT PACKED`. What is asked for by name comes first.
/// It answers each bundle's name when that is there, and ends with all of them, or with the servers.
static class WorkshopProgram
{
    public const string Option = "--workshop";

    /// Before the name of a bundle that can't be made.
    public const char Failed = '!';

    /// The game needs the others, and each song some hundred megabytes.
    static readonly int Hands = Math.Max(1, Environment.ProcessorCount / 2);
    const int Pause = 50;

    public static int Run(string contentFolder, string packedFolder)
    {
        // Threads have it from the one that starts them.
        using (var self = Process.GetCurrentProcess())
            self.PriorityClass = ProcessPriorityClass.BelowNormal;
        var packer = new Packer(contentFolder, packedFolder, AllRecipes.List);
        packer.Pack();
        int wanted = 0;
        Start("orders", () =>
        {
            while (Console.ReadLine() is { } name)
            {
                Interlocked.Increment(ref wanted);
                Start(name, () =>
                {
                    Make(packer, name);
                    Interlocked.Decrement(ref wanted);
                });
            }
            Environment.Exit(0);
        });
        // Several games may run: one of them is enough.
        using var alone = FileLock.Take(Path.Combine(packedFolder, "ahead"));
        var left = new ConcurrentQueue<string>(packer.Later.OrderBy(Journey.PlaceOf));
        Thread[] hands =
        [
            .. Enumerable
                .Range(0, Hands)
                .Select(hand => Start($"hand {hand}", () =>
                    {
                        while (left.TryDequeue(out string? name))
                        {
                            while (Volatile.Read(ref wanted) > 0)
                                Thread.Sleep(Pause);
                            Make(packer, name);
                        }
                    })),
        ];
        foreach (var hand in hands)
            hand.Join();
        while (Volatile.Read(ref wanted) > 0)
            Thread.Sleep(Pause);
        return 0;
    }

    static void Make(Packer packer, string name)
    {
        try
        {
            if (packer.Make(name))
            {
                Console.WriteLine(name);
                return;
            }
        }
        catch (Exception error)
        {
            Console.Error.WriteLine($"{name} can't be made: {error}");
        }
        Console.WriteLine(Failed + name);
    }

    static Thread Start(string name, Action work)
    {
        var thread = new Thread(() => work()) { IsBackground = true, Name = name };
        thread.Start();
        return thread;
    }
}
