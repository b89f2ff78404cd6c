/*
 * Checks in which order a Director calls the behaviours of a sequence. The recorded track, clips
 * and keys at the end of the class, and the director's own events, write each call as a short word
 * into the shared list Told. Tell empties the list, runs one action and returns what was written,
 * so each expected string covers exactly one step. In it, a+ and a- are the begin and end of a
 * clip, and a number after a clip's name is its weight.
 */
using Quorix.Sequences;
using Tests.Engine;

namespace Tests.Game.Story;

[Collection("engine")]
public sealed class SequenceTests : IDisposable
{
    /// <summary>The calls that the behaviours got, in order.</summary>
    static readonly List<string> Told = [];

    /// <summary>
    /// Made before the director, whose object needs an engine; initializers run in the order of the
    /// text.
    /// </summary>
    readonly BareEngine engine = new();
    readonly Director director = new SceneObject("Director").Add<Director>();

    /// <summary>Ten frames a second: clips a from 0 to 2 and b from 1 to 3, keys at 0, 1.5 and the end, 3.</summary>
    readonly Sequence sequence = new()
    {
        duration = 30,
        frameRate = 10,
        tracks =
        [
            new Track
            {
                behaviourTemplate = new RecordedTrack(),
                clips =
                [
                    new Clip
                    {
                        endFrame = 20,
                        behaviourTemplate = new RecordedClip { name = "a" },
                    },
                    new Clip
                    {
                        startFrame = 10,
                        endFrame = 30,
                        behaviourTemplate = new RecordedClip { name = "b" },
                    },
                ],
                keys =
                [
                    .. new[] { 0, 15, 30 }.Select(frame => new Quorix.Sequences.Key
                    {
                        frame = frame,
                        behaviourTemplate = new RecordedKey(),
                    }),
                ],
            },
        ],
    };

    public SequenceTests()
    {
        // The list is static and still holds the calls of the test before. Tests of one collection
        // run one after another, so they don't mix in it.
        Told.Clear();
        director.UpdateMode = DirectorUpdateMode.Manual;
        director.OnStop += () => Told.Add("stop");
        director.OnLoop += () => Told.Add("loop");
        engine.Step();
    }

    public void Dispose() => engine.Dispose();

    string Tell(Action what)
    {
        Told.Clear();
        what();
        return string.Join(", ", Told);
    }

    [Fact]
    public void A_play_goes_through_its_clips_and_keys_and_stops()
    {
        // Play puts the sequence at 0 and begins a, but the key at 0 fires only with the first
        // update.
        Assert.Equal("a+, a 1", Tell(() => director.Play(sequence, PlayerMode.None)));
        Assert.Equal("key 0, a 1", Tell(() => director.UpdateManually(0.5f)));
        // Time is 1.25, where a and b overlap from 1 to 2: b has come a quarter of the way, and a
        // keeps the rest.
        Assert.Equal("b+, a 0.75 b 0.25", Tell(() => director.UpdateManually(0.75f)));
        Assert.Equal("key 1.5, a 0.25 b 0.75", Tell(() => director.UpdateManually(0.5f)));
        Assert.Equal("a-, b 1", Tell(() => director.UpdateManually(0.5f)));
        // From 2.25, 9 more seconds would be 11.25, but the time stays at the end, 3. The key on
        // that last frame isn't among the calls.
        Assert.Equal("b-, nothing, stop", Tell(() => director.UpdateManually(9)));
        Assert.Equal((3, false), (director.Time, director.IsPlaying));
    }

    [Fact]
    public void A_loop_begins_again_and_seeking_fires_nothing()
    {
        director.Play(sequence, PlayerMode.Loop);
        director.Pause();
        // The jump from 0 to 2.5 ends and begins clips but passes over the key at 1.5 without
        // firing it.
        Assert.Equal("a-, b+, b 1", Tell(() => director.Time = 2.5f));
        // An update while paused does nothing.
        Assert.Equal("", Tell(() => director.UpdateManually(1)));
        director.Resume();
        director.Speed = 2;
        // Half a second at double speed is one second: 2.5 + 1 = 3.5, which is 0.5 in the next
        // round. The clips change over first, then the key at 0 fires, and the loop is told last.
        Assert.Equal("b-, nothing, a+, a 1, key 0, a 1, loop", Tell(() => director.UpdateManually(0.5f)));
        Assert.Equal(0.5f, director.Time, 3);
        // The clip at work ends before the stop. Each of the two clips is then destroyed, also b,
        // which wasn't playing.
        Assert.Equal(
            "a-, stop, gone, gone",
            Tell(() =>
            {
                director.Object.Destroy();
                engine.Step();
            })
        );
    }

    [Fact]
    public void A_binding_finds_the_second_thing_of_a_name()
    {
        var holder = director.Object.Add<BindingHolder>();
        SceneObject[] eyes = [new("a"), new("b"), new("c")];
        holder.entries.Add(new BindingHolder.Entry { key = "eye", objs = [.. eyes] });
        // Destroyed objects don't count: with a gone, index 1 means c and no longer b.
        eyes[0].Destroy();
        var binding = new Binding
        {
            prefix = "mikan",
            key = "eye",
            index = 1,
        };
        // Nothing is registered under this prefix yet, and the result is null rather than an
        // exception.
        Assert.Null(director.BindingResolver.Resolve<Transform>(binding));
        director.BindingResolver.Set("mikan", holder);
        Assert.Equal(eyes[2].Transform, director.BindingResolver.Resolve<Transform>(binding));
    }

    class RecordedTrack : TrackBehaviour
    {
        /// <summary>
        /// Without a from clip only nothing is written, and to is left out.
        /// </summary>
        public override void OnChangeClip(ClipBehaviour? from, float fromWeight, ClipBehaviour? to, float toWeight) =>
            Told.Add(from is null ? "nothing" : $"{from} {fromWeight}" + (to is null ? "" : $" {to} {toWeight}"));

        /// <summary>
        /// Gets no clips, so the names are fixed; a and b are the only pair that overlaps here.
        /// </summary>
        public override void OnChangeWeight(float fromWeight, float toWeight) =>
            Told.Add($"a {fromWeight} b {toWeight}");
    }

    class RecordedClip : ClipBehaviour
    {
        public string name = "";

        public override void OnBegin() => Told.Add(name + "+");

        public override void OnEnd() => Told.Add(name + "-");

        public override void OnDestroy() => Told.Add("gone");

        /// <summary>
        /// Lets OnChangeClip write a clip simply by its name.
        /// </summary>
        public override string ToString() => name;
    }

    class RecordedKey : KeyBehaviour
    {
        /// <summary>
        /// Time is in seconds: frame 15 at 10 a second gives 1.5.
        /// </summary>
        public override void OnFire() => Told.Add($"key {Time}");
    }
}
