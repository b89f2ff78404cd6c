/*
 * Checks the collider queries (rays, swept spheres, overlap tests, closest points) against shapes
 * whose surfaces are known by arithmetic. xUnit makes a new instance of the class per test, so a
 * test starts with its own BareEngine and Dispose ends it. Add builds one object with one
 * collider, using Cube for the two mesh kinds. The tests then query through the static Physics
 * class without stepping the engine, so the answers must follow from the objects as they stand at
 * that moment.
 */
namespace Tests.Engine.Physics;

using Physics = global::Engine.Physics;

/// <summary>
/// Tests that share this collection name do not run in parallel with one another, which matters
/// because scene objects and Physics are reached through static state.
/// </summary>
[Collection("engine")]
public sealed class QueryTests : IDisposable
{
    readonly BareEngine engine = new();

    public void Dispose() => engine.Dispose();

    /// <summary>Adds a collider that reaches from -1 to 1 on an object of this scale.</summary>
    static Collider Add(string kind, Vector3 place, Vector3? scale = null)
    {
        var thing = new SceneObject(kind);
        thing.Transform.Position = place;
        // The scale is nullable because default(Vector3) is zero, which would flatten the collider
        // instead of leaving it at its own size.
        thing.Transform.LocalScale = scale ?? Vector3.One;
        switch (kind)
        {
            case "sphere":
                var sphere = thing.Add<SphereCollider>();
                sphere.Radius = 1;
                return sphere;
            case "capsule":
                var capsule = thing.Add<CapsuleCollider>();
                capsule.Radius = 0.5f;
                // Height counts the round ends: the capsule reaches from -1 to 1 with a radius of
                // 0.5.
                capsule.Height = 2;
                return capsule;
            case "mesh" or "hull":
                var mesh = thing.Add<MeshCollider>();
                mesh.Mesh = Cube();
                mesh.Convex = kind == "hull";
                mesh.Mesh.Finish();
                return mesh;
            // Any unknown kind becomes a box, so a misspelt name in test data would pass as "box"
            // without notice.
            default:
                var box = thing.Add<BoxCollider>();
                box.Size = new Vector3(2);
                return box;
        }
    }

    /// <summary>
    /// Builds a cube from -1 to 1 with eight shared corners and twelve triangles.
    /// </summary>
    static Mesh Cube()
    {
        Vector3[] corners =
        [
            .. Enumerable.Range(0, 8).Select(i => new Vector3(i & 1, i >> 1 & 1, i >> 2) * 2 - Vector3.One),
        ];
        // Four corner numbers per side, in an order that makes the cross product of the first two
        // edges point outward. Side 2, 6, 7, 3 gives +Y. Reversing a side would turn its face
        // inward, and the mesh kinds are tested for being hit from outside alone.
        int[] sides = [0, 2, 3, 1, 5, 7, 6, 4, 4, 6, 2, 0, 1, 3, 7, 5, 2, 6, 7, 3, 0, 1, 5, 4];
        var mesh = new Mesh();
        mesh.SetPositions(corners);
        mesh.SetTriangles(
            0,
            [
                .. Enumerable
                    .Range(0, 6)
                    .SelectMany(side => new[] { 0, 1, 2, 0, 2, 3 }.Select(corner => sides[side * 4 + corner])),
            ]
        );
        return mesh;
    }

