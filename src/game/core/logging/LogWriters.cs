/*
 * The last step of logging: writers put a finished line into the engine's log or on the console.
 */
namespace Quorix.Logging;

public interface ILogWriter
{
    void Write(LogLevel level, string log);
}

public interface IContextualLogWriter : ILogWriter
{
    void Write(LogLevel level, object? target, string log);
}

public sealed class EngineDebugLogWriter : IContextualLogWriter
{
    public void Write(LogLevel level, string log) => Write(level, null, log);

    public void Write(LogLevel level, object? target, string log)
    {
        // A lower level is more severe: `Fatal` (100) becomes an error, `Debug` (500) plain info.
        var kind =
            level <= LogLevel.Error ? LogKind.Error
            : level <= LogLevel.Warning ? LogKind.Warning
            : LogKind.Info;
        // A target that isn't `IDestroyable` is passed as null.
        EngineLog.Write(kind, log, about: target as IDestroyable);
    }
}

public sealed class SystemConsoleLogWriter : ILogWriter
{
    public void Write(LogLevel level, string log) => Console.WriteLine(log);
}
