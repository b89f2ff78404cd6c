using System.Collections;
using Quorix;
using Quorix.FutureEx;
using Quorix.VisualScripting;

namespace Brevant.EventOperations;

/// <summary>Builds somebody for the stage, hidden at first. For one who stands there already it is done at once.</summary>
[EventScriptOperation("Stage/Chara/Load")]
public class CharaLoad : EventScriptOperation<EventContext>
{
    public string Chara = "";

    /// <summary>Done at once; `CharaLoadWait` waits for the character.</summary>
    public bool IsNotWaitLoad;

    /// <summary>Moves as it was recorded, by the stage's clock.</summary>
    public bool IsMotionCapture;

    protected override void Do(IFuture<object?> future, EventContext ctx)
    {
        var stage = ctx.Mgr?.GetEventStage();
        if (stage is null || stage.GetObj(EventChara.ObjectNamePrefix + Chara) is not null)
        {
            future.Success(stage is not null);
            return;
        }
        var loading = stage.LoadChara(Chara, () => new CharaBuilder(ctx, stage, Chara, IsMotionCapture).Build());
        if (IsNotWaitLoad)
            future.Success(true);
        else
            loading.ObserveSuccess(future.Success);
    }
}

[EventScriptOperation("Stage/Chara/LoadWait")]
public class CharaLoadWait : EventScriptOperation<EventContext>
{
    public string Chara = "";

    protected override void Do(IFuture<object?> future, EventContext ctx) =>
        ctx.Mgr!.RunFor(future, Wait(future, ctx.Mgr!));

    IEnumerator Wait(IFuture<object?> future, EventManager manager)
    {
        yield return WaitFor.Until(() => manager.GetEventStage() is not null);
        var stage = manager.GetEventStage()!;
        // Who was never asked for, or can't be built, holds nobody up.
        if (stage.GetLoading(Chara) is { } loading)
            yield return loading.WaitForCompletion();
        else if (stage.GetChara(Chara) is null)
            AppLog.Event.Error("{0} isn't on the stage, and nobody loads it", Chara);
        future.Success(true);
    }
}
