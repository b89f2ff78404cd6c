namespace Quorix.Logging;

public interface ILogFormatter
{
    string Format(LogContext context, string tag, LogLevel level, string log);
}

/// <summary>"[Error:state] what happened". Other parts find errors in the engine's log by this beginning.</summary>
public sealed class PlainTextLogFormatter(bool includeCallStack = false) : ILogFormatter
{
    readonly bool m_IncludeCallStack = includeCallStack;

    public string Format(LogContext context, string tag, LogLevel level, string log)
    {
        var line = string.IsNullOrEmpty(tag) ? $"[{level}] {log}" : $"[{level}:{tag}] {log}";
        return m_IncludeCallStack ? $"{line}\n----\n{Environment.StackTrace}" : line;
    }
}
