/*
 * Works out on the processor where a renderer's vertices stand. Bake copies the mesh, adds the
 * blend shapes, lets Bend move the copy by its joints and then fills the target mesh. TriangleOf
 * is a cheaper way to get three corners in the world, without blend shapes and with one joint for
 * each corner.
 */
using System.Numerics;

namespace Engine;

/// <summary>Bends a mesh as the card would, into the space of its object.</summary>
internal static class MeshBaker
{
    public static void Bake(SkinnedRenderer renderer, Mesh into)
    {
        var mesh = renderer.Mesh ?? throw new InvalidOperationException($"{renderer.Object.Path} has no mesh");
        mesh.CheckOpen();
        // Copies, because the shapes and joints are added in place and the source mesh must keep
        // its rest pose.
        var positions = mesh.Positions.Items.ToArray();
        var normals = mesh.Normals.Items.ToArray();
        // Moves add up in proportion: an amount of 0.5 and a move of (0, 2, 0) raise the vertex by
        // 1.
        for (var shape = 0; shape < renderer.ShapeCount; shape++)
            if (renderer.AmountOf(shape) is var amount and not 0)
                for (var i = 0; i < positions.Length; i++)
                    positions[i] += mesh.Shapes[shape].Moves[i] * amount;
        if (mesh.Weights.Count == positions.Length)
            Bend(renderer, mesh, positions, normals);
        // The parts must exist before SetTriangles picks them by index.
        into.PartCount = mesh.PartCount;
        into.SetPositions(positions);
        into.SetNormals(normals);
        into.Colors.CopyFrom(mesh.Colors);
        into.Uvs.CopyFrom(mesh.Uvs);
        into.Extras.CopyFrom(mesh.Extras);
        for (var i = 0; i < mesh.PartCount; i++)
            into.SetTriangles(i, mesh.Parts[i].Indices.Items);
    }

    /// <summary>One of its triangles as it stands in the world; `share` from 0 to 1 chooses. None when the mesh can't be read.</summary>
    public static (Vector3 A, Vector3 B, Vector3 C)? TriangleOf(Renderer renderer, float share)
    {
        var skinned = renderer as SkinnedRenderer;
        var mesh = skinned?.Mesh ?? (renderer as MeshRenderer)?.Mesh;
        if (mesh is null || mesh.Parts[0].Indices.Count < 3 || mesh.Positions.Count == 0)
            return null;
        // Twelve indices are four triangles: a share of 0.6 gives triangle 2 and index 6. A share
        // of 1 would give triangle 4, so it is held to the last, 3.
        var first = Math.Min((int)(share * (mesh.Parts[0].Indices.Count / 3)), mesh.Parts[0].Indices.Count / 3 - 1) * 3;
        return (PlaceOf(first), PlaceOf(first + 1), PlaceOf(first + 2));

        Vector3 PlaceOf(int index)
        {
            var vertex = mesh.Parts[0].Indices.Items[index];
            var position = mesh.Positions.Items[vertex];
            var isBent = skinned is not null && vertex < mesh.Weights.Count;
            return Vector3.Transform(
                position,
                isBent ? skinned!.PlaceOf(mesh.Weights.Items[vertex].A) : renderer.Transform.LocalToWorld
            );
        }
    }

    static void Bend(SkinnedRenderer renderer, Mesh mesh, Vector3[] positions, Vector3[] normals)
    {
        var places = new Matrix4x4[mesh.Binds.Length];
        // Mesh to world, then world to the object's own space; row vectors apply the left matrix
        // first.
        for (var i = 0; i < places.Length; i++)
            places[i] = renderer.PlaceOf(i) * renderer.Transform.WorldToLocal;
        for (var i = 0; i < positions.Length; i++)
        {
            var weights = mesh.Weights.Items[i];
            // The shares should sum to 1, or the vertex is scaled towards or away from the origin.
            // If A shifts x by 4 with share 0.75 and B by nothing with 0.25, x shifts by 3.
            var place =
                places[weights.A] * weights.Shares.X
                + places[weights.B] * weights.Shares.Y
                + places[weights.C] * weights.Shares.Z
                + places[weights.D] * weights.Shares.W;
            positions[i] = Vector3.Transform(positions[i], place);
            if (i < normals.Length)
                normals[i] = Vector3.TransformNormal(normals[i], place).Unit();
        }
    }
}
