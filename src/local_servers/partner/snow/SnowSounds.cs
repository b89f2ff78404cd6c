/*
 * Keeps a short list of the sound effects just played and publishes it on the live's track of
 * played sounds. Each SyncSeCommand adds one and drops those that have ended.
 */
using Brevant.Realtime;
using LocalServers.Performers;
using Quorix.Pelloma;
using Quorix.Pelloma.Media;

namespace LocalServers.Partner.Snow;

/// <summary>Lets those who watch hear each throw and each hit.</summary>
sealed class SnowSounds : IDisposable
{
    /// <summary>Seconds that the longest of them takes.</summary>
    const float Length = 1.5f;

    readonly ILiveRecorder live;
    readonly SoundTrackInfo info = new() { TrackID = TrackIds.PlayedSounds, SoundList = [] };
    readonly SoundTrackRecoder recorder;
    readonly List<SoundData> heard = [];

    public SnowSounds(ILiveRecorder live)
    {
        this.live = live;
        live.SyncTrack(info);
        recorder = live.AddRecorder<SoundTrackRecoder>(info.TrackID);
        GameSync.Handler!.Add<SyncSeCommand>(Hear);
    }

    void Hear(SyncSeCommand command)
    {
        var now = live.Tick;
        // Ticks are milliseconds: a sound from tick 1000 is dropped once the tick is past 2500.
        heard.RemoveAll(sound => now - sound.Tick > Length * 1000);
        heard.Add(
            new SoundData
            {
                Tick = now,
                SoundType = SoundTypes.Se,
                ID = command.ID,
                Length = Length,
            }
        );
        // Sends a copy, as `heard` itself goes on changing.
        recorder.Sync([.. heard], isDirty: true);
    }

    public void Dispose()
    {
        // The handler goes first, so that no sound reaches a disposed recorder.
        GameSync.Handler?.Remove<SyncSeCommand>(Hear);
        recorder.Dispose();
        live.RemoveTrack(info);
    }
}
