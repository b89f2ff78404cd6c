using System.Numerics;

namespace Engine;

/// <summary>What a view reaches: six planes that look inwards.</summary>
internal readonly struct Sight
{
    readonly Vector4 left,
        right,
        low,
        high,
        near,
        far;

    public Sight(in Matrix4x4 view)
    {
        var x = new Vector4(view.M11, view.M21, view.M31, view.M41);
        var y = new Vector4(view.M12, view.M22, view.M32, view.M42);
        var z = new Vector4(view.M13, view.M23, view.M33, view.M43);
        var w = new Vector4(view.M14, view.M24, view.M34, view.M44);
        left = w + x;
        right = w - x;
        low = w + y;
        high = w - y;
        near = w + z;
        far = w - z;
    }

    /// <summary>True as well for some boxes that lie just beside a corner.</summary>
    public bool Reaches(in Bounds bounds)
    {
        var center = new Vector4(bounds.Center, 1);
        var half = bounds.Size / 2;
        return IsInside(left, center, half)
            && IsInside(right, center, half)
            && IsInside(low, center, half)
            && IsInside(high, center, half)
            && IsInside(near, center, half)
            && IsInside(far, center, half);
    }

    static bool IsInside(Vector4 plane, Vector4 center, Vector3 half) =>
        Vector4.Dot(plane, center) + Vector3.Dot(Vector3.Abs(new Vector3(plane.X, plane.Y, plane.Z)), half) >= 0;
}
