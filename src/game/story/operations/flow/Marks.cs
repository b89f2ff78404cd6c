using Quorix;
using Quorix.VisualScripting;

namespace Brevant.EventOperations;

/// <summary>Where a skip stops.</summary>
[EventScriptOperation("Flow/SkipStop")]
public class SkipStop : EventScriptOperation<EventContext>
{
    protected override void Do(IFuture<object?> future, EventContext ctx) => future.Success(true);
}

/// <summary>Where a script that is loaded anew goes on.</summary>
[EventScriptOperation("Flow/Reload")]
public class Reload : EventScriptOperation<EventContext>
{
    protected override void Do(IFuture<object?> future, EventContext ctx) => future.Success(null);
}

/// <summary>A name for a place in the script.</summary>
[EventScriptOperation("Flow/Label")]
public class Label : EventScriptOperation<EventContext>
{
    public string LabelName = "";

    protected override void Do(IFuture<object?> future, EventContext ctx) => future.Success(null);
}

/// <summary>Goes on at a `Label`, also an earlier one.</summary>
[EventScriptOperation("Flow/GoTo")]
public class GoTo : EventScriptOperation<EventContext>
{
    string m_Label = "";

    protected override void Do(IFuture<object?> future, EventContext ctx)
    {
        if (ctx.GoTo(m_Label))
            return;
        AppLog.Event.Error("{0}: there is no label {1}", ctx.EventName, m_Label);
        future.Success(null);
    }
}
