using LocalServers;

namespace Tests.Engine.Models;

[Collection("engine")]
public sealed class FigureTests
{
    [Fact]
    public void A_dancer_swings_her_arms_and_keeps_a_foot_on_the_floor()
    {
        using var stage = new BareEngine(Path.Combine(ServerSettings.FindContent(), "built_in"));
        Animator dancer = BuiltIn.Load<SceneObject>("Character/Model/10001")!.Copy().Add<Animator>();
        dancer.Override = MotionNode.Of(BuiltIn.Load<global::Engine.Motion>("Character/Model/10001:dance")!);
        Transform left = dancer.Joint(HumanJoint.LeftFoot)!, right = dancer.Joint(HumanJoint.RightFoot)!, hand = dancer.Joint(HumanJoint.LeftHand)!;
        stage.Step();
        Assert.True(left.Position.X < right.Position.X);
        float ankle = MathF.Min(left.Position.Y, right.Position.Y), lowest = hand.Position.Y, highest = lowest;
        for (int i = 0; i < 120; i++)
        {
            stage.Step();
            Assert.InRange(MathF.Min(left.Position.Y, right.Position.Y), ankle - 0.05f, ankle + 0.15f);
            (lowest, highest) = (MathF.Min(lowest, hand.Position.Y), MathF.Max(highest, hand.Position.Y));
        }
        Assert.True(highest - lowest > 0.2f);
    }
}
