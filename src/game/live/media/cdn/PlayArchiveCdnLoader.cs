/*
 * Keeps a recording's next segments in the file cache. Initialize must come first, as it creates
 * the entries and the size of the window. PreDownload fetches a block and holds TryLoad back until
 * it is complete; TryLoad then opens one file after another and moves the window, which PostUpdate
 * fills at low priority. All segment downloads pass through Download, where the entry's state
 * prevents a second request for the same file. Failures go to OnFail, which skips, retries or
 * reports them.
 */
using Quorix.FileDownload;
using Quorix.FutureEx;
using Quorix.Pelloma.Streaming;

namespace Quorix.Pelloma.CDN;

/// <summary>Downloads the segments of a recorded live into the cache ahead of playback. Cached files aren't downloaded again.</summary>
public sealed class PlayArchiveCdnLoader : IPostUpdateObserver, IDisposable
{
    const string PlaylistMetaName = "playlist_meta.bytes";
    /// <summary>
    /// Compared with &lt;= after counting, so a segment is requested again after five failures, and
    /// the sixth is reported.
    /// </summary>
    const int RequestCountMax = 5;

    /// <summary>Answers that say that a segment isn't there: then it is passed over.</summary>
    const int Forbidden = 403,
        NotFound = 404;

    readonly PlayArchiveCdnImpl.Param m_Param;
    readonly CdnClient m_Client;
    readonly FileDownloader m_Downloader;
    readonly int m_PreLoadTime;
    /// <summary>
    /// Failed segments wait here for the next PostUpdate instead of being requested again from
    /// within their own callback.
    /// </summary>
    readonly Queue<int> m_RetryQueue = [];
    PlayListEntry[] m_Entries = [];
    CdnPlaylist m_Playlist;
    IFuture<bool>? m_PreDownload;
    string m_Cookie;
    /// <summary>
    /// The segment TryLoad last asked for, 0 before that and after Dispose; the requests now
    /// running; and the window's length in segments.
    /// </summary>
    int m_CurrentLoadIndex,
        m_RequestCount,
        m_PreLoadCount;

    sealed class PlayListEntry(CdnSegmentInfo info)
    {
        /// <summary>The checksum of the file's content, which is its version.</summary>
        public readonly int Crc = info.Crc;
        /// <summary>
        /// Shared by all who wait for this segment and kept across retries, while Request is
        /// cleared after a failure so that a new one can begin.
        /// </summary>
        public Future<bool>? Complete;
        public IFuture<string>? Request;
        public bool IsCached,
            Skip;
        public int RequestCount;
    }

    /// <summary>Seconds that are fetched ahead.</summary>
    public PlayArchiveCdnLoader(PellomaCommBase comm, PlayArchiveCdnImpl.Param param, int preLoadTime)
    {
        m_Param = param;
        m_PreLoadTime = preLoadTime;
        m_Client = new CdnClient(CdnClient.OwnerType.ArchiveCdn, comm);
        // Needs m_Param and m_Client, which it updates. The downloader reads m_Cookie through a
        // lambda, so a later change reaches it as well.
        UpdateCdnResource(param.CdnResource);
        var config = FileDownloaderConfig.CreateDefault(useCacheDir: false);
        config.Directory = FolderOf(param.ArchiveId);
        config.Method = Brevant.SigneFileDownload.Method(() => m_Cookie!);
        m_Downloader = new FileDownloader(config);
    }

    /// <summary>
    /// Used for downloading and for RemoveFiles, so that both mean the same folder.
    /// </summary>
    static string FolderOf(int archiveId) => $"Archive/{archiveId}";

    /// <summary>Deletes the files of a recording that can't be watched any more.</summary>
    public static void RemoveFiles(int archiveId)
    {
        var folder = Path.Combine(
            FileDownloaderConfig.CreateDefault(useCacheDir: false).RootDirectory,
            FolderOf(archiveId)
        );
        if (Directory.Exists(folder))
            Directory.Delete(folder, recursive: true);
    }

    /// <summary>A file can't be loaded.</summary>
    public event Action<Exception>? OnError;

    /// <summary>`IsPreDownload` may have changed.</summary>
    public event Action? OnChangeState;
    public bool IsPreDownload => m_PreDownload is { Completed: false };

    /// <summary>Loads the recording's playlist and its metadata.</summary>
    public async IFuture<CTuple<CdnPlaylist, CdnPlaylistMeta>> Initialize()
    {
        await m_Client.Initialize(waitStart: true);
        m_Playlist = await m_Client.RequsetPlayList();
        // 60 seconds and segments of 10000 milliseconds give 60000 / 10000 + 1 = 7. Duration must
        // not be 0.
        m_PreLoadCount = m_PreLoadTime * 1000 / m_Playlist.Duration + 1;
        var file = await Request(PlaylistMetaName, m_Playlist.UpdateTime, Priority.Low);
        using var stream = File.OpenRead(file);
        var meta = (CdnPlaylistMeta)Serializer.Deserialize(stream)!;
        m_Entries = [.. meta.Segments.Select(segment => new PlayListEntry(segment))];
        return CTuple.Create(m_Playlist, meta);
    }

