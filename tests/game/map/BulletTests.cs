/*
 * Shoots a marble from a muzzle at a fixed goal in a bare engine and checks that its path passes
 * within 0.3 of that goal at several frame rates.
 */
using Quorix.SimpleEvent;
using Tests.Engine;

namespace Tests.Game.Maps;

[Collection("engine")]
public sealed class BulletTests
{
    /// <summary>`pictures` is how many frames the machine draws in a second.</summary>
    [Theory]
    [InlineData(60)]
    [InlineData(37)]
    [InlineData(12)]
    public void A_marble_flies_through_what_was_aimed_at(int pictures)
    {
        using var engine = new BareEngine();
        var muzzle = new SceneObject("Muzzle").Transform;
        muzzle.Position = new Vector3(0.3f, -0.3f, 1.4f);
        var goal = new Vector3(0, 0, 15);
        var marble = new SceneObject("Marble").Transform;
        var param = new MapBulletParam
        {
            BulletSpeedCoef = 2.5f,
            BeforeHalfPath = [muzzle],
            ShootingDispatcher = new EventDispatcher<EventHandlerAttribute>(),
        };
        MapShootingBullet.Attach(marble.Object, param, 0, goal);

        var (before, now) = (marble.Position, marble.Position);
        // Allows ten seconds of flight at any rate: at 37 pictures that is 370 steps.
        for (var left = 10 * pictures; now.Z < goal.Z; left--)
        {
            Assert.True(left > 0, "the marble is still under way after ten seconds");
            before = now;
            engine.Step(seconds: 1f / pictures);
            now = marble.Position;
        }
        // A frame rarely ends exactly at the goal's depth, so the crossing is worked out between
        // the last two positions: from Z 14 to 16 with the goal at 15, it lies halfway.
        var passed = Vector3.Lerp(before, now, (goal.Z - before.Z) / (now.Z - before.Z));
        Assert.InRange(Vector3.Distance(passed, goal), 0, 0.3f);
    }
}
