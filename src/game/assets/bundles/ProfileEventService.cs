/*
 * Passes bundle events on to the registered handlers, on the thread of the caller.
 */
namespace Quorix.AssetBundles;

/// <summary>The events that a profiling tool receives about bundles.</summary>
public interface IProfileEventHandler
{
    void OnLoadRequest(string hash, string name);
    void OnLoadStart(string hash, string name);
    void OnLoadAbort(string hash, string name);
    void OnLoadSuccess(string hash, string name);
    void OnLoadError(string hash, string name, Exception exception);
    void OnUnload(string hash);
}

public static class ProfileEventService
{
    /// <summary>
    /// As a set, it holds a handler once even if that is added twice, so one removal is enough.
    /// </summary>
    static readonly HashSet<IProfileEventHandler> s_Handlers = [];

    public static void AddHandler(IProfileEventHandler handler) => s_Handlers.Add(handler);

    public static void RemoveHandler(IProfileEventHandler handler) => s_Handlers.Remove(handler);

    public static void OnLoadRequest(string hash, string name) => Tell(handler => handler.OnLoadRequest(hash, name));

    public static void OnLoadStart(string hash, string name) => Tell(handler => handler.OnLoadStart(hash, name));

    public static void OnLoadAbort(string hash, string name) => Tell(handler => handler.OnLoadAbort(hash, name));

    public static void OnLoadSuccess(string hash, string name) => Tell(handler => handler.OnLoadSuccess(hash, name));

    public static void OnLoadError(string hash, string name, Exception exception) =>
        Tell(handler => handler.OnLoadError(hash, name, exception));

    public static void OnUnload(string hash) => Tell(handler => handler.OnUnload(hash));

    /// <summary>
    /// Runs the handlers one after the other before it returns. An exception from one reaches the
    /// caller and keeps the event from the rest. A handler must not add another during a call,
    /// because the loop throws once the set has grown.
    /// </summary>
    static void Tell(Action<IProfileEventHandler> call)
    {
        foreach (var handler in s_Handlers)
            call(handler);
    }
}
