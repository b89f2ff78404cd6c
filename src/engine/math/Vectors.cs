using System.Numerics;

namespace Engine;

public static class Vectors
{
    internal const float Degrees = 180 / MathF.PI;

    /// <summary>Length 1, or zero for a vector without a direction.</summary>
    public static Vector3 Unit(this Vector3 vector)
    {
        // scaled first, so that very short and very long ones keep their direction
        var sizes = Vector3.Abs(vector);
        var largest = MathF.Max(sizes.X, MathF.Max(sizes.Y, sizes.Z));
        return largest > 0 && float.IsFinite(largest) ? Vector3.Normalize(vector / largest) : Vector3.Zero;
    }

    /// <summary>Degrees, 0 to 180.</summary>
    public static float Angle(Vector3 a, Vector3 b)
    {
        (a, b) = (a.Unit(), b.Unit());
        return MathF.Atan2(Vector3.Cross(a, b).Length(), Vector3.Dot(a, b)) * Degrees;
    }

    /// <summary>-180 to 180, about the axis.</summary>
    public static float SignedAngle(Vector3 from, Vector3 to, Vector3 axis) =>
        Vector3.Dot(Vector3.Cross(from, to), axis) < 0 ? -Angle(from, to) : Angle(from, to);
}
