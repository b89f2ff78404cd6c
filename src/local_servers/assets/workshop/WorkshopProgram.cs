using System.Collections.Concurrent;
using System.Runtime.InteropServices;
using LocalServers.Assets.Recipes;
using LocalServers.Tables;

namespace LocalServers.Assets.Workshop;

/// <summary>
/// Makes the sounds and pictures that the packer has left, in a program of its own: `--workshop CONTENT PACKED`, with `--ahead PART` also what nobody has asked for yet, for somebody in this part of the story.
/// It answers each bundle's name when that is there, and ends with the servers.
/// </summary>
static class WorkshopProgram
{
    public const string Option = "--workshop";

    public const string Ahead = "--ahead";

    /// <summary>Stands before the name of a bundle that can't be made.</summary>
    public const char Failed = '!';

    /// <summary>How many bundles are made at once: the game needs the other cores, and each song takes some hundred megabytes of memory.</summary>
    static readonly int Hands = Math.Max(1, Environment.ProcessorCount / 2);
    const int Pause = 50,
        LowPriority = 15;

    /// <summary>How many bundles somebody waits for.</summary>
    static int wanted;

    public static int Run(string contentFolder, string packedFolder, int? storyPart)
    {
        Slips.AreTold = false;
        var packer = new Packer(contentFolder, packedFolder, AllRecipes.List);
        packer.Pack();
        if (storyPart is { } part)
            Start("ahead", () =>
                MakeAhead(packer, packedFolder, new Journey(new ContentFolder(contentFolder), packer, part))
            );
        while (Console.ReadLine() is { } name)
        {
            Interlocked.Increment(ref wanted);
            Start(name, () =>
            {
                Make(packer, name);
                Interlocked.Decrement(ref wanted);
            });
        }
        return 0;
    }

    static void MakeAhead(Packer packer, string packedFolder, Journey journey)
    {
        // Several games may run: one of them is enough.
        using var alone = FileLock.Take(Path.Combine(packedFolder, "ahead"));
        var left = new ConcurrentQueue<string>(packer.Later.OrderBy(journey.PlaceOf));
        Thread[] hands =
        [
            .. Enumerable.Range(0, Hands).Select(hand => Start($"hand {hand}", () => Empty(left, packer))),
        ];
        foreach (var hand in hands)
            hand.Join();
    }

    static void Empty(ConcurrentQueue<string> left, Packer packer)
    {
        StandBack();
        while (left.TryDequeue(out var name))
        {
            while (Volatile.Read(ref wanted) > 0)
                Thread.Sleep(Pause);
            Make(packer, name);
        }
    }

    /// <summary>This thread lets all others of the machine go first.</summary>
    static void StandBack()
    {
        Thread.CurrentThread.Priority = ThreadPriority.Lowest;
        // On Linux a thread's priority has no effect by itself.
        if (OperatingSystem.IsLinux())
            SetPriority(0, 0, LowPriority);
    }

    [DllImport("libc", EntryPoint = "setpriority")]
    static extern int SetPriority(int kind, int thread, int priority);

    static void Make(Packer packer, string name)
    {
        try
        {
            packer.Make(name);
            Console.WriteLine(name);
        }
        catch (Exception error)
        {
            Console.Error.WriteLine($"{name} can't be made: {error}");
            Console.WriteLine(Failed + name);
        }
    }

    static Thread Start(string name, Action work)
    {
        var thread = new Thread(() => work()) { IsBackground = true, Name = name };
        thread.Start();
        return thread;
    }
}
