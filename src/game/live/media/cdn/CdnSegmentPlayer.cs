using Brevant.Live.Service;
using Quorix.Net;
using Quorix.Pelloma.Media;
using Quorix.Pelloma.Streaming;

namespace Quorix.Pelloma.CDN;

/// Passes on the content of a live's segments in step with its audio. Segments are read on another thread.
public sealed class CdnSegmentPlayer : IPostUpdateObserver, IDisposable
{
    /// Milliseconds ahead of the clock.
    public const int PreLoadTick = 500;

    /// After a jump, samples up to this much older than the target still play, so that the picture is complete.
    public const int PreInputTickOffset = -1000;

    readonly PellomaCommBase m_Owner;
    readonly MediaTimeline m_MainTimeline;
    Queue<object?>? m_MessageQueue;

    /// Stands for the segment that is being read; a newer one replaces it.
    object? m_Reading;
    long m_LastAudioTick;

    public enum ErrorType
    {
        Deserialize = 0,
        DispatchMessage = 1,
    }

    /// A segment's file behind its version.
    public sealed class SegmentData(Stream data, Action<CdnSegment>? onCreateHeader = null)
    {
        public Stream Data => data;
        public Action<CdnSegment>? OnCreateHeader => onCreateHeader;
    }

    sealed record Contents(CdnSegment Header, TrackInfo[]? Tracks, Queue<object?> Messages);

    public CdnSegmentPlayer(PellomaCommBase owner)
    {
        m_Owner = owner;
        m_MainTimeline = owner.Timeline;
        owner.Observer.AddPostUpdate(this);
    }

    /// Returns the next segment, or null while there is none.
    public Func<SegmentData?>? AcquireSegment { get; set; }
    public event Action<ErrorType, Exception>? OnError;
    public bool IsPlay { get; private set; }

    /// True while a segment is being read, and after reading one has failed.
    public bool ProcessTask { get; private set; }

    public void Start() => IsPlay = true;

    public void Stop() => IsPlay = false;

    public void PostUpdate()
    {
        while (IsPlay)
        {
            Dispatch(m_MainTimeline.Latency + PreLoadTick);
            if (m_MessageQueue is not null || ProcessTask || AcquireSegment?.Invoke() is not { } next)
                return;
            _ = PlaySegment(next, headerSync: false, tick: 0);
        }
    }

    /// Plays from that millisecond on. The result is the tracks that exist then.
    public IFuture<TrackInfo[]?> ForcePlaySegment(Stream data, long tick)
    {
        Refresh();
        return PlaySegment(new SegmentData(data), headerSync: true, tick);
    }

    /// Clears everything that is queued, also a segment that couldn't be read.
    public void Refresh()
    {
        ProcessTask = false;
        m_Reading = null;
        m_MessageQueue = null;
    }

    public void Dispose()
    {
        IsPlay = false;
        Refresh();
        if (m_Owner.Exists())
            m_Owner.Observer.RemovePostUpdate(this);
    }

    /// The result is null when another segment was requested meanwhile.
    async IFuture<TrackInfo[]?> PlaySegment(SegmentData segment, bool headerSync, long tick)
    {
        var own = m_Reading = new object();
        ProcessTask = true;
        m_MessageQueue = null;
        try
        {
            var contents = await Task.Run(() => Read(segment.Data, headerSync, tick));
            if (m_Reading != own)
                return null;
            Install(segment, contents);
            return contents.Tracks;
        }
        catch (Exception error) when (m_Reading == own)
        {
            OnError?.Invoke(ErrorType.Deserialize, error);
            throw;
        }
    }

    void Install(SegmentData segment, Contents contents)
    {
        segment.OnCreateHeader?.Invoke(contents.Header);
        if (contents.Tracks is not null)
        {
            RemoveTrack(contents.Tracks);
            m_Owner.Dispatcher?.Dispatch(UILiveChat.ReceiveEvent.ApplyHistory, contents.Header.ChatList);
        }
        m_MessageQueue = contents.Messages;
        m_LastAudioTick = 0;
        m_Reading = null;
        ProcessTask = false;
    }

    /// Called on any thread.
    static Contents Read(Stream data, bool headerSync, long tick)
    {
        var reader = new MsgPackReader(data);
        var header = (CdnSegment)Serializer.Deserialize(reader)!;
        var tracks = headerSync ? new Dictionary<int, TrackInfo>() : null;
        // of a track that is named twice, the later entry counts
        if (tracks is not null)
            foreach (var track in header.Tracks ?? [])
                tracks[track.TrackID] = track;
        var messages = new Queue<object?>();
        for (var end = data.Position + header.Size; data.Position < Math.Min(end, data.Length); )
        {
            var message = Serializer.Deserialize(reader);
            if (message is MediaTrackData sample && sample.Tick < FirstTick(sample, tick))
                continue;
            messages.Enqueue(message);
            if (message is SyncTrackData { Info: { } announced } && announced.Tick < tick && tracks is not null)
                tracks[announced.TrackID] = announced;
            else if (message is RemoveTrackData { Info: { } removed } && removed.Tick < tick)
                tracks?.Remove(removed.TrackID);
        }
        return new Contents(header, tracks?.Values.ToArray(), messages);
    }

    static long FirstTick(MediaTrackData sample, long tick) =>
        sample is AudioMediaData ? tick : tick + PreInputTickOffset;

    /// Removes the tracks that don't exist at the new place.
    void RemoveTrack(TrackInfo[] staying)
    {
        if (m_Owner.Tracks is not { } tracks)
            return;
        foreach (var info in tracks.GetTrackInfos())
            if (!Array.Exists(staying, track => track.TrackID == info.TrackID))
                tracks.ForceRemoveTrack(info, info.Seq + 1, PreLoadTick);
    }

    /// Hands messages on in the order of the recording, up to the first sound that lies beyond the horizon.
    void Dispatch(long horizon)
    {
        var limit = m_MainTimeline.RawTick + horizon;
        while (m_MessageQueue is not null && m_LastAudioTick <= limit)
        {
            if (!m_MessageQueue.TryDequeue(out var message))
            {
                m_MessageQueue = null;
                return;
            }
            if (message is AudioMediaData sound)
                m_LastAudioTick = sound.Tick;
            DispatchMessage(message);
        }
    }

    void DispatchMessage(object? message)
    {
        if (m_Owner.Disconnected)
            return;
        try
        {
            m_Owner.OnMessageImpl(message);
        }
        catch (Exception error)
        {
            OnError?.Invoke(ErrorType.DispatchMessage, error);
            throw;
        }
    }
}
