using System.Collections;
using Quorix;
using Quorix.UGUIExtension;

namespace Brevant.EventOperations;

/// <summary>Helpers for operations on the stage. When their object is missing, the operation ends at once.</summary>
static class StageOperations
{
    /// <summary>Runs a task that completes the future. If the task throws, the future fails, and the story goes on.</summary>
    public static RunningTask RunFor(this EventManager manager, IFuture<object?> future, IEnumerator task)
    {
        var running = manager.Run(task);
        manager.Run(FailWith(running, future));
        return running;
    }

    static IEnumerator FailWith(RunningTask running, IFuture<object?> future)
    {
        yield return running;
        if (running.Error is not null)
            future.Fail(running.Error);
    }

    public static SceneObject? FindChara(this EventContext ctx, string chara) =>
        ctx.Mgr?.GetEventStage()?.GetObj(EventChara.ObjectNamePrefix + chara);

    /// <summary>Calls `act`, which completes the future; without the object the future completes at once.</summary>
    public static void With(
        this EventContext ctx,
        string name,
        IFuture<object?> future,
        Action<EventStage, SceneObject> act
    )
    {
        if (ctx.Mgr?.GetEventStage() is { } stage && stage.GetObj(name) is { } obj && obj.Exists())
            act(stage, obj);
        else
            future.Success(null);
    }

    public static void WithChara(
        this EventContext ctx,
        string chara,
        IFuture<object?> future,
        Action<EventStage, SceneObject> act
    ) => ctx.With(EventChara.ObjectNamePrefix + chara, future, act);

    /// <summary>Pushes a screen over the others and completes the future with it, or with null when it can't be opened.</summary>
    public static void PushScreen<T>(
        this EventContext ctx,
        IFuture<object?> future,
        string path,
        UIStacker.DefaultParam param
    )
        where T : class, IStackableUI
    {
        if (ctx.Mgr is not { } manager || !manager.UIStacker.Exists())
        {
            future.Success(null);
            return;
        }
        param.canHideAnimation = false;
        manager.UIStacker.Push<T>(path, param).Observe((screen, _) => future.Success(screen));
    }
}
