/*
 * Writes a tiny glTF model with a skin, a morph target and an animation, loads it through the
 * engine and compares the baked mesh with positions worked out by hand. glTF is right-handed and
 * the engine left-handed, so x changes its sign on loading while y and z stay. `WriteModel` has to
 * run before the load, as it puts the file into the engine's data folder. `AssertShape` then
 * checks two corners and the normal, both as stored and as computed anew.
 */
using System.Runtime.InteropServices;
using System.Text.Json.Nodes;
using SharpGLTF.Schema2;

namespace Tests.Engine.Models;

[Collection("engine")]
public sealed class ModelTests : IDisposable
{
    readonly BareEngine engine = new();

    public void Dispose() => engine.Dispose();

    /// <summary>A triangle that faces the front, on an arm that reaches to the left (+x in the file) and turns up to point forward.</summary>
    void WriteModel()
    {
        var model = ModelRoot.CreateModel();
        var top = model.UseScene(0).CreateNode("figure");
        var arm = top.CreateNode("arm");
        arm.LocalTransform = new SharpGLTF.Transforms.AffineTransform(
            Vector3.One,
            Quaternion.Identity,
            new Vector3(1, 0, 0)
        );
        var mesh = model.CreateMesh("flag");
        // glTF has no field of its own for the names of morph targets; by custom they stand in the
        // extras under `targetNames`. The lookup of "Grow" depends on it.
        mesh.Extras = new JsonObject { ["targetNames"] = new JsonArray("Grow") };
        var primitive = mesh.CreatePrimitive();
        primitive.SetVertexAccessor(
            "POSITION",
            Data<Vector3>(model, [new(1, 0, 0), new(3, 0, 0), new(1, 1, 0)], DimensionType.VEC3)
        );
        primitive.SetVertexAccessor(
            "NORMAL",
            Data(model, [Vector3.UnitZ, Vector3.UnitZ, Vector3.UnitZ], DimensionType.VEC3)
        );
        // Each vertex has four joint numbers of one byte. One `uint` holds all four, so three
        // values make three vertices.
        primitive.SetVertexAccessor(
            "JOINTS_0",
            Data<uint>(model, [0, 0, 0], DimensionType.VEC4, EncodingType.UNSIGNED_BYTE)
        );
        primitive.SetVertexAccessor(
            "WEIGHTS_0",
            Data(model, [Vector4.UnitX, Vector4.UnitX, Vector4.UnitX], DimensionType.VEC4)
        );
        // At full strength only the first corner moves, by 1 along x. The other two stay.
        primitive.SetMorphTargetAccessors(
            0,
            new Dictionary<string, Accessor>
            {
                ["POSITION"] = Data<Vector3>(model, [new(1, 0, 0), default, default], DimensionType.VEC3),
            }
        );
        mesh.SetMorphWeights(new float[1]);
        var indices = model.CreateAccessor();
        indices.SetIndexData(
            model.UseBufferView(
                MemoryMarshal.AsBytes<ushort>([0, 1, 2]).ToArray(),
                0,
                null,
                0,
                BufferMode.ELEMENT_ARRAY_BUFFER
            ),
            0,
            3,
            IndexEncodingType.UNSIGNED_SHORT
        );
        primitive.SetIndexAccessor(indices);
        var flag = top.CreateNode("flag");
        flag.Mesh = mesh;
        flag.Skin = model.CreateSkin("skin");
        // The matrix takes the arm's own place away, so that the arm at rest leaves the mesh where
        // it was drawn.
        flag.Skin.BindJoints([(arm, Matrix4x4.CreateTranslation(-1, 0, 0))]);
        // A quarter turn about y within one second, which takes +x to +z.
        model
            .CreateAnimation("point")
            .CreateRotationChannel(
                arm,
                new Dictionary<float, Quaternion>
                {
                    [0] = Quaternion.Identity,
                    [1] = Quaternion.CreateFromAxisAngle(Vector3.UnitY, -MathF.PI / 2),
                },
                true
            );
        model.SaveGLB(Path.Combine(engine.DataFolder, "flag.glb"));
    }

    /// <summary>
    /// The values are stored as raw bytes and `values.Length` is taken as the count of elements, so
    /// one `T` must be exactly one element of the given dimension and encoding.
    /// </summary>
    static Accessor Data<T>(
        ModelRoot model,
        T[] values,
        DimensionType dimension,
        EncodingType encoding = EncodingType.FLOAT
    )
        where T : unmanaged
    {
        var accessor = model.CreateAccessor();
        accessor.SetVertexData(
            model.UseBufferView(MemoryMarshal.AsBytes<T>(values).ToArray(), 0, null, 0, BufferMode.ARRAY_BUFFER),
            0,
            values.Length,
            new SharpGLTF.Memory.AttributeFormat(dimension, encoding, false)
        );
        return accessor;
    }

    [Fact]
    public void Models_keep_their_left_and_right_and_their_motions_bend_them()
    {
        WriteModel();
        var figure = BuiltIn.Load<SceneObject>("flag")!.Copy();
        var flag = figure.GetInChildren<SkinnedRenderer>()!;
        // The arm stands at +1 in the file, and so at -1 in the engine.
        Assert.Equal(new Vector3(-1, 0, 0), figure.Find("arm")!.Transform.Position);
        var baked = new global::Engine.Mesh();
        flag.Bake(baked);
        AssertShape(baked, new(-1, 0, 0), new(-3, 0, 0), Vector3.UnitZ);

        // The motion is applied directly at its last key, without an animator or a frame.
        BuiltIn.Load<global::Engine.Motion>("flag:point")!.Apply(figure, 1);
        // Blend shapes go up to 100, which is the full growth here.
        flag.SetBlendShape(flag.Mesh!.BlendShape("Grow"), 100);
        flag.Bake(baked);
        // First corner: 1 + 1 grown is 2, less the arm's 1 is 1 along x, turned to (0, 0, 1), with
        // the arm (1, 0, 1), mirrored (-1, 0, 1). The second has 3 - 1 = 2 and ends at (-1, 0, 2).
        // The normal turns from +z to -x, and the mirror makes it +x.
        AssertShape(baked, new(-1, 0, 1), new(-1, 0, 2), Vector3.UnitX);
        Assert.Null(BuiltIn.Load<global::Engine.Motion>("flag:unknown"));
    }

    static void AssertShape(global::Engine.Mesh mesh, Vector3 first, Vector3 second, Vector3 normal)
    {
        List<Vector3> found = [];
        mesh.ReadPositions(found);
        Assert.True(
            Vector3.Distance(first, found[0]) < 1e-5f && Vector3.Distance(second, found[1]) < 1e-5f,
            $"{found[0]} {found[1]}"
        );
        // The same list is filled anew, so the positions must be checked before this.
        mesh.ReadNormals(found);
        Assert.True(Vector3.Distance(normal, found[0]) < 1e-5f, $"normal {found[0]}");
        // the triangle turns the way its normal says
        mesh.ComputeNormals();
        // Mirroring x alone reverses the way a triangle turns. A loader that kept the order of the
        // corners would get the opposite normal here.
        mesh.ReadNormals(found);
        Assert.True(Vector3.Distance(normal, found[0]) < 1e-5f, $"computed normal {found[0]}");
    }
}
