namespace Quorix.MathfXZ;

/// <summary>Geometry on the ground: the x and z of a position in the world are the x and y of a 2D vector.</summary>
public static class MathfXZ
{
    public const float Epsilon = 0.00001f;

    /// <summary>Points this close are the same.</summary>
    const float SamePointSqr = 1e-10f;
    const float SameShare = 1e-6f;

    public static Vector3 To3D(Vector2 point) => new(point.X, 0, point.Y);

    public static Vector2 To2D(Vector3 point) => new(point.X, point.Z);

    public static float Dot(Vector2 a, Vector2 b) => Vector2.Dot(a, b);

    /// <summary>Above 0 when `b` lies to the left of `a`.</summary>
    public static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;

    internal static bool IsSame(Vector2 a, Vector2 b) => (a - b).LengthSquared() < SamePointSqr;

    internal static bool IsSame(float a, float b) =>
        MathF.Abs(b - a) < MathF.Max(SameShare * MathF.Max(MathF.Abs(a), MathF.Abs(b)), float.Epsilon * 8);

    /// <summary>The normalised vector. Zero stays zero.</summary>
    internal static Vector2 Direction(Vector2 way) => way == Vector2.Zero ? way : Vector2.Normalize(way);
}
