namespace Quorix.Pelloma.Media;

/// <summary>Adds a sequence number and a time to all recorded samples, and sends them.</summary>
public sealed class MediaRecorder(SequenceGenerator sequenceGenerator)
{
    readonly List<TrackRecorder> m_Tracks = [];
    IMediaTimer m_RecordTimer = new SystemMediaTimer();

    /// <summary>Raised for each sample; the flag says whether it must be sent reliably.</summary>
    public event Action<MediaTrackData, bool>? OnSend;

    /// <summary>The timer's value at the beginning of the frame; `RawTick` is its current value.</summary>
    public long Tick { get; private set; }
    public long RawTick => m_RecordTimer.Tick;
    public bool IsRunning => m_RecordTimer.IsRunning;

    public void SetTimer(IMediaTimer timer) => m_RecordTimer = timer;

    public void Start() => m_RecordTimer.Start();

    public void Stop() => m_RecordTimer.Stop();

    public T AddTrack<T>(int id)
        where T : TrackRecorder, new()
    {
        var track = new T();
        track.Initialize(this, id);
        m_Tracks.Add(track);
        return track;
    }

    public void RemoveTrack(TrackRecorder track) => m_Tracks.Remove(track);

    public void Record(MediaTrackData data, bool reliable) => Record(data, RawTick, reliable);

    public void Record(MediaTrackData data, long tick, bool reliable)
    {
        data.Seq = sequenceGenerator.Gen();
        data.Tick = tick;
        OnSend?.Invoke(data, reliable);
    }

    /// <summary>Called in each frame. An error in one track doesn't affect the others.</summary>
    public void Update()
    {
        Tick = RawTick;
        for (var i = 0; i < m_Tracks.Count; i++)
            try
            {
                m_Tracks[i].Update();
            }
            catch (Exception error)
            {
                LiveRecorderLog.Context.Error("{0} Error : {1}", m_Tracks[i], error);
            }
    }

    public void Release()
    {
        foreach (var track in m_Tracks.ToArray())
            track.Dispose();
        m_Tracks.Clear();
    }
}
