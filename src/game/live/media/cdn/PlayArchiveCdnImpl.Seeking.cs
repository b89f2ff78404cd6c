/*
 * Turns the viewer's jumps into a segment number and a tick in the recording. Skip and SeekTime go
 * through SeekRecorded, which finds the segment, and SeekIndex, which halts the clock and the
 * player. Seek then waits for the loader, and PlayFrom hands the file to the player and restarts
 * both. IsSeek is set during all of this: it refuses a second jump and keeps OnAcquireSegment from
 * taking segments. Initialize must have completed before a jump.
 */
using Quorix.FutureEx;
using Quorix.Pelloma.Media;
using Quorix.Pelloma.Streaming;

namespace Quorix.Pelloma.CDN;

// Pausing and jumping. `RawTick` and chapters count in the recording's own time, the viewer's from the beginning.
public sealed partial class PlayArchiveCdnImpl
{
    /// <summary>The last chapter begins so long before the end, unless another one does.</summary>
    const int EndChapter = 15000,
        EndChapterGap = 30000;

    /// <summary>In the first milliseconds of a chapter, "previous" leads to the chapter before it.</summary>
    const int JustBegun = 10000;
    const int SeekOffsetTick = 1500;

    /// <summary>
    /// Until the first jump has succeeded, PlayFrom schedules the tracks as new ones; afterwards it
    /// forces the running ones into line.
    /// </summary>
    bool m_FirstSeek = true;

    public event Action? OnChangeState;
    public event Action<CdnIndexInfo[]>? OnLoadIndexInofs;

    public long TotalTick => m_Playlist?.TotalDuration ?? 0;
    public long CurrentTick =>
        IsEnd ? TotalTick
        : m_Player is null ? 0
        : Math.Clamp(RawTick - FirstTick, 0, TotalTick);
    public bool IsEnd { get; private set; }
    public bool IsPause => !m_Comm.Exists() || !m_Comm.Timeline.IsRunning;
    /// <summary>
    /// Also true before the loader exists, since null != false holds.
    /// </summary>
    public bool IsLoading => m_Player?.ProcessTask == true || m_Loader?.IsPreDownload != false;
    public bool IsSeek { get; private set; }
    public long SeekOffset => SeekOffsetTick;
    /// <summary>
    /// Relies on the chapters being in order of Tick. A jump lands 1500 before its chapter, so the
    /// preceding index shows until the clock has passed the mark.
    /// </summary>
    public int CurrentIndex => m_Player is null ? -1 : Array.FindLastIndex(m_IndexInfos, info => info.Tick < RawTick);

    long RawTick => m_Comm.Timeline.RawTick;
    long FirstTick => m_Meta.Segments[0].StartTick;

    public void Pause() => m_Comm.PlayerPause();

    public void Resume() => m_Comm.PlayerResume();

    public IFuture<bool> SeekTime(long tick) => SeekRecorded(tick + FirstTick);

    /// <summary>
    /// With chapters at 0, 60000 and 120000, Skip(-1) at 90000 leads to 58500, just before the
    /// current chapter. At 65000 the chapter has just begun, so it leads to the first one.
    /// </summary>
    public IFuture<bool> Skip(int count)
    {
        if (m_IndexInfos.Length == 0)
            return Failed(ArchiveCdnException.Reason.NotIndexInfos);
        var now = RawTick;
        if (count >= 1 && !Array.Exists(m_IndexInfos, info => info.Tick > now))
            return Failed(ArchiveCdnException.Reason.NotFoundSeekIndex);
        var current = Math.Max(0, Array.FindLastIndex(m_IndexInfos, info => info.Tick < now));
        var last = m_IndexInfos.Length - 1;
        // The second case prevents a jump backwards: at 59000 the next chapter's landing point,
        // 58500, has already passed, so Skip(1) goes on to the chapter at 120000.
        if (count < 0 && now - m_IndexInfos[current].Tick < JustBegun)
            current--;
        else if (count >= 1 && current < last && m_IndexInfos[current + 1].Tick - now < SeekOffsetTick)
            current++;
        var target = Math.Clamp(count < 0 ? current + count + 1 : current + count, 0, last);
        return SeekRecorded(m_IndexInfos[target].Tick - SeekOffsetTick);
    }

