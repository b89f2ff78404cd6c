/*
 * Checks playback by listening to the mixed sound itself. An Ears node on the listener's object
 * collects the samples that reach it while the engine steps, and one step yields Frame samples per
 * channel. Tests set up the shared source, step, and compare what was collected, clearing the ears
 * wherever earlier sound would disturb. Counting clips reveal which place of a clip was heard,
 * sines serve for levels and pitch, and Mixing is asked directly for voice counts and the final
 * output.
 */
namespace Tests.Engine.Sound;

[Collection("engine")]
public sealed class SoundTests : IDisposable
{
    const int Rate = 48000,
        Frame = Rate / 60;

    readonly BareEngine engine = new(BareEngine.BuiltIn);
    readonly Ears ears;
    /// <summary>
    /// Field initialisers run in the order written, so the engine exists before this object is
    /// made.
    /// </summary>
    readonly AudioSource source = new SceneObject("source").Add<AudioSource>();

    public SoundTests()
    {
        var listener = new SceneObject("listener");
        listener.Add<AudioListener>();
        ears = listener.Add<Ears>();
        engine.Step();
        // Drops the silence of the set-up step, so that index 0 in Left is the first sample after
        // a test's own Play.
        ears.Left.Clear();
    }

    public void Dispose() => engine.Dispose();

    /// <summary>
    /// Records the sound and leaves it unchanged. It takes pairs of left and right, so it relies on
    /// two channels.
    /// </summary>
    sealed class Ears : Component, IAudioNode
    {
        public readonly List<float> Left = [],
            Right = [];

        public void OnAudio(Span<float> interleaved, int channels)
        {
            for (var i = 0; i < interleaved.Length; i += 2)
            {
                Left.Add(interleaved[i]);
                Right.Add(interleaved[i + 1]);
            }
        }
    }

    /// <summary>Its samples count up: each says where in the clip it comes from.</summary>
    static AudioClip Counting(int samples, int rate = Rate)
    {
        var clip = AudioClip.Create("counting", samples, 1, rate);
        // Counting from 1 keeps 0 free to mean silence. The sample at place p holds (p + 1) /
        // 10000, which Heard turns back into p + 1.
        clip.Write([.. Enumerable.Range(1, samples).Select(i => i / 10000f)], 0);
        return clip;
    }

    /// <summary>
    /// A tone with a peak of 0.5, the level that the volume tests start from.
    /// </summary>
    static AudioClip Sine(float hertz, float seconds)
    {
        var samples = (int)(seconds * Rate);
        var clip = AudioClip.Create("sine", samples, 1, Rate);
        clip.Write([.. Enumerable.Range(0, samples).Select(i => MathF.Sin(2 * MathF.PI * hertz * i / Rate) / 2)], 0);
        return clip;
    }

    /// <summary>The places in the clip that were heard, rounded.</summary>
    int[] Heard() => [.. ears.Left.Select(sample => (int)MathF.Round(sample * 10000))];

    [Fact]
    public void A_clip_plays_to_its_end_and_the_source_begins_anew()
    {
        source.Clip = Counting(Frame + 100);
        source.Sample = 50;
        source.Play();
        Assert.True(source.IsPlaying);
        engine.Step();
        // Starting at sample 50 gives values 51 to 850 in the first step, which leaves 50 of the
        // 900 samples for the second.
        Assert.Equal(Enumerable.Range(51, Frame), Heard());
        Assert.Equal((true, Frame + 50), (source.IsPlaying, source.Sample));
        engine.Step();
        // Reaching the end stops the source and sets its place back to 0, and the rest of that
        // step is silent.
        Assert.Equal((false, 0, 0f), (source.IsPlaying, source.Sample, source.Time));
        Assert.Equal(Frame + 100, Heard().Max());
        Assert.Equal(0, Heard()[^1]);
    }

    [Theory]
    [InlineData(1, Rate, 1, new[] { 1, 2, 3, 4, 5, 6, 7, 8 })]
    [InlineData(2, Rate, 1, new[] { 1, 3, 5, 7 })]
    [InlineData(1, Rate / 2, 1, new[] { 1, 1, 2, 2, 3 })]
    [InlineData(-1, Rate, 100, new[] { 100, 99, 98, 97 })]
    public void Pitch_is_speed_and_may_run_backwards(float pitch, int rate, int first, int[] expected)
    {
        source.Clip = Counting(100, rate);
        source.Pitch = pitch;
        source.Play();
        engine.Step();
        Assert.Equal(first, Heard()[0]);
        // Between two samples lies a curve, so halves may round either way.
        Assert.All(Heard().Zip(expected), pair =>
            Assert.InRange(pair.First, pair.Second, pair.Second + (rate == Rate ? 0 : 1))
        );
    }

