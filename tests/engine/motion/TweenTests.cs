/*
 * Plays tweens and chains against a clock moved by hand and compares the value after each frame. A
 * table pairs ways of building a tween with the values expected from them, and one test walks
 * through all its entries. The other tests write callbacks to a list to check the order of starts,
 * completions and ends. They also cover targets that vanish and tweens made in the middle of a
 * frame.
 */
namespace Tests.Engine.Motion;

[Collection("engine")]
public sealed class TweenTests : IDisposable
{
    readonly BareEngine engine = new();
    readonly List<string> told = [];
    float value;

    public void Dispose() => engine.Dispose();

    /// <summary>
    /// Writes to the shared field and is linear, so expected values are plain fractions: 0.1 s of
    /// the default 0.4 s gives 0.25.
    /// </summary>
    Tween From0To1(float seconds = 0.4f) => Tween.Value(0, 1, seconds, set => value = set).Ease(Easing.Linear);

    /// <summary>Values after each frame of 0.1 s.</summary>
    static readonly Dictionary<string, (Func<TweenTests, Tween> Make, float[] Values)> Ways = new()
    {
        ["plain"] = (test => test.From0To1(), [0.25f, 0.5f, 0.75f, 1, 1]),
        ["delayed"] = (test => test.From0To1().Delay(0.15f), [-1, 0.125f, 0.375f, 0.625f, 0.875f, 1]),
        ["again"] = (test => test.From0To1(0.2f).Loops(2), [0.5f, 0, 0.5f, 1, 1]),
        ["and back"] = (test => test.From0To1(0.2f).Loops(3, LoopKind.BackAndForth), [0.5f, 1, 0.5f, 0, 0.5f, 1, 1]),
        ["onward"] = (test => test.From0To1(0.2f).Loops(2, LoopKind.Continue), [0.5f, 1, 1.5f, 2, 2]),
        ["no time"] = (test => test.From0To1(0), [1, 1]),
        ["no time for ever"] = (test => test.From0To1(0).Loops(-1), [1, 1]),
        ["chain"] = (
            test =>
                new TweenChain()
                    .Append(test.From0To1(0.15f))
                    .Append(Tween.To(() => test.value, set => test.value = set, 3, 0.2f).Ease(Easing.Linear)),
            [2 / 3f, 1.5f, 2.5f, 3, 3]
        ),
        ["chain again"] = (
            test => new TweenChain().Append(test.From0To1(0.2f)).Wait(0.1f).Loops(2),
            [0.5f, 1, 0, 0.5f, 1, 1]
        ),
        ["chain and back"] = (
            test =>
                new TweenChain()
                    .Append(test.From0To1(0.2f))
                    .Append(Tween.To(() => test.value, set => test.value = set, 3, 0.2f).Ease(Easing.Linear))
                    .Loops(2, LoopKind.BackAndForth),
            [0.5f, 1, 2, 3, 2, 1, 0.5f, 0, 0]
        ),
    };

    public static TheoryData<string> WayNames => [.. Ways.Keys];

    /// <summary>
    /// In "again" the end of a round is already the start of the next, so frame 2 shows 0 and not
    /// 1. In "chain" the first tween ends after 0.15 s. The second reads its start value 1 only
    /// then and uses the 0.05 s left of frame 2: 1 + 2 * 0.05 / 0.2 = 1.5.
    /// </summary>
    [Theory, MemberData(nameof(WayNames))]
    public void Values_follow_the_clock(string name)
    {
        // No tween here yields -1, so it shows whether anything was written. The delayed tween
        // must leave it alone in its first frame, then reach 0.05 / 0.4 = 0.125 in the second.
        value = -1;
        var tween = Ways[name].Make(this);
        foreach (var expected in Ways[name].Values)
        {
            engine.Step(seconds: 0.1f);
            Assert.Equal(expected, value, 1e-4f);
        }
        // Only the endless entry has a name that ends in "ever", and it alone may still play. A
        // new entry must keep to this naming.
        Assert.Equal(name.EndsWith("ever"), tween.IsPlaying);
    }

    [Fact]
    public void A_long_frame_tells_all_that_it_skips_in_order()
    {
        var chain = new TweenChain();
        chain
            .Append(From0To1(0.1f).Loops(2).OnStart(() => told.Add("start")).OnComplete(() => told.Add("complete")))
            .Call(() => told.Add("call"))
            .Append(Tween.Call(0.05f, () => told.Add("later")))
            .OnComplete(() => told.Add("all"));
        // The whole chain lasts 2 * 0.1 + 0.05 = 0.25 s and fits into one frame. Start and
        // complete are told once for both rounds together, and the call waits for the tween before
        // it.
        engine.Step(seconds: 0.3f);
        Assert.Equal("start complete call later all", string.Join(' ', told));
    }

    [Fact]
    public void Ends_are_told_as_they_happen()
    {
        // Completing sets the end value without a frame and tells both callbacks. A plain Kill
        // tells only the end.
        Watch("completed", From0To1()).Kill(complete: true);
        Assert.Equal(1, value);
        Watch("killed", From0To1()).Kill();
        var target = new SceneObject("target");
        Watch("orphan", target.Transform.MoveTo(Vector3.One, 1));
        var other = Watch("other", Tween.Value(0, 1, 1, _ => { }, target));
        // An inactive target doesn't stop its tweens. Only its destruction does, at the next frame
        // and without a completion.
        target.ActiveSelf = false;
        engine.Step();
        Assert.True(other.IsPlaying);
        target.DestroyNow();
        engine.Step();
        Assert.Equal(
            "completed completes, completed ends, killed ends, orphan ends, other ends",
            string.Join(", ", told)
        );
    }

    /// <summary>
    /// Records completion and end separately, so a test can tell a tween that finished from one
    /// that was cut off.
    /// </summary>
    Tween Watch(string name, Tween tween) =>
        tween.OnComplete(() => told.Add(name + " completes")).OnKill(() => told.Add(name + " ends"));

    [Fact]
    public void Chains_pass_over_what_lost_its_target()
    {
        var lost = new SceneObject("lost");
        var tween = lost.Transform.MoveTo(Vector3.One, 0.1f);
        var chain = new TweenChain();
        chain.Append(tween).Append(From0To1(0.1f));
        // The target goes after the chain has been built but before the tween has begun, so the
        // chain has to notice it while playing.
        lost.DestroyNow();
        engine.Step(2, 0.1f);
        Assert.Equal(1, value);
        // Neither may go on waiting, or a task that yields one of them would hang.
        Assert.False(chain.KeepWaiting || tween.KeepWaiting);
    }

    [Fact]
    public void One_made_in_a_frame_begins_with_it()
    {
        Tween? late = null;
        // Posted work runs within the frame, and the 0.1 s of that frame don't count for the new
        // tween. Otherwise the value would be 0.5 already.
        MainThread.Post(() => late = From0To1(0.2f));
        engine.Step(seconds: 0.1f);
        Assert.Equal(0, value);
        engine.Step(2, 0.1f);
        Assert.False(late!.KeepWaiting);
    }

    [Fact]
    public void Easings_begin_and_end_where_they_should()
    {
        foreach (var easing in Enum.GetValues<Easing>())
        {
            From0To1(0.2f).Ease(easing);
            engine.Step(2, 0.1f);
            Assert.Equal(1, value, 1e-5f);
            // Going to time 0 shows the start of the easing, which no frame would land on by
            // itself.
            From0To1(0.2f).Ease(easing).GoTo(0);
            Assert.Equal(0, value, 1e-5f);
        }
    }
}
