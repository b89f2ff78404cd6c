using Quorix.Pelloma.Media;

namespace Quorix.Pelloma;

/// <summary>Runs actions once the timeline has passed their ticks, in the order in which they were added. Actions added by another action wait for the next frame.</summary>
sealed class TimelineObserver(MediaTimeline timeline)
{
    readonly List<Context> m_Contexts = [];
    readonly Queue<ObserverContext> m_Completes = [];

    readonly record struct Context(long Tick, ObserverContext Observer);

    public void Add(ObserverContext observer, long tick)
    {
        lock (m_Contexts)
            m_Contexts.Add(new Context(tick, observer));
    }

    public void Update()
    {
        var tick = timeline.Tick;
        lock (m_Contexts)
        {
            var kept = 0;
            for (var i = 0; i < m_Contexts.Count; i++)
                if (m_Contexts[i].Tick < tick)
                    m_Completes.Enqueue(m_Contexts[i].Observer);
                else
                    m_Contexts[kept++] = m_Contexts[i];
            m_Contexts.RemoveRange(kept, m_Contexts.Count - kept);
        }
        // After an error the rest follows in the next frame.
        while (m_Completes.TryDequeue(out var observer))
            observer.Invoke();
    }
}
