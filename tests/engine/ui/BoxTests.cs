/*
 * Checks how a box's anchors, offsets, pivot, size and position depend on one another, and when a
 * change of size is announced. The tests hang boxes below a root of 750 by 1334 made by the
 * constructor. Geometry is read straight after a change, without stepping the engine; only the
 * Resized event needs frames to pass.
 */
namespace Tests.Engine.Ui;

[Collection("engine")]
public sealed class BoxTests : IDisposable
{
    readonly BareEngine engine = new();
    readonly Box screen = (Box)new SceneObject("Screen", null, withBox: true).Transform;

    public BoxTests() => screen.Size = new(750, 1334);

    public void Dispose() => engine.Dispose();

    static Box Below(Box parent, string name = "Box") => (Box)new SceneObject(name, parent.Object).Transform;

    [Fact]
    public void A_box_holds_on_to_its_anchors_while_its_parent_grows()
    {
        var corner = Below(screen);
        corner.AnchorMin = corner.AnchorMax = corner.Pivot = Vector2.One;
        corner.Anchored = new(-24, -28);
        var middle = Below(screen);
        middle.AnchorMin = new(0, .5f);
        middle.AnchorMax = new(1, .5f);
        middle.OffsetMin = new(24, -50);
        middle.OffsetMax = new(-24, 50);
        // The anchors span the full width and the offsets take 24 from each side: 750 - 48 = 702,
        // and 902 once the parent is 950 wide.
        Assert.Equal(new Rect(-351, -50, 702, 100), middle.Rect);

        screen.Size = new(950, 1334);

        Assert.Equal(new Rect(-451, -50, 902, 100), middle.Rect);
        // The root's middle is the origin, so its upper right corner lies at (475, 667), and the
        // box stays 24 and 28 inside it.
        Assert.Equal(new Vector3(475 - 24, 667 - 28, 0), corner.Position);
    }

    [Fact]
    public void Places_and_offsets_are_two_ways_to_say_the_same()
    {
        var box = Below(screen);
        box.Pivot = new(0, 1);
        box.Size = new(200, 100);
        box.LocalPosition = new(10, 20, 5);

        Assert.Equal(new Vector2(10, 20), box.Anchored);
        // With the pivot at the upper left, the box reaches from (10, 20) right by 200 and down by
        // 100, which gives the corners (10, -80) and (210, 20).
        Assert.Equal(new Vector2(10, -80), box.OffsetMin);
        Assert.Equal(new Vector2(210, 20), box.OffsetMax);

        // Moving one corner leaves the other at (10, -80), so the size becomes 100 by 200 and the
        // pivot moves up to y = 120, while z is kept.
        box.OffsetMax = new(110, 120);

        Assert.Equal(new Rect(0, -200, 100, 200), box.Rect);
        Assert.Equal(new Vector3(10, 120, 5), box.LocalPosition);
    }

    [Fact]
    public void A_new_size_is_told_once_a_frame()
    {
        var box = Below(screen);
        var told = 0;
        box.Resized += () => told++;
        engine.Step();
        Assert.Equal(0, told);

        box.Size = new(1, 1);
        // Even a layout forced between two changes must not announce the size early or a second
        // time.
        box.LayOutNow();
        box.Size = new(2, 2);
        engine.Step(3);

        Assert.Equal(1, told);
    }
}
