/*
 * Sorts the lines of `EngineLog`; only `Info` goes to standard output.
 */
namespace Engine;

public enum LogKind
{
    Error,
    Warning,
    Info,
    Exception,
}
