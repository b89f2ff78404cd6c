/*
 * Checks how the comm's tracks are created, synced and removed as announcements arrive late,
 * twice, out of order or no more. The constructor registers a provider that makes a Thing for each
 * new track, and the Things write their callbacks into the one list `told`, which the tests
 * compare. Announce and Remove hand messages to the comm, and GoTo then moves the live so that
 * they take effect. Seq numbers the messages, Revision the state of a track, and Tick says when it
 * counts.
 */
using Quorix.Pelloma;
using Quorix.Pelloma.Media;

namespace Tests.Game.Live.Media;

/// <summary>What becomes of announcements, whatever their order.</summary>
[Collection("engine")]
public class TrackTests : IDisposable
{
    readonly Hall hall = new();
    readonly List<string> told = [];

    public TrackTests()
    {
        hall.Comm.DoInitialize(new Told(), null, 1, hall.Events, null);
        // Tracks exists only after DoInitialize, so the provider can't be registered earlier.
        hall.Comm.Tracks!.Provider.Register<ObjectTrackInfo>(_ =>
        {
            var thing = new SceneObject("thing").Add<Thing>();
            thing.Told = told;
            return thing;
        });
    }

    public void Dispose() => hall.Dispose();

    [Fact]
    public void A_track_hears_each_newer_information_at_its_time()
    {
        Announce(seq: 1, revision: 1, tick: 1000);
        GoTo(1000);
        Assert.Equal(["created 1"], told);
        GoTo(1001);
        // Revision 1 is known already, so this repetition adds no line. Revision 2 below comes
        // after revision 3 and is dropped, which leaves "synced 3" as the only further line.
        Announce(seq: 2, revision: 1, tick: 1000);
        Announce(seq: 4, revision: 3, tick: 1500);
        Announce(seq: 3, revision: 2, tick: 1500);
        GoTo(2000);
        Assert.Equal(["created 1", "synced 1", "synced 3"], told);
        Remove(seq: 5, tick: 2500);
        GoTo(2600);
        Assert.Equal("gone", told[^1]);
        // Once the track is gone, a lower Seq than that of the removal starts it anew. This one
        // announcement yields both lines, since 2800 is past its tick; at exactly tick 1000 above
        // there was only the creation.
        Announce(seq: 1, revision: 1, tick: 2700);
        GoTo(2800);
        Assert.Equal(["created 1", "synced 1"], told[^2..]);
    }

    [Fact]
    public void Only_a_newer_announcement_revokes_a_removal_that_nobody_sent()
    {
        var info = Announce(seq: 10, revision: 1, tick: 1000);
        GoTo(1100);
        hall.Comm.Tracks!.ForceRemoveTrack(info, 11, 500);
        // Seq 12 is above the removal's 11, so the track stays. Below, Seq 5 is under 13 and
        // revokes nothing, although its revision 3 is the highest so far: Seq decides here, not
        // Revision.
        Announce(seq: 12, revision: 2, tick: 1200);
        GoTo(2000);
        Assert.DoesNotContain("gone", told);
        hall.Comm.Tracks.ForceRemoveTrack(info, 13, 500);
        Announce(seq: 5, revision: 3, tick: 2100);
        GoTo(2200);
        GoTo(2600);
        Assert.Equal("gone", told[^1]);
    }

    /// <summary>A track ages only while others are announced, so a slow connection ends nothing.</summary>
    [Fact]
    public void A_track_of_which_nobody_speaks_any_more_goes()
    {
        Announce(seq: 1, revision: 1, tick: 1000);
        GoTo(1100);
        hall.Step(60 * 60);
        Assert.DoesNotContain("gone", told);
        // Track 2 is announced anew in each round with a higher Seq, so the "gone" that ends the
        // loop is that of the silent track 1. Sixty rounds without it fail the check after the
        // loop.
        for (var second = 0; second < 60 && !told.Contains("gone"); second++)
        {
            Announce(seq: second + 2, revision: 1, tick: 1000, id: 2);
            hall.Step(60);
        }
        Assert.Contains("gone", told);
    }

    [Fact]
    public void After_a_jump_there_are_the_tracks_of_the_new_place()
    {
        Announce(seq: 1, revision: 1, tick: 1000);
        Announce(seq: 2, revision: 1, tick: 1000, id: 2);
        GoTo(1100);
        told.Clear();
        // The list passed here replaces what was known: track 1 isn't in it and goes, track 2 is
        // synced to revision 4 and not created again. This happens within the call, without a step
        // of the hall.
        hall.Comm.PlayerForceSync(5000, [Info(seq: 9, revision: 4, tick: 900, id: 2)]);
        Assert.Equal(["gone", "synced 4"], told);
        Assert.Equal(2, Assert.Single(hall.Comm.GetTrackInfos()).TrackID);
    }

    /// <summary>Moves the live to this tick. Its own clock is paused, so it stays at the newest sample.</summary>
    void GoTo(long tick)
    {
        // The sample has nothing but a tick, and gives the timeline a newest point to stay at.
        hall.Comm.Timeline.Dispatch(new MediaTrackData { Tick = tick });
        hall.Comm.Timeline.OnPause();
        hall.Comm.Timeline.PreForceSync(tick);
        hall.Step(2);
    }

    static ObjectTrackInfo Info(int seq, int revision, long tick, int id = 1) =>
        new()
        {
            TrackID = id,
            Seq = seq,
            Revision = revision,
            Tick = tick,
        };

    TrackInfo Announce(int seq, int revision, long tick, int id = 1)
    {
        var info = Info(seq, revision, tick, id);
        hall.Comm.OnMessage(new SyncTrackData { Info = info });
        return info;
    }

    /// <summary>
    /// Revision 99 is above the revisions announced in these tests, so the removal never looks
    /// older than the track.
    /// </summary>
    void Remove(int seq, long tick) =>
        hall.Comm.OnMessage(new RemoveTrackData { Info = Info(seq, revision: 99, tick) });

    sealed class Thing : TrackBase<ObjectTrackInfo>
    {
        /// <summary>
        /// Set by the provider just after the component is added; the callbacks below need it, so
        /// they must not run before that.
        /// </summary>
        public List<string> Told = null!;

        protected override void OnInitialize(ObjectTrackInfo info) => Told.Add($"created {info.Revision}");

        protected override void OnSync(ObjectTrackInfo info) => Told.Add($"synced {info.Revision}");

        protected override void OnDispose() => Told.Add("gone");
    }
}
