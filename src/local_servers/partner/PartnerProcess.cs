using System.Diagnostics;

namespace LocalServers.Partner;

/// <summary>A partner's program, as the servers see it: orders go in, news come out. It ends with this object at the latest, and with the servers.</summary>
sealed class PartnerProcess : IDisposable
{
    static readonly TimeSpan Patience = TimeSpan.FromSeconds(3);

    readonly Process process;

    /// <summary>`hear` gets the kind and the text of all news, on threads of its own.</summary>
    public PartnerProcess(
        PartnerTask task,
        Action<string, string> hear,
        IDictionary<string, string>? environment = null
    )
    {
        var start = OwnProgram.With(PartnerProgram.Option);
        foreach (var (name, value) in environment ?? new Dictionary<string, string>())
            start.Environment[name] = value;
        process = Process.Start(start)!;
        process.EnableRaisingEvents = true;
        process.Exited += (_, _) => Ended?.Invoke();
        process.OutputDataReceived += (_, line) =>
        {
            if (line.Data is not null && PartnerNews.Read(line.Data) is var (kind, text))
                hear(kind, text);
        };
        process.BeginOutputReadLine();
        Send(task.Write());
    }

    /// <summary>Comes when her program has ended by itself, or because of an accident.</summary>
    public event Action? Ended;

    public bool HasEnded => process.HasExited;
    public bool HasFailed => process.HasExited && process.ExitCode != 0;

    public void Send(string order)
    {
        try
        {
            lock (process)
            {
                process.StandardInput.WriteLine(order);
                process.StandardInput.Flush();
            }
        }
        catch (Exception error) when (error is IOException or InvalidOperationException)
        {
            // She is gone, which `Ended` tells, or was sent away.
        }
    }

    /// <summary>Ends her program at once, for when her device has got stuck.</summary>
    public void Kill() => process.Kill();

    /// <summary>Lets her say goodbye to the room, then ends her program.</summary>
    public void Dispose()
    {
        try
        {
            process.StandardInput.Close();
        }
        catch (IOException)
        {
            // She is gone, and an order was still on its way.
        }
        if (!process.WaitForExit(Patience))
            process.Kill();
        process.Dispose();
    }
}
