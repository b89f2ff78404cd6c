/*
 * Checks the flat geometry helpers for circles, segments, sectors and convex polygons on the
 * ground plane against figures that can be worked out by hand. Points go in as Vector2, whose Y is
 * the Z of the Vector3 results. The tests share one circle of radius 5 about the origin and
 * otherwise stand alone.
 */
using Quorix.MathfXZ;

namespace Tests.Game.Maps;

public class MathfXZTests
{
    static readonly CircleXZ Circle = new(new Vector2(0, 0), 5);

    [Theory]
    // through it, out of it, up to its edge from outside, past it
    [InlineData(-10, 3, 10, 3, 2, -4, 3)]
    [InlineData(0, 0, 10, 0, 1, 5, 0)]
    [InlineData(-10, 0, -6, 0, 0, 0, 0)]
    [InlineData(-10, 6, 10, 6, 0, 0, 0)]
    public void A_line_meets_the_edge_of_a_circle(float ax, float ay, float bx, float by, int count, float x, float y)
    {
        var found = Circle.WhereCollideWith(new(new Vector2(ax, ay), new(bx, by)), out var first, out _);
        // At height 3 the circle has x = ±4, and the first hit is the one nearer the start, so -4.
        // With no hit, first has to be the zero vector.
        Assert.Equal((count, new Vector3(x, 0, y)), (found, first));
    }

    [Fact]
    public void Circles_meet_and_are_touched_at_their_edges()
    {
        Assert.Equal(2, Circle.CalculateIntersect(new(new Vector2(6, 0), 5), out var low, out var high));
        // Centres 6 apart with radius 5 meet halfway, at x = 3, where z is ±4.
        Assert.Equal((3f, -4f, 4f), (low.X, low.Z, high.Z));
        Assert.Equal(2, Circle.CalculateTangent(new(13, 0, 0), out var one, out var other));
        // The square root of 13² - 5² is 12.
        Assert.Equal(12, one.Length, 1e-4f);
        Assert.Equal(12, other.Length, 1e-4f);
        Assert.Equal(0, Circle.CalculateTangent(new(1, 0, 1), out _, out _));
        Assert.Equal(2, CircleXZ.Create(new(-3, 0, 0), new(3, 0, 0), 5, out var near, out var far));
        Assert.Equal(-4, near.center.Y, 1e-4f);
        Assert.Equal(4, far.center.Y, 1e-4f);
    }

    [Fact]
    public void A_segment_is_the_same_in_both_directions()
    {
        SegmentXZ way = new(new Vector2(0, 0), new(4, 0)),
            back = new(new Vector2(4, 0), new(0, 0));
        Assert.Equal(way, back);
        Assert.Equal(way.GetHashCode(), back.GetHashCode());
        // The foot of (2, 3) is on the segment; (7, 4) is past its end, so the distance runs to
        // (4, 0), a 3-4-5 triangle.
        Assert.Equal((3f, 5f), (way.Distance(new Vector2(2, 3)), way.Distance(new Vector2(7, 4))));
        Assert.True(way.IsCross(new(new Vector2(2, -1), new(2, 1))));
        Assert.False(way.IsCross(new(new Vector2(5, -1), new(5, 1))));
        Assert.True(way.Contains(new Vector2(3, 0)));
        Assert.False(way.Contains(new Vector2(5, 0)));
    }

    [Theory]
    [InlineData(30, 20, true)]
    [InlineData(30, 40, false)]
    [InlineData(100, 90, true)]
    [InlineData(100, -90, true)]
    [InlineData(100, 150, false)]
    public void A_sector_reaches_as_far_to_either_side_as_it_says(float half, float degrees, bool isInside)
    {
        var (sine, cosine) = MathF.SinCos(float.DegreesToRadians(degrees));
        var view = new SectorXZ(default, new(0, 1), 10, -half, half);
        // Positive degrees turn towards negative X. A half of 100 makes the sector wider than a
        // half circle.
        Assert.Equal(isInside, view.Contains(new Vector2(-sine, cosine) * 9));
        Assert.False(view.Contains(new Vector2(-sine, cosine) * 11));
    }

    [Fact]
    public void Polygons_that_a_side_keeps_apart_dont_meet()
    {
        var square = new ConvexPolygonXZ([new Vector2(0, 0), new(2, 0), new(2, 2), new(0, 2)]);
        Assert.True(square.IsCollisionTo([new(1, 1), new(3, 1), new(3, 3)]));
        Assert.False(square.IsCollisionTo([new(3, 1), new(5, 1), new(5, 3)]));
        Assert.Throws<ArgumentException>(() => new ConvexPolygonXZ([Vector2.Zero]).IsCollisionTo([]));
    }
}
