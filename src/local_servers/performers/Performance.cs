using Quorix;
using Quorix.Pelloma;
using Quorix.Pelloma.Media;

namespace LocalServers.Performers;

/// A live as it is played, from any of its moments on and as fast as one likes. Two that play the same moment say the same, so its files can be made one by one.
sealed class Performance : ILiveRecorder, IDisposable
{
    /// All that is sent falls on a multiple of this many milliseconds.
    const int Step = 10;

    readonly Playbill playbill;
    readonly WrittenTime time = new();
    readonly SequenceGenerator numbers = new();
    readonly MediaRecorder samples;
    readonly TrackInfoSynchronizer tracks;
    readonly Queue<(long Tick, Cue Cue)> cues;
    readonly Dictionary<int, WrittenTrack> played = [];
    readonly bool isHeard;

    public event Action<object>? OnRecordStreamingData;
    public event Action<Exception?>? OnDisconnection
    {
        add { }
        remove { }
    }
    public long Tick => time.Tick;
    public Engine.Transform transform => throw new NotSupportedException("a written live stands nowhere");

    public Performance(Playbill playbill, Guestbook guests, long from = Playbill.FirstTick)
    {
        from -= from % Step;
        this.playbill = playbill;
        samples = new MediaRecorder(numbers);
        samples.SetTimer(time);
        samples.OnSend += (data, _) => Send(data);
        tracks = new TrackInfoSynchronizer(numbers, time, () => time.Tick / 1000.0);
        tracks.OnSync += Send;
        tracks.OnRemove += Send;
        AddRecorder<WrittenTrack>(TrackIds.Sound).Setup(new SoundTrack(playbill).Play);
        AddRecorder<WrittenTrack>(TrackIds.Camera).Setup(new ShotTrack(playbill).Play);
        var audience = new AudienceTracks(guests);
        AddRecorder<WrittenTrack>(TrackIds.Chat).Setup(audience.PlayChat);
        AddRecorder<WrittenTrack>(TrackIds.GiftNotice).Setup(audience.PlayGifts);
        AddRecorder<WrittenTrack>(TrackIds.Live).Setup(audience.PlayCounts);

        // What has happened before counts, though nobody hears of it.
        cues = new Queue<(long, Cue)>(playbill.Cues().OrderBy(cue => cue.Tick));
        while (cues.TryPeek(out var next) && next.Tick <= from)
        {
            time.SetTick(next.Tick);
            Take(cues.Dequeue().Cue);
        }
        time.SetTick(from);
        numbers.Reset((int)from);
        isHeard = true;
    }

    /// Up to that moment, without it.
    public void AdvanceTo(long tick)
    {
        for (; time.Tick < tick; time.SetTick(time.Tick + Step))
        {
            while (cues.TryPeek(out var next) && next.Tick <= time.Tick)
                Take(cues.Dequeue().Cue);
            tracks.Update();
            samples.Update();
        }
    }

    public T AddRecorder<T>(int trackId)
        where T : TrackRecorder, new() => samples.AddTrack<T>(trackId);

    public void SyncTrack(TrackInfo info) => tracks.SyncTrack(info);

    public void RemoveTrack(TrackInfo info)
    {
        tracks.RemoveTrack(info);
        if (played.Remove(info.TrackID, out var gone))
            gone.Dispose();
    }

    public TrackInfo[] GetTrackInfos() => tracks.GetTrackInfos();

    public IFuture<bool> Begin() => Brevant.FutureHelper.Successed;

    public IFuture<bool> Stop(bool succeeded) => Brevant.FutureHelper.Successed;

    public void Dispose() => samples.Release();

    void Take(Cue cue)
    {
        var info = cue.Info();
        if (cue.Ends)
        {
            RemoveTrack(info);
            return;
        }
        SyncTrack(info);
        if (cue.Play == null || played.ContainsKey(info.TrackID))
            return;
        played.Add(info.TrackID, AddRecorder<WrittenTrack>(info.TrackID));
        played[info.TrackID].Setup(cue.Play);
    }

    void Send(object data)
    {
        if (isHeard)
            OnRecordStreamingData?.Invoke(data);
    }
}
