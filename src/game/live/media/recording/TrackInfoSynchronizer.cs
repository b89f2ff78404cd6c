namespace Quorix.Pelloma.Media;

/// <summary>
/// Announces the tracks to the viewers, at once when one is added, changed or removed, and repeatedly for viewers who join later. Thread-safe.
/// `seconds` is the clock for the repetitions. It needn't follow real time.
/// </summary>
public sealed class TrackInfoSynchronizer(SequenceGenerator sequenceGenerator, IMediaTimer timer, Func<double> seconds)
{
    /// <summary>The tracks' caches. Whoever uses them locks this object.</summary>
    readonly Dictionary<int, TrackCache> m_TrackInfos = [];
    readonly List<RemoveCache> m_RemovedList = [];
    readonly List<TrackInfo> m_Due = [];
    double m_LastUpdate = seconds();

    public event Action<SyncTrackData>? OnSync;
    public event Action<RemoveTrackData>? OnRemove;

    sealed class TrackCache(TrackInfo info)
    {
        const float MinInterval = 1;

        public readonly float interval = MathF.Max(MinInterval, TrackInfoOptions.GetSyncInterval(info.GetType()));
        public TrackInfo Info = info;
        public double latestSyncTime;
    }

    /// <summary>The removal is repeated for a while, since it may get lost.</summary>
    sealed class RemoveCache(TrackInfo info)
    {
        public const double Interval = 1;
        const double Lifetime = 3;

        public readonly TrackInfo Info = info;
        public double latestSyncTime = double.MinValue,
            remainLifeTime = Lifetime;
    }

    /// <summary>A repetition keeps the time and the revision of what it repeats.</summary>
    public void SyncTrack(TrackInfo info, bool isResend = false)
    {
        lock (m_TrackInfos)
        {
            // A track that comes back must not be removed once more.
            m_RemovedList.RemoveAll(removed => removed.Info.TrackID == info.TrackID);
            info.Seq = sequenceGenerator.Gen();
            if (!isResend)
                info.Tick = timer.Tick;
            if (m_TrackInfos.TryGetValue(info.TrackID, out var cache))
                info.Revision = cache.Info.Revision + (isResend ? 0 : 1);
            else
            {
                m_TrackInfos.Add(info.TrackID, cache = new TrackCache(info));
                info.Revision = 1;
            }
            cache.Info = info;
            cache.latestSyncTime = seconds();
        }
        OnSync?.Invoke(new SyncTrackData { Info = info });
    }

    public void RemoveTrack(TrackInfo info, bool isRepeated = true)
    {
        lock (m_TrackInfos)
        {
            info.Seq = sequenceGenerator.Gen();
            info.Tick = timer.Tick;
            if (m_TrackInfos.Remove(info.TrackID, out var cache))
            {
                IdGenerator.Release(info.TrackID);
                info.Revision = cache.Info.Revision + 1;
            }
        }
        OnRemove?.Invoke(new RemoveTrackData { Info = info });
        if (isRepeated)
            m_RemovedList.Add(new RemoveCache(info));
    }

    public TrackInfo[] GetTrackInfos()
    {
        lock (m_TrackInfos)
            return [.. m_TrackInfos.Values.Select(cache => cache.Info)];
    }

    /// <summary>Called in each frame.</summary>
    public void Update()
    {
        var now = seconds();
        lock (m_TrackInfos)
            foreach (var cache in m_TrackInfos.Values)
                if (now - cache.latestSyncTime >= cache.interval)
                    m_Due.Add(cache.Info);
        foreach (var info in m_Due)
            SyncTrack(info, isResend: true);
        m_Due.Clear();
        for (var i = m_RemovedList.Count - 1; i >= 0; i--)
            Repeat(i, now);
        m_LastUpdate = now;
    }

    void Repeat(int index, double now)
    {
        var removed = m_RemovedList[index];
        removed.remainLifeTime -= now - m_LastUpdate;
        if (now - removed.latestSyncTime >= RemoveCache.Interval)
        {
            removed.latestSyncTime = now;
            RemoveTrack(removed.Info, isRepeated: false);
        }
        if (removed.remainLifeTime <= 0)
            m_RemovedList.RemoveAt(index);
    }
}
