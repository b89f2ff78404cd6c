using Quorix;
using Quorix.VisualScripting;

namespace Brevant.EventOperations;

/// <summary>The robot is carried to where the next story plays.</summary>
[EventScriptOperation("Event/NextStoryJump")]
public class NextStoryJump : EventScriptOperation<EventContext>
{
    public enum Event
    {
        /// <summary>With what follows.</summary>
        Jump = 0,
    }

    protected override void Do(IFuture<object?> future, EventContext ctx)
    {
        if (ctx.Mgr?.Dispatcher is { } dispatcher)
            dispatcher.Dispatch(Event.Jump, () => future.Success(true));
        else
            future.Success(true);
    }
}
