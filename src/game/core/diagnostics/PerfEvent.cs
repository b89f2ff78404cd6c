/*
 * Forwards begin, attribute, end and emit marks from anywhere in the program to one static
 * handler, stamping each with the frame count and clock readings at the moment of the call.
 * Nothing here pairs a begin with its end; that is up to the callers and the handler.
 */
namespace Quorix.Diagnostics;

/// <summary>When something happened.</summary>
public readonly record struct TimeInfo(int FrameCount, float Time, float RealtimeSinceStartup)
{
    public static TimeInfo Now => new(Clock.FrameCount, Clock.Time, (float)Clock.RealTime);
}

public interface IPerfEventHandler
{
    void Begin(TimeInfo timeInfo, string category, string identifier);
    void Attribute<T>(TimeInfo timeInfo, string category, string identifier, string key, T value);
    void End(TimeInfo timeInfo, string category, string identifier);
    void Emit(TimeInfo timeInfo, string category, string identifier);
}

/// <summary>Marks what the program is doing, for profilers. Without a handler the calls cost nothing.</summary>
public static class PerfEvent
{
    public static IPerfEventHandler? Handler;

    /// <summary>
    /// `?.` skips its arguments too, so `TimeInfo.Now` reads the clock only when a handler is set.
    /// </summary>
    public static void Begin(string category, string identifier) => Handler?.Begin(TimeInfo.Now, category, identifier);

    public static void Attribute<T>(string category, string identifier, string key, T value) =>
        Handler?.Attribute(TimeInfo.Now, category, identifier, key, value);

    public static void End(string category, string identifier) => Handler?.End(TimeInfo.Now, category, identifier);

    public static void Emit(string category, string identifier) => Handler?.Emit(TimeInfo.Now, category, identifier);
}
