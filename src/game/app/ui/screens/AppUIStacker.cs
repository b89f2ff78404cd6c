using Quorix;
using Quorix.FutureEx;
using Quorix.UGUIExtension;

namespace Brevant;

/// <summary>A parameter that says whether its screen needs anything but what the program carries with it.</summary>
public interface IHasBuildInAtlasFlag
{
    /// <summary>The screen can be shown before any atlas has arrived.</summary>
    bool BuildInOnly { get; }
}

/// <summary>The game's screen stack: no input while a screen comes or goes.</summary>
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

    /// <summary>Completes with the template once no screen waits for an atlas.</summary>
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

/// <summary>The stack on which the game's screens and ordinary dialogs lie.</summary>
public class UIGameStacker : AppUIStacker
{
    /// <summary>Closes all screens, one after another.</summary>
    public void AllPop()
    {
        if (!IsEmpty)
            Pop().ObserveComplete(AllPop);
    }
}

public class UISystemStacker : AppUIStacker;
