/*
 * Lets the stage's camera draw into a capture that the parent manager creates, and finishes at
 * once when there is no parent or no stage.
 */
using System.Collections;
using Quorix;
using Quorix.VisualScripting;

namespace Brevant.EventOperations;

/// <summary>Takes a picture of the stage, for the event around this one.</summary>
[EventScriptOperation("Stage/Capture")]
public class StageCapture : EventScriptOperation<EventContext>
{
    protected override void Do(IFuture<object?> future, EventContext ctx)
    {
        if (ctx.Mgr is { ParentMgr: { } parent } manager && manager.GetEventStage() is { } stage)
            manager.RunFor(future, Capture(stage.StageCamera, parent, future));
        else
            future.Success(null);
    }

    static IEnumerator Capture(Camera camera, EventManager parent, IFuture<object?> future)
    {
        yield return WaitFor.EndOfFrame;
        // Set after one frame has ended and taken back after the next has, so that exactly one
        // whole frame goes into the capture.
        camera.Target = parent.CreateCapture();
        yield return null;
        yield return WaitFor.EndOfFrame;
        camera.Target = null;
        future.Success(null);
    }
}
