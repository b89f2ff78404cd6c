using Brevant.Live.Service;
using Quorix.Net;
using Quorix.Pelloma.Media;
using Quorix.Pelloma.Streaming;

namespace Quorix.Pelloma.CDN;

/// <summary>Passes on the content of a live's segments in step with its audio. Segments are read on another thread.</summary>
public sealed class CdnSegmentPlayer : IPostUpdateObserver, IDisposable
{
    /// <summary>Milliseconds ahead of the clock.</summary>
    public const int PreLoadTick = 500;

    /// <summary>After a jump, samples up to this much older than the target still play, so that the picture is complete.</summary>
    public const int PreInputTickOffset = -1000;

    readonly PellomaCommBase m_Owner;
    readonly MediaTimeline m_MainTimeline;
    Queue<object?>? m_MessageQueue;

    /// <summary>Stands for the segment that is being read; a newer one replaces it.</summary>
    object? m_Reading;
    long m_LastAudioTick;

    public enum ErrorType
    {
        Deserialize = 0,
        DispatchMessage = 1,
    }

    /// <summary>The content of a segment's file, without the version at its beginning.</summary>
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

    /// <summary>Returns the next segment, or null while there is none.</summary>
    public Func<SegmentData?>? AcquireSegment { get; set; }
    public event Action<ErrorType, Exception>? OnError;
    public bool IsPlay { get; private set; }

    /// <summary>True while a segment is being read, and after reading one has failed.</summary>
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

    /// <summary>Plays from that millisecond on. The result is the tracks that exist then.</summary>
    public IFuture<TrackInfo[]?> ForcePlaySegment(Stream data, long tick)
    {
        Refresh();
        return PlaySegment(new SegmentData(data), headerSync: true, tick);
    }

    /// <summary>Clears everything that is queued, also a segment that couldn't be read.</summary>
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

    /// <summary>The result is null when another segment was requested meanwhile.</summary>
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

    /// <summary>Called on any thread.</summary>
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

    /// <summary>Removes the tracks that don't exist at the new place.</summary>
    void RemoveTrack(TrackInfo[] staying)
    {
        if (m_Owner.Tracks is not { } tracks)
            return;
        foreach (var info in tracks.GetTrackInfos())
            if (!Array.Exists(staying, track => track.TrackID == info.TrackID))
                tracks.ForceRemoveTrack(info, info.Seq + 1, PreLoadTick);
    }

    /// <summary>Hands messages on in the order of the recording, up to the first sound that lies beyond the horizon.</summary>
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
