using System.Diagnostics;

namespace Quorix.Logging;

public interface IHasTag
{
    string Tag { get; }
}

/// <summary>
/// Where one part of the program logs. Its messages carry its tag and climb to the root, whose handler writes them to the engine's log. Any thread may log.
/// With arguments a text is formatted ("{0}"), without them it stands as it is.
/// </summary>
public sealed class LogContext(LogContext? parent, string tag, LogLevel level, LogForwardMode forwardMode) : IHasTag
{
    static readonly Lock Dispatching = new();

    readonly LogContext? m_Parent = parent;
    readonly string m_Tag = tag;
    readonly List<ILogHandler> m_LogHandlers = [];

    public LogLevel Level { get; set; } = level;
    public LogForwardMode ForwardMode { get; set; } = forwardMode;
    string IHasTag.Tag => m_Tag;

    public LogContext CreateContext(string tag, LogForwardMode forwardMode) =>
        new(this, tag, LogLevel.All, forwardMode);

    public void AddHandler(ILogHandler handler) => m_LogHandlers.Add(handler);

    public void RemoveHandler(ILogHandler handler) => m_LogHandlers.Remove(handler);

    public void ClearHandlers() => m_LogHandlers.Clear();

    public void Fatal(string fmt, params ReadOnlySpan<object?> args) => ProcessLog(LogLevel.Fatal, null, fmt, args);

    public void Error(string fmt, params ReadOnlySpan<object?> args) => ProcessLog(LogLevel.Error, null, fmt, args);

    /// <summary>`context` is the object that a log viewer can select.</summary>
    public void FatalWith(object? context, string fmt, params ReadOnlySpan<object?> args) =>
        ProcessLog(LogLevel.Fatal, context, fmt, args);

    public void ErrorWith(object? context, string fmt, params ReadOnlySpan<object?> args) =>
        ProcessLog(LogLevel.Error, context, fmt, args);

    // The lower levels are left out of the program, with their arguments, unless a build asks for them.
    [Conditional("ALL_LOGS")]
    public void Warning(string fmt, params ReadOnlySpan<object?> args) => ProcessLog(LogLevel.Warning, null, fmt, args);

    [Conditional("ALL_LOGS")]
    public void Info(string fmt, params ReadOnlySpan<object?> args) => ProcessLog(LogLevel.Info, null, fmt, args);

    [Conditional("ALL_LOGS")]
    public void Debug(string fmt, params ReadOnlySpan<object?> args) => ProcessLog(LogLevel.Debug, null, fmt, args);

    [Conditional("ALL_LOGS")]
    public void Trace(string fmt, params ReadOnlySpan<object?> args) => ProcessLog(LogLevel.Trace, null, fmt, args);

    void ProcessLog(LogLevel level, object? target, string fmt, ReadOnlySpan<object?> args)
    {
        string? text = null;
        lock (Dispatching)
            for (var context = this; context is not null; context = context.m_Parent)
            {
                var admits = context.Level >= level;
                if (admits)
                    foreach (var handler in context.m_LogHandlers.ToArray())
                    {
                        if (handler.Level < level)
                            continue;
                        text ??= args.IsEmpty ? fmt : string.Format(null, fmt, args);
                        if (handler is IContextualLogHandler contextual)
                            contextual.HandleLog(context, m_Tag, level, target, text);
                        else
                            handler.HandleLog(context, m_Tag, level, text);
                    }
                if (
                    context.ForwardMode == LogForwardMode.Single
                    || !admits && context.ForwardMode != LogForwardMode.All
                )
                    return;
            }
    }
}
