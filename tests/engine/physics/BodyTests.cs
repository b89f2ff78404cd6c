/*
 * Drops, pushes and turns bodies in a bare engine and compares them with simple mechanics. Helpers
 * build balls, a box floor and a floor of triangles, and each test then steps frames of a chosen
 * length. Because the simulation moves in fixed steps, expected values are either exact for a
 * count of steps or given a tolerance.
 */
namespace Tests.Engine.Physics;

[Collection("engine")]
public sealed class BodyTests : IDisposable
{
    /// <summary>
    /// A frame of this length holds one physics step, so tests count steps by counting frames.
    /// </summary>
    const float Step = 0.02f;

    readonly BareEngine engine = new();

    public void Dispose() => engine.Dispose();

    static Body Ball(Vector3 place, float radius = 0.5f)
    {
        var ball = new SceneObject("ball");
        ball.Transform.Position = place;
        ball.Add<SphereCollider>().Radius = radius;
        return ball.Add<Body>();
    }

    static BoxCollider Floor(float top = 0)
    {
        var floor = new SceneObject("floor").Add<BoxCollider>();
        floor.Size = new(20, 1, 20);
        // The box is 1 thick and placed by its centre, so half of that puts its upper side at the
        // given height.
        floor.Transform.Position = new(0, top - 0.5f, 0);
        return floor;
    }

