/*
 * Cuts a recorder's stream into numbered segments and hands each to UploadMethod together with a
 * playlist. OnMessage appends serialized messages to m_BodyStream; Dump closes the segment,
 * uploads it, raises the number and begins the next. The playlist's status steers this: while it
 * is Preparing nothing is collected, and Dump uploads a playlist alone. Status changes among the
 * messages start and end the recording, and a disconnection ends it with an error. Measured upload
 * times go into the playlist's next request time.
 */
using Brevant.Net;
using Quorix.Pelloma.Media;
using Quorix.Pelloma.Streaming;

namespace Quorix.Pelloma.CDN;

/// <summary>Splits a live into segment files during the recording. Each contains everything that a viewer needs who begins there.</summary>
public sealed class CdnSegmentWriter : IDisposable
{
    const int UploadTimeListMax = 10,
        SafetyTime = 700;

    readonly ILiveRecorder m_Recorder;
    readonly RuravazoLiveCdnUploadSetting m_Setting;
    readonly ByteStream m_BodyStream = new();
    readonly CdnSegment m_Segment;
    readonly CdnPlaylist m_Playlist;
    readonly Queue<long> m_UploadTimeList = [];
    readonly int m_LiveId;
    LiveStatus m_Status;
    bool m_Stop;

    public sealed record UploadData(int LiveId, int Sequence, byte[] Playlist, byte[]? MediaSegment);

    /// <summary>How many milliseconds the upload took.</summary>
    public sealed record UploadResponse(long UploadTime);

    public CdnSegmentWriter(int liveId, ILiveRecorder recorder, RuravazoLiveCdnUploadSetting setting)
    {
        m_LiveId = liveId;
        m_Recorder = recorder;
        m_Setting = setting;
        m_Segment = new CdnSegment { ID = liveId };
        m_Playlist = new CdnPlaylist { CdnStatus = CdnStatus.Preparing, Duration = setting.ChunkTime };
        recorder.OnRecordStreamingData += OnMessage;
        recorder.OnDisconnection += OnError;
    }

    /// <summary>Uploads the files for the viewers.</summary>
    public Func<UploadData, IFuture<UploadResponse>>? UploadMethod { get; set; }
    public Func<long> UnixtimeMillisecond { get; set; } = static () => DateTimeOffset.UtcNow.ToUnixTimeMilliseconds();

    /// <summary>The recent comments, for viewers who join at the next segment.</summary>
    public Func<ChatData[]?>? ChatHistory { get; set; }
    public CdnStatus Status => m_Playlist.CdnStatus;

    /// <summary>Uploads an empty playlist, so that viewers know that the live hasn't begun.</summary>
    public void PrepareUpload()
    {
        if (m_Setting.InitialSequence == 0)
            Dump();
    }

    /// <summary>Begins the first segment. Called automatically when the live's status changes to on air.</summary>
    public void Start()
    {
        // All three take the same number, so the first playlist names this segment as both its
        // start and its present one.
        m_Segment.Seq = m_Playlist.NowIndex = m_Playlist.StartIndex = m_Setting.InitialSequence;
        m_Playlist.CdnStatus = CdnStatus.Broadcasting;
        BeginSegment();
    }

    public void Stop() => End(CdnStatus.Finish);

    public void Dispose() => Stop();

    /// <summary>Closes the present file.</summary>
    public void Dump()
    {
        var now = UnixtimeMillisecond();
        var isRecording = m_Playlist.CdnStatus != CdnStatus.Preparing;
        m_Playlist.NowSegment = isRecording ? DumpSegmentData(now) : null!;
        m_Playlist.UpdateTime = now;
        // With now at 100000, a ChunkTime of 5000, an average of 2500 and SafetyTime 700, the next
        // request is due at 106800.
        m_Playlist.NextRequestTime = now + m_Setting.ChunkTime + GetUploadTimeAverage() - SafetyTime;
        UploadMethod
            ?.Invoke(
                new UploadData(m_LiveId, m_Playlist.NowIndex, Serializer.Serialize(m_Playlist), m_Playlist.NowSegment)
            )
            .Observe(OnUploadResponse);
        // Raised only after UploadData and the playlist have taken the old number.
        if (isRecording)
            m_Segment.Seq = ++m_Playlist.NowIndex;
        BeginSegment();
    }

    /// <summary>
    /// Until ten uploads are measured, half of ChunkTime is the estimate; then the mean, at most
    /// twice ChunkTime. With 5000, that is 2500 at first, and a mean of 12000 counts as 10000.
    /// </summary>
    public long GetUploadTimeAverage() =>
        m_UploadTimeList.Count < UploadTimeListMax
            ? m_Setting.ChunkTime / 2
            : Math.Min((long)m_UploadTimeList.Average(), 2L * m_Setting.ChunkTime);

    void OnMessage(object message)
    {
        if (message is SyncTrackData { Info: LiveTrackInfo info } && info.Status != m_Status)
            Follow(m_Status = info.Status);
        // Only sound closes a full segment. With StartTick 20000 and ChunkTime 5000, a sound at
        // 25000 still belongs to it, and one at 25001 goes into the next, because the message is
        // written after the dump.
        if (message is AudioMediaData sound && sound.Tick - m_Segment.StartTick > m_Setting.ChunkTime)
            Dump();
        if (m_Playlist.CdnStatus != CdnStatus.Preparing)
            Serializer.Serialize(m_BodyStream, message);
    }

    void Follow(LiveStatus status)
    {
        if (status == LiveStatus.End)
            Stop();
        else if (status == LiveStatus.Before)
            Start();
    }

    void OnError(Exception? error) => End(CdnStatus.Error);

    void End(CdnStatus status)
    {
        // The first ending counts: Dispose after an error doesn't change the status to Finish or
        // upload again.
        if (m_Stop)
            return;
        m_Stop = true;
        m_Recorder.OnRecordStreamingData -= OnMessage;
        // Set before Dump, so that the last playlist tells how the live ended.
        m_Playlist.CdnStatus = status;
        Dump();
    }

    /// <summary>Copies the tracks as they are now, since they change later.</summary>
    void BeginSegment()
    {
        m_Segment.StartTick = m_Recorder.Tick;
        m_Segment.Tracks = Array.ConvertAll(m_Recorder.GetTrackInfos(), info =>
            (TrackInfo)Serializer.Deserialize(Serializer.Serialize(info))!
        );
        m_Segment.ChatList = ChatHistory?.Invoke()!;
    }

    byte[] DumpSegmentData(long now)
    {
        // Taken before the stream is emptied below. The file holds the version, then the segment's
        // description with this size, then the messages.
        m_Segment.Size = m_BodyStream.Length;
        m_Segment.EndTick = m_Recorder.Tick;
        m_Segment.UpdateTime = now;
        using var file = new ByteStream();
        ArchiveMetaData.Write(file, ArchiveMetaData.Version);
        Serializer.Serialize(file, m_Segment);
        file.Write(m_BodyStream.ToArray());
        m_BodyStream.SetLength(0);
        return file.ToArray();
    }

    void OnUploadResponse(UploadResponse response, Exception? error)
    {
        // A failed upload gives no usable time and isn't counted.
        if (error is not null)
            return;
        if (m_UploadTimeList.Count == UploadTimeListMax)
            m_UploadTimeList.Dequeue();
        m_UploadTimeList.Enqueue(response.UploadTime);
    }
}