    [Theory]
    [InlineData("box")]
    [InlineData("sphere")]
    [InlineData("capsule")]
    [InlineData("mesh")]
    [InlineData("hull")]
    public void Rays_and_sweeps_meet_every_kind_from_outside_alone(string kind)
    {
        // A reach of 1 times a Y scale of 2 around y = 5 puts the top at y = 7 for each kind; the
        // distances below follow from that.
        var collider = Add(kind, new Vector3(0, 5, 0), new Vector3(1, 2, 1));
        // The direction has length 300, yet the distance must come out in world units: 20 - 7 =
        // 13. The small x offset meets the round kinds slightly lower, about 13.01 for the
        // capsule.
        Assert.True(Physics.Ray(new(0.1f, 20, 0), new(0, -300, 0), out var hit));
        Assert.Same(collider, hit.Collider);
        Assert.Equal(1, hit.Normal.Length(), 1e-6f);
        Assert.True(hit.Normal.Y > 0.8f, $"{hit}");
        Assert.InRange(hit.Distance, 12.99f, 13.1f);

        List<Hit> hits = [];
        Assert.Equal(1, Physics.Sphere(new(0, 20, 0), 0.5f, -Vector3.UnitY, hits));
        // The distance is how far the sphere's centre travels: 13 less its radius of 0.5.
        Assert.Equal(12.5f, hits[0].Distance, 0.01f);
        Assert.Equal(1, Vector3.Dot(hits[0].Normal, Vector3.UnitY), 0.01f);

        // Misses in three ways: a ray that begins inside, one that ends at 12.9 just short of the
        // surface, and one with no direction.
        Assert.False(Physics.Ray(new(0, 5, 0), Vector3.UnitY, out _));
        Assert.False(Physics.Ray(new(0, 20, 0), -Vector3.UnitY, out _, 12.9f));
        Assert.False(Physics.Ray(new(0, 20, 0), default, out _));
        // A sweep that already overlaps at its start does report a hit, at distance 0. The list
        // still holds the earlier hit, so hits[0] also shows that a query replaces the old
        // contents.
        Assert.Equal(1, Physics.Sphere(new(0, 6.8f, 0), 0.5f, -Vector3.UnitY, hits));
        Assert.Equal(0, hits[0].Distance);
        List<Collider> inside = [];
        Assert.Equal(
            (1, 0),
            (Physics.InSphere(new(0, 7.4f, 0), 0.5f, inside), Physics.InSphere(new(0, 7.6f, 0), 0.5f, inside))
        );
        Assert.True(Vector3.Distance(new(0, 7, 0), collider.ClosestPoint(new(0, 9, 0))) < 0.01f);
        Assert.Equal(4, collider.Bounds.Size.Y, 0.01f);
    }

    [Fact]
    public void Questions_see_what_was_changed_a_moment_ago()
    {
        Collider near = Add("box", new(0, 0, 5)),
            far = Add("sphere", new(0, 0, 10));
        List<Hit> hits = [];
        // Casts from the origin along +Z and writes the hits as name and distance in the order
        // received, so the expected texts also check that nearer hits come first.
        string Seen(int layers = Physics.AllLayers, bool triggersToo = true)
        {
            Physics.Ray(default, Vector3.UnitZ, hits, layers: layers, triggersToo: triggersToo);
            return string.Join(' ', hits.Select(hit => $"{hit.Collider.Object.Name} {MathF.Round(hit.Distance, 2)}"));
        }
        Assert.Equal("box 4 sphere 9", Seen());
        near.Transform.Position = new(0, 0, 15);
        Assert.Equal("sphere 9 box 14", Seen());
        far.IsTrigger = true;
        near.Object.Layer = 1;
        Assert.Equal("box 14", Seen(triggersToo: false));
        // The layers argument is a bit mask: 1 has just bit 0 set, so it keeps the sphere on layer
        // 0 and drops the box on layer 1.
        Assert.Equal("sphere 9", Seen(layers: 1));
        ((SphereCollider)far).Radius = 2;
        // A box scaled to zero must vanish from the results. The sphere's new radius moves its
        // front to 10 - 2 = 8.
        near.Transform.LocalScale = default;
        Assert.Equal("sphere 8", Seen());
        // The box's half depth of 1 grows to 3, so its front is at 15 - 3 = 12.
        near.Transform.LocalScale = new(1, 1, 3);
        far.Enabled = false;
        Assert.Equal("box 12", Seen());
        near.Object.Destroy();
        Assert.Equal("", Seen());
    }

    [Fact]
    public void Who_is_hit_is_known_by_its_body()
    {
        var head = Add("sphere", default);
        var robot = new SceneObject("robot");
        // Without a body a collider's owner is its own object. An enabled body on a parent takes
        // that place, and disabling the body gives it back.
        Assert.Same(head.Object, head.Owner);
        head.Object.SetParent(robot, keepWorldPlace: true);
        var body = robot.Add<Body>();
        Assert.Equal((body, robot), (head.Body, head.Owner));
        body.Enabled = false;
        Assert.Same(head.Object, head.Owner);
    }
}
