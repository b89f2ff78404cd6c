namespace Quorix.Logging;

/// <summary>Higher is more talkative: a context or handler admits every message up to its own level.</summary>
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

/// <summary>What a context does with a message after its own handlers.</summary>
public enum LogForwardMode
{
    /// <summary>The message stops here.</summary>
    Single,

    /// <summary>It climbs to the parent when this context's level admits it.</summary>
    Mixed,

    /// <summary>It always climbs to the parent.</summary>
    All,
}
