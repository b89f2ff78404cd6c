using Quorix.Plugins;

namespace Brevant;

/// Whether the game may listen to the microphone.
public static class MicPermission
{
    const string Permission = "android.permission.RECORD_AUDIO";

    public static bool HasPermission => UserAuthorizationManager.HasPermission(Permission);

    /// Waits for the player's answer, unless he has given it already.
    public static void Request(Action<bool> callback) => UserAuthorizationManager.CheckPermission(Permission, callback);
}
