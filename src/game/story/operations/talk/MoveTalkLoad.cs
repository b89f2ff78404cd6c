using Quorix;
using Quorix.VisualScripting;

namespace Brevant.EventOperations;

/// <summary>Talk while the robot walks on. The map decides when it fits in; one that comes too late is left out.</summary>
[EventScriptOperation("Talk/MoveTalkLoad")]
public class MoveTalkLoad : EventScriptOperation<EventContext>, ISubOperationTraversable
{
    public enum Event
    {
        /// <summary>With the operation.</summary>
        Request = 0,
    }

    Quorix.VisualScripting.EventScriptOperationBase?[] m_Event = [];

    /// <summary>The script goes on only after the last line.</summary>
    bool m_IsWait;
    IFuture<object?>? m_Future;
    EventContext? m_Ctx;

    public IEnumerable<MoveTalk> Lines => m_Event.OfType<MoveTalk>();

    public void Traverse(Action<Quorix.VisualScripting.EventScriptOperationBase> callback) => m_Event.CallAll(callback);

    protected override void Do(IFuture<object?> future, EventContext ctx)
    {
        m_Future = future;
        m_Ctx = ctx;
        MoveTalk? last = null;
        foreach (var line in Lines)
        {
            line.SetNeighborChara(last);
            last = line;
        }
        if (ctx.Mgr?.Dispatcher is { } dispatcher)
            dispatcher.Dispatch(Event.Request, this);
        else
            End();
        if (!m_IsWait)
            future.Success(null);
    }

    /// <summary>Called when all lines are over or were cut off.</summary>
    public void End()
    {
        if (m_IsWait)
            m_Future?.Success(null);
    }

    public bool CanExpire => m_Ctx is { CanExpire: true };

    public bool CheckExpire() => m_Ctx?.CheckExpire() == true;

    public override void OnFinish() => End();
}
