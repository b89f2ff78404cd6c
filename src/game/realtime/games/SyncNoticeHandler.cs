/*
 * Passes notice commands to the live's notice display between Setup, which subscribes, and
 * Dispose, which unsubscribes, hides the notice and destroys the object.
 */
using Quorix.Pelloma.Media;

namespace Brevant.Realtime;

/// <summary>Shows the live's notices over a game that runs in it.</summary>
public sealed class SyncNoticeHandler : Component, IDisposable
{
    public static SyncNoticeHandler Create() =>
        new SceneObject(typeof(SyncNoticeHandler).FullName!).Add<SyncNoticeHandler>();

    /// <summary>Call it once the room is joined.</summary>
    public void Setup() => GameSync.Handler!.Add<NoticeSyncCommand>(OnSync);

    static void OnSync(NoticeSyncCommand command)
    {
        // A command that comes while there is no display is dropped, not kept for later.
        if (!UIManager.IsValid() || UIManager.I.LiveNotice is not { } notice)
            return;
        if (command.IsActive)
            notice.RequestShow(command.Text);
        else
            notice.RequestHide();
    }

    public void Dispose()
    {
        GameSync.Handler?.Remove<NoticeSyncCommand>(OnSync);
        if (UIManager.IsValid() && UIManager.I.LiveNotice is { } notice)
            notice.RequestHide();
        // The component may already have been destroyed, and its object with it.
        if (this.Exists())
            Object.Destroy();
    }
}
