/*
 * Executes the condition first, then runs one of the two lists as a nested frame, and completes
 * with null when that frame is over.
 */
using Quorix;
using Quorix.FutureEx;
using Quorix.VisualScripting;

namespace Brevant.EventOperations;

/// <summary>One of two lists, by what the condition answers. Anything but true is no.</summary>
[EventScriptOperation("Flow/If")]
public class If : EventScriptOperation<EventContext>, ISubOperationTraversable
{
    Quorix.VisualScripting.EventScriptOperationBase? m_Condition;
    Quorix.VisualScripting.EventScriptOperationBase?[] m_Then = [];
    Quorix.VisualScripting.EventScriptOperationBase?[] m_Else = [];

    public Quorix.VisualScripting.EventScriptOperationBase? Condition => m_Condition;
    public Quorix.VisualScripting.EventScriptOperationBase?[] Then => m_Then;
    public Quorix.VisualScripting.EventScriptOperationBase?[] Else => m_Else;

    public void Traverse(Action<Quorix.VisualScripting.EventScriptOperationBase> callback)
    {
        // Both branches are visited, whichever would run; a missing condition is left out, as the
        // callback takes no null.
        if (m_Condition is not null)
            callback(m_Condition);
        m_Then.CallAll(callback);
        m_Else.CallAll(callback);
    }

    protected override void Do(IFuture<object?> future, EventContext ctx)
    {
        // Without a condition neither list runs, not even Else.
        if (m_Condition is not EventScriptOperationBase condition)
        {
            future.Success(null);
            return;
        }
        // A condition that fails, answers null or answers a value such as 1 leads to Else.
        condition
            .Execute(ctx)
            .Observe(
                (answer, error) =>
                    ctx.RunFrame(error is null && answer is true ? m_Then : m_Else, true, 0)
                        .ObserveComplete(() => future.Success(null))
            );
    }
}