    /// <summary>Succeeds once everything needed for the next seconds is cached.</summary>
    public IFuture<bool> PreDownload(int start)
    {
        var wanted = new List<IFuture>();
        // Includes the upper end: from 3 with a count of 7, it takes the segments 3 to 10, or
        // fewer at the end of the recording.
        for (var seq = start; seq <= Math.Min(start + m_PreLoadCount, m_Playlist.EndIndex); seq++)
            wanted.Add(Download(seq, Priority.High));
        m_PreDownload = Brevant.FutureHelper.Combine(wanted);
        OnChangeState?.Invoke();
        m_PreDownload.ObserveComplete(() => OnChangeState?.Invoke());
        return m_PreDownload.Protected();
    }

    /// <summary>Opens a segment and goes on to the next number. A segment that doesn't exist is passed over without one.</summary>
    public bool TryLoad(ref int seq, out Stream? stream)
    {
        stream = null;
        // Playback waits for the whole block, not just for the segment it needs.
        if (m_PreDownload is not { Completed: true })
            return false;
        // Moves the window that PostUpdate keeps filled.
        m_CurrentLoadIndex = seq;
        var entry = EntryOf(seq);
        // A skipped segment only advances the number. One that isn't cached starts a new block, so
        // playback pauses until that is loaded. A cached one is requested again merely to get its
        // path; if that isn't ready at once, the number stays and the next call tries again.
        if (entry.Skip)
            seq++;
        else if (!entry.IsCached)
            PreDownload(seq);
        else if (Request(FileOf(seq), entry.Crc, Priority.Low) is { Succeeded: true } cached)
        {
            stream = File.OpenRead(cached.Value);
            seq++;
        }
        return stream is not null;
    }

    public void PostUpdate()
    {
        // The count is taken beforehand, so a retry that fails at once waits for the next
        // PostUpdate instead of prolonging this loop.
        for (var left = m_RetryQueue.Count; left > 0; left--)
            Download(m_RetryQueue.Dequeue(), Priority.Normal);
        // Nothing has been asked for yet, and the playlist may not be loaded.
        if (m_CurrentLoadIndex == 0)
            return;
        var end = Math.Min(m_CurrentLoadIndex + m_PreLoadCount - 1, m_Playlist.EndIndex);
        // From 4 with a count of 7 the window is 4 to 10. Requests running for PreDownload count
        // towards the same limit.
        for (var seq = m_CurrentLoadIndex; seq <= end && m_RequestCount < m_PreLoadCount; seq++)
            if (EntryOf(seq) is { IsCached: false, Request: null, RequestCount: <= RequestCountMax })
                Download(seq, Priority.Low);
    }

    public void UpdateCdnResource(Brevant.Net.CdnResource resource)
    {
        m_Param.CdnResource = resource;
        m_Client.Set(resource);
        m_Cookie = CdnClient.GetCookie(resource);
    }

    public void Dispose()
    {
        m_Client.Dispose();
        foreach (var entry in m_Entries)
        {
            entry.Request?.Dispose();
            entry.Complete?.Dispose();
        }
        m_Downloader.Abort();
        m_Entries = [];
        // Stops PostUpdate from looking for entries that are gone.
        m_CurrentLoadIndex = 0;
    }

    /// <summary>Succeeds with false where there is no such segment.</summary>
    IFuture<bool> Download(int seq, Priority priority)
    {
        var entry = EntryOf(seq);
        if (entry.IsCached || entry.Skip)
            return Brevant.FutureHelper.Successed;
        var complete = entry.Complete ??= new Future<bool>();
        // A request is already running, so the caller shares its result.
        if (entry.Request is not null)
            return complete;
        entry.RequestCount++;
        m_RequestCount++;
        // Stored before observing, because OnFail clears it. After a success it stays set, but
        // IsCached is checked first.
        entry.Request = Request(FileOf(seq), entry.Crc, priority);
        entry.Request.Observe(
            (_, error) =>
            {
                m_RequestCount--;
                entry.IsCached = error is null;
                if (error is null)
                    complete.Success(true);
                else
                    OnFail(seq, entry, error);
            }
        );
        return complete;
    }

    void OnFail(int seq, PlayListEntry entry, Exception error)
    {
        // The recording was left.
        if (error is AbortRequestException)
            return;
        PellomaCommBase.Log.Error("download error {0}.{1}", seq, error);
        entry.Request = null;
        if (error is WebRequestException { SubErrorCode: Forbidden or NotFound })
        {
            // Asking again wouldn't help, so those who wait are released with false and TryLoad
            // passes over the number.
            entry.Skip = true;
            entry.Complete!.Success(false);
        }
        else if (entry.RequestCount <= RequestCountMax)
            m_RetryQueue.Enqueue(seq);
        else
            OnError?.Invoke(new ArchiveCdnDownloadException(error as FileDownloaderException));
    }

    /// <summary>
    /// The version is the checksum for a segment and the playlist's UpdateTime for the metadata.
    /// </summary>
    IFuture<string> Request(string name, long version, Priority priority) =>
        m_Downloader.Request(m_Client.GetUrl(name), name, version.ToString(), (int)priority);

    /// <summary>Segments are counted from 1.</summary>
    PlayListEntry EntryOf(int seq) => m_Entries[seq - 1];

    static string FileOf(int seq) => $"{seq}.bytes";
}
