using System.Collections;
using Quorix;
using Quorix.VisualScripting;

namespace Brevant.EventOperations;

/// <summary>Darkens everything but one object, and waits until the player presses it. Dispatches the press, so that the button's owner can react.</summary>
[EventScriptOperation("Bg/FocusButton")]
public class BgFocusButton : EventScriptOperation<EventContext>
{
    public enum Event
    {
        Push = 0,
    }

    public enum ShapeType
    {
        Circle = 0,
        Rect = 1,
    }

    public string Target = "";
    public ShapeType Shape;
    public Vector2 Size = new(100, 100);
    public float Scale = 20;
    public float FixedDuration = 0.24f;

    /// <summary>Seconds before the shade closes.</summary>
    public float Delay;
    public FocusButton EventId;
    public ButtonSound.SoundType SoundId;

    /// <summary>A player who goes back in the story comes here again, but not the screen that the button has closed.</summary>
    bool m_WasPushed;

    protected override void Do(IFuture<object?> future, EventContext ctx)
    {
        if (ctx.Mgr?.GetEventBg() is { } screen)
            Initialize(ctx.Mgr, screen, future);
        else
            future.Success(true);
    }

    protected virtual void Initialize(EventManager manager, UIEventBg screen, IFuture<object?> future) =>
        manager.RunFor(future, WaitForPush(manager, screen, future));

    IEnumerator WaitForPush(EventManager manager, UIEventBg screen, IFuture<object?> future)
    {
        // The control bar would cover buttons at the bottom of the screen, also after a tap beside the object.
        var bar = manager.UIStacker.Exists() ? manager.UIStacker.Get<UIEventControl>() : null;
        bar?.EnableBottom(false);
        var focus = new Focus(
            screen,
            Target,
            Shape == ShapeType.Circle,
            Size,
            Scale,
            FixedDuration,
            Delay,
            m_WasPushed
        );
        yield return focus.Close();
        if (!focus.IsClosed)
        {
            bar?.EnableBottom(true);
            future.Success(true);
            yield break;
        }
        screen.SetFocusButton(true, SoundId, () =>
        {
            m_WasPushed = true;
            bar?.EnableBottom(true);
            manager.Dispatcher?.Dispatch(Event.Push, EventId);
            screen.ActiveFocus(false);
            screen.SetFocusButton(false, ButtonSound.SoundType.Ok, null);
            future.Success(true);
        });
    }
}
