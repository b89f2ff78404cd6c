namespace Quorix.Logging;

public interface ILogHandler
{
    LogLevel Level { get; }

    /// `context` is where the handler was added; `tag` says where the message was issued.
    void HandleLog(LogContext context, string tag, LogLevel level, string log);
}

/// A handler that also gets the thing that a message is about.
public interface IContextualLogHandler : ILogHandler
{
    void HandleLog(LogContext context, string tag, LogLevel level, object? target, string log);
}

/// Makes a line of each message and has it written.
public sealed class LogHandler(ILogFormatter formatter, ILogWriter writer) : IContextualLogHandler
{
    readonly ILogFormatter m_Formatter = formatter;
    readonly ILogWriter m_Writer = writer;

    public LogLevel Level { get; set; } = LogLevel.All;

    public void HandleLog(LogContext context, string tag, LogLevel level, string log) =>
        HandleLog(context, tag, level, null, log);

    public void HandleLog(LogContext context, string tag, LogLevel level, object? target, string log)
    {
        var line = m_Formatter.Format(context, tag, level, log);
        if (m_Writer is IContextualLogWriter contextual)
            contextual.Write(level, target, line);
        else
            m_Writer.Write(level, line);
    }
}
