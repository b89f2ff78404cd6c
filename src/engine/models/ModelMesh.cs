/*
 * Gathers the primitives of a glTF mesh into shared vertex lists and builds one engine mesh from
 * them. The constructor runs Add for each primitive, which appends its vertices and one triangle
 * list; Make then hands everything over. The lists run in parallel: an entry belongs to the
 * position with the same index. Colours, uvs and shapes are padded to keep that true, while
 * normals and weights may fall short, which Make checks by their counts.
 */
using System.Numerics;
using SharpGLTF.Schema2;

namespace Engine;

/// <summary>Makes one mesh of a model's, with a part for each of its materials.</summary>
internal sealed class ModelMesh
{
    readonly List<Vector3> positions = [],
        normals = [];
    readonly List<Color> colors = [];
    readonly List<Vector2>[] uvs =
    [
        [],
        [],
    ];
    readonly List<JointWeights> weights = [];
    readonly List<int[]> triangles = [];
    /// <summary>
    /// One list per blend shape, as many as the primitive with the most of them has.
    /// </summary>
    readonly List<Vector3>[] shapes;
    readonly SharpGLTF.Schema2.Mesh source;

    ModelMesh(SharpGLTF.Schema2.Mesh source)
    {
        this.source = source;
        shapes =
        [
            .. Enumerable
                .Range(0, source.Primitives.Max(primitive => primitive.MorphTargetsCount))
                .Select(_ => new List<Vector3>()),
        ];
        foreach (var primitive in source.Primitives)
            Add(primitive);
    }

    public static Mesh ReadFirst(string path, ModelRoot model) =>
        model.LogicalNodes.FirstOrDefault(node => node.Mesh is not null) is { } node
            ? Read(node)
            : throw new InvalidDataException($"{path}{ModelFile.Ending} has no mesh");

    public static Mesh Read(Node node) => new ModelMesh(node.Mesh).Make(node.Skin);

    void Add(MeshPrimitive primitive)
    {
        // Vertices of earlier primitives come before this one's, so its indices must be shifted by
        // this much.
        var first = positions.Count;
        foreach (var position in primitive.GetVertexAccessor("POSITION").AsVector3Array())
            positions.Add(ModelFile.Mirrored(position));
        var count = positions.Count - first;
        if (primitive.GetVertexAccessor("NORMAL") is { } given)
            normals.AddRange(given.AsVector3Array().Select(ModelFile.Mirrored));
        // A primitive without colours gets white, so that the list keeps step with the positions.
        foreach (
            var color in primitive.GetVertexAccessor("COLOR_0")?.AsColorArray() ?? Enumerable.Repeat(Vector4.One, count)
        )
            colors.Add(Colors.FromLinear(color));
        for (var channel = 0; channel < uvs.Length; channel++)
            uvs[channel]
                .AddRange(
                    primitive.GetVertexAccessor($"TEXCOORD_{channel}")?.AsVector2Array()
                        ?? Enumerable.Repeat(Vector2.Zero, count)
                );
        AddWeights(primitive);
        // The moves are offsets from the positions and are mirrored like them. A primitive that
        // lacks this shape gets zeros and stays still in it.
        for (var shape = 0; shape < shapes.Length; shape++)
            shapes[shape]
                .AddRange(
                    shape < primitive.MorphTargetsCount
                    && primitive.GetMorphTargetAccessors(shape).TryGetValue("POSITION", out var moves)
                        ? moves.AsVector3Array().Select(ModelFile.Mirrored)
                        : Enumerable.Repeat(Vector3.Zero, count)
                );
        // Swaps the last two corners, because mirroring turns each triangle's face round. With 100
        // vertices before it, (0, 1, 2) becomes (100, 102, 101).
        triangles.Add([
            .. primitive
                .GetTriangleIndices()
                .SelectMany(corner => new[] { first + corner.A, first + corner.C, first + corner.B }),
        ]);
    }

    /// <summary>
    /// Adds nothing for a primitive without joints, which leaves the list short and the whole mesh
    /// without joints.
    /// </summary>
    void AddWeights(MeshPrimitive primitive)
    {
        if (primitive.GetVertexAccessor("JOINTS_0") is not { } joints)
            return;
        // Joint numbers count within the skin and must fit a byte, 0 to 255.
        foreach (
            (var joint, var shares) in joints
                .AsVector4Array()
                .Zip(primitive.GetVertexAccessor("WEIGHTS_0").AsVector4Array())
        )
            weights.Add(new JointWeights((byte)joint.X, (byte)joint.Y, (byte)joint.Z, (byte)joint.W, shares));
    }

    Mesh Make(Skin? skin)
    {
        var mesh = new Mesh { AssetName = source.Name ?? "", PartCount = triangles.Count };
        mesh.SetPositions([.. positions]);
        mesh.SetColors([.. colors]);
        for (var channel = 0; channel < uvs.Length; channel++)
            mesh.SetUvs(channel, [.. uvs[channel]]);
        for (var part = 0; part < triangles.Count; part++)
            mesh.SetTriangles(part, triangles[part]);
        // If even one primitive came without normals, the list no longer lines up with the
        // positions, so all normals are computed afresh.
        if (normals.Count == positions.Count)
            mesh.SetNormals([.. normals]);
        else
            mesh.ComputeNormals();
        // The matrices follow the skin's joint order, which the weights refer to. They are
        // mirrored to match the mirrored vertices.
        if (skin is not null && weights.Count == positions.Count)
            mesh.SetJoints(
                [.. weights],
                [
                    .. Enumerable
                        .Range(0, skin.JointsCount)
                        .Select(joint => ModelFile.Mirrored(skin.GetJoint(joint).InverseBindMatrix)),
                ]
            );
        for (var shape = 0; shape < shapes.Length; shape++)
            mesh.AddBlendShape(ModelFile.ShapeName(source, shape), [.. shapes[shape]]);
        return mesh;
    }
}
