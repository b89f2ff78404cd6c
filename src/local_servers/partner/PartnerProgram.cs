using System.Diagnostics;
using Brevant;
using Brevant.Vantu;
using Engine;

namespace LocalServers.Partner;

/// <summary>A performer's device, as a program without window and sound: `--partner`. The servers start it when she is to play with a viewer. It ends with the game, and with them.</summary>
public static class PartnerProgram
{
    public const string Option = "--partner";

    /// <summary>The log in her data folder, which begins anew at each start.</summary>
    const string LogFile = "partner.log";

    const double FrameSeconds = 1 / 50.0;

    /// <summary>Rehearsals have the same frames on every machine, and go this much faster at most: the servers answer in their own time.</summary>
    const double RehearsalSeconds = 1 / 25.0,
        Hurry = 8;

    public static int Run()
    {
        if (Console.ReadLine() is not { } line)
            return 1;
        var task = PartnerTask.Read(line);
        PH.Hash = [Convert.FromHexString(task.Pin)];
        using var engine = new EngineHost(
            GameProgram.Options(task.DataFolder, Path.Combine(task.ContentFolder, "built_in"), EngineMode.Bare) with
            {
                LoadsBeside = true,
            }
        );
        Console.SetError(new StreamWriter(File.Create(Path.Combine(task.DataFolder, LogFile))) { AutoFlush = true });
        EngineLog.Written += (kind, text, _) => Console.Error.WriteLine($"{kind}: {text}");
        GameProgram.UseServer(task.Url);
        Brevant.Live.StaticSerializerWrapper.Init();
        GameProgram.BeginWithoutScenes();
        var host = new SceneObject("Partner").Add<PartnerHost>();
        host.Object.KeepAcrossScenes();
        host.Begin(task);
        new Thread(() => Listen(host)) { IsBackground = true, Name = "orders" }.Start();

        var least = task.IsRehearsal ? RehearsalSeconds / Hurry : FrameSeconds;
        for (var watch = Stopwatch.StartNew(); !engine.HasQuit; )
        {
            if (least - watch.Elapsed.TotalSeconds is > 0 and var rest)
                Thread.Sleep(TimeSpan.FromSeconds(rest));
            var seconds = task.IsRehearsal ? RehearsalSeconds : watch.Elapsed.TotalSeconds;
            watch.Restart();
            engine.Step((float)seconds);
        }
        return engine.ExitCode;
    }

    /// <summary>Reads orders until the servers close the input, and then ends the program.</summary>
    static void Listen(PartnerHost host)
    {
        while (Console.ReadLine() is { } order)
            MainThread.Post(() => host.Take(order));
        MainThread.Post(() => Device.Quit());
    }
}
