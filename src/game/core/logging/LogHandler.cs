namespace Quorix.Logging;

public interface ILogHandler
{
    LogLevel Level { get; }

    /// <summary>`context` is where the handler was added; `tag` says where the message was issued.</summary>
    void HandleLog(LogContext context, string tag, LogLevel level, string log);
}

/// <summary>A handler that also gets the thing that a message is about.</summary>
public interface IContextualLogHandler : ILogHandler
{
    void HandleLog(LogContext context, string tag, LogLevel level, object? target, string log);
}

/// <summary>Makes a line of each message and has it written.</summary>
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
