/*
 * Polls playlists and keeps a queue of segment downloads that Get empties in order of index. Begin
 * sets up the client, waits for a playlist with a segment and starts the polling; from then on
 * OnFrame counts down to the next LoadPlaylist, whose answer goes through OnPlaylist to
 * LoadChunks. The caller is expected to call Get and CheckTimeout itself. Playlists that stop
 * advancing lead to the next location, while segments that time out lead to one with longer
 * segments, and both ways empty the queue through TryChangeDuration.
 */
using System.Collections;
using Quorix.FutureEx;
using Quorix.Pelloma.Streaming;

namespace Quorix.Pelloma.CDN;

/// <summary>
/// Follows a broadcast on the CDN: it polls the playlist, and returns the segments in order. It changes to another location when one
/// stalls, and gives up when all have stalled.
/// </summary>
public sealed class CdnDataLoader : Component
{
    /// <summary>Seconds.</summary>
    const float PreloadChunkTime = 1,
        MaxPreloadChunkTime = 5,
        IsEndLimitLoadPlayListTime = 40;

    /// <summary>Milliseconds.</summary>
    const int MaxPlayListRetryInterval = 5000,
        FirstRetryInterval = 100;
    const int MostFailures = 5;

    /// <summary>
    /// Sorted by segment index, so the first entry is the next one to hand out.
    /// </summary>
    readonly SortedDictionary<int, CdnChunk> m_ChunkQueue = [];
    CdnClient m_Client;
    Func<long> m_UnixtimeMillisecond;
    CdnPlaylist? m_LatestPlaylist;
    /// <summary>
    /// Not null while a playlist request is running, which keeps OnFrame from starting a second
    /// one.
    /// </summary>
    IFuture<CdnPlaylist>? m_PlaylistLoading;
    int m_PreloadCount,
        m_MaxPreloadCount,
        m_Duration,
        m_FailUpdatePlayListCount,
        m_LastQueued,
        m_TimeoutCount;
    /// <summary>
    /// Set when a playlist brings a higher NowIndex, not at each load, so a playlist that is
    /// answered but stands still also reaches the limit in CheckTimeout.
    /// </summary>
    double m_LastLoadPlayListTime;
    float m_NextPlayListRequestCountdown;
    /// <summary>
    /// True from Begin until the playlist reaches its last segment; polling and CheckTimeout depend
    /// on it.
    /// </summary>
    bool m_Run;

    /// <summary>Raised with the first playlist that contains a segment.</summary>
    public event Action<CdnPlaylist>? OnBegin;
    public event Action<Exception>? OnDisconnection;

    /// <summary>The broadcaster reports an error.</summary>
    public event Action? OnErrorPlaylist;

    /// <summary>Unix milliseconds at which more is expected.</summary>
    public long NextUpdateTime { get; private set; }

    /// <summary>True when the live has ended and all of its segments have been read.</summary>
    public bool IsEnd => m_ChunkQueue.Count == 0 && m_LatestPlaylist is { EndIndex: > 0 };

    /// <summary>Succeeds when the first segments are there; with false when the live is over already.</summary>
    public async IFuture<bool> Begin(CdnClient client, Func<long> unixtimeMillisecond)
    {
        m_Client = client;
        m_UnixtimeMillisecond = unixtimeMillisecond;
        await m_Client.Initialize(waitStart: true);
        m_LatestPlaylist = await Future.StartCoroutine<CdnPlaylist>(this, InitPlaylist);
        // A live that is already over starts no polling and raises no OnBegin.
        if (m_LatestPlaylist.EndIndex > 0)
            return false;
        m_LastLoadPlayListTime = Clock.RealTime;
        OnBegin?.Invoke(m_LatestPlaylist);
        m_Duration = m_LatestPlaylist.Duration;
        SetPreload(m_Duration);
        m_Run = true;
        LoadPlaylist();
        await Future.StartCoroutine<bool>(this, WaitForChunks);
        return true;
    }

