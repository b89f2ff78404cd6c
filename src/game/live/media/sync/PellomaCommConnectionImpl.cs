/*
 * Plays a live through a connection component of type T, which Initialize adds to the comm's
 * object and wires to its handlers. Start begins the connection, and Stop or OnRelease destroys it
 * and sets m_Connection to null. When the connection reads CDN data, OnReadCdnData brings the
 * comm's tracks and chat up to the playlist's current segment. Errors from Initialize and Start
 * reach the caller through Wrap.
 */
using Brevant;
using Brevant.Live.Service;
using Brevant.Net;
using Quorix.FutureEx;
using Quorix.Pelloma.Media;
using Quorix.Pelloma.Streaming;

namespace Quorix.Pelloma;

/// <summary>A live that arrives over a connection of its own, as it happens.</summary>
public sealed class PellomaCommConnectionImpl<T> : PellomaCommImpl
    where T : Component, IConnection, new()
{
    IConnection? m_Connection;
    bool m_IsStarted;

    public override bool IsInitialized => m_Connection?.IsActive == true;
    public override bool IsRealtimeLive => true;
    public override bool CanAudioBuffering => true;

    public override IFuture<bool> Initialize(PellomaCommBase comm, object? param)
    {
        m_Connection = comm.Object.Add<T>();
        m_Connection.Register(comm);
        // Subscribing comes before Initialize, so an event raised while that runs already finds
        // its handler.
        m_Connection.OnDisconnection += Disconnection;
        m_Connection.OnReadCdnData += OnReadCdnData;
        return Wrap(m_Connection.Initialize(param));
    }

    /// <summary>
    /// Initialize must come first, as m_Connection is used here unchecked. The flag is set only
    /// after Begin succeeds; until then SendVoteSelection drops votes.
    /// </summary>
    public override IFuture<bool> Start() => Wrap(m_Connection!.Begin()).ObserveSuccess(_ => m_IsStarted = true);

    /// <summary>
    /// Without a connection the whole chain is skipped and FutureHelper.Successed is returned, with
    /// no call to EndView.
    /// </summary>
    public override IFuture<bool> Stop() =>
        m_Connection
            ?.Destroy(true)
            .ObserveComplete(() =>
            {
                EndView();
                m_IsStarted = false;
                m_Connection = null;
            })
        ?? FutureHelper.Successed;

    public override void SendVoteSelection(VoteSelection selection)
    {
        if (m_IsStarted)
            m_Connection?.SendVoteSelection(selection);
    }

    public override void UpdateCdnResource(CdnResource resource) => m_Connection?.UpdateCdnResource(resource);

    public override void OnRelease()
    {
        if (m_Connection is null)
            return;
        // The handlers go first, so that destroying the connection can't call back into this
        // object.
        m_Connection.OnDisconnection -= Disconnection;
        m_Connection.OnReadCdnData -= OnReadCdnData;
        m_Connection.Destroy(false);
        m_Connection = null;
    }

    /// <summary>Succeeds with true, or fails with an error that the player can be told.</summary>
    static IFuture<bool> Wrap<TResult>(IFuture<TResult> future)
    {
        var result = new Future<bool>();
        future.Observe(
            (_, error) =>
            {
                if (future.Succeeded)
                    result.Success(true);
                else
                    result.Fail(WrapException(error!));
            }
        );
        return result;
    }

    /// <summary>
    /// A ConnectionException passes through unchanged. The cases match by type: an
    /// ArgumentNullException counts as InvaldArgument, but a System.TimeoutException isn't a
    /// Dorne.TimeoutException and becomes Unknown.
    /// </summary>
    static Exception WrapException(Exception error) =>
        error is ConnectionException
            ? error
            : new DorneConnectException(
                error switch
                {
                    ArgumentException => DorneConnectException.FailReason.InvaldArgument,
                    Dorne.TimeoutException => DorneConnectException.FailReason.Timeout,
                    Dorne.CreateConnectionException or Dorne.DisposedConnectionException => DorneConnectException
                        .FailReason
                        .CreateConection,
                    _ => DorneConnectException.FailReason.Unknown,
                },
                error.ToString()
            );

    /// <summary>Applies the state of the live before the connection: its tracks and its comments.</summary>
    static void OnReadCdnData(PellomaCommBase? comm, object? data)
    {
        if (data is null || comm is null)
            return;
        // These checks lie outside the try, so their exceptions reach whoever raised the event,
        // while errors in applying the segment are only logged.
        if (data is not CdnPlaylist playlist)
            throw new DorneConnectException(DorneConnectException.FailReason.NotFoundPlaylist);
        if (playlist.EndIndex >= 1)
            throw new DorneConnectException(DorneConnectException.FailReason.CdnEndState);
        if (playlist.NowSegment is null)
            return;
        try
        {
            var segment = CdnSegment.ReadHeader(playlist.NowSegment);
            RemoveGone(comm, segment);
            foreach (var track in segment.Tracks)
                comm.OnMessage(new SyncTrackData { Info = track });
            comm.Dispatcher?.Dispatch(UILiveChat.ReceiveEvent.ApplyHistory, segment.ChatList);
        }
        catch (Exception error)
        {
            // The live goes on; its tracks are announced again soon.
            PellomaCommBase.Log.Error("{0}", error);
        }
    }

    /// <summary>Removes what has left the stage while the viewer was away: a live tells of that for a few seconds only.</summary>
    static void RemoveGone(PellomaCommBase comm, CdnSegment segment)
    {
        // A track missing from the segment is removed only if its last known state is older than
        // the segment. With StartTick 5000, a missing track at tick 4000 goes, but one at 6000
        // stays, since the segment may simply predate it.
        foreach (var known in comm.GetTrackInfos())
            if (
                known.Tick < segment.StartTick
                && !Array.Exists(segment.Tracks, track => track.TrackID == known.TrackID)
            )
                comm.Tracks!.ForceRemoveTrack(known, known.Seq + 1, 0);
    }
}
