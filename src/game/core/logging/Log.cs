/*
 * Static front for one root context, created with a handler that writes to the engine's log.
 * Contexts made here become its children, and what they forward reaches its handlers if its level
 * admits it. `LibraryLogs` hangs one such child under the root.
 */
using System.Diagnostics;

namespace Quorix.Logging;

/// <summary>The root of all log contexts.</summary>
public static class Log
{
    static readonly LogContext s_Root = CreateRoot();

    public static LogContext Root => s_Root;
    /// <summary>
    /// The root starts at `Debug` (500), so `Trace` (600) doesn't reach its handlers until this is
    /// raised.
    /// </summary>
    public static LogLevel Level
    {
        get => s_Root.Level;
        set => s_Root.Level = value;
    }

    public static LogContext CreateContext(string tag, LogForwardMode forwardMode) =>
        s_Root.CreateContext(tag, forwardMode);

    public static void AddHandler(ILogHandler handler) => s_Root.AddHandler(handler);

    public static void RemoveHandler(ILogHandler handler) => s_Root.RemoveHandler(handler);

    /// <summary>
    /// Also removes the engine handler that `CreateRoot` added.
    /// </summary>
    public static void ClearHandlers() => s_Root.ClearHandlers();

    public static void Fatal(string fmt, params ReadOnlySpan<object?> args) => s_Root.Fatal(fmt, args);

    public static void Error(string fmt, params ReadOnlySpan<object?> args) => s_Root.Error(fmt, args);

    /// <summary>
    /// The symbol must be defined for the calling code and for this code too, as the call in the
    /// body is itself conditional.
    /// </summary>
    [Conditional("ALL_LOGS")]
    public static void Warning(string fmt, params ReadOnlySpan<object?> args) => s_Root.Warning(fmt, args);

    [Conditional("ALL_LOGS")]
    public static void Info(string fmt, params ReadOnlySpan<object?> args) => s_Root.Info(fmt, args);

    [Conditional("ALL_LOGS")]
    public static void Debug(string fmt, params ReadOnlySpan<object?> args) => s_Root.Debug(fmt, args);

    [Conditional("ALL_LOGS")]
    public static void Trace(string fmt, params ReadOnlySpan<object?> args) => s_Root.Trace(fmt, args);

    static LogContext CreateRoot()
    {
        // The null parent ends a message's climb here.
        var root = new LogContext(null, "", LogLevel.Debug, LogForwardMode.Mixed);
        root.AddHandler(new LogHandler(new PlainTextLogFormatter(), new EngineDebugLogWriter()));
        return root;
    }
}

/// <summary>The parent of the in-house libraries' contexts.</summary>
public static class LibraryLogs
{
    public static readonly LogContext Context = Log.CreateContext("libs", LogForwardMode.Mixed);
}
