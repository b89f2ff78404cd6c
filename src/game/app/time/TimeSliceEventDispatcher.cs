namespace Brevant;

/// <summary>Spreads work over frames: each dispatch begins no further event once 10 milliseconds have passed.</summary>
public class TimeSliceEventDispatcher
{
    public interface IEvent : IDisposable
    {
        void Invoke();
    }

    static readonly TimeSpan TimeSpan = TimeSpan.FromMilliseconds(10);
    readonly Queue<IEvent> m_Events = [];

    public void Add(IEvent e) => m_Events.Enqueue(e);

    public void Dispatch()
    {
        var start = System.Diagnostics.Stopwatch.GetTimestamp();
        while (System.Diagnostics.Stopwatch.GetElapsedTime(start) < TimeSpan && m_Events.TryDequeue(out var next))
            next.Invoke();
    }

    /// <summary>Disposes the waiting events without invoking them.</summary>
    public void Clear()
    {
        while (m_Events.TryDequeue(out var next))
            next.Dispose();
    }
}