    /// <summary>The next segment's file, or none yet. Segments that failed are passed over.</summary>
    public byte[]? Get()
    {
        while (m_ChunkQueue.Count > 0)
        {
            var (index, chunk) = m_ChunkQueue.First();
            // A segment that is still loading holds back later ones that are ready, which keeps
            // the order. One whose last attempt failed isn't waited for, even if a retry is
            // running.
            if (chunk is { Data: null, IsError: false })
                return null;
            m_ChunkQueue.Remove(index);
            // Disposing only stops further retries, so Data can still be read below.
            chunk.Dispose();
            if (!chunk.IsError)
                return chunk.Data;
            // OnTimeout may empty the queue, which is why the loop looks up the first entry anew
            // each time instead of enumerating.
            if (chunk.IsTimeout)
                OnTimeout();
        }
        return null;
    }

    /// <summary>Returns true, and raises `OnDisconnection`, when the broadcast has stopped without an end.</summary>
    public bool CheckTimeout()
    {
        if (!m_Run || IsEnd || Clock.RealTime - m_LastLoadPlayListTime < IsEndLimitLoadPlayListTime)
            return false;
        // Nothing is reset here, so each further call raises the event again while the playlist
        // stands still.
        OnDisconnection?.Invoke(new RealtimeCdnException(RealtimeCdnException.Reason.PlayListUpdateTimeout));
        return true;
    }

    protected override void OnFrame()
    {
        if (!m_Run || m_PlaylistLoading is not null)
            return;
        m_NextPlayListRequestCountdown -= Clock.RealDelta;
        if (m_NextPlayListRequestCountdown <= 0)
            LoadPlaylist();
    }

    protected override void OnDestroyed()
    {
        foreach (var chunk in m_ChunkQueue.Values)
            chunk.Dispose();
        m_ChunkQueue.Clear();
        m_PlaylistLoading?.Dispose();
    }

    /// <summary>Waits for the first state with a segment in it.</summary>
    IEnumerator InitPlaylist(IFuture<CdnPlaylist> result)
    {
        var updateTime = 0L;
        for (var failures = 0; ; )
        {
            var request = m_Client.RequsetPlayList();
            yield return request.WaitForCompletion();
            if (request.Succeeded && IsStarted(request.Value))
            {
                result.Success(request.Value);
                yield break;
            }
            // Counts attempts in a row without progress; an answer with a new UpdateTime sets it
            // back to 0, even if it has no segment yet.
            failures = request.Succeeded && request.Value.UpdateTime != updateTime ? 0 : failures + 1;
            updateTime = request.Succeeded ? request.Value.UpdateTime : updateTime;
            if (failures == MostFailures)
            {
                // Another location is tried only if the last request was answered. If that answer
                // was merely stale there is no request error, so PlayListUpdateTimeout is reported
                // instead.
                if (request.Failed || !m_Client.TrySwitchLocation(out _))
                {
                    result.Fail(
                        request.Error ?? new RealtimeCdnException(RealtimeCdnException.Reason.PlayListUpdateTimeout)
                    );
                    yield break;
                }
                failures = 0;
            }
            yield return WaitFor.Seconds(1);
        }
    }

    static bool IsStarted(CdnPlaylist playlist) =>
        playlist is { CdnStatus: not CdnStatus.Preparing, NowSegment: not null };

    IEnumerator WaitForChunks(IFuture<bool> result)
    {
        // Failed segments count as finished, so a broken one doesn't hold up Begin.
        yield return WaitFor.Until(() => m_ChunkQueue.Values.Count(chunk => !chunk.IsLoading) >= m_PreloadCount);
        result.Success(true);
    }

    void LoadPlaylist()
    {
        m_PlaylistLoading = m_Client.RequsetPlayList();
        m_PlaylistLoading.Observe(
            (playlist, error) =>
            {
                m_PlaylistLoading = null;
                // After an error the next attempt comes after half a segment, so 2000 milliseconds
                // give a wait of 1 second.
                m_NextPlayListRequestCountdown =
                    (error is null ? OnPlaylist(playlist) : m_LatestPlaylist!.Duration / 2) / 1000f;
            }
        );
    }

