using System.Numerics;

namespace Engine;

/// <summary>One shape at a great many places, such as the trees of a wood: they cost little more than their triangles, and no objects.</summary>
public sealed class Crowd : Renderer
{
    readonly List<CrowdGroup> groups = [];
    Vector3 eye;
    Bounds all;
    int version;

    public Mesh? Mesh { get; set; }

    /// <summary>Drawn instead from that distance on.</summary>
    public Mesh? FarMesh { get; set; }
    public float FarFrom { get; set; } = float.PositiveInfinity;

    /// <summary>Nothing is drawn beyond. Before that, over `GrowsOver` metres, things rise from the ground instead of appearing.</summary>
    public float Reach { get; set; } = float.PositiveInfinity;
    public float GrowsOver { get; set; }

    /// <summary>Values of the shader's instances, by the numbers that the groups give their things.</summary>
    public IReadOnlyList<ShaderValues> Looks { get; set; } = [];

    public void Add(CrowdGroup group)
    {
        groups.Add(group);
        Measure();
    }

    public void Remove(CrowdGroup group)
    {
        if (groups.Remove(group))
            Measure();
    }

    /// <summary>Moves all places by this much, for worlds whose origin wanders.</summary>
    public void Shift(Vector3 by)
    {
        foreach (var group in groups)
            group.Shift(by);
        Measure();
    }

    void Measure()
    {
        version++;
        all = groups.Count > 0 ? groups[0].Bounds : default;
        foreach (var group in groups)
            all = all.With(group.Bounds);
    }

    private protected override int ShapeVersion => version;

    private protected override Bounds FindBounds(in Matrix4x4 place) => all;

    internal override void AddTo(DrawList list, Camera? camera, ulong sortingGroup)
    {
        if (!Mesh.Exists() || Material is not { IsDestroyed: false })
            return;
        var sight = camera is null ? Sunshine.Reach : new Sight(camera.View * camera.Projection);
        if (camera is not null)
            eye = camera.Transform.Position;
        foreach (var group in groups)
            if (sight.Reaches(group.Bounds) && DistanceTo(group.Bounds) < Reach)
                AddGroup(list, group, sight);
    }

    void AddGroup(DrawList list, CrowdGroup group, in Sight sight)
    {
        for (var i = 0; i < group.Places.Length; i++)
        {
            var place = group.Places[i];
            var distance = Vector3.Distance(place.Translation, eye);
            if (distance >= Reach)
                continue;
            var bounds = Mesh!.Bounds.Moved(place);
            if (!sight.Reaches(bounds))
                continue;
            if (distance > Reach - GrowsOver)
                Lower(ref place, (Reach - distance) / GrowsOver);
            var mesh = distance > FarFrom && FarMesh.Exists() ? FarMesh : Mesh;
            for (var part = 0; part < mesh.PartCount && part < Materials.Count; part++)
                list.Add(mesh, part, Materials[part]!, LookOf(group, i), place, bounds.Center);
        }
    }

    ShaderValues? LookOf(CrowdGroup group, int thing) =>
        group.Looks.Length > thing && Looks.Count > group.Looks[thing] ? Looks[group.Looks[thing]] : null;

    static void Lower(ref Matrix4x4 place, float share)
    {
        place.M21 *= share;
        place.M22 *= share;
        place.M23 *= share;
    }

    float DistanceTo(in Bounds bounds) => Vector3.Distance(Vector3.Clamp(eye, bounds.Minimum, bounds.Maximum), eye);
}

/// <summary>Things of a crowd that come and go together. `Places` may be changed while they are shown, as long as they stay within the bounds.</summary>
public sealed class CrowdGroup(Matrix4x4[] places, byte[] looks, Bounds bounds)
{
    /// <summary>Places in the world.</summary>
    public Matrix4x4[] Places => places;
    public byte[] Looks => looks;
    public Bounds Bounds { get; private set; } = bounds;

    internal void Shift(Vector3 by)
    {
        foreach (ref var place in places.AsSpan())
            place.Translation += by;
        Bounds = Bounds with { Center = Bounds.Center + by };
    }
}
