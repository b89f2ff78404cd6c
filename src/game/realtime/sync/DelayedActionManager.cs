namespace Quorix.Sync;

/// <summary>Runs actions a fixed time after they were scheduled, in their order.</summary>
public sealed class DelayedActionManager(double delay)
{
    readonly Queue<(double At, Action Action)> m_Actions = [];

    public void Schedule(Action action) => m_Actions.Enqueue((Clock.RealTime + delay, action));

    public void Dispatch()
    {
        while (m_Actions.TryPeek(out var next) && next.At <= Clock.RealTime)
            m_Actions.Dequeue().Action();
    }
}
