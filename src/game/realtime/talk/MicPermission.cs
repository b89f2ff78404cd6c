using Quorix.Plugins;

namespace Brevant;

/// <summary>Whether the game may listen to the microphone.</summary>
public static class MicPermission
{
    const string Permission = "android.permission.RECORD_AUDIO";

    public static bool HasPermission => UserAuthorizationManager.HasPermission(Permission);

    /// <summary>Waits for the player's answer, unless he has given it already.</summary>
    public static void Request(Action<bool> callback) => UserAuthorizationManager.CheckPermission(Permission, callback);
}
