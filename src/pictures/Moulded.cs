namespace Pictures;

/// <summary>
/// Builds the mesh of a solid at the origin. `size` is the length of a unit in metres: smaller things get fewer vertices.
/// `fine` multiplies their number for close-ups. Null when this can't be done directly.
/// </summary>
delegate Mesh? Mould(float size, float fine, Paint paint);

/// <summary>A part that builds its mesh directly instead of searching for its surface: crisp edges, few triangles, and fast. Its place is that of its solid.</summary>
sealed record Moulded(Solid Solid, Paint Paint, Mould Mould) : Part(Solid, Paint)
{
    public Matrix4x4 Place { get; init; } = Matrix4x4.Identity;

    /// <summary>Multiplies the number of vertices: 1 for what stands in a room, more for a closer look.</summary>
    public float Corners { get; init; } = 1;

    /// <summary>Tighter than the solid's bounds, which grow with each rotation.</summary>
    public Bounds Bounds =>
        Build()
            .Points.Aggregate(new Bounds(new(float.MaxValue), new(float.MinValue)), (box, point) =>
                new(Vector3.Min(box.Min, point), Vector3.Max(box.Max, point))
            );

    public override Mesh Build()
    {
        if (Mould(new Vector3(Place.M11, Place.M12, Place.M13).Length(), Corners, Paint) is not { } mesh)
            return base.Build();
        var joint = new Weights([(Joint, 1)]);
        for (var i = 0; i < mesh.Points.Count; i++)
        {
            mesh.Points[i] = Vector3.Transform(mesh.Points[i], Place);
            mesh.Normals[i] = Vector3.Normalize(Vector3.TransformNormal(mesh.Normals[i], Place));
            mesh.Weights[i] = joint;
        }
        return mesh;
    }
}
