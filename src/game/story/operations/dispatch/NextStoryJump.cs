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
        // A story that is skipped while its scene still loads finds nobody there who would carry the robot.
        var isLoading = AppGameSceneManager.Instance?.GetCurrentScene() is AppGameScene { StateManager: null };
        if (!isLoading && ctx.Mgr?.Dispatcher is { } dispatcher)
            dispatcher.Dispatch(Event.Jump, () => future.Success(true));
        else
            future.Success(true);
    }
}
