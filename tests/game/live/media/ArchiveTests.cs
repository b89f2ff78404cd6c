using LocalServers;
using LocalServers.Performers;
using Quorix.Pelloma.CDN;
using Tests.LocalServers;

namespace Tests.Game.Live.Media;

[Collection("engine")]
public class ArchiveTests
{
    const int LiveId = 7;

    /// <summary>The figure's pose must fit the sound, wherever the viewer jumps.</summary>
    [Fact]
    public void A_recorded_dance_plays_pauses_and_jumps()
    {
        var folder = Directory.CreateTempSubdirectory("hall-").FullName;
        using var servers = TestServers.Start(folder);
        // The recording must be a single song, not a whole evening.
        servers.Game.Lives.RowOf = null;
        using var hall = new Hall();
        var archive = new PlayArchiveCdnImpl();
        var started = hall.Comm.DoInitialize(
            archive,
            new PlayArchiveCdnImpl.Param
            {
                ArchiveId = LiveId,
                CdnResource = servers.Game.Lives.Archive(LiveId, servers.Url),
            },
            LiveId,
            hall.Events,
            null
        );
        hall.IsBusy = () => !started.Completed || archive.IsLoading || archive.IsSeek;
        hall.Step();
        Assert.True(started.Succeeded, started.Error?.ToString());
        hall.WaitFor(() => archive.CurrentTick > 3000, "the first seconds");
        var dance = new Repertoire(ServerSettings.FindContent()).Sing("ToyBox", [1, 2, 3]);
        void SeesTheDance()
        {
            foreach (var actor in dance.Actors)
            {
                var wanted = actor.Pose((int)(hall.Comm.Timeline.Tick - Playbill.FirstTick));
                var seen = hall.Dancer(actor.PellomaId)!;
                Assert.True(
                    Vector3.Distance(wanted.BodyPosition.ToVector3(), seen.Hips.Position) < .01f,
                    $"{actor.PellomaId} is at {seen.Hips.Position}, not {wanted.BodyPosition.ToVector3()}, at {archive.CurrentTick}"
                );
            }
        }
        SeesTheDance();

        var before = archive.CurrentTick;
        hall.Step(300);
        Assert.InRange(archive.CurrentTick - before, 4900, 5100);
        SeesTheDance();

        archive.Pause();
        before = archive.CurrentTick;
        hall.Step(60);
        Assert.Equal(before, archive.CurrentTick);
        archive.Resume();

        foreach (var place in (int[])[41000, 8000, 20000 + LiveFiles.SegmentLength / 2])
        {
            var jump = archive.SeekTime(place);
            hall.Step();
            Assert.True(jump.Succeeded, jump.Error?.ToString());
            hall.WaitFor(() => archive.CurrentTick > place + 1000, "the new place");
            Assert.InRange(archive.CurrentTick, place + 1000, place + 1100);
            SeesTheDance();
        }
        hall.AssertNoErrors();
        servers.Dispose();
        Directory.Delete(folder, recursive: true);
    }
}
