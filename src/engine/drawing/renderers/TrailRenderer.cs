using System.Numerics;

namespace Engine;

/// <summary>A ribbon behind a moving object. Switched off, it forgets what it drew.</summary>
public sealed class TrailRenderer : RibbonRenderer
{
    /// <summary>Steps shorter than this part of the width add no point of their own.</summary>
    const float ShortestStep = .02f;

    readonly List<(Vector3 Place, float Time)> path = [];
    Vector3[] places = [];

    public float Seconds { get; set; } = 5;
    public bool Emits { get; set; } = true;

    /// <summary>The width from the object, at 0, to the ribbon's end, at 1.</summary>
    public Curve Width { get; set; } = Curve.Line(0, .2f, 1, 0);

    public void Clear() => path.Clear();

    /// <summary>Called in each frame, before the cameras look.</summary>
    internal void Follow()
    {
        var old = 0;
        while (old < path.Count && Clock.Time - path[old].Time > Seconds)
            old++;
        path.RemoveRange(0, old);
        var here = Transform.Position;
        if (Emits && (path.Count == 0 || Vector3.Distance(path[^1].Place, here) > ShortestStep))
            path.Add((here, Clock.Time));
    }

    private protected override int ShapeVersion => HashCode.Combine(path.Count, path.Count > 0 ? path[0].Time : 0);

    private protected override Bounds FindBounds(in Matrix4x4 place)
    {
        var bounds = new Bounds(place.Translation, default);
        foreach (var (point, _) in path)
            bounds = bounds.With(point);
        return bounds with { Size = bounds.Size + new Vector3(MathF.Max(Width.At(0), Width.At(1))) };
    }

    internal override void AddTo(DrawList list, Camera? camera, ulong group)
    {
        if (camera is null || path.Count == 0)
            return;
        if (places.Length <= path.Count)
            places = new Vector3[path.Count * 2];
        var count = 0;
        if (Emits)
            places[count++] = Transform.Position;
        for (var i = path.Count - 1; i >= 0; i--)
            places[count++] = path[i].Place;
        Draw(list, camera, places.AsSpan(0, count), false, Width, group);
    }

    protected override void OnDisabled() => Clear();
}
