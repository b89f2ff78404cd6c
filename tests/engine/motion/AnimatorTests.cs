/*
 * Builds controllers from short XML texts and checks, frame by frame, which state an animator is
 * in, what it writes to a lamp and which events it tells. `thing` carries the animator and the
 * `Ear` that hears events; its child carries the `Lamp` whose properties the motions move. A test
 * calls `Start` before it touches `ear` or `animator`, which are null until then. `engine.Step`
 * runs whole frames, while `animator.Advance` moves the animator alone.
 */
using System.Xml.Linq;

namespace Tests.Engine.Motion;

[Collection("engine")]
public sealed class AnimatorTests : IDisposable
{
    readonly BareEngine engine = new();
    readonly SceneObject thing = new("thing");
    readonly Lamp lamp;
    Ear ear = null!;
    Animator animator = null!;

    /// <summary>
    /// Motions find the lamp by the path `Lamp/Lamp.Light`: the child object, its component and the
    /// property. The names here must match it.
    /// </summary>
    public AnimatorTests() => lamp = new SceneObject("Lamp", thing).Add<Lamp>();

    public void Dispose() => engine.Dispose();

    sealed class Lamp : Component
    {
        public float Light { get; set; }
        public bool IsOn { get; set; }
        public Vector3 Color { get; set; }
    }

    sealed class Ear : Component, IMotionEventReceiver
    {
        public readonly List<string> Heard = [];
        /// <summary>
        /// Lets a test act from within the event, while the animator is still at work.
        /// </summary>
        public Action<string>? Heed;

        public void OnMotionEvent(in MotionEvent motionEvent)
        {
            Heard.Add(motionEvent.Name);
            Heed?.Invoke(motionEvent.Name);
        }

        /// <summary>
        /// Empties the list as well, so each call gives only what was heard since the last one.
        /// </summary>
        public string Take()
        {
            var heard = string.Join(' ', Heard);
            Heard.Clear();
            return heard;
        }
    }

    void Start(string states)
    {
        ear = thing.Add<Ear>();
        animator = thing.Add<Animator>();
        // The line numbers are kept for the messages about mistakes. A text that can't be read
        // throws here, out of `Start`.
        animator.Controller = AnimatorController.Read(
            XElement.Parse($"<States>{states}</States>", LoadOptions.SetLineInfo),
            "test"
        );
    }

    /// <summary>States that lead from "In" to a loop, with events on the way. "Stop" leads back to "Wait".</summary>
    const string Walk = """
        <State name="Wait"/>
        <State name="In" seconds="0.25" then="Ring"><Event at="0" name="begins"/><Event at="0.25" name="ends"/></State>
        <State name="Ring" then="Round"><Event at="0" name="rings"/></State>
        <State name="Round" seconds="0.1" loops="true"><Event at="0" name="a"/><Event at="0.05" name="b"/></State>
        <Go from="*" to="In" when="In"/>
        <Go from="*" to="Wait" when="Stop"/>
        """;

    [Theory]
    [InlineData(0.125f, "begins,,ends rings a,b a,b a b")]
    [InlineData(0.4f, "begins,ends rings a b a b,a b a b a b a b")]
    public void Each_event_is_told_once_however_long_a_frame_lasts(float seconds, string expected)
    {
        Start(Walk);
        engine.Step();
        // Allows long frames, so that 0.4 seconds count in full.
        Clock.MaximumDelta = 1;
        animator.SetTrigger("In");
        foreach (var heard in expected.Split(','))
        {
            engine.Step(seconds: seconds);
            Assert.Equal(heard, ear.Take());
        }
    }

    [Fact]
    public void What_a_state_moves_arrives_though_no_frame_comes_at_its_end()
    {
        Start(
            """<State name="In" seconds="0.25" then="Idle"><Move what="Lamp/Lamp.Light" keys="0 0, 0.25 1"/></State><State name="Idle"/>"""
        );
        // The first frame stands at 0, so four frames reach 0, 0.1, 0.2 and 0.3. None falls on the
        // end at 0.25, yet the last key's value 1 must be written before "Idle" takes over.
        engine.Step(4, 0.1f);
        Assert.True(animator.Current().Is("Idle"));
        Assert.Equal(1, lamp.Light);
    }

