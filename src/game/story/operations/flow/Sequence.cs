/*
 * Starts operations by the clock in one coroutine and tracks each in m_State, which RunAll, the
 * completion callbacks in Start and OnFinish share. Each run gets a new array, and OnFinish uses
 * it to pass an early end on to what is still running.
 */
using System.Collections;
using Quorix;
using Quorix.FutureEx;
using Quorix.VisualScripting;

namespace Brevant.EventOperations;

/// <summary>Operations side by side, each beginning so many seconds after the first. It is over when all are.</summary>
[EventScriptOperation("Flow/Sequence")]
public class Sequence : EventScriptOperation<EventContext>, ISubOperationTraversable
{
    public enum State
    {
        Idle = 0,
        Run = 1,
        Finish = 2,
    }

    public Quorix.VisualScripting.EventScriptOperationBase?[] Event = [];

    /// <summary>The delay of each operation of `Event`. An operation without one starts together with the last that has one.</summary>
    public float[] Wait = [];

    State[] m_State = [];
    RunningTask? m_Observe;
    IFuture<object?>? m_Future;

    public void Traverse(Action<Quorix.VisualScripting.EventScriptOperationBase> callback) => Event.CallAll(callback);

    protected override void Do(IFuture<object?> future, EventContext ctx)
    {
        m_Future = future;
        m_State = new State[Event.Length];
        m_Observe = ctx.Mgr!.RunFor(future, RunAll(ctx, m_State, future));
    }

    IEnumerator RunAll(EventContext ctx, State[] states, IFuture<object?> future)
    {
        var (next, elapsed) = (0, 0f);
        while (true)
        {
            // Delays are taken in order, so with Wait 0, 2, 1 the third operation starts together
            // with the second, at 2 seconds.
            for (; next < Event.Length && (next >= Wait.Length || elapsed >= Wait[next]); next++)
                Start(ctx, states, next);
            // Idle counts as unfinished, so operations that are still to start keep the loop
            // going; an empty list ends at once.
            if (Array.TrueForAll(states, state => state == State.Finish))
                break;
            yield return null;
            elapsed += Clock.Delta;
        }
        future.Success(null);
    }

    void Start(EventContext ctx, State[] states, int index)
    {
        // Set before Execute, because an operation that completes at once sets Finish, which Run
        // must not overwrite.
        states[index] = State.Run;
        if (Event[index] is EventScriptOperationBase operation)
            operation.Execute(ctx).ObserveComplete(() => states[index] = State.Finish);
        else
            states[index] = State.Finish;
    }

    public override void OnFinish()
    {
        for (var i = 0; i < m_State.Length; i++)
            if (m_State[i] == State.Run)
                (Event[i] as EventScriptOperationBase)?.OnFinish();
        // Stopped so that operations still waiting for their delay no longer start.
        m_Observe?.Stop();
        m_Future?.Success(null);
    }
}
