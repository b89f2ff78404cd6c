/*
 * Connects a recording's loader to its segment player. Initialize loads the playlist and metadata,
 * then creates the player and the chapters; Start makes the first jump, which sets everything
 * running. From then on the player calls OnAcquireSegment when its queue has run dry, and gets the
 * file at m_CurrentLoadIndex from the loader. That index is shared with the jumping code, which
 * sets it anew.
 */
using Brevant;
using Brevant.Net;
using Quorix.FutureEx;
using Quorix.Pelloma.Streaming;

namespace Quorix.Pelloma.CDN;

/// <summary>Plays a recorded live, and lets the viewer stop and jump.</summary>
public sealed partial class PlayArchiveCdnImpl : PellomaCommImpl, IArchiveController
{
    const int PreLoadSeconds = 60;

    PellomaCommBase m_Comm;
    Param m_Param;
    PlayArchiveCdnLoader? m_Loader;
    CdnSegmentPlayer? m_Player;
    CdnPlaylist? m_Playlist;
    CdnPlaylistMeta m_Meta;
    CdnIndexInfo[] m_IndexInfos = [];

    /// <summary>The segment that plays next.</summary>
    int m_CurrentLoadIndex;

    public sealed class Param
    {
        /// <summary>Milliseconds from the beginning, where the viewer left off; below 1 for the beginning.</summary>
        public long StartTick = -1;
        public int ArchiveId;
        public CdnResource CdnResource;
    }

    public override bool IsInitialized => m_Playlist is not null;
    public override bool IsRealtimeLive => false;
    public override bool CanAudioBuffering => false;

    public override IFuture<bool> Initialize(PellomaCommBase comm, object? param)
    {
        m_Comm = comm;
        m_Param = (Param)param!;
        m_Loader = new PlayArchiveCdnLoader(comm, m_Param, PreLoadSeconds);
        m_Loader.OnError += Disconnection;
        m_Loader.OnChangeState += () => OnChangeState?.Invoke();
        comm.Observer.AddPostUpdate(m_Loader);
        return m_Loader
            .Initialize()
            .Concat(loaded =>
            {
                m_Playlist = loaded.Item1;
                m_Meta = loaded.Item2;
                // The player registers itself for PostUpdate in its constructor, while the loader
                // had to be added above.
                m_Player = new CdnSegmentPlayer(comm) { AcquireSegment = OnAcquireSegment };
                m_Player.OnError += OnPlayerError;
                m_IndexInfos = [.. SelectInfos(m_Meta)];
                OnLoadIndexInofs?.Invoke(m_IndexInfos);
                return true;
            });
    }

    /// <summary>
    /// Both ways go through a jump, since that is what starts the player and the clock.
    /// </summary>
    public override IFuture<bool> Start() =>
        m_Param.StartTick >= 1 ? SeekTime(m_Param.StartTick) : SeekIndex(m_Playlist!.StartIndex, -1);

    public override IFuture<bool> Stop() => FutureHelper.Successed;

    public override void SendVoteSelection(VoteSelection selection) { }

    public override void UpdateCdnResource(CdnResource resource) => m_Loader?.UpdateCdnResource(resource);

    public override void OnRelease()
    {
        // The player goes first, because its PostUpdate asks the loader for segments and the
        // loader's Dispose empties its entries.
        m_Player?.Dispose();
        m_Loader?.Dispose();
    }

    CdnSegmentPlayer.SegmentData? OnAcquireSegment()
    {
        if (IsSeek)
            return null;
        // The player asks only once its queue is used up, so an index beyond EndIndex means that
        // the last segment has been handed on.
        if (m_CurrentLoadIndex > m_Playlist!.EndIndex)
        {
            IsEnd = true;
            m_Player!.Stop();
            EndView();
            return null;
        }
        return TryLoadSegment() is { } stream ? new CdnSegmentPlayer.SegmentData(stream) : null;
    }

    /// <summary>Returns the next segment's file, positioned behind its version; null when there is none yet.</summary>
    Stream? TryLoadSegment()
    {
        // Moves m_CurrentLoadIndex on, also past a skipped segment. A null then only means that
        // the next call tries the following number.
        if (!m_Loader!.TryLoad(ref m_CurrentLoadIndex, out var stream))
            return null;
        ArchiveMetaData.Read(stream!);
        return stream;
    }

    void OnPlayerError(CdnSegmentPlayer.ErrorType type, Exception error)
    {
        // The player rethrows a DispatchMessage error itself, so only unreadable segments are
        // turned into a disconnection here.
        if (type == CdnSegmentPlayer.ErrorType.Deserialize)
            Disconnection(new ArchiveCdnException(ArchiveCdnException.Reason.PlayerDeserialize, error.ToString()));
    }
}
