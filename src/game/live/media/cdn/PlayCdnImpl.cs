/*
 * Feeds a segment player with the segments that a loader component gets through one CDN client.
 * Initialize builds client and player and must come before Start, which creates the loader and
 * starts the player if the live is running. The player then pulls its data through AcquireSegment.
 * The end of the live, a loss and OnRelease all go through EndLoading, which stops the player and
 * clears m_Loader, so AcquireSegment yields null from then on.
 */
using Brevant;
using Brevant.Live.Service;
using Brevant.Net;
using Quorix.FutureEx;
using Quorix.Pelloma.Streaming;

namespace Quorix.Pelloma.CDN;

/// <summary>Plays a broadcast from the CDN, with some seconds of delay.</summary>
public sealed class PlayCdnImpl : PellomaCommImpl
{
    Func<long> m_UnixtimeMillisecond;
    CdnClient? m_Client;
    CdnDataLoader? m_Loader;
    CdnSegmentPlayer? m_Player;

    public sealed class Param
    {
        /// <summary>The server's time, or this machine's if it is null.</summary>
        public Func<long>? UnixtimeMillisecond;
        public RealtimeCdnResource CdnResource;
    }

    public override bool IsInitialized => m_Player is not null;
    public override bool IsRealtimeLive => true;
    public override bool CanAudioBuffering => false;

    public override IFuture<bool> Initialize(PellomaCommBase comm, object? param)
    {
        // Another type than Param throws here.
        var given = (Param)param!;
        m_UnixtimeMillisecond = given.UnixtimeMillisecond
            ?? (static () => DateTimeOffset.UtcNow.ToUnixTimeMilliseconds());
        m_Client = new CdnClient(CdnClient.OwnerType.RealtimeCdn, comm);
        m_Client.Set(given.CdnResource);
        m_Player = new CdnSegmentPlayer(comm) { AcquireSegment = AcquireSegment };
        m_Player.OnError += OnPlayerError;
        return FutureHelper.Successed;
    }

    /// <summary>A live that is over already is reported as lost, without an error.</summary>
    public override IFuture<bool> Start()
    {
        var loader = m_Loader = new SceneObject(nameof(CdnDataLoader), Comm.Object).Add<CdnDataLoader>();
        // The handlers are attached before Begin, so that nothing it raises is missed.
        loader.OnBegin += playlist =>
            Comm.Dispatcher?.Dispatch(
                UILiveChat.ReceiveEvent.ApplyHistory,
                CdnSegment.ReadHeader(playlist.NowSegment).ChatList
            );
        loader.OnDisconnection += Lose;
        loader.OnErrorPlaylist += CheckLiveStatus;
        // The last step turns even the false of a live that is over into true, so the caller
        // learns of that only through OnDisconnection.
        return loader
            .Begin(m_Client!, m_UnixtimeMillisecond)
            .ObserveSuccess(isRunning =>
            {
                if (isRunning)
                    m_Player?.Start();
                else
                    Lose(null);
            })
            .ObserveFail(Lose)
            .Concat(_ => true);
    }

    /// <summary>
    /// Does nothing here: loading goes on until the live ends, is lost or is released.
    /// </summary>
    public override IFuture<bool> Stop() => FutureHelper.Successed;

    public override void SendVoteSelection(VoteSelection selection) { }

    public override void UpdateCdnResource(CdnResource resource) => m_Client?.Set(resource);

    public override void OnRelease()
    {
        EndLoading();
        m_Player?.Dispose();
        m_Client?.Dispose();
        // IsInitialized reads this field and turns false here.
        m_Player = null;
    }

    CdnSegmentPlayer.SegmentData? AcquireSegment()
    {
        if (!m_Loader.Exists() || m_Loader.CheckTimeout())
            return null;
        if (m_Loader.IsEnd)
        {
            // With the loader cleared first, later calls return at the check above and don't raise
            // the end again.
            EndLoading();
            EndView();
            return null;
        }
        if (m_Loader.Get() is not { } file)
            return null;
        var stream = new ByteStream(file);
        // The result is dropped: the call moves the stream past the metadata, to where the segment
        // starts.
        ArchiveMetaData.Read(stream);
        return new CdnSegmentPlayer.SegmentData(stream, OnCreateHeader);
    }

    /// <summary>The newest segment is the last for now when more is due before it has been played.</summary>
    void OnCreateHeader(CdnSegment header)
    {
        // With the next update at 10, this one at 6 and a segment 5 long, 4 < 5 gives true; a
        // segment 3 long gives false.
        if (m_Loader.Exists())
            Comm.Timeline.IsPlayingLatestData =
                m_Loader.NextUpdateTime - header.UpdateTime < header.EndTick - header.StartTick;
    }

    /// <summary>Skips a broken segment instead of ending the live.</summary>
    void OnPlayerError(CdnSegmentPlayer.ErrorType type, Exception error)
    {
        if (type != CdnSegmentPlayer.ErrorType.Deserialize)
            return;
        PellomaCommBase.Log.Error("segment skipped: {0}", error);
        m_Player?.Refresh();
    }

    void Lose(Exception? error)
    {
        EndLoading();
        Disconnection(error);
    }

    void EndLoading()
    {
        m_Player?.Stop();
        if (m_Loader.Exists())
            m_Loader.Object.Destroy();
        m_Loader = null;
    }
}
