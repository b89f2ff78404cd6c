/*
 * Builds the event's stage and places its camera, each operation finishing within its own call.
 * `StageLoad` has to come first, since the camera operations change nothing while the manager has
 * no stage. The default position comes from the manager's `ConstantData`; without that the camera
 * stays where it is.
 */
using Quorix;
using Quorix.VisualScripting;

namespace Brevant.EventOperations;

/// <summary>Sets up the event's 3D stage. Without it there are no characters and no things.</summary>
[EventScriptOperation("Stage/Load")]
public class StageLoad : EventScriptOperation<EventContext>
{
    protected override void Do(IFuture<object?> future, EventContext ctx)
    {
        if (ctx.Mgr is { } manager && manager.UIStacker.Exists())
        {
            // This load gives its result directly, not through a future, so the stage is already
            // there when the next operation starts.
            var stage = BuiltIn.Load<EventStage>(EventStage.AssetPath)!.Copy(manager.UIStacker.Object);
            stage.Init(manager.Dispatcher);
            if (manager.ConstantData is { } constants)
                StageCameras.Reset(stage.StageCamera, constants);
        }
        future.Success(null);
    }
}

/// <summary>Moves the camera back to its default position.</summary>
[EventScriptOperation("Stage/CameraReset")]
public class CameraReset : EventScriptOperation<EventContext>
{
    protected override void Do(IFuture<object?> future, EventContext ctx)
    {
        if (ctx.Mgr?.GetEventStage() is { } stage && ctx.Mgr.ConstantData is { } constants)
        {
            stage.ShowAlone(null);
            StageCameras.Reset(stage.StageCamera, constants);
        }
        future.Success(null);
    }
}

/// <summary>
/// Sets the position relative to the camera's parent, in one jump; the rotation stays as it was.
/// </summary>
[EventScriptOperation("Stage/CameraPos")]
public class CameraPos : EventScriptOperation<EventContext>
{
    public Vector3 Pos;

    protected override void Do(IFuture<object?> future, EventContext ctx)
    {
        if (ctx.Mgr?.GetEventStage() is { } stage)
            stage.StageCamera.Transform.LocalPosition = Pos;
        future.Success(null);
    }
}
