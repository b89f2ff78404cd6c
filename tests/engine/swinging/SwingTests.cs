/*
 * Drives a swinging lock of hair through simulated frames and checks where its tip ends up. The
 * constructor hangs a joint below a head at the origin, with its tip .3 down, and the tests move
 * or tilt the head, step the engine and read Tip. xUnit builds a new instance for each case, so
 * engine and objects start afresh, and the shared collection keeps these tests from running beside
 * others that use the engine.
 */
namespace Tests.Engine.Swinging;

[Collection("engine")]
public sealed class SwingTests : IDisposable
{
    readonly BareEngine engine = new();
    readonly SceneObject head = new("head");
    readonly SwingJoint hair;

    public SwingTests()
    {
        hair = new SceneObject("hair", head).Add<SwingJoint>();
        hair.Tip = new Vector3(0, -.3f, 0);
        hair.Speed = 1;
        hair.Damping = .2f;
        hair.Limit = 90;
    }

    public void Dispose() => engine.Dispose();

    /// <summary>
    /// Measured from the head in world axes, so the head's own travel drops out: X is the sideways
    /// swing, and a lock at rest gives (0, -.3, 0).
    /// </summary>
    Vector3 Tip => hair.Transform.PointToWorld(hair.Tip) - head.Transform.Position;

    [Theory]
    [InlineData(12)]
    [InlineData(60)]
    [InlineData(240)]
    public void Hair_trails_behind_swings_through_and_comes_to_rest_at_any_frame_rate(int frameRate)
    {
        engine.Step();
        // A quarter of a second at .8 units per second, whatever the rate: 12 frames a second
        // gives 3 steps, 240 gives 60, and both end at x = .2.
        for (var i = 1; i <= frameRate / 4; i++)
        {
            head.Transform.Position = new Vector3(i * .8f / frameRate, 0, 0);
            engine.Step(seconds: 1f / frameRate);
        }
        Assert.InRange(Tip.X, -.15f, -.08f);
        float furthest = 0;
        // The following second of stepping must not allocate on this thread, so nothing that
        // allocates may be put inside the loop.
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < frameRate; i++)
        {
            engine.Step(seconds: 1f / frameRate);
            furthest = MathF.Max(furthest, Tip.X);
        }
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        Assert.InRange(furthest, .04f, .12f);
        engine.Step(frameRate * 4, 1f / frameRate);
        Assert.Equal(0, Tip.X, .001f);
        Assert.Equal(.3f, Tip.Length(), .0001f);
        // A jump of 50 units in one frame has to carry the lock along at rest instead of flinging
        // it.
        head.Transform.Position = new Vector3(50, 0, 0);
        engine.Step();
        Assert.Equal(0, Tip.X, .001f);
    }

    [Fact]
    public void A_lock_that_hangs_stays_upright_and_out_of_the_arm()
    {
        var arm = new SceneObject("arm").Add<SwingCollider>();
        arm.Tip = new Vector3(0, 0, 1);
        arm.Radius = .05f;
        // The arm runs along z from -.5 to .5 and crosses the lock's plane at (.02, -.2), slightly
        // to the right of a lock hanging straight down.
        arm.Transform.Position = new Vector3(.02f, -.2f, -.5f);
        hair.Hang = 1;
        hair.Radius = .05f;
        engine.Step();
        head.Transform.LocalAngles = new Vector3(0, 0, 40);
        engine.Step(400);
        Assert.Equal(0, Tip.X, .001f);
        hair.Colliders = [arm];
        engine.Step(400);
        var way = Tip.Unit();
        // The cross product of the lock's unit direction with (.02, -.2) is the distance between
        // the arm's axis and the lock's line. Straight down it would be .02, while the two radii
        // of .05 demand about .1.
        var distance = MathF.Abs(way.X * -.2f - way.Y * .02f);
        Assert.InRange(distance, .095f, .11f);
        Assert.True(Tip.X < 0);
    }

    [Fact]
    public void A_lock_that_was_stilled_in_full_swing_hangs_where_it_did()
    {
        engine.Step();
        head.Transform.Position = new Vector3(.2f, 0, 0);
        engine.Step(3);
        Assert.True(Tip.X < -.05f);
        // Switching off and on drops the swing, so one step is enough to find the tip at rest.
        hair.Enabled = false;
        hair.Enabled = true;
        engine.Step();
        Assert.Equal(0, Tip.X, .001f);
    }
}
