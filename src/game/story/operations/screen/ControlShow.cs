using Quorix;
using Quorix.VisualScripting;

namespace Brevant.EventOperations;

/// <summary>Shows or hides the bar with which the player goes on or back.</summary>
[EventScriptOperation("UI/ControlShow")]
public class ControlShow : EventScriptOperation<EventContext>
{
    bool m_IsShow;

    protected override void Do(IFuture<object?> future, EventContext ctx)
    {
        if (ctx.Mgr is { } manager)
            SubEvent.SetShow(manager, m_IsShow);
        future.Success(null);
    }
}
