namespace Brevant;

/// <summary>The part of the map that is to be loaded: circles round places, and what a camera sees. Coordinates are map units from the floating origin.</summary>
public sealed class MapRegion
{
    readonly List<Func<Vector2, float, float>> m_Parts = [];

    /// <summary>The corners of a box round the whole region.</summary>
    public Vector2 Low { get; private set; } = new(float.PositiveInfinity);
    public Vector2 High { get; private set; } = new(float.NegativeInfinity);

    /// <summary>How far the nearest part of it lies from a square's middle, 0 inside; infinite where nothing of it is near.</summary>
    public float DistanceTo(Vector2 middle, float half)
    {
        var nearest = float.PositiveInfinity;
        foreach (var part in m_Parts)
            nearest = Math.Min(nearest, part(middle, half));
        return nearest;
    }

    public MapRegion AddCircle(Vector3 center, float radius) => Add(center, radius, (middle, half) =>
        {
            var off = Vector2.Max(Vector2.Abs(middle - Flat(center)) - new Vector2(half), Vector2.Zero);
            return Math.Max(off.Length() - radius, 0);
        });

    public MapRegion AddBox(Vector3 center, float side) => Add(center, side / 2, (middle, half) =>
        {
            var off = Vector2.Abs(middle - Flat(center)) - new Vector2(half + side / 2);
            return Math.Max(Math.Max(off.X, off.Y), 0);
        });

    MapRegion Add(Vector3 center, float reach, Func<Vector2, float, float> part)
    {
        m_Parts.Add(part);
        Low = Vector2.Min(Low, Flat(center) - new Vector2(reach));
        High = Vector2.Max(High, Flat(center) + new Vector2(reach));
        return this;
    }

    /// <summary>What the camera sees of the ground up to a distance. `root` carries the map.</summary>
    public MapRegion AddView(Camera camera, Transform root, float distance)
    {
        var eye = root.PointToLocal(camera.Transform.Position);
        var ahead = Flat(root.PointToLocal(camera.Transform.Position + camera.Transform.Forward) - eye);
        if (ahead.Length() < 1e-4f)
            return AddCircle(eye, distance);
        ahead = Vector2.Normalize(ahead);
        var wide = MathF.Tan(camera.FieldOfView * MathF.PI / 360) * Math.Max(camera.Aspect, 0.5f) * 1.2f;
        return Add(eye, distance, (middle, half) =>
        {
            var off = middle - Flat(eye);
            float reach = half * 1.415f,
                deep = Vector2.Dot(off, ahead),
                aside = Math.Abs(off.X * ahead.Y - off.Y * ahead.X);
            return deep < -reach || aside - reach > Math.Max(deep + reach, 0) * wide
                ? float.PositiveInfinity
                : Math.Max(off.Length() - reach - distance, 0);
        });
    }

    static Vector2 Flat(Vector3 place) => new(place.X, place.Z);
}
