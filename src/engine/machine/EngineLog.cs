namespace Engine;

/// <summary>The engine's log: standard output, standard error for what went wrong. Any thread may write.</summary>
public static class EngineLog
{
    /// <summary>Hears the kind, the text, and where an error was thrown, on the thread that wrote the line. What a subscriber logs itself it doesn't hear again.</summary>
    public static event Action<LogKind, string, string>? Written;

    [ThreadStatic]
    static bool isTelling;

    public static void Write(LogKind kind, string text, Exception? error = null, object? about = null)
    {
        var line = text;
        if (NameOf(about) is { } name)
            line += $" ({name})";
        if (error is not null)
            line += $": {error.GetType().Name}: {error.Message}";
        var details = error?.ToString() ?? "";
        var output = kind == LogKind.Info ? Console.Out : Console.Error;
        output.WriteLine(details.Length == 0 ? $"{kind}: {line}" : $"{kind}: {line}\n{details}");
        Tell(kind, line, details);
    }

    static void Tell(LogKind kind, string line, string details)
    {
        if (isTelling || Written is null)
            return;
        isTelling = true;
        try
        {
            Written(kind, line, details);
        }
        catch (Exception error)
        {
            Console.Error.WriteLine($"a subscriber of the log failed: {error}");
        }
        finally
        {
            isTelling = false;
        }
    }

    static string? NameOf(object? about) =>
        about switch
        {
            null => null,
            SceneObject sceneObject => sceneObject.Path,
            Component component => $"{component.Object.Path}, {component.GetType().Name}",
            Asset asset => $"{asset.GetType().Name} {asset.AssetName}",
            _ => about.ToString(),
        };
}
