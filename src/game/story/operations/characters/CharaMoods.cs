/*
 * Starts motions, faces and the swing of hair and cloth, and restarts the stage's motion clock.
 * Each operation completes its future with null within `Do`, so the script moves on without
 * waiting for the effect. A missing character or stage doesn't stop the story either.
 */
using Quorix;
using Quorix.Pelloma.Media;
using Quorix.VisualScripting;

namespace Brevant.EventOperations;

// All of these operations are done at once; what they begin goes on.

[EventScriptOperation("Stage/Chara/Motion")]
public class CharaMotion : EventScriptOperation<EventContext>
{
    public string Chara = "";

    /// <summary>Seconds of cross-fade from the previous motion.</summary>
    public float TransitionTime;
    public string MotionName = "";

    protected override void Do(IFuture<object?> future, EventContext ctx)
    {
        // An empty name leaves the current motion running. The character may be null here, and is
        // passed on as such.
        if (MotionName != "")
            StageMotions.Play(ctx.FindChara(Chara), MotionName, TransitionTime);
        future.Success(null);
    }
}

/// <summary>The clock for recorded motions begins anew.</summary>
[EventScriptOperation("Stage/Chara/MotionStart")]
public class CharaMotionStart : EventScriptOperation<EventContext>
{
    public float Delay;

    protected override void Do(IFuture<object?> future, EventContext ctx)
    {
        ctx.Mgr?.GetEventStage()?.StartMotionTime(Delay);
        future.Success(null);
    }
}

[EventScriptOperation("Stage/Chara/Facial")]
public class CharaFacial : EventScriptOperation<EventContext>
{
    public string Chara = "";
    public string FacialName = "";

    protected override void Do(IFuture<object?> future, EventContext ctx)
    {
        if (FacialName != "" && ctx.FindChara(Chara) is { } obj)
        {
            // The face and the blinking are separate components, so both must be told the name to
            // stay in step. Either is skipped when the object lacks it.
            obj.Get<EventChara>()?.PlayFacial(FacialName);
            obj.Get<BlinkController>()?.ChangeAnim(FacialName);
        }
        future.Success(null);
    }
}

/// <summary>Lets a character's hair and cloth swing, or not.</summary>
[EventScriptOperation("Stage/Chara/SpringBone")]
public class CharaSpringBone : EventScriptOperation<EventContext>
{
    public string Chara = "";
    public bool IsEnable;

    protected override void Do(IFuture<object?> future, EventContext ctx)
    {
        // Every link of this chain may be null; then nothing is switched, and the step completes
        // all the same.
        ctx.FindChara(Chara)?.Get<EventChara>()?.EnableSpringBone(IsEnable);
        future.Success(null);
    }
}
