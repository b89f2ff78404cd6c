/*
 * Checks, on small boxes made by hand, how street meshes are joined and how house meshes are
 * changed. Each test starts its own engine, gets its meshes from Box and reads vertex counts or
 * bounds off the result, so the expected figures follow from the sizes passed in. The shared
 * collection keeps these tests from running beside others of the same collection.
 */
using Brevant;
using Tests.Engine;

namespace Tests.Game.Maps;

[Collection("engine")]
public class StitchingTests
{
    [Fact]
    public void Streets_of_a_kind_become_one()
    {
        using var engine = new BareEngine();
        var tile = new SceneObject("tile");
        var stitcher = new MapObjectsMeshStitcher(tile, isAddCollider: false);
        var streets = new[] { 1, 2, 3 }.Select(x => Box(new(1, 1, 1), tile, x)).ToArray();
        stitcher.AddSegment(streets[0].Object, MapSegmentUsage.Road);
        stitcher.AddSegment(streets[1].Object, MapSegmentUsage.Road);
        stitcher.AddSegment(streets[2].Object, MapSegmentUsage.Rail);
        stitcher.Build();
        // A second build must not add the streets again.
        stitcher.Build();
        var made = tile.Find("MeshStitcherRoot")!
            .Children.Select(child => (child.Name, child.Get<MeshRenderer>()!.Mesh!))
            .ToArray();
        // A box has 8 vertices, so two roads make 16 and the one rail 8.
        Assert.Equal([("Road", 16), ("Rail", 8)], made.Select(part => (part.Name, part.Item2.VertexCount)));
        // The roads are one wide and stand at 1 and 2, so together they reach from 1 to 3.
        Assert.Equal((1, 3), (made[0].Item2.Bounds.Minimum.X, made[0].Item2.Bounds.Maximum.X));
        Assert.All(streets, street => Assert.False(street.Object.ActiveSelf));
    }

    /// <summary>Small houses get a roof that rises from one corner to twice their height; of large ones only the walls change.</summary>
    [Theory]
    [InlineData(10, 12, 10, 24.01)]
    [InlineData(200, 50, 100, 50)]
    public void Roofs_of_small_houses_are_tilted(float width, float height, float depth, float top)
    {
        using var engine = new BareEngine();
        var house = Box(new(width, height, depth));
        new ExtrudedBuildingModifier(0, null).Apply(house);
        Assert.Equal(top, house.Mesh!.Bounds.Maximum.Y, .001f);
    }

    [Fact]
    public void A_rim_lies_flat_within_the_outline()
    {
        using var engine = new BareEngine();
        var house = Box(new(10, 12, 10));
        new ExtrudedBuildingModifier(0, null).GenerateRim(house, rim: 1, shrink: 1);
        var bounds = house.Mesh!.Bounds;
        Assert.InRange(bounds.Size.Y, 0, .01f);
        // The rim must be narrower than the house's 10, yet not by more than 2.
        Assert.InRange(bounds.Size.X, 8, 9.9f);
    }

    /// <summary>A box on the ground from x on, with walls that share their corners, and a roof without any.</summary>
    static MeshRenderer Box(Vector3 size, SceneObject? parent = null, float x = 0)
    {
        var mesh = new Mesh { PartCount = 2 };
        Vector3[] corners =
        [
            .. from y in new[] { 0, 1 }
            from corner in new[] { (0, 0), (0, 1), (1, 1), (1, 0) }
            select new Vector3(corner.Item1, y, corner.Item2) * size,
        ];
        mesh.SetPositions(corners);
        mesh.SetNormals([.. corners.Select(corner => Vector3.Normalize((corner - size / 2) with { Y = 0 }))]);
        // Corners 0 to 3 are on the ground and i + 4 is above i. One triangle stands for each
        // wall; the last wraps round to 3, 7, 0.
        mesh.SetTriangles(0, [.. Enumerable.Range(0, 4).SelectMany(i => new[] { i, i + 4, (i + 1) % 4 })]);
        mesh.SetTriangles(1, [4, 5, 6, 4, 6, 7]);
        var made = new SceneObject("box", parent).Add<MeshRenderer>();
        made.Transform.LocalPosition = new(x, 0, 0);
        made.Mesh = mesh;
        var plain = new Material(Shader.Find("Lit"));
        made.Materials = [plain, plain];
        return made;
    }
}
