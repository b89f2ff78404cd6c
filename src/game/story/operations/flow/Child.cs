/*
 * Runs a list of operations as one nested frame, so that the list acts as a single operation
 * towards the script around it.
 */
using Quorix;
using Quorix.FutureEx;
using Quorix.VisualScripting;

namespace Brevant.EventOperations;

/// <summary>Groups several operations into one step for stepping back.</summary>
[EventScriptOperation("Flow/Child")]
public class Child : EventScriptOperation<EventContext>, ISubOperationTraversable
{
    Quorix.VisualScripting.EventScriptOperationBase?[] m_Event = [];

    public Child() { }

    public Child(params Quorix.VisualScripting.EventScriptOperationBase[] operations) => m_Event = operations;

    public void Traverse(Action<Quorix.VisualScripting.EventScriptOperationBase> callback) => m_Event.CallAll(callback);

    /// <summary>
    /// Completes with null when the frame is over; the answers of the operations inside are not
    /// handed on.
    /// </summary>
    protected override void Do(IFuture<object?> future, EventContext ctx) =>
        ctx.RunFrame(m_Event, true, 0).ObserveComplete(() => future.Success(null));
}
