/*
 * Joins the chosen parts of many meshes into one new mesh. Combine moves each piece's vertices to
 * its place and appends them to shared arrays, while AddTriangles shifts the indices to match;
 * Build then fills the mesh. All vertices of a piece's mesh are taken, even those its part doesn't
 * use, so that indices need only an offset.
 */
using System.Numerics;

namespace Engine;

/// Makes one mesh of many, each piece at its place.
internal static class MeshCombiner
{
    public static Mesh Combine(IReadOnlyList<(Mesh Mesh, int Part, Matrix4x4 Place)> pieces, bool onePart)
    {
        int count = pieces.Sum(piece => piece.Mesh.VertexCount);
        var positions = new Vector3[count];
        var normals = new Vector3[count];
        var colors = new uint[count];
        var uvs = new Vector2[count];
        var extras = new Vector4[count];
        List<List<int>> parts = [];
        // Where the current piece's vertices begin: after a piece of 4 vertices, index 2 of the
        // next becomes 6.
        int first = 0;
        foreach (var (mesh, part, place) in pieces)
        {
            mesh.CheckOpen();
            for (int i = 0; i < mesh.VertexCount; i++)
                positions[first + i] = Vector3.Transform(mesh.Positions.Items[i], place);
            CopyNormals(mesh, place, normals.AsSpan(first));
            Copy(mesh.Colors, colors.AsSpan(first, mesh.VertexCount), uint.MaxValue);
            Copy(mesh.Uvs, uvs.AsSpan(first, mesh.VertexCount), default);
            Copy(mesh.Extras, extras.AsSpan(first, mesh.VertexCount), default);
            // With `onePart` all pieces share the first list; otherwise each piece opens its own,
            // in the order of `pieces`.
            if (parts.Count == 0 || !onePart)
                parts.Add([]);
            AddTriangles(mesh.Parts[part], first, place.GetDeterminant() < 0, parts[^1]);
            first += mesh.VertexCount;
        }
        return Build(positions, normals, colors, uvs, extras, parts);
    }

    static Mesh Build(
        Vector3[] positions,
        Vector3[] normals,
        uint[] colors,
        Vector2[] uvs,
        Vector4[] extras,
        List<List<int>> parts
    )
    {
        // Even without pieces the mesh keeps one part, since other code reads part 0 unasked.
        var mesh = new Mesh { PartCount = Math.Max(parts.Count, 1) };
        mesh.SetPositions(positions);
        mesh.SetNormals(normals);
        mesh.Colors.Set(colors);
        mesh.Uvs.Set(uvs);
        mesh.Extras.Set(extras);
        for (int i = 0; i < parts.Count; i++)
            mesh.SetTriangles(i, System.Runtime.InteropServices.CollectionsMarshal.AsSpan(parts[i]));
        return mesh;
    }

    /// <summary>
    /// Uses the transposed inverse, so normals stay upright on unevenly scaled surfaces: doubling x
    /// turns (1, 1, 0) into (0.5, 1, 0) before it gets unit length. A place without an inverse
    /// leaves the normals zero.
    /// </summary>
    static void CopyNormals(Mesh mesh, in Matrix4x4 place, Span<Vector3> into)
    {
        if (!Matrix4x4.Invert(place, out Matrix4x4 back))
            return;
        Matrix4x4 turn = Matrix4x4.Transpose(back);
        for (int i = 0; i < mesh.Normals.Count; i++)
            into[i] = Vector3.TransformNormal(mesh.Normals.Items[i], turn).Unit();
    }

    /// <summary>
    /// All or nothing: unless there is one value for each vertex, the whole range gets the
    /// fallback, which for colors is opaque white.
    /// </summary>
    static void Copy<T>(VertexValues<T> from, Span<T> into, T fallback)
        where T : unmanaged
    {
        if (from.Count == into.Length)
            from.Items.CopyTo(into);
        else
            into.Fill(fallback);
    }

    /// <summary>
    /// A mirroring place reverses the winding, so two corners are swapped to keep the front in
    /// front: (0, 1, 2) with `first` 4 becomes 4, 6, 5.
    /// </summary>
    static void AddTriangles(MeshPart part, int first, bool mirrored, List<int> into)
    {
        ReadOnlySpan<int> indices = part.Indices.Items;
        for (int i = 0; i + 2 < indices.Length; i += 3)
        {
            into.Add(first + indices[i]);
            into.Add(first + indices[mirrored ? i + 2 : i + 1]);
            into.Add(first + indices[mirrored ? i + 1 : i + 2]);
        }
    }
}