    /// <summary>A floor of many triangles.</summary>
    static MeshCollider Hills(int count = 20)
    {
        var mesh = new Mesh();
        mesh.SetPositions([
            .. Enumerable
                .Range(0, (count + 1) * (count + 1))
                .Select(i => new Vector3(i % (count + 1) - count / 2f, 0, i / (count + 1) - count / 2f)),
        ]);
        // Each cell of the grid gives two triangles. There is one more point than cells in a row,
        // so for 20 cells cell 21 lies in row 1, column 1 and starts at point 1 * 21 + 1 = 22. Its
        // triangles are 22, 43, 23 and 23, 43, 44, in an order whose cross product points up.
        mesh.SetTriangles(
            0,
            [
                .. Enumerable
                    .Range(0, count * count)
                    .SelectMany(i =>
                    {
                        var corner = i / count * (count + 1) + i % count;
                        return new[]
                        {
                            corner,
                            corner + count + 1,
                            corner + 1,
                            corner + 1,
                            corner + count + 1,
                            corner + count + 2,
                        };
                    }),
            ]
        );
        var hills = new SceneObject("hills").Add<MeshCollider>();
        hills.Mesh = mesh;
        return hills;
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Things_fall_rest_and_sleep(bool onMesh)
    {
        if (onMesh)
            Hills();
        else
            Floor();
        var ball = Ball(new(0.3f, 2, 0.2f));
        var crate = new SceneObject("crate");
        crate.Transform.Position = new(3.3f, 1, 2.1f);
        crate.Add<BoxCollider>();
        var box = crate.Add<Body>();
        // Five seconds are enough to land, settle and fall asleep. Ball and crate both rest at
        // 0.5, half their height.
        engine.Step(250, Step);
        Assert.Equal(0.5f, ball.Transform.Position.Y, 0.03f);
        Assert.Equal(0.5f, box.Transform.Position.Y, 0.03f);
        Assert.True(box.IsAsleep);
        Assert.Equal(1, box.Transform.Up.Y, 0.001f);
        // The push must wake the sleeping box. In 0.2 s it rises about 5 * 0.2 - 0.2 = 0.8 above
        // its rest.
        box.Push(new(0, 5, 0), PushKind.Speed);
        engine.Step(10, Step);
        Assert.True(box.Transform.Position.Y > 1);
    }

    /// <summary>
    /// With mass 2 a force of 1 gives 1 / 2 * 0.02 = 0.01 and an impulse 1 / 2. Acceleration and
    /// speed ignore the mass.
    /// </summary>
    [Theory]
    [InlineData(PushKind.Force, 0.01f)]
    [InlineData(PushKind.Acceleration, 0.02f)]
    [InlineData(PushKind.Impulse, 0.5f)]
    [InlineData(PushKind.Speed, 1)]
    public void Pushes_last_one_step_and_mind_the_mass_or_not(PushKind kind, float speed)
    {
        var body = new SceneObject("body").Add<Body>();
        body.Mass = 2;
        body.UsesGravity = false;
        body.Push(Vector3.UnitX, kind);
        // Impulse and speed change the velocity at once, while force and acceleration wait for the
        // next step.
        Assert.Equal(kind is PushKind.Impulse or PushKind.Speed ? speed : 0, body.Velocity.X, 1e-5f);
        engine.Step(3, Step);
        // Three steps have passed, but the push counts for one only. Otherwise a force would have
        // reached 0.03.
        Assert.Equal(speed, body.Velocity.X, 1e-5f);
        Assert.Equal(speed * 3 * Step, body.Transform.Position.X, 1e-5f);
    }

    [Fact]
    public void Falling_follows_gravity_and_drag_and_frozen_axes()
    {
        Body free = Ball(new(0, 100, 0)),
            slow = Ball(new(5, 100, 0)),
            held = Ball(new(10, 100, 0));
        slow.Drag = 5;
        held.FrozenPosition = Axes.Y;
        engine.Step(51, Step);
        Assert.Equal(100 - 9.81f / 2, free.Transform.Position.Y, 0.25f);
        // Drag limits the fall to about 9.81 / 5 = 1.96, which is nearly reached after a second.
        Assert.InRange(slow.Velocity.Y, -2, -1.7f);
        Assert.Equal(100, held.Transform.Position.Y, 1e-4f);
    }

    [Fact]
    public void Colliders_give_a_body_its_balance()
    {
        var hammer = new SceneObject("hammer");
        var head = hammer.Add<BoxCollider>();
        head.Center = new(2, 0, 0);
        var body = hammer.Add<Body>();
        body.UsesGravity = false;
        Assert.Equal(new(2, 0, 0), body.CenterOfMass);
        // Half a turn per second about the centre at x = 2 carries the object's origin from 0 to 4
        // in one second.
        body.AngularVelocity = new(0, MathF.PI, 0);
        engine.Step(50, Step);
        Assert.True(Vector3.Distance(new(4, 0, 0), body.Transform.Position) < 0.2f, $"{body.Transform.Position}");
    }

    [Fact]
    public void Placing_keeps_the_velocity_and_smooth_bodies_show_the_way_between_steps()
    {
        var body = new SceneObject("body").Add<Body>();
        body.UsesGravity = false;
        body.MovesSmoothly = true;
        body.Velocity = new(1, 0, 0);
        // Frames of half a step make two physics steps in four frames. The body is then at 0.04
        // but is shown one step behind, at 0.02, so that later frames can show places in between.
        engine.Step(4, Step / 2);
        Assert.Equal(Step, body.Transform.Position.X, 1e-5f);
        engine.Step(1, Step / 2);
        Assert.Equal(Step * 1.5f, body.Transform.Position.X, 1e-5f);
        // Placing must also discard the earlier place, or the body would be shown sliding over
        // from it. The height has to be exactly 7.
        body.Transform.Position = new(0, 7, 0);
        engine.Step(3, Step / 2);
        Assert.Equal(7, body.Transform.Position.Y);
        Assert.Equal(Step, body.Transform.Position.X, 1e-5f);
        Assert.Equal(1, body.Velocity.X, 1e-5f);
    }

    [Theory]
    [InlineData(Combine.Average, 0.5f)]
    [InlineData(Combine.Maximum, 1)]
    public void Surfaces_mix_their_bounce(Combine with, float kept)
    {
        // Only the floor names a way to mix, and that is enough to decide it. Bounces of 0 and 1
        // give 0.5 on average and 1 as maximum.
        Floor().Surface = new Surface { Bounce = 0, BounceWith = with };
        var ball = Ball(new(0, 2, 0));
        ball.Object.Get<SphereCollider>()!.Surface = new Surface { Bounce = 1 };
        float fastest = 0;
        // Runs until the ball moves upwards, and the count keeps a ball that never bounces from
        // looping for ever. The speed is taken before each step, so the greatest one is that just
        // before the impact.
        for (var left = 200; ball.Velocity.Y <= 0; left--)
        {
            Assert.True(left > 0, "it doesn't bounce");
            fastest = MathF.Max(fastest, -ball.Velocity.Y);
            engine.Step(seconds: Step);
        }
        Assert.Equal(kept, ball.Velocity.Y / fastest, 0.1f);
    }

    [Fact]
    public void A_hinge_turns_about_its_axis_between_its_limits()
    {
        var door = new SceneObject("door");
        var leaf = door.Add<BoxCollider>();
        leaf.Center = new(0.5f, 0, 0);
        leaf.Size = new(1, 2, 0.1f);
        var body = door.Add<Body>();
        var hinge = door.Add<Hinge>();
        hinge.Axis = Vector3.UnitY;
        hinge.Limits = (-45, 45);
        engine.Step(2, Step);
        for (var i = 0; i < 100; i++)
        {
            // Twisting the same way for two seconds presses the door against its upper limit,
            // where it has to stay.
            body.Twist(new(0, 20, 0));
            engine.Step(seconds: Step);
        }
        Assert.Equal(45, door.Transform.LocalAngles.Y, 3f);
        // The hinge sits at the object's origin, so that point stays put while the leaf, centred
        // 0.5 away, swings around it.
        Assert.True(door.Transform.Position.Length() < 0.05f);
    }
}
