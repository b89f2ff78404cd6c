using Quorix.Pelloma.Media;

namespace Quorix.Pelloma;

/// <summary>Records the performers as a live.</summary>
public interface ILiveRecorder : ITrackInfoProvider
{
    event Action<Exception?>? OnDisconnection;

    /// <summary>Everything that was sent, in order.</summary>
    event Action<object>? OnRecordStreamingData;

    /// <summary>Milliseconds of the live, the same throughout a frame.</summary>
    long Tick { get; }
    Transform transform { get; }

    /// <summary>Records one kind of samples for a track.</summary>
    T AddRecorder<T>(int trackId)
        where T : TrackRecorder, new();

    /// <summary>Announces a track, or that it has changed.</summary>
    void SyncTrack(TrackInfo info);
    void RemoveTrack(TrackInfo info);
    IFuture<bool> Begin();
    IFuture<bool> Stop(bool succeeded);
}
