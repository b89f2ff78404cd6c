using System.Diagnostics;

namespace Tests.Game.Realtime.Games;

/// The real program, started with these options. `StartupHook` takes its orders there.
sealed class GameProcess : IDisposable
{
    static readonly TimeSpan Patience = TimeSpan.FromSeconds(200);

    readonly Process process;
    readonly List<string> lines = [];

    public GameProcess(params string[] options)
    {
        var start = new ProcessStartInfo("dotnet", [Path.Combine(AppContext.BaseDirectory, "Desktop.dll"), .. options])
        {
            RedirectStandardInput = true,
            RedirectStandardOutput = true,
            RedirectStandardError = true,
            Environment = { ["DOTNET_STARTUP_HOOKS"] = typeof(StartupHook).Assembly.Location },
        };
        process = Process.Start(start)!;
        process.OutputDataReceived += Hear;
        process.ErrorDataReceived += Hear;
        process.BeginOutputReadLine();
        process.BeginErrorReadLine();
    }

    public void Do(string order) => process.StandardInput.WriteLine(order);

    public void WaitFor(string line) =>
        Assert.True(
            SpinWait.SpinUntil(() => Heard().Contains(line), Patience),
            $"no \"{line}\" after:\n{string.Join('\n', Heard())}"
        );

    /// As if its window was closed. It ends well when it has logged no error.
    public void Quit()
    {
        Do("quit");
        Assert.True(process.WaitForExit(Patience));
        Assert.True(process.ExitCode == 0, string.Join('\n', Heard()));
    }

    public void Dispose()
    {
        if (!process.HasExited)
            process.Kill();
        process.Dispose();
    }

    void Hear(object _, DataReceivedEventArgs line)
    {
        lock (lines)
            lines.Add(line.Data ?? "");
    }

    string[] Heard()
    {
        lock (lines)
            return [.. lines];
    }
}