    /// <summary>Takes over a new playlist. Returns the milliseconds until the next one.</summary>
    long OnPlaylist(CdnPlaylist playlist)
    {
        if (playlist.CdnStatus == CdnStatus.Error)
            OnErrorPlaylist?.Invoke();
        // This call and the check below compare with the former playlist, so both must run before
        // it is replaced.
        var wait = CalculateNextLoadMillsecond(playlist);
        if (playlist.NowIndex > m_LatestPlaylist!.NowIndex)
            m_LastLoadPlayListTime = Clock.RealTime;
        m_LatestPlaylist = playlist;
        LoadChunks(playlist);
        // An EndIndex below 1 means that no end is known. With an EndIndex of 50, polling goes on
        // at 49 and stops at 50.
        m_Run = playlist.EndIndex < 1 || playlist.NowIndex < playlist.EndIndex;
        return wait;
    }

    long CalculateNextLoadMillsecond(CdnPlaylist playlist)
    {
        if (m_LatestPlaylist!.NowIndex == playlist.NowIndex)
            return WaitLonger();
        m_FailUpdatePlayListCount = 0;
        // An UpdateTime of 10000 and a Duration of 2000 give 12000, so at 11500 the wait is 500
        // milliseconds. If that time has passed, the wait is 0.
        NextUpdateTime =
            playlist.NextRequestTime == 0 ? playlist.UpdateTime + playlist.Duration : playlist.NextRequestTime;
        return Math.Max(NextUpdateTime - m_UnixtimeMillisecond(), 0);
    }

    /// <summary>Returns the milliseconds to wait when nothing new has come.</summary>
    long WaitLonger()
    {
        // The waits are 100, 200, 400, 800 and 1600 milliseconds; the next call without news tries
        // another location. If there is none, each further wait is MaxPlayListRetryInterval.
        if (m_FailUpdatePlayListCount < MostFailures)
            return Math.Min(FirstRetryInterval << m_FailUpdatePlayListCount++, MaxPlayListRetryInterval);
        if (!m_Client.TrySwitchLocation(out var duration))
            return MaxPlayListRetryInterval;
        m_FailUpdatePlayListCount = 0;
        TryChangeDuration(duration);
        return 0;
    }

    void LoadChunks(CdnPlaylist playlist)
    {
        // With NowIndex 20, a preload of 3 and an empty queue, this starts at 18 and queues 18, 19
        // and 20. m_LastQueued keeps an index from being added twice, which SortedDictionary
        // answers with an exception.
        var first = Math.Max(Math.Max(playlist.StartIndex - 1, playlist.NowIndex - m_PreloadCount), m_LastQueued) + 1;
        for (var index = first; index < playlist.NowIndex; index++)
            m_ChunkQueue.Add(index, new CdnChunk(m_Client, index, playlist.Duration));
        if (playlist.NowIndex <= m_LastQueued)
            return;
        // The newest segment came inside the playlist, so it needs no download.
        m_ChunkQueue.Add(playlist.NowIndex, new CdnChunk(playlist.NowSegment));
        m_LastQueued = playlist.NowIndex;
    }

    void OnTimeout()
    {
        // Each segment that timed out raises the preload by one up to the maximum, and every fifth
        // one also tries a location with longer segments.
        m_PreloadCount = Math.Min(m_PreloadCount + 1, m_MaxPreloadCount);
        if (++m_TimeoutCount < MostFailures)
            return;
        m_TimeoutCount = 0;
        var duration = m_Duration;
        if (m_Client.TrySwitchLocationLargerDuration(ref duration))
            TryChangeDuration(duration);
    }

    /// <summary>Starts again at another location.</summary>
    void TryChangeDuration(int duration)
    {
        SetPreload(duration);
        foreach (var chunk in m_ChunkQueue.Values)
            chunk.Dispose();
        m_ChunkQueue.Clear();
        // Lets LoadChunks queue segments from before the newest again, now from the new location.
        m_LastQueued = 0;
    }

    void SetPreload(int duration)
    {
        // Segments of 1000 milliseconds give 2 and at most 6. With 2000 the quotients are 0.5 and
        // 2.5, which MathF.Round takes to the even 0 and 2, so the results are 1 and 3.
        m_PreloadCount = (int)MathF.Round(PreloadChunkTime * 1000 / duration) + 1;
        m_MaxPreloadCount = (int)MathF.Round(MaxPreloadChunkTime * 1000 / duration) + 1;
    }
}
