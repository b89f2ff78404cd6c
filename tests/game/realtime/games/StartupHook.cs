using System.Runtime.Loader;
using Brevant;
using LocalServers.Partner;
using Tests.Game.Realtime.Games;

/// <summary>Controls a game that runs in a process of its own. The runtime calls it before the program's first line.</summary>
static class StartupHook
{
    public static void Initialize()
    {
        // The game looks at all classes of this library, also at those that a test run would need.
        var folder = Path.GetDirectoryName(typeof(StartupHook).Assembly.Location)!;
        AssemblyLoadContext.Default.Resolving += (context, name) =>
            Path.Combine(folder, $"{name.Name}.dll") is var file && File.Exists(file)
                ? context.LoadFromAssemblyPath(file)
                : null;
        if (Environment.GetCommandLineArgs().Contains(PartnerProgram.Option))
            PartnerGames.All[nameof(CatchPartner)] = stage => new CatchPartner(stage);
        else
            new Thread(Obey) { IsBackground = true }.Start();
    }

    static void Obey()
    {
        var isReady = false;
        for (; !isReady; Thread.Sleep(50))
            MainThread.Post(() => isReady |= AppGameSceneManager.Instance is { IsBusy: false });
        var guest = new RoomGuest();
        while (Console.ReadLine() is { } order)
            MainThread.Post(() => guest.Do(order));
    }
}
