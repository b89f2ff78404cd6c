using Quorix;
using Quorix.FutureEx;
using Quorix.Plugins;

namespace Brevant;

/// Asks the player to let the game use something of the device, with the game's own reason first where the device wants one. The answer always comes.
public static class UserPermissionUtility
{
    /// The player read the game's reason with the last request, and needn't read it again after his refusal.
    internal static bool IsReasonRead { get; private set; }

    public static bool HasPermission(UserAuthType type) => UserAuthorizationManager.HasPermission(type);

    public static IFuture<bool> RequestPermission(UserAuthType type, string title, string message)
    {
        var future = new Future<bool>();
        IsReasonRead = false;
        UserAuthorizationManager.CheckPermission(type, future.Success, explained =>
        {
            IsReasonRead = true;
            UIManager.I.OpenSystemDialog(title, message).ObserveComplete(explained.Request);
        });
        return future;
    }

    /// Opens the page where a refused permission can be given after all.
    public static void OpenSettings() => UserAuthorizationManager.OpenSettings();
}