    [Fact]
    public void Who_hears_an_event_may_lead_on()
    {
        Start(Walk);
        ear.Heed = name =>
        {
            if (name == "a")
                animator.SetTrigger("Stop");
            // Calls back into the animator while it is telling an event. This must neither repeat
            // an event nor run without end.
            animator.Advance(0);
        };
        animator.Play("Ring");
        engine.Step(5);
        // The trigger set at "a" leads away before the loop gets to "b".
        Assert.Equal("rings a", ear.Take());
        Assert.True(animator.Current().Is("Base Layer.Wait"));
    }

    [Fact]
    public void Triggers_wait_for_their_way_and_are_used_once()
    {
        Start(
            """
            <Parameter name="Open" kind="Bool"/>
            <State name="Shut"/><State name="Ajar" seconds="1"/><State name="Wide" seconds="1"/>
            <Go from="*" to="Ajar" when="Open"/>
            <Go from="Ajar" to="Wide" when="Push, Open"/>
            <Go from="Wide" to="Shut" when="Push"/>
            """
        );
        animator.SetTrigger("Push");
        // No way out of "Shut" asks for "Push", so the trigger stays set and waits.
        Assert.Equal("Shut Shut", States(2));
        animator.SetBool("Open", true);
        // "Open" leads to "Ajar", where the waiting "Push" opens the way to "Wide" and is used up.
        // The way from anywhere leads back to "Ajar", and without a new "Push" it ends there.
        Assert.Equal("Ajar Wide Ajar Ajar", States(4));
        animator.Play("Wide");
        animator.SetBool("Open", false);
        Assert.Equal("Wide Wide", States(2));
        animator.SetTrigger("Push");
        // A trigger taken back before a frame has seen it leads nowhere.
        animator.ResetTrigger("Push");
        Assert.Equal("Wide", States(1));
    }

    string States(int frames)
    {
        List<string> names = [];
        for (var i = 0; i < frames; i++)
        {
            // Steps before it asks, so the first name is the state after one frame.
            engine.Step();
            names.Add(animator.Current().Name);
        }
        return string.Join(' ', names);
    }

    [Fact]
    public void Switching_the_object_off_starts_it_afresh()
    {
        Start(
            """
            <Parameter name="Count" kind="Int" value="3"/>
            <State name="First" seconds="1"/><State name="Second" seconds="1"/>
            <Go from="First" to="Second" when="Go"/>
            """
        );
        animator.SetTrigger("Go");
        animator.SetInt("Count", 5);
        Assert.Equal("Second Second", States(2));
        // Switching off only the component keeps the state and goes on from it.
        animator.Enabled = false;
        animator.Enabled = true;
        Assert.Equal("Second", States(1));
        thing.ActiveSelf = false;
        // Switching off the object takes the animator back to its first state and "Count" to its
        // declared 3 at once, without a frame.
        Assert.Equal(("First", 3), (animator.Current().Name, animator.GetInt("Count")));
        // A trigger set while the object is off is kept until it is on again.
        animator.SetTrigger("Go");
        thing.ActiveSelf = true;
        Assert.Equal("Second", States(1));
        // With this set, the state outlives switching the object off.
        animator.KeepsState = true;
        thing.ActiveSelf = false;
        thing.ActiveSelf = true;
        Assert.Equal("Second", States(1));
    }

