using System.Collections;
using Quorix;
using Quorix.VisualScripting;

namespace Brevant.EventOperations;

/// <summary>Darkens everything but one object for a while.</summary>
[EventScriptOperation("Bg/Focus")]
public class BgFocus : EventScriptOperation<EventContext>
{
    public enum ShapeType
    {
        Circle = 0,
        Rect = 1,
    }

    /// <summary>The name of an object with the tag "Target".</summary>
    public string Target = "";
    public ShapeType Shape;
    public Vector2 Size = new(100, 100);

    /// <summary>How many times as large the opening is at first.</summary>
    public float Scale = 20;

    /// <summary>Seconds until the opening has closed round the object; `Duration` is the time until the story goes on.</summary>
    public float FixedDuration = 0.24f;
    public float Duration;
    public bool IsHide;

    protected override void Do(IFuture<object?> future, EventContext ctx)
    {
        if (ctx.Mgr?.GetEventBg() is not { } screen)
        {
            future.Success(true);
            return;
        }
        var task = ctx.Mgr.RunFor(future, Focus(screen, future));
        ctx.AddOnHistryBack(isRestart =>
        {
            if (!task.IsRunning)
                return;
            task.Stop();
            Hide(screen);
            if (!isRestart)
                future.Success(true);
        });
    }

    IEnumerator Focus(UIEventBg screen, IFuture<object?> future)
    {
        var focus = new Focus(screen, Target, Shape == ShapeType.Circle, Size, MathF.Max(Scale, 1), FixedDuration);
        yield return focus.Close();
        if (focus.IsClosed)
            yield return WaitFor.Seconds(Duration - FixedDuration);
        Hide(screen);
        future.Success(true);
    }

    void Hide(UIEventBg screen)
    {
        if (IsHide && screen.Exists())
            screen.ActiveFocus(false);
    }
}
