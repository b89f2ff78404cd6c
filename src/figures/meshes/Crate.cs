/*
 * Keeps a bevelled box in two forms, a solid and the measures for an exact mesh. On makes both
 * from the same size, turn and position, and Build makes the mesh round the origin, then moves it
 * into place.
 */
namespace Figures;

/// <summary>A box with exact edges, of 36 triangles. The solid stands for it when others are shaded.</summary>
public sealed record Crate(Solid Solid, Paint Paint, Vector3 Half, float Bevel, Matrix4x4 Place) : Part(Solid, Paint)
{
    /// <param name="half">Half sizes.</param>
    public static Crate On(
        string joint,
        Paint paint,
        Vector3 half,
        Vector3 at,
        float x = 0,
        float y = 0,
        float z = 0,
        float bevel = .014f
    )
    {
        // A thin box gets a smaller bevel: a half size of .01 allows .008.
        bevel = MathF.Min(bevel, .8f * MathF.Min(half.X, MathF.Min(half.Y, half.Z)));
        return new(
            Shape.Box(half.X, half.Y, half.Z, bevel).Turn(x, y, z).At(at).On(joint),
            paint,
            half,
            bevel,
            Matrix4x4.CreateFromQuaternion(Angles.Turn(x, y, z)) * Matrix4x4.CreateTranslation(at)
        );
    }

    public override Mesh Build()
    {
        var sides = new Vector2(Half.X, Half.Z);
        var mesh = Block.Box(sides, sides, -Half.Y, Half.Y, Bevel, Paint, underside: true);
        for (var i = 0; i < mesh.Points.Count; i++)
        {
            // The point must be moved first, because WeightsAt is asked about its final place.
            // Normals are only turned, not shifted.
            mesh.Points[i] = Vector3.Transform(mesh.Points[i], Place);
            mesh.Normals[i] = Vector3.TransformNormal(mesh.Normals[i], Place);
            mesh.Weights[i] = WeightsAt(mesh.Points[i]);
        }
        return mesh;
    }
}
