/*
 * Ties a recorder to the `MediaRecorder` that creates it, updates it in each frame and sends its
 * samples. `Initialize` must come first, because the clock properties and `Record` use what it
 * stores. `Record` adds the track's id, and the media recorder then adds the sequence number and
 * the time.
 */
using Quorix.Logging;

namespace Quorix.Pelloma.Media;

/// <summary>Records one source as samples of one track.</summary>
public abstract class TrackRecorder : IDisposable
{
    MediaRecorder m_Recorder;
    int m_Id;
    bool m_Disposed;

    protected long Tick => m_Recorder.Tick;
    protected long RawTick => m_Recorder.RawTick;
    protected bool IsRunning => m_Recorder.IsRunning;

    public void Initialize(MediaRecorder recorder, int id)
    {
        m_Recorder = recorder;
        m_Id = id;
    }

    /// <summary>Called in each frame.</summary>
    public virtual void Update() { }

    public void Dispose()
    {
        if (m_Disposed)
            return;
        m_Disposed = true;
        // From here on `Update` is no longer called. Since this changes the recorder's list,
        // `MediaRecorder.Release` goes through a copy.
        m_Recorder.RemoveTrack(this);
        OnDispose();
    }

    protected virtual void OnDispose() { }

    /// <summary>
    /// The sample gets the current time, not that of the frame's beginning.
    /// </summary>
    protected void Record(MediaTrackData data, bool reliable = false) => Record(data, RawTick, reliable);

    protected void Record(MediaTrackData data, long tick, bool reliable = false)
    {
        data.TrackID = m_Id;
        m_Recorder.Record(data, tick, reliable);
    }
}

static class LiveRecorderLog
{
    public static readonly LogContext Context = LibraryLogs.Context.CreateContext(
        "live-recorder",
        LogForwardMode.Mixed
    );
}
