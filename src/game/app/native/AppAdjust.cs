namespace Brevant;

/// <summary>Reports to the attribution service, which counts where new players come from.</summary>
public static class AppAdjust
{
    public static void Init() => QuorixAdjustPlugin.Init();

    /// <summary>Calls back with the service's own status number.</summary>
    public static void RequestTrackingAuthorizationWithCompletionHandler(Action<int> callback) =>
        QuorixAdjustPlugin.RequestTrackingAuthorizationWithCompletionHandler(callback);

    public static void SendEventUserCreate(string userId) => QuorixAdjustPlugin.SendEventUserCreate(userId);

    public static void SendEventMigrationUserData(string userId) =>
        QuorixAdjustPlugin.SendEventMigrationUserData(userId);

    public static void SendEventLiveFirstView(string userId) => QuorixAdjustPlugin.SendEventLiveFirstView(userId);

    public static void SendEventLive3rdView(string userId) => QuorixAdjustPlugin.SendEventLive3rdView(userId);
}
