/*
 * Joins a body and a pair of legs, plays the walk that belongs to the legs and moves the robot on
 * at the speed the motion names. If that speed fits the steps, a foot on the ground stays where it
 * is in the world. The loop counts the frames in which each foot stands still and compares its
 * height then with the lowest it reaches.
 */
namespace Tests.Engine.Models;

[Collection("engine")]
public sealed class RobotWalkTests
{
    [Theory]
    [InlineData(2000001)]
    [InlineData(2000002)]
    [InlineData(2000009)]
    public void A_robot_walks_without_sliding(int legs)
    {
        using var stage = new BareEngine(BareEngine.BuiltIn);
        var robot = BuiltIn.Load<SceneObject>("Map/Player/Bodies/1000001")!.Copy();
        BuiltIn
            .Load<SceneObject>($"Map/Player/LowerParts/{legs}")!
            .Copy(robot.Find("j_root/offset/j_spine01/offset_LowerParts/LowerParts")!.Transform);
        var motion = BuiltIn.Load<global::Engine.Motion>($"Map/Player/Motions/{legs}:walk")!;
        robot.Add<Animator>().Override = MotionNode.Of(motion);
        // The legs must already hang on the body, or their feet would not be found.
        Transform[] feet =
        [
            .. robot.GetAllInChildren<Transform>().Where(joint => joint.Object.Name.StartsWith("j_foot")),
        ];
        stage.Step();

        // Starts above the height of the feet, so the first frame replaces `lowest`. If a foot
        // never stands, `still` tells.
        float[] lowest = [9, 9],
            standing = [9, 9];
        int[] still = [0, 0];
        for (var i = 0; i < 480; i++)
        {
            Vector3[] before = [.. feet.Select(foot => foot.Position)];
            // The body goes as far as the motion claims for 1/240 second, and the step then moves
            // the legs by the same time. The two must cancel out for a standing foot.
            robot.Transform.Position += robot.Transform.Forward * (motion.Speed / 240);
            stage.Step(seconds: 1f / 240);
            for (var foot = 0; foot < 2; foot++)
            {
                lowest[foot] = MathF.Min(lowest[foot], feet[foot].Position.Y);
                // A foot that moved further than this within a frame is in the air or slides, and
                // does not count as standing.
                if (Vector3.Distance(before[foot], feet[foot].Position) > 0.0005f)
                    continue;
                still[foot]++;
                standing[foot] = feet[foot].Position.Y;
            }
        }
        // Of 480 frames each foot must stand in at least 12 and at most half, so feet that never
        // hold still fail, and so do feet that hardly move.
        Assert.All(still, frames => Assert.InRange(frames, 12, 240));
        Assert.All(standing.Zip(lowest), pair => Assert.InRange(pair.First - pair.Second, 0, 0.005f));
    }
}
