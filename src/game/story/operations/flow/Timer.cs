using System.Collections;
using Quorix;
using Quorix.VisualScripting;

namespace Brevant.EventOperations;

/// <summary>Waits in game time, unless the player goes on.</summary>
[EventScriptOperation("Flow/Timer")]
public class Timer : EventScriptOperation<EventContext>
{
    public float WaitTime;
    IFuture<object?>? m_Future;

    protected override void Do(IFuture<object?> future, EventContext ctx)
    {
        m_Future = future;
        ctx.Mgr!.Run(Wait(future));
    }

    IEnumerator Wait(IFuture<object?> future)
    {
        yield return WaitFor.Seconds(WaitTime);
        // It may have begun anew meanwhile.
        if (m_Future == future)
            OnFinish();
    }

    public override void OnFinish()
    {
        var future = m_Future;
        m_Future = null;
        future?.Success(null);
    }
}
