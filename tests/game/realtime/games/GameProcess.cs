using System.Diagnostics;

namespace Tests.Game.Realtime.Games;

/// <summary>The real program, started with these options. `StartupHook` takes its orders there.</summary>
sealed class GameProcess : IDisposable
{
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

    public void WaitFor(string line) => WaitFor(() => Heard().Contains(line), $"\"{line}\"");

    /// <summary>Ends the program as if its window was closed, and asserts that it has logged no error.</summary>
    public void Quit()
    {
        Do("quit");
        Assert.True(WaitForEnd() == 0, string.Join('\n', Heard()));
    }

    /// <summary>Waits until the program ends by itself, and returns its exit code.</summary>
    public int WaitForEnd()
    {
        WaitFor(() => process.HasExited, "its end");
        return process.ExitCode;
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

    void WaitFor(Func<bool> holds, string what)
    {
        for (var patience = new Patience(); !holds(); Thread.Sleep(10))
            Assert.False(patience.IsOver, $"{what} didn't come after:\n{string.Join('\n', Heard())}");
    }

    string[] Heard()
    {
        lock (lines)
            return [.. lines];
    }
}