    [Fact]
    public void A_loop_has_no_seam_and_a_pause_loses_nothing()
    {
        source.Clip = Counting(300);
        source.Loops = true;
        source.Play();
        engine.Step();
        // The 800 samples cross the seam of the 300-sample loop twice, and 1 must follow 300
        // directly.
        Assert.Equal(Enumerable.Range(0, Frame).Select(i => i % 300 + 1), Heard());
        source.Pause();
        ears.Left.Clear();
        engine.Step();
        Assert.All(Heard(), sample => Assert.Equal(0, sample));
        source.Resume();
        engine.Step();
        // Index Frame is the first sample after the silent step. Playback had reached 800 % 300 =
        // 200, so the next value is 201.
        Assert.Equal(Frame % 300 + 1, Heard()[Frame]);
    }

    [Fact]
    public void Loudness_pan_and_place_reach_each_ear()
    {
        source.Clip = Sine(440, 1);
        source.Loops = true;
        (float Left, float Right) Levels()
        {
            // Two steps let a change of level settle before the ears are cleared and four more are
            // measured. These hold about 29 periods of the 440 Hz tone, enough to catch its peak.
            engine.Step(2);
            ears.Left.Clear();
            ears.Right.Clear();
            engine.Step(4);
            return (ears.Left.Max(), ears.Right.Max());
        }
        source.Play();
        source.Volume = 0.5f;
        // The sine's peak of 0.5 times the volume of 0.5.
        Assert.Equal((0.25f, 0.25f), (MathF.Round(Levels().Left, 3), MathF.Round(Levels().Right, 3)));
        source.Pan = -1;
        Assert.True(Levels() is { Left: > 0.24f, Right: 0 });
        source.Pan = 0;
        source.WorldShare = 1;
        source.FarDistance = 100;
        source.Transform.Position = new Vector3(10, 0, 0);
        var (left, right) = Levels();
        // The source is to the right of the listener, so the right ear hears more, and distance
        // makes both far quieter than 0.25.
        Assert.True(left < right && right < 0.05f && right > 0.01f);
        source.Transform.Position = new Vector3(200, 0, 0);
        // At 200 the source is beyond FarDistance, where exact silence is expected and not just a
        // low level.
        Assert.Equal((0, 0), Levels());
        source.Muted = true;
        source.Object.ActiveSelf = false;
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public void The_games_mixer_obeys_names_and_snapshots()
    {
        var mixer = BuiltIn.Load<Mixer>("Audio/MainMixer")!;
        source.Clip = Sine(440, 1);
        source.Loops = true;
        source.Group = mixer.Group("SE/TIME_STRETCH");
        source.Play();
        float Level()
        {
            // Three steps are 0.05 s, as long as the blend further down, so a transition is over
            // before measuring begins.
            engine.Step(3);
            ears.Left.Clear();
            engine.Step(4);
            return MathF.Round(ears.Left.Max(), 2);
        }
        Assert.Equal(0.5f, Level());
        Assert.True(mixer.SetValue("ConfigSEVolume", -20));
        // The value is in decibels: -20 is a factor of 0.1, and 0.5 becomes 0.05.
        Assert.Equal(0.05f, Level());
        Assert.True(mixer.TryGetValue("ConfigSEVolume", out var volume));
        Assert.Equal(-20, volume);
        Assert.True(mixer.ClearValue("ConfigSEVolume"));
        mixer.Snapshot("LiveVoiceChat")!.MoveTo(0);
        Assert.Equal(0.25f, Level());
        mixer.Blend([mixer.Snapshot("LiveVoiceChat")!, mixer.Snapshot("Default")!], [1, 1], 0.05f);
        // Equal weights meet halfway in decibels. With 0.5 as 0 dB and 0.25 as about -6 dB, the
        // middle is -3 dB, or 0.354; averaging the plain factors would give 0.375.
        Assert.Equal(0.35f, Level());
        // Unknown names are answered with false or null instead of an exception.
        Assert.Equal((false, null), (mixer.SetValue("Nothing", 1), mixer.Group("Nowhere")));
    }

    /// <summary>A time stretch plays faster by the group's pitch, and lowers the pitch again by the shifter.</summary>
    [Theory]
    [InlineData(1, 1, 1000)]
    [InlineData(2, 1, 2000)]
    [InlineData(2, 0.5f, 1000)]
    public void A_groups_pitch_can_be_shifted_back(float pitch, float shift, int hertz)
    {
        var mixer = BuiltIn.Load<Mixer>("Audio/MainMixer")!;
        mixer.SetValue("SeTimeStretchPitch", pitch);
        mixer.SetValue("SePitchShifterPitch", shift);
        source.Clip = Sine(1000, 1);
        source.Loops = true;
        source.Group = mixer.Group("TIME_STRETCH");
        source.Play();
        engine.Step(30);
        // Uses just the end of the half second, when the pitch shifter has had time to fill and
        // settle.
        float[] heard = [.. ears.Left.TakeLast(4096)];
        // Tries 200 to 3190 Hz in steps of 10 and takes the strongest, allowing 5 percent either
        // way.
        Assert.InRange(Enumerable.Range(20, 300).MaxBy(n => Strength(n * 10)) * 10, hertz * 0.95f, hertz * 1.05f);

        // One term of a Fourier transform: samples are turned by the angle of the tested frequency
        // and summed, so a matching tone adds up while others cancel out.
        double Strength(int hertz) =>
            Complex.Abs(
                heard
                    .Select((sample, i) => Complex.FromPolarCoordinates(sample, Math.Tau * hertz * i / Rate))
                    .Aggregate(Complex.Add)
            );
    }

    [Fact]
    public void Many_sounds_at_once_never_leave_the_range()
    {
        var sources = new AudioSource[64];
        for (var i = 0; i < sources.Length; i++)
        {
            sources[i] = new SceneObject("one of many").Add<AudioSource>();
            sources[i].Clip = Sine(200 + i, 0.2f);
        }
        Array.ForEach(sources, one => one.Play());
        // A clip of 0.2 s lasts 12 steps, so after 20 the voices have ended and been removed.
        engine.Step(20);
        // Ears on the listener hear the plain sum, which may be far above 1: 64 sines of 0.5 could
        // reach 32.
        Assert.InRange(ears.Left.Max(), 5, 40);
        Assert.Equal(0, Mixing.VoiceCount);
        var mixed = new float[4096];
        Array.ForEach(sources, one => one.Play());
        Mixing.Fill(mixed);
        // The output of Mixing.Fill must stay below 1 although the same sounds are summed, and
        // still be loud.
        Assert.InRange(mixed.Max(), 0.5f, 0.999f);
    }

    [Fact]
    public void A_sound_that_is_stopped_falls_silent_without_a_step()
    {
        source.Clip = AudioClip.Create("loud", Frame, 1, Rate);
        source.Clip.Write([.. Enumerable.Repeat(0.8f, Frame)], 0);
        source.Loops = true;
        source.Play();
        engine.Step();
        source.Stop();
        engine.Step();
        // Looks for the steepest fall between neighbouring samples. A cut from 0.8 to 0 would be
        // heard as a click; at most 0.01 per sample means fading over at least 80 samples, well
        // within the step of 800.
        Assert.InRange(ears.Left.Zip(ears.Left.Skip(1)).Max(pair => pair.First - pair.Second), 0, 0.01f);
        Assert.Equal((0, 0), (ears.Left[^1], Mixing.VoiceCount));
    }

    [Fact]
    public void Nodes_give_and_change_what_a_source_plays_until_it_stops()
    {
        var node = source.Object.Add<Doubler>();
        // The node takes the place of a clip, and the Doubler on the source's object then works on
        // its output: 0.25 becomes 0.5. Disabling the Doubler takes it out of the chain.
        source.Node = new Constant();
        source.Play();
        engine.Step();
        Assert.All(ears.Left, sample => Assert.Equal(0.5f, sample));
        node.Enabled = false;
        ears.Left.Clear();
        engine.Step();
        Assert.All(ears.Left, sample => Assert.Equal(0.25f, sample));
        source.Stop();
        ears.Left.Clear();
        engine.Step();
        Assert.All(ears.Left, sample => Assert.Equal(0, sample));
    }

    sealed class Doubler : Component, IAudioNode
    {
        public void OnAudio(Span<float> interleaved, int channels)
        {
            // Iterating by reference changes the samples in place, which is how a node passes on
            // its result.
            foreach (ref var sample in interleaved)
                sample *= 2;
        }
    }

    sealed class Constant : IAudioNode
    {
        public void OnAudio(Span<float> interleaved, int channels) => interleaved.Fill(0.25f);
    }

    [Fact]
    public void A_mix_adds_its_sounds_by_their_weights_and_one_may_be_sought()
    {
        AudioNode all = AudioNode.Of(Counting(3 * Frame)),
            half = AudioNode.Of(Counting(3 * Frame));
        half.Weight = 0.5f;
        // Time is in seconds, so this places the second input at sample 100.
        half.Time = 100.0 / Rate;
        source.Node = new AudioMix { Inputs = [all, half] };
        source.Play();
        engine.Step();
        // At index 9 the first input gives 10 and the second 110 * 0.5 = 55, together 65 with a
        // margin of 1 for rounding.
        Assert.InRange(Heard()[9], 10 + 54, 10 + 56);
        half.IsPlaying = false;
        all.Time = 0;
        ears.Left.Clear();
        engine.Step();
        // With the second input stopped and the first sought back to 0, index 9 holds the first
        // input's 10 alone.
        Assert.Equal(10, Heard()[9]);
    }
}
