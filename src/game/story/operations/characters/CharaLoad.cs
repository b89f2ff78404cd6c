using System.Collections;
using Quorix;
using Quorix.FutureEx;
using Quorix.VisualScripting;

namespace Brevant.EventOperations;

/// <summary>Builds a character for the stage, hidden at first. Does nothing for one that is already there.</summary>
[EventScriptOperation("Stage/Chara/Load")]
public class CharaLoad : EventScriptOperation<EventContext>
{
    public string Chara = "";

    /// <summary>Done at once; `CharaLoadWait` waits for the character.</summary>
    public bool IsNotWaitLoad;

    /// <summary>The character plays a recorded motion, synchronized with the stage's clock.</summary>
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
        // A character that was never requested, or can't be built, doesn't block the story.
        if (stage.GetLoading(Chara) is { } loading)
            yield return loading.WaitForCompletion();
        else if (stage.GetChara(Chara) is null)
            AppLog.Event.Error("{0} isn't on the stage, and nobody loads it", Chara);
        future.Success(true);
    }
}