    /// <summary>The chapters: the beginning, each mark in the recording, the start of each game, and the end.</summary>
    static IEnumerable<CdnIndexInfo> SelectInfos(CdnPlaylistMeta meta)
    {
        yield return new CdnSimpleIndexInfo { Title = "Start", Tick = meta.Segments[0].StartTick };
        var games = new HashSet<int>();
        var last = 0L;
        foreach (var info in meta.IndexInfos ?? [])
        {
            // A game can have several entries with the same TrackID; the first one becomes the
            // chapter. Other kinds of entries are left out.
            if (info is not CdnSimpleIndexInfo && !(info is CdnGameServiceIndexInfo game && games.Add(game.TrackID)))
                continue;
            last = info.Tick;
            yield return info;
        }
        var end = meta.Segments[^1].EndTick;
        // With an end of 600000, a last mark at 500000 adds a chapter at 585000, and one at 580000
        // adds none.
        if (last < end - EndChapterGap)
            yield return new CdnSimpleIndexInfo { Title = "End", Tick = end - EndChapter };
    }

    IFuture<bool> SeekRecorded(long tick)
    {
        var segments = m_Meta.Segments;
        // The tick -1 lets the player keep the samples from the segment's beginning, as none is
        // older than that.
        if (tick <= segments[0].StartTick)
            return SeekIndex(segments[0].Seq, -1);
        // Beyond the end, the jump goes to the next chapter after the present position, or fails
        // if there is none.
        if (tick >= segments[^1].EndTick)
            return Skip(1);
        // Between two segments the later one counts.
        var found = Array.FindLast(segments, segment => segment.StartTick <= tick);
        // Not null, because a tick up to the first segment's start has returned above.
        return SeekIndex(found!.Seq, tick);
    }

    IFuture<bool> SeekIndex(int seq, long tick)
    {
        m_Comm.ResetEndView();
        if (IsSeek)
            return Failed(ArchiveCdnException.Reason.AlreadySeeking);
        IsSeek = true;
        IsEnd = false;
        m_Comm.PlayerPause();
        m_Player!.Stop();
        // Drops the queued messages and makes a read that is still running return null, so that
        // old content can't follow the jump.
        m_Player.Refresh();
        m_CurrentLoadIndex = Math.Clamp(seq, m_Playlist!.StartIndex, m_Playlist.EndIndex);
        return Seek(tick);
    }

    async IFuture<bool> Seek(long tick)
    {
        try
        {
            var loading = m_Loader!.PreDownload(m_CurrentLoadIndex);
            OnChangeState?.Invoke();
            await loading;
            if (OpenSegment() is not { } stream)
                return false;
            await PlayFrom(stream, tick);
            return true;
        }
        catch (Exception error) when (error is not ArchiveCdnException)
        {
            // Other errors end the connection; an ArchiveCdnException only fails the returned
            // future here.
            m_Comm.Disconnection(error);
            throw;
        }
        finally
        {
            // Reset on failure too, otherwise each later jump would be refused as AlreadySeeking.
            IsSeek = false;
            OnChangeState?.Invoke();
        }
    }

    Stream? OpenSegment()
    {
        try
        {
            return TryLoadSegment();
        }
        catch (Exception error)
        {
            throw SeekError(ArchiveCdnException.Reason.SeekLoadSegment, error);
        }
    }

    async IFuture<bool> PlayFrom(Stream stream, long tick)
    {
        TrackInfo[]? tracks;
        try
        {
            tracks = await m_Player!.ForcePlaySegment(stream, tick);
        }
        catch (Exception error)
        {
            throw SeekError(ArchiveCdnException.Reason.PlaySeekCdnSegment, error);
        }
        if (m_FirstSeek)
            foreach (var track in tracks ?? [])
                m_Comm.Tracks!.SyncSchedule(new SyncTrackData { Info = track });
        else
            m_Comm.PlayerForceSync(tick, tracks);
        m_FirstSeek = false;
        m_Comm.PlayerResume();
        m_Comm.TimeRefresh();
        m_Player.Start();
        return true;
    }

    static ArchiveCdnException SeekError(ArchiveCdnException.Reason reason, Exception error)
    {
        PellomaCommBase.Log.Error("Seek Error Type{0} : {1}", reason, error);
        return new ArchiveCdnException(reason, error.ToString());
    }

    /// <summary>
    /// Reports through the future, so that callers meet refused and failed jumps in the same way.
    /// </summary>
    static IFuture<bool> Failed(ArchiveCdnException.Reason reason)
    {
        var failed = new Future<bool>();
        failed.Fail(new ArchiveCdnException(reason));
        return failed;
    }
}
