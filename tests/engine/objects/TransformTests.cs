/*
 * Checks how world and local places follow from each other when parents move, scale or are taken
 * away.
 */
namespace Tests.Engine.Objects;

[Collection("engine")]
public sealed class TransformTests : IDisposable
{
    readonly BareEngine engine = new();

    public void Dispose() => engine.Dispose();

    [Fact]
    public void Places_follow_parents_that_move_after_they_were_read()
    {
        var parent = new SceneObject("parent");
        var child = new SceneObject("child", parent);
        child.Transform.LocalPosition = Vector3.UnitX;
        // This read comes before the parent changes, so a world place remembered from here would
        // be out of date below: 1 * 2 in x and the parent's 1 in y.
        Assert.Equal(Vector3.UnitX, child.Transform.Position);
        parent.Transform.LocalScale = new Vector3(2);
        parent.Transform.LocalPosition = Vector3.UnitY;
        Assert.Equal(new Vector3(2, 1, 0), child.Transform.Position);
        // The world place stays, so the old world values become the local ones, scale included.
        child.SetParent(null, keepWorldPlace: true);
        Assert.Equal(new Vector3(2, 1, 0), child.Transform.LocalPosition);
        Assert.Equal(new Vector3(2), child.Transform.LocalScale);
    }

    [Fact]
    public void Under_a_scale_of_zero_world_values_change_nothing()
    {
        var parent = new SceneObject("parent");
        parent.Transform.LocalScale = default;
        var child = new SceneObject("child", parent);
        child.Transform.LocalPosition = Vector3.UnitX;
        // A scale of zero can't be inverted, so no local place would give this world place. The
        // setter leaves the old one, and turning a point to local gives zero instead of infinite
        // numbers.
        child.Transform.Position = new Vector3(5);
        Assert.Equal(Vector3.UnitX, child.Transform.LocalPosition);
        Assert.Equal(default, parent.Transform.PointToLocal(new Vector3(5)));
    }
}
