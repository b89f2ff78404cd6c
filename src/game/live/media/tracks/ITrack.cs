namespace Quorix.Pelloma.Media;

/// A part of a live, such as an avatar, a sound or a game, as the track manager drives it. It begins with its first information, which may lie in the future,
/// and hears of each newer one when the live reaches it. Ordinary removal disposes it.
public interface ITrack : IDisposable
{
    void Initialize(PellomaCommBase comm, TrackInfo info);
    void Sync(TrackInfo info);

    /// Called after a jump in the recording.
    void ForceSync(long tick, TrackInfo info);

    /// Called after a jump, when all tracks and players have reached the new time.
    void PostForceSync(long tick);

    /// Called when the track hasn't been announced for long.
    void AutoDispose();

    /// A recording can only jump while all of its tracks can.
    bool IsArchiveSeekable { get; }
    bool IsArchiveSkipable { get; }
    void OnPause();
    void OnResume();

    /// The stage stays covered while any track is loading.
    bool IsLoading { get; }
    bool IsService { get; }
}

/// A track that knows the class of its information.
public interface ITrack<in T>
    where T : TrackInfo
{
    void OnInitialize(T info);
    void OnSync(T info);
    void OnForceSync(long tick, T info);
    void OnPostForceSync(long tick, T info);
}

/// A track that talks with the other parts of the live. The dispatcher comes before `Initialize`.
public interface IRequireDispatcher
{
    void SetDispatcher(SimpleEvent.IDispatcher? dispatcher);
}

/// A track that needs what the server prepared for the live's games.
public interface IRequireLiveGamePrepares
{
    void SetLiveGamePrepares(Brevant.Net.LiveGamePrepare[]? liveGamePrepares);
}

public interface ITrackInfoProvider
{
    TrackInfo[] GetTrackInfos();
}
