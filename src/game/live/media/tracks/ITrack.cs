namespace Quorix.Pelloma.Media;

/// <summary>
/// A part of a live, such as an avatar, a sound or a game, as the track manager drives it. It begins with its first information, which may lie in the future,
/// and hears of each newer one when the live reaches it. Ordinary removal disposes it.
/// </summary>
public interface ITrack : IDisposable
{
    void Initialize(PellomaCommBase comm, TrackInfo info);
    void Sync(TrackInfo info);

    /// <summary>Called after a jump in the recording.</summary>
    void ForceSync(long tick, TrackInfo info);

    /// <summary>Called after a jump, when all tracks and players have reached the new time.</summary>
    void PostForceSync(long tick);

    /// <summary>Called when the track hasn't been announced for long.</summary>
    void AutoDispose();

    /// <summary>A recording can only jump while all of its tracks can.</summary>
    bool IsArchiveSeekable { get; }
    bool IsArchiveSkipable { get; }
    void OnPause();
    void OnResume();

    /// <summary>The stage stays covered while any track is loading.</summary>
    bool IsLoading { get; }
    bool IsService { get; }
}

/// <summary>A track that knows the class of its information.</summary>
public interface ITrack<in T>
    where T : TrackInfo
{
    void OnInitialize(T info);
    void OnSync(T info);
    void OnForceSync(long tick, T info);
    void OnPostForceSync(long tick, T info);
}

/// <summary>A track that talks with the other parts of the live. The dispatcher comes before `Initialize`.</summary>
public interface IRequireDispatcher
{
    void SetDispatcher(SimpleEvent.IDispatcher? dispatcher);
}

/// <summary>A track that needs what the server prepared for the live's games.</summary>
public interface IRequireLiveGamePrepares
{
    void SetLiveGamePrepares(Brevant.Net.LiveGamePrepare[]? liveGamePrepares);
}

public interface ITrackInfoProvider
{
    TrackInfo[] GetTrackInfos();
}
