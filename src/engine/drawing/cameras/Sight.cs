using System.Numerics;
using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>What a view reaches: planes that look inwards.</summary>
internal struct Sight
{
    Planes planes;
    int count;

    public Sight(in Matrix4x4 view)
    {
        var x = new Vector4(view.M11, view.M21, view.M31, view.M41);
        var y = new Vector4(view.M12, view.M22, view.M32, view.M42);
        var z = new Vector4(view.M13, view.M23, view.M33, view.M43);
        var w = new Vector4(view.M14, view.M24, view.M34, view.M44);
        Add(w + x);
        Add(w - x);
        Add(w + y);
        Add(w - y);
        Add(w + z);
        Add(w - z);
    }

    void Add(Vector4 plane) => planes[count++] = plane;

    /// <summary>Leaves out what can't throw a shadow into another view, in light that goes this way. What stands only `beside` metres off stays.</summary>
    public void Limit(in Sight seen, Vector3 light, float beside)
    {
        foreach (var plane in ((ReadOnlySpan<Vector4>)seen.planes)[..seen.count])
        {
            var inwards = new Vector3(plane.X, plane.Y, plane.Z);
            // through the others the light comes in
            if (Vector3.Dot(inwards, light) <= 0)
                Add(plane with { W = plane.W + beside * inwards.Length() });
        }
    }

    /// <summary>True as well for some boxes that lie just beside a corner.</summary>
    public readonly bool Reaches(in Bounds bounds)
    {
        var center = new Vector4(bounds.Center, 1);
        var half = bounds.Size / 2;
        foreach (var plane in ((ReadOnlySpan<Vector4>)planes)[..count])
            if (!IsInside(plane, center, half))
                return false;
        return true;
    }

    static bool IsInside(Vector4 plane, Vector4 center, Vector3 half) =>
        Vector4.Dot(plane, center) + Vector3.Dot(Vector3.Abs(new Vector3(plane.X, plane.Y, plane.Z)), half) >= 0;

    [InlineArray(12)]
    struct Planes
    {
        Vector4 first;
    }
}
