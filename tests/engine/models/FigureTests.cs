/*
 * Plays the motions of finished figures in an engine and measures where their joints go. Each test
 * loads a figure, copies it, and moves it either by a motion in the animator's `Override` or by a
 * controller with its parameters. Joints move only with `stage.Step`, so positions are read after
 * a step. The limits leave some room, since they judge how a motion looks and not its exact
 * numbers.
 */
using LocalServers;

namespace Tests.Engine.Models;

[Collection("engine")]
public sealed class FigureTests
{
    [Fact]
    public void A_dancer_swings_her_arms_and_keeps_a_foot_on_the_floor()
    {
        using var stage = new BareEngine(BareEngine.BuiltIn);
        var dancer = BuiltIn.Load<SceneObject>("Character/Model/10001")!.Copy().Add<Animator>();
        // The part after the colon names a motion within the model's own file.
        dancer.Override = MotionNode.Of(BuiltIn.Load<global::Engine.Motion>("Character/Model/10001:dance")!);
        Transform left = dancer.Joint(HumanJoint.LeftFoot)!,
            right = dancer.Joint(HumanJoint.RightFoot)!,
            hand = dancer.Joint(HumanJoint.LeftHand)!;
        stage.Step();
        // Left lies at the smaller x for a figure that faces forward. A mirrored model would fail
        // here.
        Assert.True(left.Position.X < right.Position.X);
        float ankle = MathF.Min(left.Position.Y, right.Position.Y),
            lowest = hand.Position.Y,
            highest = lowest;
        for (var i = 0; i < 120; i++)
        {
            stage.Step();
            // The lower of the two feet is compared with its height in the first pose, so either
            // may be lifted but not both at once.
            Assert.InRange(MathF.Min(left.Position.Y, right.Position.Y), ankle - 0.05f, ankle + 0.15f);
            lowest = MathF.Min(lowest, hand.Position.Y);
            highest = MathF.Max(highest, hand.Position.Y);
        }
        Assert.True(highest - lowest > 0.2f);
    }

    [Fact]
    public void Every_kind_of_enemy_rests_and_fights_in_rounds_without_a_seam()
    {
        var content = ServerSettings.FindContent();
        using var stage = new BareEngine(Path.Combine(content, "built_in"));
        string[] kinds =
        [
            .. Directory
                .GetFiles(Path.Combine(content, "figures/Map/Enemy/Kinds"), "*.glb")
                .Select(file => $"Map/Enemy/Kinds/{Path.GetFileNameWithoutExtension(file)}"),
        ];
        // An empty or wrong folder would let the loop pass without checking anything, so the count
        // is checked first.
        Assert.Equal(20, kinds.Length);
        foreach (var kind in kinds)
        {
            var enemy = BuiltIn.Load<SceneObject>(kind)!.Copy().Add<Animator>();
            Transform[] joints = [.. enemy.Object.GetAllInChildren<Transform>()];
            // No camera is set up here, so the animator must move the joints though nobody sees
            // them.
            enemy.AnimatesUnseen = true;
            foreach (var clip in (string[])["Idle", "Shooting"])
            {
                Show(clip, 0);
                // The joints go on moving, so their places are copied here before the next pose is
                // shown.
                Vector3[] start = [.. joints.Select(joint => joint.Position)];
                // Just short of the end, because at 1 a loop could already be back at its start,
                // and the comparison would then prove nothing.
                Show(clip, .9999f);
                Assert.All(joints.Zip(start), pair =>
                    Assert.True(
                        Vector3.Distance(pair.First.Position, pair.Second) < .03f,
                        $"{kind}:{clip} jumps at {pair.First.Object.Name}"
                    )
                );
            }

            void Show(string clip, float part)
            {
                global::Engine.Motion motion = BuiltIn.Load<global::Engine.Motion>($"{kind}:{clip}")!;
                enemy.Override = MotionNode.Of(motion);
                // Stopped, so that the step shows the pose at exactly this time and does not move
                // on. At a length of 2 seconds, .9999 gives 1.9998.
                enemy.Override.IsPlaying = false;
                enemy.Override.Time = part * motion.Length;
                stage.Step();
            }
        }
    }

    [Fact]
    public void The_post_boxs_eyes_shine_as_long_as_it_speaks_whatever_it_does()
    {
        using var stage = new BareEngine(Path.Combine(ServerSettings.FindContent(), "bundles"));
        var box = BuiltIn.Load<SceneObject>("Tutorial/Objects/Rurer")!.Copy();
        var animator = box.Get<Animator>()!;
        animator.Controller = BuiltIn.Load<AnimatorController>("Tutorial/Animations/TalkAnim_Rurer");
        animator.AnimatesUnseen = true;
        var light = box.Find("Base/Body/Top/Light")!.Transform;
        // Gives the controller time to settle, so that the eyes are dark before they are switched
        // on.
        stage.Step(frames: 30);
        Assert.Equal(0, light.LocalScale.Y, 3);

        animator.SetBool("EyesLight_On", true);
        foreach (var state in (string[])["talk", "happy", "surprise", "sad", "point", "point_right"])
        {
            // "talk" has to follow from the bool alone; the other states are played by name.
            if (state != "talk")
                animator.Play(state);
            stage.Step(frames: 30);
            Assert.Equal(state, animator.Current().Name);
            // The light must stay on in each state, which shows that it depends on the bool and
            // not on the state.
            Assert.Equal(1, light.LocalScale.Y, 3);
        }
        animator.SetBool("EyesLight_On", false);
        // Longer than before, since the last gesture has to run out and lead back to "idle" by
        // itself.
        stage.Step(frames: 200);
        Assert.Equal("idle", animator.Current().Name);
        Assert.Equal(0, light.LocalScale.Y, 3);
    }
}
