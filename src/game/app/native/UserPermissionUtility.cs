using Quorix;
using Quorix.FutureEx;
using Quorix.Plugins;

namespace Brevant;

/// <summary>Asks the player to let the game use something of the device, with the game's own reason first where the device wants one. The answer always comes.</summary>
public static class UserPermissionUtility
{
    public static bool HasPermission(UserAuthType type) => UserAuthorizationManager.HasPermission(type);

    public static IFuture<bool> RequestPermission(UserAuthType type, string title, string message)
    {
        var future = new Future<bool>();
        UserAuthorizationManager.CheckPermission(type, future.Success, explained =>
            UIManager.I.OpenSystemDialog(title, message).ObserveComplete(explained.Request)
        );
        return future;
    }

    /// <summary>Opens the page where a refused permission can be given after all.</summary>
    public static void OpenSettings() => UserAuthorizationManager.OpenSettings();
}
