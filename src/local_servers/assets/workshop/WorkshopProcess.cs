using System.Collections.Concurrent;
using System.Diagnostics;

namespace LocalServers.Assets.Workshop;

/// <summary>Starts the workshop's process and sends it requests. `Dispose` ends the process.</summary>
sealed class WorkshopProcess(ServerSettings settings, string packedFolder, IReadOnlyCollection<string> missing)
    : IDisposable
{
    readonly ConcurrentDictionary<string, TaskCompletionSource> waiting = new(
        missing.Select(name => KeyValuePair.Create(name, Promise()))
    );
    readonly Lock gate = new();
    Process? process;
    bool isDisposed;
    int storyPart = 1;

    /// <summary>How many are there, of all that were missing.</summary>
    public event Action<int, int>? Progress;

    public void Begin(int storyPart)
    {
        this.storyPart = storyPart;
        Begin();
    }

    void Begin()
    {
        lock (gate)
        {
            if (isDisposed || waiting.IsEmpty || process is { HasExited: false })
                return;
            process?.Dispose();
            string[] order = [WorkshopProgram.Option, settings.ContentFolder, packedFolder];
            process = Process.Start(
                OwnProgram.With(settings.MakesAhead ? [.. order, WorkshopProgram.Ahead, $"{storyPart}"] : order)
            )!;
            process.OutputDataReceived += (_, line) => Hear(line.Data);
            process.BeginOutputReadLine();
        }
    }

    /// <summary>The task ends when the bundle is there; at once for bundles that were never missing.</summary>
    public Task Make(string name)
    {
        if (!waiting.TryGetValue(name, out var made))
            return Task.CompletedTask;
        Begin();
        lock (gate)
            process?.StandardInput.WriteLine(name);
        return made.Task;
    }

    public void Dispose()
    {
        lock (gate)
        {
            isDisposed = true;
            process?.StandardInput.Close();
            process?.Dispose();
        }
    }

    /// <summary>`news` is null when the program has ended: whoever still waits is told so, and may ask again.</summary>
    void Hear(string? news)
    {
        if (news is null)
            foreach (var name in waiting.Keys)
                End(name, new IOException($"the workshop ended before {name} was made"));
        else if (news.StartsWith(WorkshopProgram.Failed))
            End(news[1..], new IOException($"{news[1..]} can't be made"));
        else if (waiting.TryRemove(news, out var made))
        {
            made.SetResult();
            Progress?.Invoke(missing.Count - waiting.Count, missing.Count);
        }
    }

    static TaskCompletionSource Promise() => new(TaskCreationOptions.RunContinuationsAsynchronously);

    void End(string name, Exception error)
    {
        if (waiting.TryGetValue(name, out var made) && waiting.TryUpdate(name, Promise(), made))
            made.SetException(error);
    }
}
