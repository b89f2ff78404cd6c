using System.Collections;
using Quorix;
using Quorix.VisualScripting;

namespace Brevant.EventOperations;

/// <summary>Waits until the scene is in a state. In another scene that would never come, so there it goes on.</summary>
[EventScriptOperation("Trigger/StateStart")]
public class StateStart : EventScriptOperation<EventContext>
{
    public string SceneName = "";

    /// <summary>The name of the state's class, with its namespace if it has one.</summary>
    public string StateName = "";
    IFuture<object?>? m_Future;

    protected override void Do(IFuture<object?> future, EventContext ctx)
    {
        m_Future = future;
        if (AppGameSceneManager.Instance?.GetCurrentScene() is AppGameScene scene && scene.GetType().Name == SceneName)
            ctx.Mgr!.Run(Watch(future, ctx, scene));
        else
            future.Success(null);
    }

    IEnumerator Watch(IFuture<object?> future, EventContext ctx, AppGameScene scene)
    {
        while (ctx.Mgr is not { IsPause: false } || scene.StateManager?.ActiveChild?.GetType().FullName != StateName)
            yield return null;
        future.Success(null);
    }

    public override void OnFinish() => m_Future?.Success(null);
}
