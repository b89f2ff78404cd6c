namespace Quorix.Pelloma.Media;

/// <summary>Keeps the live's time in milliseconds, and passes each sample to the players of its track. `Tick` stays the same throughout a frame. Main thread only.</summary>
public sealed class MediaTimeline
{
    readonly SystemMediaTimer m_DefaultTimer = new();
    readonly List<TrackPlayer>[] m_Players =
    [
        [],
        [],
        [],
    ];
    readonly Dictionary<int, TrackData> m_Tracks = [];
    readonly Queue<TrackData> m_DataPool = [];
    IMediaTimer m_Timer;

    /// <summary>Seconds for which the backlog has exceeded the threshold, since the last jump to the newest data.</summary>
    float m_RefreshTimer;

    public MediaTimeline()
    {
        m_Timer = m_DefaultTimer;
        m_DefaultTimer.Start();
    }

    public sealed class TrackData
    {
        public readonly List<TrackPlayer> Player = [];
        public readonly List<ITrackDataReceiver> Receiver = [];
    }

    public long Tick { get; private set; }

    /// <summary>The clock now; `Tick` is that of the frame.</summary>
    public long RawTick => m_Timer.Tick;
    public long DelayTick => m_Timer.DelayTick;
    public long Latency => m_Timer.Latency;
    public bool IsRunning => m_Timer.IsRunning;

    /// <summary>Playback that is late jumps ahead: at once when it is more than `ForceRefreshDelay` behind, and otherwise when it has been more than `DelayThreshold` behind for `ForceRefreshTime` in all. All are milliseconds.</summary>
    public int ForceRefreshDelay { get; set; } = 3000;
    public int ForceRefreshTime { get; set; } = 180000;

    /// <summary>0 takes the clock's latency.</summary>
    public int DelayThreshold { get; set; }

    /// <summary>True when the newest data is playing: players must then wait for more instead of skipping gaps.</summary>
    public bool IsPlayingLatestData { get; set; }

    /// <summary>All players in the order in which they are updated.</summary>
    public IEnumerable<TrackPlayer> Players => m_Players.SelectMany(list => list);

    public void SetTimer(IMediaTimer timer) => m_Timer = timer;

    public void UpdateTime()
    {
        if (!IsRunning)
            return;
        var delay = DelayTick;
        if (delay > (DelayThreshold == 0 ? Latency : DelayThreshold))
            m_RefreshTimer += Clock.RealDelta;
        if (delay - Latency > ForceRefreshDelay || m_RefreshTimer * 1000 > ForceRefreshTime)
            TimeRefresh();
        Tick = RawTick;
    }

    public void UpdateTrack() => ForEachPlayer(static (player, _) => player.Update());

    public void TimeRefresh()
    {
        m_RefreshTimer = 0;
        m_Timer.Refresh();
    }

    public void OnPause()
    {
        m_Timer.Stop();
        ForEachPlayer(static (player, _) => player.OnPause());
    }

    public void OnResume()
    {
        m_Timer.Start();
        ForEachPlayer(static (player, _) => player.OnResume());
    }

    public void PreForceSync(long tick)
    {
        Tick = tick;
        m_Timer.SetTick(tick);
    }

    /// <summary>Forgets all samples, then tells the players.</summary>
    public void ForceSync(long tick)
    {
        foreach (var track in m_Tracks.Values)
        foreach (var receiver in track.Receiver)
            receiver.OnForceSync(tick);
        ForEachPlayer(static (player, tick) => player.OnForceSync(tick), tick);
    }

    public void AddTrackPlayer(TrackPlayer player)
    {
        m_Players[(int)player.UpdateType].Add(player);
        GetTrackData(player.Id).Player.Add(player);
    }

    public void RemoveTrackPlayer(TrackPlayer player)
    {
        if (m_Players[(int)player.UpdateType].Remove(player) && m_Tracks.TryGetValue(player.Id, out var track))
            track.Player.Remove(player);
    }

    public TrackData GetTrackData(int id)
    {
        if (!m_Tracks.TryGetValue(id, out var track))
            m_Tracks.Add(id, track = m_DataPool.TryDequeue(out var free) ? free : new TrackData());
        return track;
    }

    public TrackDataReceiver<T> AddReceiver<T>(int id)
        where T : MediaTrackData
    {
        var receiver = new TrackDataReceiver<T>();
        receiver.Initialize(id, this);
        GetTrackData(id).Receiver.Add(receiver);
        return receiver;
    }

    public TrackDataReceiver<T>? GetReceiver<T>(int id)
        where T : MediaTrackData =>
        m_Tracks.TryGetValue(id, out var track) ? track.Receiver.OfType<TrackDataReceiver<T>>().FirstOrDefault() : null;

    public void AddCustomReceiver(int id, ICustomTrackDataReceiver receiver)
    {
        receiver.Initialize(id, this);
        GetTrackData(id).Receiver.Add(receiver);
    }

    public void RemoveReceiver(ITrackDataReceiver receiver)
    {
        if (m_Tracks.TryGetValue(receiver.Id, out var track))
            track.Receiver.Remove(receiver);
    }

    /// <summary>The track's players are no longer updated; who made them disposes them.</summary>
    public void OnRemoveTrack(int id)
    {
        if (!m_Tracks.Remove(id, out var track))
            return;
        foreach (var player in track.Player)
            m_Players[(int)player.UpdateType].Remove(player);
        track.Player.Clear();
        track.Receiver.Clear();
        m_DataPool.Enqueue(track);
    }

    /// <summary>Hands a sample to its track. Its time becomes the live's, as long as no sound is there whose time counts instead.</summary>
    public void Dispatch(MediaTrackData data)
    {
        m_DefaultTimer.SetTick(data.Tick);
        if (!m_Tracks.TryGetValue(data.TrackID, out var track))
            return;
        for (var i = 0; i < track.Receiver.Count; i++)
            track.Receiver[i].OnMessage(data);
    }

    public void Release()
    {
        foreach (var list in m_Players)
        {
            foreach (var player in list.ToArray())
                player.Dispose();
            list.Clear();
        }
    }

    /// <summary>Players may remove themselves and others meanwhile.</summary>
    void ForEachPlayer(Action<TrackPlayer, long> action, long tick = 0)
    {
        foreach (var list in m_Players)
            for (var i = 0; i < list.Count; i++)
                action(list[i], tick);
    }
}
