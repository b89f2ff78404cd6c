/*
 * Runs skeletons and constraints in a bare engine that each test gets anew and disposes. The pose
 * test turns joints of one figure, reads them into muscle values and writes these to a second
 * figure, which must then match in world space. The constraint tests link objects to sources, step
 * the engine and compare the places and angles that result.
 */
namespace Tests.Engine.Motion;

[Collection("engine")]
public sealed class PoseTests : IDisposable
{
    readonly BareEngine engine = new();

    public void Dispose() => engine.Dispose();

    /// <summary>
    /// Builds a single chain of bones, each 0.3 above its parent, and adds the Animator last, when
    /// the whole chain exists. The bones carry nothing but names and nesting, so these are what the
    /// joints can be found by.
    /// </summary>
    static Animator Figure(Vector3 place)
    {
        var figure = new SceneObject("figure");
        figure.Transform.Position = place;
        var at = figure;
        foreach (
            var name in new[]
            {
                "bone_root",
                "bone_pelvis",
                "bone_spine01",
                "bone_arm_l",
                "bone_forearm_l",
                "bone_finger_41_l",
            }
        )
        {
            at = new SceneObject(name, at);
            at.Transform.LocalPosition = new(0, 0.3f, 0);
        }
        return figure.Add<Animator>();
    }

    [Fact]
    public void A_pose_passes_from_figure_to_figure()
    {
        Animator teacher = Figure(default),
            pupil = Figure(new(3, 0, 0));
        teacher.Joint(HumanJoint.Hips)!.Rotation = Rotations.FromAngles(new(10, 200, 5));
        teacher.Joint(HumanJoint.LeftUpperArm)!.LocalRotation = Rotations.FromAngles(new(70, 30, 260));
        // A quaternion and its negative are the same rotation, so the muscles read here must not
        // depend on the sign.
        teacher.Joint(HumanJoint.LeftLowerArm)!.LocalRotation = -Rotations.FromAngles(new(0, -100, 0));
        teacher.Joint(HumanJoint.LeftRing)!.LocalRotation = Rotations.FromAngles(new(0, 0, 80));
        var pose = new HumanPose();
        teacher.ReadPose(pose);
        // Rounding to 16 bits and back shows that a pose survives storage at half precision within
        // the tolerances below.
        for (var i = 0; i < pose.Muscles.Length; i++)
            pose.Muscles[i] = (float)(Half)pose.Muscles[i];
        Assert.All(pose.Muscles, muscle => Assert.InRange(muscle, -1, 1));
        pupil.WritePose(pose);
        foreach (
            var joint in new[]
            {
                HumanJoint.Hips,
                HumanJoint.LeftUpperArm,
                HumanJoint.LeftLowerArm,
                HumanJoint.LeftRing,
            }
        )
        {
            Assert.InRange(Rotations.Between(teacher.Joint(joint)!.Rotation, pupil.Joint(joint)!.Rotation), 0, 0.5f);
            // The pupil began 3 units to the side, so equal world positions mean that the pose
            // carries the place of the hips as well as the turns.
            Assert.True(Vector3.Distance(teacher.Joint(joint)!.Position, pupil.Joint(joint)!.Position) < 0.01f);
        }
        // A joint without a bone is null, and reading and writing the pose above had to cope with
        // that.
        Assert.Null(pupil.Joint(HumanJoint.Head));
    }

    /// <summary>
    /// Position takes the source's place and leaves yaw at 0, while Rotation does the reverse.
    /// Parent turns the offset (1, 0, 0) by 90 degrees into (0, 0, -1), which gives (4, 5, 5). Aim
    /// looks from (1, 0, 0) to (4, 0, 6), so yaw is atan(3 / 6) = 26.565 degrees.
    /// </summary>
    [Theory]
    [InlineData(ConstraintKind.Position, 4, 5, 6, 0)]
    [InlineData(ConstraintKind.Rotation, 1, 0, 0, 90)]
    [InlineData(ConstraintKind.Parent, 4, 5, 5, 90)]
    [InlineData(ConstraintKind.Aim, 1, 0, 0, 26.565f)]
    public void Constraints_follow_their_sources(ConstraintKind kind, float x, float y, float z, float yaw)
    {
        // the follower comes first, and its source is itself held by a constraint
        Constraint follower = new SceneObject("follower").Add<Constraint>(),
            holder = new SceneObject("holder").Add<Constraint>();
        var anchor = new SceneObject("anchor").Transform;
        holder.Sources.Add((anchor, 1));
        holder.Kind = ConstraintKind.Parent;
        follower.Kind = kind;
        // A source that is null must drop out together with its weight. If its 5 still counted,
        // the real source would get only a sixth of the pull.
        follower.Sources.Add((null, 5));
        follower.Sources.Add((holder.Transform, 1));
        if (kind == ConstraintKind.Parent)
            follower.PositionOffset = new(1, 0, 0);
        follower.Transform.Position = new(1, 0, 0);
        anchor.Place(kind == ConstraintKind.Aim ? new(4, 0, 6) : new(4, 5, 6), Rotations.FromAngles(new(0, 90, 0)));
        engine.Step(2);
        Assert.True(
            Vector3.Distance(new(x, y, z), follower.Transform.Position) < 1e-4f,
            $"{follower.Transform.Position}"
        );
        Assert.Equal(yaw, follower.Transform.Angles.Y, 0.01f);
    }

    [Fact]
    public void A_light_constraint_stays_between_and_doesnt_creep()
    {
        var follower = new SceneObject("follower").Add<Constraint>();
        var source = new SceneObject("source").Transform;
        source.Position = new(10, 0, 0);
        follower.Sources.Add((source, 1));
        // Half weight puts the follower midway between its own place 0 and the source at 10.
        // Blending from the last result instead would creep over five frames: 5, 7.5, 8.75 and so
        // on.
        follower.Weight = 0.5f;
        engine.Step(5);
        Assert.Equal(5, follower.Transform.Position.X, 1e-4f);
        // A place set from outside becomes the new own place, so the follower settles at (20 + 10)
        // / 2 = 15.
        follower.Transform.Position = new(20, 0, 0);
        engine.Step(5);
        Assert.Equal(15, follower.Transform.Position.X, 1e-4f);
    }
}
