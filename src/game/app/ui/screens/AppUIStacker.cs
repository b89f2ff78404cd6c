using Quorix;
using Quorix.FutureEx;
using Quorix.UGUIExtension;

namespace Brevant;

/// A parameter that says whether its screen needs anything but what the program carries with it.
public interface IHasBuildInAtlasFlag
{
    /// The screen can be shown before any atlas has arrived.
    bool BuildInOnly { get; }
}

/// The game's screen stack: no input while a screen comes or goes.
public class AppUIStacker : UIStacker
{
    readonly Queue<LockHandle> m_Lock = [];

    protected override IFuture OnBeginPush() => Lock(base.OnBeginPush());

    protected override IFuture OnEndPush() => Unlock(base.OnEndPush());

    protected override IFuture OnBeginPop() => Lock(base.OnBeginPop());

    protected override IFuture OnEndPop() => Unlock(base.OnEndPop());

    protected override IFuture<SceneObject> Load(string assetPath, DefaultParam param)
    {
        var loading = base.Load(assetPath, param);
        if (param.loadFunction is not null || param is IHasBuildInAtlasFlag { BuildInOnly: true })
            return loading;
        return loading.Concat(WaitForAtlases).Expand();
    }

    /// Completes with the template once no screen waits for an atlas.
    internal static IFuture<SceneObject> WaitForAtlases(SceneObject template)
    {
        if (!UIManager.IsValid() || !UIManager.I.AtlasBinder.IsBinding)
            return FutureHelper.Success(template);
        return UIManager.I.AtlasBinder.Completed.Concat(_ => template);
    }

    protected override void OnDestroyed()
    {
        while (m_Lock.TryDequeue(out var handle))
            handle.Dispose();
    }

    IFuture Lock(IFuture next)
    {
        m_Lock.Enqueue(InputManager.I.UIBlocker.HandledLock());
        return next;
    }

    IFuture Unlock(IFuture next)
    {
        if (m_Lock.TryDequeue(out var handle))
            handle.Dispose();
        return next;
    }
}

/// The stack on which the game's screens and ordinary dialogs lie.
public class UIGameStacker : AppUIStacker
{
    /// Closes all screens, one after another.
    public void AllPop()
    {
        if (!IsEmpty)
            Pop().ObserveComplete(AllPop);
    }
}

public class UISystemStacker : AppUIStacker;
