/*
 * Passes each call on to the native health plugin and keeps no state of its own; answers to
 * requests come through the callbacks. `Initialize` starts the plugin together with the callback
 * manager.
 */
using Brevant.Plugins;
using Quorix.Plugins;

namespace Brevant;

/// <summary>The player's steps, for the miles that walking earns.</summary>
public static class AppHealthManager
{
    public static bool IsAvailable => NativeHealthManager.IsAvailable;
    public static bool IsAuthorized => NativeHealthManager.IsAuthorized;
    public static bool GetFitPackageInstalled => NativeHealthManager.GetFitPackageInstalled;

    public static void Initialize()
    {
        NativeHealthManager.Initialize();
        PluginCallbackManager.Initialize();
    }

    /// <summary>
    /// Ends only the health plugin. The callback manager is left alone, since `AppStatusBar`
    /// initialises it too.
    /// </summary>
    public static void Dispose() => NativeHealthManager.Dispose();

    public static void RequestAuthorization(Action<bool> callback) =>
        NativeHealthManager.RequestAuthorization(callback);

    public static void RequestStepCount(long startTime, long endTime, Action<int, long> callback) =>
        NativeHealthManager.RequestStepCount(startTime, endTime, callback);
}
