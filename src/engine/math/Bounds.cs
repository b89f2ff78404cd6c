/*
 * Keeps an upright box as centre and full size, and derives the corners from them on demand.
 * Growing a box goes through the corners, and Between turns those back into centre and size.
 */
using System.Numerics;

namespace Engine;

public record struct Bounds(Vector3 Center, Vector3 Size)
{
    public readonly Vector3 Minimum => Center - Size / 2;
    public readonly Vector3 Maximum => Center + Size / 2;

    /// <summary>A point on a face is inside.</summary>
    public readonly bool Contains(Vector3 point) => Vector3.Clamp(point, Minimum, Maximum) == point;

    public readonly bool Overlaps(in Bounds other)
    {
        // Both sides stay doubled, which spares halving the sizes. Centres 2 apart with sizes 2
        // and 2 give 4 <= 4, so boxes that only touch overlap.
        var apart = Vector3.Abs(Center - other.Center) * 2;
        var reach = Size + other.Size;
        return apart.X <= reach.X && apart.Y <= reach.Y && apart.Z <= reach.Z;
    }

    public readonly Bounds With(Vector3 point) => Between(Vector3.Min(Minimum, point), Vector3.Max(Maximum, point));

    public readonly Bounds With(in Bounds other) =>
        Between(Vector3.Min(Minimum, other.Minimum), Vector3.Max(Maximum, other.Maximum));

    internal static Bounds Between(Vector3 minimum, Vector3 maximum) => new((minimum + maximum) / 2, maximum - minimum);

    /// <summary>The upright box round this one at its place.</summary>
    internal readonly Bounds Moved(in Matrix4x4 place)
    {
        // Each matrix row is where one local axis goes. Absolute values add the extents up
        // whatever their signs: size (2, 4, 2) turned 90 degrees about z becomes (4, 2, 2).
        var x = Vector3.Abs(new Vector3(place.M11, place.M12, place.M13));
        var y = Vector3.Abs(new Vector3(place.M21, place.M22, place.M23));
        var z = Vector3.Abs(new Vector3(place.M31, place.M32, place.M33));
        return new Bounds(Vector3.Transform(Center, place), x * Size.X + y * Size.Y + z * Size.Z);
    }
}
