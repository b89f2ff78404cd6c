namespace Figures;

/// <summary>A flat piece that is sewn onto a garment: its outline lies on the cloth and moves with it.</summary>
/// <param name="At">Near the cloth, where its middle is.</param>
/// <param name="Outline">Metres to the left of the wearer and up, against the clock as one sees it.</param>
public sealed record Patch(Part Cloth, Paint Paint, Vector3 At, Vector2[] Outline)
    : Part(Shape.Ball(.001f).At(At), Paint)
{
    /// <summary>The distance from the cloth, so that coarse cloth doesn't show through.</summary>
    public float Lift { get; init; } = .006f;

    public static Patch Box(Part cloth, uint colour, Vector3 at, float wide, float high, float gloss = .2f) =>
        new(
            cloth,
            new(colour, gloss),
            at,
            [new(-wide, -high), new(0, -high), new(wide, -high), new(wide, high), new(0, high), new(-wide, high)]
        );

    public static Patch Round(Part cloth, uint colour, Vector3 at, float wide, float high, int corners = 10) =>
        new(
            cloth,
            new(colour, .25f),
            at,
            [
                .. Enumerable
                    .Range(0, corners)
                    .Select(i => MathF.SinCos(i * MathF.Tau / corners))
                    .Select(way => new Vector2(way.Cos * wide, way.Sin * high)),
            ]
        );

    public static Patch Star(Part cloth, uint colour, Vector3 at, float radius, int points = 5) =>
        new(
            cloth,
            new(colour, .3f),
            at,
            [
                .. Enumerable
                    .Range(0, points * 2)
                    .Select(i => (Way: MathF.SinCos(i * MathF.PI / points), Far: i % 2 == 0 ? radius : radius * .48f))
                    .Select(tip => new Vector2(tip.Way.Sin * -tip.Far, tip.Way.Cos * tip.Far)),
            ]
        );

    public override Mesh Build()
    {
        var mesh = new Mesh();
        var (middle, front) = Laid(At);
        var left = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, front));
        var up = Vector3.Cross(front, left);
        foreach (var corner in Outline.Prepend(Vector2.Zero))
        {
            var (place, normal) = Laid(middle + left * corner.X + up * corner.Y);
            mesh.Add(place + normal * Lift, normal, Paint, Cloth.WeightsAt(place));
        }
        for (var i = 1; i <= Outline.Length; i++)
            mesh.Triangles.AddRange([0, i, i % Outline.Length + 1]);
        return mesh;
    }

    (Vector3 Place, Vector3 Normal) Laid(Vector3 near)
    {
        if (Cloth is Lathe { Place.IsIdentity: true } bell)
            return bell.Outside(near);
        var place = Cloth.Solid.Pull(near, 12);
        return (place, Cloth.Solid.Normal(place));
    }
}
