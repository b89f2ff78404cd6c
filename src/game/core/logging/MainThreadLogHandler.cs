namespace Quorix.Logging;

/// <summary>Hands each message to another handler on the main thread, in the next frame.</summary>
public sealed class MainThreadLogHandler(ILogHandler inner) : ILogHandler
{
    readonly ILogHandler m_Inner = inner;

    public LogLevel Level => m_Inner.Level;

    public void HandleLog(LogContext context, string tag, LogLevel level, string log) =>
        MainThread.Post(() => m_Inner.HandleLog(context, tag, level, log));
}

public static class ILogHandlerExtensions
{
    public static ILogHandler MainThread(this ILogHandler handler) => new MainThreadLogHandler(handler);
}
