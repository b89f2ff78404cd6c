/*
 * Checks which enter and leave messages colliders and bodies receive as the engine steps. Witness
 * components write what they hear into the static Told list, and Next empties that list, steps the
 * engine and returns the new messages as one text. A test therefore arranges objects, calls Next,
 * and compares both the wording and the order of what was told. Messages arise during a step, so a
 * change shows up in the following Next and not before.
 */
namespace Tests.Engine.Physics;

[Collection("engine")]
public sealed class TouchTests : IDisposable
{
    const float Step = 0.02f;

    /// <summary>
    /// Static so that Witness components, which the engine creates without arguments, can reach it.
    /// The constructor clears it because it outlives a single test.
    /// </summary>
    static readonly List<string> Told = [];
    readonly BareEngine engine = new();

    public TouchTests() => Told.Clear();

    public void Dispose() => engine.Dispose();

    /// <summary>
    /// Listens for the four kinds of message and records its own object's name, the event and the
    /// other collider's object.
    /// </summary>
    sealed class Witness : Component, ITriggerEnter, ITriggerLeave, ICollisionEnter, ICollisionLeave
    {
        public void OnTriggerEnter(Collider other) => Tell("meets", other);

        public void OnTriggerLeave(Collider other) => Tell("leaves", other);

        public void OnCollisionEnter(Collision collision) =>
            Tell(collision.Contacts[0].Normal.Y > 0 ? "falls on" : "carries", collision.Other);

        public void OnCollisionLeave(Collision collision) => Tell("parts from", collision.Other);

        void Tell(string what, Collider other) => Told.Add($"{Object.Name} {what} {other.Object.Name}");
    }

    /// <summary>
    /// Returns just the messages of these steps. An empty text means that nothing was told.
    /// </summary>
    string Next(int steps = 1)
    {
        Told.Clear();
        engine.Step(steps, Step);
        return string.Join(", ", Told);
    }

    /// <summary>
    /// An empty body text means no body, "kinematic" makes a kinematic one, and any other text a
    /// free one. Gravity is off so that free bodies stay where the test puts them.
    /// </summary>
    static SphereCollider Add(string name, bool trigger, string body, SceneObject? parent = null)
    {
        var thing = new SceneObject(name, parent);
        var collider = thing.Add<SphereCollider>();
        collider.IsTrigger = trigger;
        thing.Add<Witness>();
        if (body != "")
        {
            var added = thing.Add<Body>();
            added.IsKinematic = body == "kinematic";
            added.UsesGravity = false;
        }
        return collider;
    }

    [Theory]
    [InlineData(true, "", false, "kinematic", true)]
    [InlineData(true, "", false, "free", true)]
    [InlineData(true, "kinematic", false, "", true)]
    [InlineData(true, "free", true, "", true)]
    [InlineData(true, "", false, "", false)]
    [InlineData(false, "", false, "kinematic", false)]
    public void Both_sides_hear_of_triggers_when_one_has_a_body(
        bool firstTriggers,
        string firstBody,
        bool secondTriggers,
        string secondBody,
        bool isTold
    )
    {
        SphereCollider a = Add("a", firstTriggers, firstBody),
            b = Add("b", secondTriggers, secondBody);
        b.Transform.Position = new(5, 0, 0);
        Assert.Equal("", Next());
        b.Transform.Position = new(0.5f, 0, 0);
        Assert.Equal(isTold ? "a meets b, b meets a" : "", Next());
        // Staying inside is not told again; a message marks a change between two steps.
        Assert.Equal("", Next());
        b.Transform.Position = new(5, 0, 0);
        Assert.Equal(isTold ? "a leaves b, b leaves a" : "", Next());
        Assert.Null(a.Surface);
    }

    [Fact]
    public void Switching_off_inside_is_not_leaving_and_it_enters_anew()
    {
        SphereCollider a = Add("a", true, ""),
            b = Add("b", false, "kinematic");
        // Uses up the first meeting, so that the texts below hold just what switching off and on
        // causes.
        Next();
        b.Object.ActiveSelf = false;
        Assert.Equal("", Next());
        b.Object.ActiveSelf = true;
        Assert.Equal("a meets b, b meets a", Next());
        a.Object.Destroy();
        // Destroying a collider is treated like switching it off: the one that remains is not told
        // of a leave.
        Assert.Equal("", Next());
    }

    [Fact]
    public void A_body_hears_for_its_colliders()
    {
        var zone = Add("zone", true, "");
        var robot = new SceneObject("robot");
        robot.Add<Body>().IsKinematic = true;
        // The robot has no collider of its own; it hears of the hand's contact through its body,
        // after the two colliders' own objects have been told.
        robot.Add<Witness>();
        Add("hand", false, "", robot);
        Assert.Equal("zone meets hand, hand meets zone, robot meets zone", Next());
        Assert.False(zone.Owner == robot);
    }

    [Fact]
    public void A_body_hits_a_floor_once_however_many_triangles_and_colliders_touch()
    {
        var mesh = new Mesh();
        mesh.SetPositions([new(-9, 0, -9), new(-9, 0, 9), new(9, 0, 9), new(9, 0, -9), default]);
        // Four triangles fan out around the centre point, right under the falling table, so
        // several triangles and both boxes can touch in the same landing.
        mesh.SetTriangles(0, [0, 1, 4, 1, 2, 4, 2, 3, 4, 3, 0, 4]);
        var floor = new SceneObject("floor");
        floor.Add<MeshCollider>().Mesh = mesh;
        floor.Add<Witness>();
        var table = new SceneObject("table");
        table.Transform.Position = new(0, 1, 0);
        foreach (var x in new[] { -1f, 1f })
            table.Add<BoxCollider>().Center = new(x, 0, 0);
        table.Add<Witness>();
        var body = table.Add<Body>();
        body.Velocity = new(0, -3, 0);
        // 30 steps of 0.02 s are 0.6 s, time enough to land. One message per side is expected for
        // the whole time, whatever the number of touching pairs.
        var heard = Next(30);
        Assert.Equal("floor carries table, table falls on floor", heard);
        body.Transform.Position = new(0, 5, 0);
        Assert.Equal("floor parts from table, table parts from floor", Next(2));
    }

    [Fact]
    public void Ignored_layers_pass_through_each_other()
    {
        SphereCollider a = Add("a", true, ""),
            b = Add("b", false, "kinematic");
        a.Object.Layer = 1;
        // Set before the first step, so the overlapping pair is not met at all. Undoing it with
        // the layers swapped shows that their order does not matter, and the pair then counts as
        // newly met.
        global::Engine.Physics.Ignore(0, 1);
        Assert.Equal("", Next());
        global::Engine.Physics.Ignore(1, 0, ignore: false);
        Assert.Equal("a meets b, b meets a", Next());
        Assert.NotNull(b.Body);
    }
}
