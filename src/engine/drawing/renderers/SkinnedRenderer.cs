using System.Numerics;

namespace Engine;

/// <summary>A mesh that joints bend and blend shapes change: 0 is none, 100 all; values beyond go on in the same line.</summary>
public sealed class SkinnedRenderer : Renderer
{
    /// <summary>The most blend shapes that a program takes at once; the strongest win.</summary>
    const int MostShapes = 8;

    float[] weights = [];
    readonly List<(int Shape, int Other, float Share)> yields = [];
    int round = -1;
    int firstJoint;
    int shapeVersion;

    public Mesh? Mesh { get; set; }
    public Transform? RootJoint { get; set; }

    /// <summary>May hold fewer joints than the mesh has: the rest of the mesh stays at rest.</summary>
    public IReadOnlyList<Transform> Joints { get; set; } = [];

    public float GetBlendShape(int index) => index < weights.Length ? weights[index] : 0;

    public void SetBlendShape(int index, float weight)
    {
        if (Mesh is null || (uint)index >= Mesh.BlendShapeCount)
            throw new ArgumentOutOfRangeException(nameof(index), $"{Object.Path} has no blend shape {index}");
        if (weights.Length < Mesh.BlendShapeCount)
            Array.Resize(ref weights, Mesh.BlendShapeCount);
        weights[index] = weight;
    }

    /// <summary>Two shapes that bend the same part would bend it too far: beside the full other one this one keeps only the share, 0 to 1, of its weight. Below 0 there is no such shape.</summary>
    public void Yield(int shape, int other, float share)
    {
        if (shape >= 0 && other >= 0)
            yields.Add((shape, other, share));
    }

    /// <summary>Writes the mesh, as it is bent now, into another one.</summary>
    public void Bake(Mesh into) => MeshBaker.Bake(this, into);

    /// <summary>Those from here on have no weight.</summary>
    internal int ShapeCount => weights.Length;

    /// <summary>How much of a shape is seen, 1 being all.</summary>
    internal float AmountOf(int shape)
    {
        var amount = weights[shape] / 100;
        if (amount != 0)
            foreach (var (one, other, share) in yields)
                if (one == shape)
                    amount *= 1 - (1 - share) * Math.Clamp(GetBlendShape(other) / 100, 0, 1);
        return amount;
    }

    /// <summary>From the mesh at rest into the world. Joints that are missing leave their part where the object stands.</summary>
    internal Matrix4x4 PlaceOf(int joint) =>
        joint < Joints.Count && Joints[joint].Exists()
            ? Mesh!.Binds[joint] * Joints[joint].LocalToWorld
            : Transform.LocalToWorld;

    /// <summary>Always a new version: joints move without the object.</summary>
    private protected override int ShapeVersion => Joints.Count > 0 ? ++shapeVersion : 0;

    private protected override Bounds FindBounds(in Matrix4x4 place)
    {
        if (!Mesh.Exists())
            return new Bounds(place.Translation, default);
        if (Mesh.Binds.Length == 0)
            return Mesh.Bounds.Moved(place);
        var root = RootJoint ?? (Joints.Count > 0 ? Joints[0] : Transform);
        var reach =
            Mesh.Bounds.Size.Length() * MathF.Max(root.WorldScale.X, MathF.Max(root.WorldScale.Y, root.WorldScale.Z));
        var index = RootJoint is null ? 0 : IndexOf(RootJoint);
        var center = index < 0 ? root.Position : Vector3.Transform(Mesh.Bounds.Center, PlaceOf(index));
        return new Bounds(center, new Vector3(reach));
    }

    int IndexOf(Transform joint)
    {
        for (var i = 0; i < Joints.Count; i++)
            if (Joints[i] == joint)
                return i;
        return -1;
    }

    internal override void AddTo(DrawList list, Camera? camera, ulong group)
    {
        if (!Mesh.Exists())
            return;
        WriteJoints();
        AddParts(list, Mesh, this, group);
    }

    internal override void AddPart(DrawList list, Material material, int part)
    {
        if (!Mesh.Exists() || part >= Mesh.PartCount)
            return;
        WriteJoints();
        list.Add(Mesh, part, material, ValuesOf(part), Transform.LocalToWorld, default, skin: this);
    }

    void WriteJoints()
    {
        if (round == JointRows.Round || !Card.IsThere)
            return;
        round = JointRows.Round;
        firstJoint = JointRows.Add(Mesh!.Binds.Length, out var rows);
        for (var i = 0; i < Mesh.Binds.Length; i++)
            InstanceData.WritePlace(rows[(i * 3)..], PlaceOf(i));
    }

    /// <summary>Tells the present program about joints and shapes.</summary>
    internal unsafe void Bend(in SkinPlaces places, MeshOnCard mesh)
    {
        var gl = Card.Gl;
        gl.Uniform1(places.FirstJoint, firstJoint);
        Span<int> rows = stackalloc int[MostShapes];
        Span<float> amounts = stackalloc float[MostShapes];
        var count = ChooseShapes(rows, amounts);
        gl.Uniform1(places.ShapeCount, count);
        if (count == 0)
            return;
        var (width, rowsEach) = mesh.ShapeSize;
        for (var i = 0; i < count; i++)
            rows[i] *= rowsEach;
        DrawState.Activate(ShaderProgram.ShapesUnit);
        gl.BindTexture(Silk.NET.OpenGL.TextureTarget.Texture2D, mesh.Shapes);
        gl.Uniform2(places.ShapeSize, width, rowsEach);
        fixed (int* first = rows)
            gl.Uniform4(places.ShapeRows, MostShapes / 4, first);
        fixed (float* first = amounts)
            gl.Uniform4(places.ShapeAmounts, MostShapes / 4, first);
    }

    int ChooseShapes(Span<int> shapes, Span<float> amounts)
    {
        var count = 0;
        for (var i = 0; i < weights.Length; i++)
        {
            var amount = AmountOf(i);
            if (amount == 0)
                continue;
            var at = count < MostShapes ? count++ : Weakest(amounts);
            if (amounts[at] != 0 && MathF.Abs(amounts[at]) >= MathF.Abs(amount))
                continue;
            (shapes[at], amounts[at]) = (i, amount);
        }
        return count;
    }

    static int Weakest(ReadOnlySpan<float> amounts)
    {
        var weakest = 0;
        for (var i = 1; i < amounts.Length; i++)
            if (MathF.Abs(amounts[i]) < MathF.Abs(amounts[weakest]))
                weakest = i;
        return weakest;
    }

    internal override void TakeFrom(Component original)
    {
        base.TakeFrom(original);
        weights = [.. ((SkinnedRenderer)original).weights];
        yields.AddRange(((SkinnedRenderer)original).yields);
    }
}
