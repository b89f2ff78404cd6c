using Quorix.Pelloma.Media;

namespace Quorix.Pelloma;

/// Records the performers as a live.
public interface ILiveRecorder : ITrackInfoProvider
{
    event Action<Exception?>? OnDisconnection;

    /// Everything that was sent, in order.
    event Action<object>? OnRecordStreamingData;

    /// Milliseconds of the live, the same throughout a frame.
    long Tick { get; }
    Transform transform { get; }

    /// Records one kind of samples for a track.
    T AddRecorder<T>(int trackId)
        where T : TrackRecorder, new();

    /// Announces a track, or that it has changed.
    void SyncTrack(TrackInfo info);
    void RemoveTrack(TrackInfo info);
    IFuture<bool> Begin();
    IFuture<bool> Stop(bool succeeded);
}
