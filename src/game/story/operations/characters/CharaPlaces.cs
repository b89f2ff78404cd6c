/*
 * Moves, turns and scales characters on the stage. `WithChara` finds the object, the stage changes
 * it over `Time`, and its callback completes the future with the value that was aimed at. Without
 * the character the future completes at once with null, so the script doesn't hang.
 */
using Quorix;
using Quorix.VisualScripting;

namespace Brevant.EventOperations;

// These operations take `Time` seconds, and are over then.

[EventScriptOperation("Stage/Chara/Pos")]
public class CharaPos : EventScriptOperation<EventContext>
{
    public string Chara = "";
    public Vector3 Pos;
    public float Time;

    protected override void Do(IFuture<object?> future, EventContext ctx) =>
        ctx.WithChara(Chara, future, (stage, obj) => stage.MovePosObject(obj, Pos, Time, () => future.Success(Pos)));
}

/// <summary>Moves a character to one of the predefined places, and turns it as that place says.</summary>
[EventScriptOperation("Stage/Chara/PrePos")]
public class CharaPrePos : EventScriptOperation<EventContext>
{
    public string Chara = "";
    public CharaPreData.PrePosType PosType;
    public float Time;

    protected override void Do(IFuture<object?> future, EventContext ctx) =>
        ctx.WithChara(Chara, future, (stage, obj) =>
        {
            // The manager can't be null here, since `WithChara` found the stage through it.
            // Without a preset the character goes to a newly built default place instead of
            // staying where he is.
            var place = ctx.Mgr!.CharaPreData?.GetPrePos(PosType) ?? new CharaPreData.CharaPrePosData();
            // Turn and move start together and take the same time. Only the move carries the
            // callback, because the future must be completed exactly once.
            stage.MoveRotateObject(obj, place.Rot, Time);
            stage.MovePosObject(obj, place.Pos, Time, () => future.Success(place.Pos));
        });
}

[EventScriptOperation("Stage/Chara/Rotate")]
public class CharaRotate : EventScriptOperation<EventContext>
{
    public string Chara = "";
    public Vector3 Angle;
    public float Time;

    protected override void Do(IFuture<object?> future, EventContext ctx) =>
        ctx.WithChara(Chara, future, (stage, obj) =>
            stage.MoveRotateObject(obj, Angle, Time, () => future.Success(Angle))
        );
}

[EventScriptOperation("Stage/Chara/Scale")]
public class CharaScale : EventScriptOperation<EventContext>
{
    public string Chara = "";
    /// <summary>
    /// One on each axis, so a script that leaves it unset doesn't shrink the character to nothing.
    /// </summary>
    public Vector3 Scale = Vector3.One;
    public float Time;

    protected override void Do(IFuture<object?> future, EventContext ctx) =>
        ctx.WithChara(Chara, future, (stage, obj) =>
            stage.MoveScaleObject(obj, Scale, Time, () => future.Success(Scale))
        );
}
