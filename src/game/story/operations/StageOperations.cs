using Quorix;

namespace Brevant.EventOperations;

/// For operations on the stage: what isn't there holds nobody up.
static class StageOperations
{
    public static SceneObject? FindChara(this EventContext ctx, string chara) =>
        ctx.Mgr?.GetEventStage()?.GetObj(EventChara.ObjectNamePrefix + chara);

    /// `act` completes the future; without the thing it is done at once.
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
}
