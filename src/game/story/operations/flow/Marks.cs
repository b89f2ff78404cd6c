using Quorix;
using Quorix.VisualScripting;

namespace Brevant.EventOperations;

/// Where a skip stops.
[EventScriptOperation("Flow/SkipStop")]
public class SkipStop : EventScriptOperation<EventContext>
{
    protected override void Do(IFuture<object?> future, EventContext ctx) => future.Success(true);
}

/// Where a script that is loaded anew goes on.
[EventScriptOperation("Flow/Reload")]
public class Reload : EventScriptOperation<EventContext>
{
    protected override void Do(IFuture<object?> future, EventContext ctx) => future.Success(null);
}

/// A name for a place in the script.
[EventScriptOperation("Flow/Label")]
public class Label : EventScriptOperation<EventContext>
{
    public string LabelName = "";

    protected override void Do(IFuture<object?> future, EventContext ctx) => future.Success(null);
}

/// A jump that isn't supported: the script goes on with the next operation.
[EventScriptOperation("Flow/GoTo")]
public class GoTo : EventScriptOperation<EventContext>
{
    string m_Label = "";

    protected override void Do(IFuture<object?> future, EventContext ctx)
    {
        AppLog.Event.Error("{0}: GoTo {1} is passed over", ctx.EventName, m_Label);
        future.Success(null);
    }
}
