/*
 * Blocks the game's input while a dialog opens or closes. The begin hooks take a lock and the end
 * hooks give back the oldest one, so the queue holds one handle for each movement under way.
 */
using Quorix;
using Quorix.FutureEx;
using Quorix.UGUIExtension;

namespace Brevant.UI;

/// <summary>The game's queue of dialogs over everything: no input while one comes or goes. Other blocks of the input leave its dialogs free.</summary>
public class AppUIQueueing : UIQueueing
{
    readonly Queue<LockHandle> m_Handles = [];

    protected override IFuture? OnBeginOpen() => Lock();

    protected override IFuture? OnEndOpen() => Unlock();

    protected override IFuture? OnBeginClose() => Lock();

    protected override IFuture? OnEndClose() => Unlock();

    protected override void OnDestroyed()
    {
        // The blocker belongs to the InputManager, so locks left here would outlast this queue.
        while (m_Handles.Count > 0)
            Unlock();
    }

    protected override IFuture<SceneObject> Load(string assetPath, UIStacker.DefaultParam param)
    {
        var loading = base.Load(assetPath, param);
        // Without the flag, or with it false, the dialog also waits for the atlases.
        return param is IHasBuildInAtlasFlag { BuildInOnly: true }
            ? loading
            : loading.Concat(AppUIStacker.WaitForAtlases).Expand();
    }

    IFuture? Lock()
    {
        m_Handles.Enqueue(InputManager.I.UIBlocker.HandledLock());
        FreeDialogs();
        return null;
    }

    IFuture? Unlock()
    {
        if (m_Handles.TryDequeue(out var handle))
            handle.Dispose();
        FreeDialogs();
        return null;
    }

    void FreeDialogs()
    {
        // Counts just this queue's locks, and so must run after m_Handles has changed: 2 handles
        // or 1 give false, 0 gives true.
        if (Object.Get<CanvasGroup>() is { } dialogs)
            dialogs.BlocksPointers = m_Handles.Count == 0;
    }
}
