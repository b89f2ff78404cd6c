using Quorix;
using Quorix.VisualScripting;

namespace Brevant.EventOperations;

/// The robot is carried to where the next story plays.
[EventScriptOperation("Event/NextStoryJump")]
public class NextStoryJump : EventScriptOperation<EventContext>
{
    public enum Event
    {
        /// With what follows.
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
