namespace Quorix.Pelloma.Media;

public interface ITrackDataReceiver
{
    /// <summary>The track's id.</summary>
    int Id { get; }
    void OnMessage(MediaTrackData data);
    void OnForceSync(long tick);
}

/// <summary>A receiver that isn't a `TrackDataReceiver`, such as that of the sound. `MediaTimeline.AddCustomReceiver` initialises it.</summary>
public interface ICustomTrackDataReceiver : ITrackDataReceiver
{
    void Initialize(int id, MediaTimeline timeline);
}

/// <summary>The samples of one track, in the order of their time, until a player has used them. What comes later than its turn is dropped.</summary>
public class TrackDataReceiver<T> : ITrackDataReceiver, IDisposable
    where T : MediaTrackData
{
    const int UsualCount = 16,
        MostCount = 512;

    readonly DataPriorityQueue<T> m_ReceiveData = new(TrackDataComparer<T>.Instance, UsualCount, MostCount);
    MediaTimeline m_Timeline;

    public int Id { get; private set; }

    /// <summary>The last that was used.</summary>
    public T? Current { get; private set; }

    /// <summary>The latest of all that came.</summary>
    public T? LastReceive { get; private set; }
    public long LastReceiveTick { get; private set; }
    public bool IsEmpty => m_ReceiveData.Count == 0;

    public void Initialize(int id, MediaTimeline timeline)
    {
        Id = id;
        m_Timeline = timeline;
    }

    public virtual void OnMessage(MediaTrackData message)
    {
        if (message is not T data)
            return;
        if (data.Tick > LastReceiveTick)
        {
            LastReceive = data;
            LastReceiveTick = data.Tick;
        }
        if (Current is null || data.Tick >= Current.Tick)
            m_ReceiveData.Enqueue(data);
    }

    public virtual void OnForceSync(long tick) => Clear();

    /// <summary>Uses all that lies before the tick, the earliest first.</summary>
    public void Seek(long tick, List<T>? output = null)
    {
        while (Peek() is { } next && next.Tick < tick)
        {
            Dequeue();
            output?.Add(next);
        }
    }

    /// <summary>The oldest sample in the queue, or null.</summary>
    public T? Peek() => IsEmpty ? null : m_ReceiveData.Peek();

    public T? Dequeue() => IsEmpty ? null : Current = m_ReceiveData.Dequeue();

    public void Clear()
    {
        LastReceiveTick = 0;
        LastReceive = Current = null;
        m_ReceiveData.Clear();
    }

    public virtual void Dispose()
    {
        m_Timeline.RemoveReceiver(this);
        m_ReceiveData.Clear();
    }
}

sealed class TrackDataComparer<T> : IComparer<T>
    where T : MediaTrackData
{
    public static readonly TrackDataComparer<T> Instance = new();

    public int Compare(T? a, T? b) =>
        a!.Tick != b!.Tick ? a.Tick.CompareTo(b.Tick) : SequenceGenerator.Compare(a.Seq, b.Seq);
}
