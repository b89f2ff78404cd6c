/*
 * Draws a ribbon through points that may change at any time. Bounds and drawing both get their
 * places from PlaceOf, so they agree on whether points are local or in the world.
 */
using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

public sealed class LineRenderer : RibbonRenderer
{
    readonly List<Vector3> places = [];

    public IList<Vector3> Points { get; } = new List<Vector3>();
    public bool InWorld { get; set; }

    /// <summary>The width along the line, from 0 to 1.</summary>
    public Curve Width { get; set; } = Curve.Line(0, .1f, 1, .1f);
    public bool Closed { get; set; }

    /// <summary>Always a new version: anybody may change the points.</summary>
    private protected override int ShapeVersion => ++shapeVersion;
    int shapeVersion;

    private protected override Bounds FindBounds(in Matrix4x4 place)
    {
        if (Points.Count == 0)
            return new Bounds(place.Translation, default);
        // The box grows by the widest key in all, half of it on each side.
        float widest = 0;
        foreach (var key in Width.Keys)
            widest = MathF.Max(widest, key.Value);
        // Starting from the first point keeps the world's origin out of the box.
        var bounds = new Bounds(PlaceOf(0), default);
        for (var i = 1; i < Points.Count; i++)
            bounds = bounds.With(PlaceOf(i));
        return bounds with { Size = bounds.Size + new Vector3(widest) };
    }

    Vector3 PlaceOf(int point) => InWorld ? Points[point] : Transform.PointToWorld(Points[point]);

    internal override void AddTo(DrawList list, Camera? camera, ulong group)
    {
        if (camera is null)
            return;
        places.Clear();
        for (var i = 0; i < Points.Count; i++)
            places.Add(PlaceOf(i));
        // The span looks straight into the list's storage, so `places` mustn't grow or shrink
        // while Draw uses it.
        Draw(list, camera, CollectionsMarshal.AsSpan(places), Closed, Width, group);
    }
}