    [Fact]
    public void Playing_a_state_again_goes_on_unless_it_says_from_where()
    {
        Start("""<State name="Idle"/><State name="Battle.Opening" seconds="1"/>""");
        animator.Play("Opening");
        // `Play` takes effect only when the animator next advances, so the old state is still
        // current here.
        Assert.Equal("Idle", animator.Current().Name);
        engine.Step(3, 0.2f);
        // The first of the three frames enters the state at 0, and two more of 0.2 make 0.4 of its
        // one second. The short name "Opening" was enough to find it.
        Assert.Equal(0.4f, animator.Current().NormalisedTime, 1e-4f);
        animator.Play("Battle.Opening");
        // An unknown name is passed over and leaves the running state alone.
        animator.Play("Unknown");
        engine.Step(1, 0.2f);
        Assert.Equal(0.6f, animator.Current().NormalisedTime, 1e-4f);
        // Here the start is given, so the state begins again at 0.1. `Advance(0)` brings it into
        // effect without any time passing.
        animator.Play("Base Layer.Battle.Opening", 0.1f);
        animator.Advance(0);
        Assert.Equal(0.1f, animator.Current().NormalisedTime, 1e-4f);
    }

    /// <summary>
    /// Each key is a time followed by its values. "Dark" moves only the light, "Bright" all three
    /// properties, and "Free" none, so the tests can see what is left alone.
    /// </summary>
    const string Lights = """
        <State name="Dark"><Move what="Lamp/Lamp.Light" keys="0 0"/></State>
        <State name="Bright" seconds="1">
          <Move what="Lamp/Lamp.Light" keys="0 10"/><Move what="Lamp/Lamp.IsOn" keys="0 0, 0.5 1"/><Move what="Lamp/Lamp.Color" keys="0 0 0 0, 1 1 2 3"/>
        </State>
        <State name="Free"/>
        """;

    [Fact]
    public void Values_go_through_setters_and_others_are_left_alone()
    {
        Start(Lights);
        lamp.IsOn = true;
        lamp.Light = 5;
        engine.Step();
        // "Dark" has no track for `IsOn`, so it keeps the value from outside, while the light is
        // overwritten.
        Assert.Equal((0, true), (lamp.Light, lamp.IsOn));
        lamp.Light = 3;
        engine.Step();
        Assert.Equal(0, lamp.Light);
        animator.Play("Bright");
        engine.Step(2, 0.25f);
        // After two frames the time is 0.25. The colour is a quarter of (1, 2, 3), and `IsOn`
        // stays false until its key at 0.5, for a bool has nothing in between.
        Assert.Equal((10, false, new Vector3(0.25f, 0.5f, 0.75f)), (lamp.Light, lamp.IsOn, lamp.Color));
        engine.Step(1, 0.25f);
        Assert.True(lamp.IsOn);
        animator.Play("Free");
        engine.Step();
        lamp.Light = 7;
        engine.Step();
        // "Free" moves nothing, so a value set from outside stays.
        Assert.Equal(7, lamp.Light);
    }

    [Fact]
    public void A_fade_that_is_cut_short_goes_on_from_there()
    {
        Start(Lights);
        engine.Step();
        animator.CrossFade("Bright", 0.4f);
        engine.Step(3, 0.1f);
        // Three frames bring the fade to 0.2 of 0.4 seconds: half of 0 and half of 10 is 5.
        Assert.Equal(5, lamp.Light, 1e-4f);
        Assert.Equal(
            ("Dark", "Bright", true),
            (animator.Current().Name, animator.Next().Name, animator.IsInTransition())
        );
        // The new fade starts from the mixed value 5 and not from the full 10 of "Bright". Its
        // first frame still shows 5, the second is halfway to 0 at 2.5, and the third is done.
        animator.CrossFade("Dark", 0.2f);
        engine.Step(1, 0.1f);
        Assert.Equal(5, lamp.Light, 1e-4f);
        engine.Step(1, 0.1f);
        Assert.Equal(2.5f, lamp.Light, 1e-4f);
        engine.Step(1, 0.1f);
        Assert.Equal((0, "Dark", false), (lamp.Light, animator.Current().Name, animator.IsInTransition()));
    }

    [Fact]
    public void An_upper_layer_covers_those_below_it()
    {
        Start(
            Lights
                + """<Layer name="Flash"><State name="On"><Move what="Lamp/Lamp.Light" keys="0 100"/></State></Layer>"""
        );
        animator.Play("Bright");
        engine.Step();
        // Both layers write the light, 10 below and 100 above. The upper one wins in full and is
        // not mixed in.
        Assert.Equal(100, lamp.Light, 1e-4f);
    }

