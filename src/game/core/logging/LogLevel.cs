namespace Quorix.Logging;

/// Higher is more talkative: a context or handler admits every message up to its own level.
public enum LogLevel
{
    None = 0,
    Fatal = 100,
    Error = 200,
    Warning = 300,
    Info = 400,
    Debug = 500,
    Trace = 600,
    All = 1000,
}

/// What a context does with a message after its own handlers.
public enum LogForwardMode
{
    /// The message stops here.
    Single,

    /// It climbs to the parent when this context's level admits it.
    Mixed,

    /// It always climbs to the parent.
    All,
}
