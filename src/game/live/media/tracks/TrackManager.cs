using Brevant.Net;
using Quorix.SimpleEvent;

namespace Quorix.Pelloma.Media;

/// <summary>Manages the current tracks of the live. It creates a track's component when the track is announced, and passes on later information when the live reaches its time.</summary>
public sealed class TrackManager
{
    /// <summary>Seconds: while anything of a live arrives, its tracks are announced this often.</summary>
    const float MaxSilence = 5;

    readonly PellomaCommBase m_Comm;
    readonly Dictionary<int, TrackCache> m_TrackInfos = [];
    readonly TrackScheduler m_Scheduler;
    readonly List<TrackInfo> m_RemoveWorkList = [];

    /// <summary>Seconds in which the live was heard. While nothing comes, from a slow connection or a recording that stands still, no track ages.</summary>
    double m_Time;
    float m_Silence;

    public TrackManager(PellomaCommBase comm, IDispatcher? dispatcher, LiveGamePrepare[]? liveGamePrepares)
    {
        m_Comm = comm;
        m_Scheduler = new TrackScheduler(comm);
        Provider = new TrackProvider(comm, dispatcher, liveGamePrepares);
    }

    public TrackProvider Provider { get; }

    sealed class TrackCache(TrackInfo info)
    {
        const float MinInterval = 1;
        const int MissedIntervals = 10;

        readonly bool CanAutoRemove = TrackInfoOptions.IsAutoRemove(info.GetType());
        readonly float m_Interval = MathF.Max(MinInterval, TrackInfoOptions.GetSyncInterval(info.GetType()));
        double m_LatestSyncTime;

        public TrackInfo Info { get; private set; } = info;

        public bool IsForgotten(double now) => CanAutoRemove && now - m_LatestSyncTime >= MissedIntervals * m_Interval;

        public void Stamp(TrackInfo info, double now)
        {
            Info = info;
            m_LatestSyncTime = now;
        }
    }

    public void SyncSchedule(SyncTrackData data)
    {
        m_Silence = 0;
        Stamp(data.Info);
        Provider.Create(data.Info);
        m_Scheduler.NewSchedule(data.Info, OnSync);
    }

    public void RemoveSchedule(RemoveTrackData data) => m_Scheduler.NewSchedule(data.Info, OnRemove);

    /// <summary>Removes a track so many milliseconds from now, unless it is announced again before.</summary>
    public void ForceRemoveTrack(TrackInfo info, int seq, long delay) =>
        m_Scheduler.ForceRemoveTrack(info, seq, delay, OnRemove);

    /// <summary>Replaces all tracks by the given ones, with their state at that tick.</summary>
    public void ForceSync(long tick, TrackInfo[] infos)
    {
        var staying = infos.Select(info => info.TrackID).ToHashSet();
        foreach (var info in GetTrackInfos())
            if (!staying.Contains(info.TrackID))
                OnRemove(info);
        m_Scheduler.ForceSync(infos);
        foreach (var info in infos)
        {
            Stamp(info);
            Provider.Create(info);
            Provider.ForceSync(tick, info);
        }
    }

    /// <summary>Called when the players have jumped too.</summary>
    public void PostForceSync(long tick, TrackInfo[] infos)
    {
        foreach (var info in infos)
        {
            Stamp(info);
            Provider.Create(info);
            Provider.PostForceSync(tick, info);
        }
    }

    /// <summary>Called in each frame: removes tracks that haven't been announced for too long.</summary>
    public void Update()
    {
        if (!m_Comm.Exists() || m_Comm.Disconnected || m_Comm.IsEndView)
            return;
        if (m_Silence < MaxSilence)
            m_Time += Clock.Delta;
        m_Silence += Clock.Delta;
        lock (m_TrackInfos)
            foreach (var cache in m_TrackInfos.Values)
                if (cache.IsForgotten(m_Time))
                    m_RemoveWorkList.Add(cache.Info);
        foreach (var info in m_RemoveWorkList)
        {
            info.Revision++;
            m_Scheduler.Remove(info);
            Remove(info, isAutoRemove: true);
        }
        m_RemoveWorkList.Clear();
    }

    public TrackInfo[] GetTrackInfos()
    {
        lock (m_TrackInfos)
            return [.. m_TrackInfos.Values.Select(cache => cache.Info)];
    }

    /// <summary>Null when the track is of another class.</summary>
    public T? Find<T>(int trackId)
        where T : class => Provider.Find<T>(trackId);

    public void Release()
    {
        Provider.Release();
        m_Scheduler.Clear();
    }

    void OnSync(TrackInfo info)
    {
        Stamp(info);
        Provider.OnSync(info);
    }

    void OnRemove(TrackInfo info) => Remove(info, isAutoRemove: false);

    void Remove(TrackInfo info, bool isAutoRemove)
    {
        lock (m_TrackInfos)
            m_TrackInfos.Remove(info.TrackID);
        m_Scheduler.ResetCache(info.TrackID);
        Provider.OnRemove(info, isAutoRemove);
    }

    void Stamp(TrackInfo info)
    {
        lock (m_TrackInfos)
        {
            if (!m_TrackInfos.TryGetValue(info.TrackID, out var cache))
                m_TrackInfos.Add(info.TrackID, cache = new TrackCache(info));
            cache.Stamp(info, m_Time);
        }
    }
}