    [Fact]
    public void Replaced_motions_keep_the_time_and_copies_of_the_object_have_their_own_state()
    {
        Start(Lights);
        var original = animator.Controller!;
        // Motions are replaced in a copy, so the original controller can show that it was not
        // changed.
        animator.Controller = original.Copy();
        animator.Play("Bright");
        engine.Step(2, 0.25f);
        animator.Controller["Bright"] = original["Dark"];
        engine.Step();
        // The light is 0 now, as "Bright" plays the motion of "Dark". The second number is 10 only
        // if the original's "Bright" still has its three tracks.
        Assert.Equal((0, 10), (lamp.Light, original["Bright"]!.Tracks.Count == 3 ? 10 : 0));
        var copy = thing.Copy();
        engine.Step();
        // The copied object starts in the first state, while the one it was copied from goes on in
        // "Bright".
        Assert.Equal(("Dark", "Bright"), (copy.Get<Animator>()!.Current().Name, animator.Current().Name));
    }

    [Fact]
    public void Playing_and_changing_states_allocates_nothing()
    {
        Start(Lights + """<Go from="*" to="Dark" when="Off"/>""");
        long before = 0;
        for (var i = 0; i < 200; i++)
        {
            // The first 100 rounds warm up; only the allocations of the other 100 count.
            if (i == 100)
                before = GC.GetAllocatedBytesForCurrentThread();
            animator.SetTrigger("Off");
            animator.Advance(0.1f);
            animator.CrossFade("Bright", 0.2f);
            animator.Advance(0.1f);
            // Goes past the fade's 0.2 seconds, so each round has a fade under way as well as one
            // that ends.
            animator.Advance(0.3f);
        }
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    /// <summary>
    /// The rows name a state that does not exist, misspell an attribute, give keys whose times run
    /// backwards, and compare a parameter that was not declared.
    /// </summary>
    [Theory]
    [InlineData("""<State name="A" then="B"/>""", "no state B")]
    [InlineData("""<State name="A" second="1"/>""", "no second")]
    [InlineData(
        """<State name="A"><Move what="Lamp.Light" keys="1 0, 0.5 1"/></State>""",
        "line 1, <Move>: the key \"0.5 1\""
    )]
    [InlineData("""<State name="A"/><Go from="*" to="A" when="Count > 3"/>""", "declared parameter")]
    public void Mistakes_are_named_with_their_line(string states, string part)
    {
        var error = Assert.Throws<FormatException>(() => Start(states));
        Assert.Contains(part, error.Message);
    }

    [Fact]
    public void A_mix_shows_its_motions_by_their_weights()
    {
        Start("""<State name="Rise"><Move what="Lamp/Lamp.Light" keys="0 0, 1 8"/></State>""");
        var rise = animator.Controller!.Motions[0];
        MotionNode early = MotionNode.Of(rise),
            late = MotionNode.Of(rise);
        early.Weight = 3;
        late.Weight = 1;
        late.Time = 0.5;
        var mix = new MotionMix { Inputs = [early, late], Speed = 0.5 };
        animator.Override = mix;

        engine.Step(1, 0.25f);
        // Weights are shares of their sum, 3/4 and 1/4. At half speed 0.25 seconds become 0.125,
        // so the early motion gives 0.125 * 8 = 1 and the late one 0.625 * 8 = 5, together 2.
        Assert.Equal(3 / 4f * 1 + 1 / 4f * 5, lamp.Light, 1e-4f);
        mix.IsPlaying = false;
        mix.Inputs = [late];
        engine.Step(1, 0.25f);
        // The mix stands still, so the late motion stays at 0.625. As the only input it counts in
        // full, whatever its weight of 1 was a share of before.
        Assert.Equal(5, lamp.Light, 1e-4f);
    }
}
