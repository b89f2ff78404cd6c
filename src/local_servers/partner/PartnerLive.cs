/*
 * Writes what happens on a partner's stage to standard output as `record` lines. Track changes go
 * there straight from SyncTrack and RemoveTrack, while samples come from the recorders made by
 * AddRecorder and leave through OnSend, with Update driving them. Both kinds share the clock that
 * starts at `began`.
 */
using Quorix;
using Quorix.Pelloma;
using Quorix.Pelloma.Media;

namespace LocalServers.Partner;

/// <summary>Records a partner's stage into the live that the servers broadcast.</summary>
sealed class PartnerLive : ILiveRecorder, IMediaTimer, IDisposable
{
    readonly Dictionary<int, TrackInfo> tracks = [];
    readonly MediaRecorder samples = new(new SequenceGenerator());
    /// <summary>
    /// Unix milliseconds at tick 0: with 1000000 here, a clock at 1002500 gives Tick 2500, and an
    /// earlier clock gives a negative one.
    /// </summary>
    readonly long began;

    public PartnerLive(long began)
    {
        this.began = began;
        samples.SetTimer(this);
        samples.OnSend += (data, _) =>
        {
            PartnerNews.Write(PartnerNews.Record, data);
            OnRecordStreamingData?.Invoke(data);
        };
    }

    public event Action<object>? OnRecordStreamingData;
    public event Action<Exception?>? OnDisconnection
    {
        add { }
        remove { }
    }
    public Engine.Transform transform =>
        throw new NotSupportedException("a partner's stage lies at the world's origin");

    /// <summary>The live's own time.</summary>
    public long Tick => DateTimeOffset.UtcNow.ToUnixTimeMilliseconds() - began;
    public long DelayTick => 0;
    public long Latency => 0;
    public bool IsRunning => true;

    public T AddRecorder<T>(int trackId)
        where T : TrackRecorder, new() => samples.AddTrack<T>(trackId);

    public void SyncTrack(TrackInfo info)
    {
        tracks[info.TrackID] = info;
        // Set before Write, which serializes the info at once.
        info.Tick = Tick;
        PartnerNews.Write(PartnerNews.Record, info);
    }

    public void RemoveTrack(TrackInfo info)
    {
        // An unknown id writes nothing, so a track removed earlier isn't ended twice by Dispose.
        if (!tracks.Remove(info.TrackID))
            return;
        info.Tick = Tick;
        PartnerNews.Write(PartnerNews.Record, new RemoveTrackData { Info = info });
    }

    public TrackInfo[] GetTrackInfos() => [.. tracks.Values];

    public IFuture<bool> Begin() => Brevant.FutureHelper.Successed;

    public IFuture<bool> Stop(bool succeeded) => Brevant.FutureHelper.Successed;

    public void Update() => samples.Update();

    /// <summary>Tracks that are still there end with her.</summary>
    public void Dispose()
    {
        samples.Release();
        // GetTrackInfos copies the values, so the loop doesn't walk the dictionary that
        // RemoveTrack changes.
        foreach (var info in GetTrackInfos())
            RemoveTrack(info);
    }

    void IMediaTimer.Start() { }

    void IMediaTimer.Stop() { }

    void IMediaTimer.Refresh() { }

    void IMediaTimer.SetTick(long tick) { }
}
