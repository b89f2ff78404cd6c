/*
 * Checks two joint controllers on bare scene objects, without a player or a map. Each test starts
 * a BareEngine, adds the controller, sets its fields and then steps the engine, since the results
 * are read from the transforms after a step.
 */
using Tests.Engine;

namespace Tests.Game.Maps;

[Collection("engine")]
public class JointTests
{
    [Theory]
    [InlineData(1, 0)]
    [InlineData(0, 30)]
    public void A_stiff_neck_leaves_the_head_as_it_was(float rate, float left)
    {
        using var engine = new BareEngine();
        var neck = new SceneObject("neck");
        var head = new SceneObject("head", neck);
        neck.Transform.LocalAngles = new(0, 30, 0);
        head.Transform.LocalAngles = new(20, 0, 0);
        var look = head.Transform.Forward;
        var joint = neck.Add<neckController>();
        joint.headJointSel = head;
        joint.rate = rate;
        engine.Step();
        Assert.Equal(left, neck.Transform.LocalAngles.Y, .01f);
        Assert.Equal(0, Vector3.Distance(look, head.Transform.Forward), .001f);
    }

    [Fact]
    public void An_arm_is_pulled_once_for_each_pose()
    {
        using var engine = new BareEngine();
        var hand = new SceneObject("hand");
        var joint = hand.Add<armController>();
        joint.targetObg = new SceneObject("thing") { Transform = { Position = new(5, 0, 0) } };
        joint.rate = .5f;
        for (var frame = 0; frame < 3; frame++)
            engine.Step();
        Assert.Equal(.5f, hand.Transform.Position.X, .001f);
        // Three steps in one pose moved the hand by .5 in all. Setting its place anew allows one
        // more pull, from 1 to 1.5: again .5, though the target is nearer now.
        hand.Transform.Position = new(1, 0, 0);
        engine.Step();
        Assert.Equal(1.5f, hand.Transform.Position.X, .001f);
    }
}
