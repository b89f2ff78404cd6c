namespace Brevant;

/// Tells the service that counts where new players come from.
public static class AppAttribution
{
    public static void Init() { }
    public static void SendEventUserCreate(string userId) { }
    public static void SendEventMigrationUserData(string userId) { }
    public static void SendEventLiveFirstView(string userId) { }
    public static void SendEventLive3rdView(string userId) { }
}
