using Quorix;
using Quorix.FutureEx;
using Quorix.VisualScripting;

namespace Brevant.EventOperations;

// Characters are called `Chara_` and their name, what they carry `Attachment_` and its name.

[EventScriptOperation("Stage/ObjectPos")]
public class StageObjectPos : EventScriptOperation<EventContext>
{
    public string ObjName = "";
    public Vector3 Pos;
    public float Time;

    protected override void Do(IFuture<object?> future, EventContext ctx) =>
        ctx.With(ObjName, future, (stage, obj) => stage.MovePosObject(obj, Pos, Time, () => future.Success(Pos)));
}

[EventScriptOperation("Stage/ObjectRotate")]
public class StageObjectRotate : EventScriptOperation<EventContext>
{
    public string ObjName = "";
    public Vector3 Angle;
    public float Time;

    protected override void Do(IFuture<object?> future, EventContext ctx) =>
        ctx.With(ObjName, future, (stage, obj) =>
            stage.MoveRotateObject(obj, Angle, Time, () => future.Success(Angle))
        );
}

/// <summary>Puts a thing onto the stage, or takes it away.</summary>
[EventScriptOperation("Stage/ObjectShow")]
public class StageObjectShow : EventScriptOperation<EventContext>
{
    public string ObjName = "";
    public string AssetPath = "";
    public bool IsShow;

    /// <summary>Used only when the thing wasn't there before.</summary>
    public Vector3 Pos;

    /// <summary>The thing looks different by day, at sunset and at night.</summary>
    public bool IsTimeZone;

    protected override void Do(IFuture<object?> future, EventContext ctx)
    {
        var stage = ctx.Mgr?.GetEventStage();
        if (stage is not null && IsShow)
        {
            EventAssets
                .Load<SceneObject>(AssetPath + (IsTimeZone ? ctx.Mgr!.GetTimeZoneAddPath() : ""))
                .ObserveSuccess(template =>
                {
                    if (template is not null && stage.Exists())
                        stage.ShowObject(ObjName, template, Pos);
                    future.Success(ObjName);
                });
            return;
        }
        stage?.HideObject(ObjName);
        future.Success(ObjName);
    }
}
