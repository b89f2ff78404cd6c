using Quorix;
using Quorix.Pelloma;
using Quorix.Pelloma.Media;

namespace LocalServers.Performers;

/// <summary>A live as it is played, from any of its moments on and as fast as one likes. Two that play the same moment say the same, so its files can be made one by one.</summary>
sealed class Performance : ILiveRecorder, IDisposable
{
    /// <summary>All that is sent falls on a multiple of this many milliseconds.</summary>
    const int Step = 10,
        LookEvery = 200;

    /// <summary>Milliseconds after which it is told once more that a track has gone. Who comes in that moment knows the live from a file that began up to two files' lengths ago.</summary>
    const int ToldAgain = 3000;

    readonly Playbill playbill;
    readonly WrittenTime time = new();
    readonly SequenceGenerator numbers = new();
    readonly MediaRecorder samples;
    readonly TrackInfoSynchronizer tracks;
    readonly PlayedRecords? real;
    Queue<(long Tick, Cue Cue)> cues = [];
    int version = -1,
        realRecords;
    readonly Dictionary<int, WrittenTrack> played = [];
    readonly Queue<(long Tick, TrackInfo Info)> gone = [];
    readonly GiftShelf gifts;
    readonly bool isHeard;

    /// <summary>What is announced in the first moment of this performance. New viewers get it with everything else, but those who have heard all until then still need it.</summary>
    readonly List<object> latest = [];

    public event Action<object>? OnRecordStreamingData;
    public event Action<Exception?>? OnDisconnection
    {
        add { }
        remove { }
    }
    public long Tick => time.Tick;
    public Engine.Transform transform => throw new NotSupportedException("a written live stands nowhere");

    /// <summary>`real` has the records of a duel that was really played, beside the written acts.</summary>
    public Performance(Playbill playbill, Guestbook guests, long from = Playbill.FirstTick, PlayedRecords? real = null)
    {
        from -= from % Step;
        playbill.Settle(from);
        this.playbill = playbill;
        this.real = real;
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
        AddRecorder<WrittenTrack>(TrackIds.Crowd).Setup(new CrowdNoise(playbill).Play);
        for (var place = 1; place <= FanBoard.Count; place++)
            AddRecorder<WrittenTrack>(TrackIds.OfFan(place)).Setup(new FanBoard(playbill, guests, place).Play);

        gifts = new GiftShelf(guests);
        // Earlier cues are played without being sent, since the state depends on them.
        ReadCues(after: long.MinValue);
        CatchUp(from - Step);
        numbers.Reset((int)from);
        latest.Clear();
        CatchUp(from);
        isHeard = true;
    }

    /// <summary>Plays on up to that moment, without it.</summary>
    public void AdvanceTo(long tick)
    {
        for (; time.Tick < tick; time.SetTick(time.Tick + Step))
        {
            if (time.Tick % LookEvery == 0)
                playbill.Settle(time.Tick);
            if (version != playbill.Version)
                ReadCues(after: time.Tick - Step);
            foreach (var news in latest)
                Send(news);
            latest.Clear();
            while (cues.TryPeek(out var next) && next.Tick <= time.Tick)
                Take(cues.Dequeue().Cue);
            foreach (var (_, record) in real?.Take(ref realRecords, time.Tick) ?? [])
                Take(record);
            gifts.Update(time.Tick, SyncTrack, RemoveTrack);
            while (gone.TryPeek(out var last) && last.Tick <= time.Tick)
                TellAgain(gone.Dequeue().Info);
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
        if (isHeard)
            gone.Enqueue((time.Tick + ToldAgain, info));
        if (played.Remove(info.TrackID, out var player))
            player.Dispose();
    }

    void TellAgain(TrackInfo info)
    {
        if (!Array.Exists(GetTrackInfos(), back => back.TrackID == info.TrackID))
            tracks.RemoveTrack(info);
    }

    public TrackInfo[] GetTrackInfos() => tracks.GetTrackInfos();

    public IFuture<bool> Begin() => Brevant.FutureHelper.Successed;

    public IFuture<bool> Stop(bool succeeded) => Brevant.FutureHelper.Successed;

    public void Dispose() => samples.Release();

    void CatchUp(long until)
    {
        while (cues.TryPeek(out var next) && next.Tick <= until)
        {
            time.SetTick(next.Tick);
            Take(cues.Dequeue().Cue);
        }
        // A track that was announced long ago is due again.
        foreach (var (tick, record) in real?.Take(ref realRecords, until) ?? [])
        {
            time.SetTick(tick);
            Take(record);
        }
        time.SetTick(until);
        gifts.Update(until, SyncTrack, RemoveTrack);
    }

    void ReadCues(long after)
    {
        version = playbill.Version;
        cues = new(playbill.Cues().Where(cue => cue.Tick > after).OrderBy(cue => cue.Tick));
    }

    void Take(object record)
    {
        if (record is MediaTrackData data)
            samples.Record(data, data.Tick, reliable: false);
        else if (record is RemoveTrackData gone)
            RemoveTrack(gone.Info);
        else
            SyncTrack((TrackInfo)record);
    }

    void Take(Cue cue)
    {
        var info = cue.Info();
        if (cue.Ends)
        {
            RemoveTrack(info);
            return;
        }
        SyncTrack(info);
        if (cue.Play is null || played.ContainsKey(info.TrackID))
            return;
        played.Add(info.TrackID, AddRecorder<WrittenTrack>(info.TrackID));
        played[info.TrackID].Setup(cue.Play);
    }

    void Send(object data)
    {
        if (isHeard)
            OnRecordStreamingData?.Invoke(data);
        else
            latest.Add(data);
    }
}
