/*
 * Runs the track players for a sequence, an animator, child transforms and a user name against a
 * paused timeline, and checks what they do to the parts of one scene object. A test fills in the
 * components while the object is still inactive, then calls Play, which activates it and registers
 * a player, and then Tell, which sends data and jumps to a chosen tick. Play has to come before
 * Tell, and the constructor's DoInitialize before both. xUnit makes a new instance for each test
 * case, so no case sees the hall or the thing of another.
 */
using System.Xml.Linq;
using Brevant.Live;
using Brevant.Share;
using Quorix.Pelloma;
using Quorix.Pelloma.Media;
using Quorix.Sequences;

namespace Tests.Game.Live.Media;

/// <summary>Parts of a thing on the stage, moved by what the live says of them.</summary>
[Collection("engine")]
public class StagePartTests : IDisposable
{
    const int Track = 1;

    readonly Hall hall = new();
    readonly SceneObject thing = new("thing") { ActiveSelf = false };

    public StagePartTests() => hall.Comm.DoInitialize(new Told(), null, 1, hall.Events, null);

    public void Dispose() => hall.Dispose();

    /// <summary>The first sequence lasts two seconds and begins half a second after its event; then a loop of one second follows.</summary>
    [Theory]
    [InlineData(0, "first", 0f, false)]
    [InlineData(550, "first", 0f, true)]
    [InlineData(1800, "first", 1.3f, true)]
    [InlineData(2800, "loop", .3f, true)]
    [InlineData(5200, "loop", .7f, true)]
    public void Who_comes_late_finds_a_sequence_where_all_others_do(int late, string playing, float time, bool plays)
    {
        // Durations count frames, 30 to the second: 60 makes the two seconds of the first
        // sequence, 30 the one second of the loop.
        var (first, loop) = (new Sequence { duration = 60 }, new Sequence { duration = 30 });
        var director = thing.Add<Director>();
        var part = thing.Add<SequenceInformation>();
        // SequenceIndex 1 in the event picks the second entry. If the index were ignored, the
        // empty sequence at 0 would fail the check of the director's sequence.
        part.MultipleSequences = [new() { Sequence = new Sequence() }, new() { Sequence = first }];
        part.LastLoopSequence = loop;
        part.Delay = .5f;
        Play<SequenceTrackPlayer>(part);
        // The start is at 1000 + 500 = 1500. With late = 5200 the live is at 6200, 4.7 seconds
        // after it; less the 2 of the first sequence that leaves 2.7, so the loop is .7 into its
        // third round. With late = 0 the start is still ahead: the sequence is set, but stands at
        // 0.
        Tell(new InstrumentSequenceEventData { AppearTick = 1000, SequenceIndex = 1 }, 1000 + late);
        Assert.Same(playing == "first" ? first : loop, director.Sequence);
        // In the case of 550 the exact time is .05, so the tolerance must not be smaller than
        // that.
        Assert.Equal(time, director.Time, .06f);
        Assert.Equal(plays, director.IsPlaying);
    }

    [Fact]
    public void A_motion_of_double_speed_is_twice_as_far()
    {
        var animator = thing.Add<Animator>();
        animator.Controller = AnimatorController.Read(
            XElement.Parse(
                """<States><State name="Idle"/><State name="Wave" seconds="8"/></States>""",
                LoadOptions.SetLineInfo
            ),
            "test"
        );
        thing.Add<AnimatorInformation>().Animator = animator;
        Play<AnimatorTrackPlayer>(thing.Get<AnimatorInformation>()!);
        Tell(
            new InstrumentAnimatorEventData
            {
                ParamStr = "Wave",
                Speed = 2,
                OccuredTick = 1000,
            },
            2000
        );
        Assert.True(animator.Current().Is("Wave"));
        // From tick 1000 to 2000 one second passes; at double speed that is 2 of the 8 seconds, or
        // .25.
        Assert.Equal(2f / 8, animator.Current().NormalisedTime, .02f);
    }

    [Fact]
    public void Parts_glide_within_their_thing()
    {
        var lid = new SceneObject("lid", thing).Transform;
        thing.Transform.Position = new Vector3(5, 0, 0);
        var part = thing.Add<InstrumentChildTransformInformation>();
        Member.Find(part.GetType(), "m_transformLists").Write(part, new List<Transform> { lid });
        Play<ChildTransformTrackPlayer>(part);
        ChildTransformData At(float height) =>
            new()
            {
                ID = "lid",
                Position = new HalfVector3(0, height, 0),
                Rotation = new HalfQuaternion(Quaternion.Identity),
                Scale = new HalfVector3(Vector3.One),
            };
        // The later sample goes first, because Tell moves the live at once and the glide needs a
        // sample on either side. Tick 1200 is halfway from 1000 to 1400, so the height is halfway
        // from 2 to 4, which is 3. The 5 comes from the thing, as sent positions are relative to
        // it.
        hall.Comm.Timeline.Dispatch(Of(new InstrumentChildTransformEventData { TransformList = [At(4)] }, 1400));
        Tell(new InstrumentChildTransformEventData { TransformList = [At(2)] }, 1200, at: 1000);
        Assert.Equal(new Vector3(5, 3, 0), lid.Position);
    }

    [Fact]
    public void A_name_is_written_once_it_is_known()
    {
        var text = new SceneObject("name", thing).Add<Text>();
        text.Value = "someone else";
        var part = thing.Add<UserNameTextMeshInformation>();
        part.TextMesh = text;
        Play<UserNameTextMeshTrackPlayer>(part);
        // Play alone empties the text, before any name has arrived.
        Assert.Equal("", text.Value);
        Tell(new InstrumentUserNameTextMeshEventData { UserName = "みか" }, 1100);
        // The characters stand one below the other, hence the line break between them.
        Assert.Equal("み\nか", text.Value);
    }

    /// <summary>
    /// The part must be complete before this call, since the thing becomes active here and Setup
    /// reads the part right after.
    /// </summary>
    void Play<T>(IInstrumentCustomData part)
        where T : TrackPlayer, IInstrumentExtendPlayer, new()
    {
        thing.ActiveSelf = true;
        var player = new T();
        player.Initialize(Track, hall.Comm, hall.Comm.Timeline, null);
        Assert.True(player.Setup(part));
        hall.Comm.Timeline.AddTrackPlayer(player);
    }

    /// <summary>
    /// Makes the data fit the player that Play set up: the same track id, and a revision that grows
    /// with the tick.
    /// </summary>
    static MediaTrackData Of(MediaTrackData data, long tick)
    {
        data.TrackID = Track;
        data.Tick = tick;
        data.Revision = tick;
        return data;
    }

    /// <summary>Sends data with the tick `at`, and moves the live to the tick `now`.</summary>
    void Tell(MediaTrackData data, long now, long at = 1000)
    {
        hall.Comm.Timeline.Dispatch(Of(data, at));
        // Pausing comes before the jump, so that the timeline's own clock doesn't carry the live
        // past `now`.
        hall.Comm.Timeline.OnPause();
        hall.Comm.Timeline.PreForceSync(now);
        hall.Step(2);
    }
}
