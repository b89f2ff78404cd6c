using System.Numerics;

namespace Engine;

/// <summary>May be made and filled on any thread until something uses it.</summary>
public sealed class Mesh : Asset
{
    internal readonly VertexValues<Vector3> Positions = new(),
        Normals = new();

    /// <summary>Red, green, blue and alpha, a byte each.</summary>
    internal readonly VertexValues<uint> Colors = new();
    internal readonly VertexValues<Vector2> Uvs = new();

    /// <summary>Texture coordinates of the channels 1 and 2, or whatever else a shader wants there.</summary>
    internal readonly VertexValues<Vector4> Extras = new();
    internal readonly VertexValues<JointWeights> Weights = new();
    internal readonly List<MeshPart> Parts = [new()];
    internal readonly List<BlendShape> Shapes = [];

    MeshOnCard? onCard;
    bool isFinished;

    public Mesh() { }

    /// <summary>Copies a mesh with joints' weights and blend shapes.</summary>
    public Mesh(Mesh original)
    {
        original.CheckOpen();
        AssetName = original.AssetName;
        Positions.CopyFrom(original.Positions);
        Normals.CopyFrom(original.Normals);
        Colors.CopyFrom(original.Colors);
        Uvs.CopyFrom(original.Uvs);
        Extras.CopyFrom(original.Extras);
        Weights.CopyFrom(original.Weights);
        Binds = original.Binds;
        Shapes.AddRange(original.Shapes);
        PartCount = original.PartCount;
        for (var i = 0; i < PartCount; i++)
            Parts[i].Indices.CopyFrom(original.Parts[i].Indices);
        Bounds = original.Bounds;
    }

    public int VertexCount { get; private set; }
    public Bounds Bounds { get; set; }
    public int PartCount
    {
        get => Parts.Count;
        set
        {
            CheckOpen();
            while (Parts.Count < value)
                Parts.Add(new MeshPart());
            Parts.RemoveRange(value, Parts.Count - value);
            Version++;
        }
    }
    public int BlendShapeCount => Shapes.Count;

    /// <summary>The bind pose of each joint, which leads from the mesh into the joint's own space.</summary>
    internal Matrix4x4[] Binds { get; private set; } = [];

    /// <summary>Grows with each change of its vertices or triangles.</summary>
    internal int Version { get; private set; }

    /// <summary>-1 when there is none.</summary>
    public int BlendShape(string name) => Shapes.FindIndex(shape => shape.Name == name);

    public string BlendShapeName(int index) => Shapes[index].Name;

    /// <summary>Sets the number of vertices, and the bounds.</summary>
    public void SetPositions(ReadOnlySpan<Vector3> positions)
    {
        Change();
        Positions.Set(positions);
        VertexCount = positions.Length;
        ComputeBounds();
    }

    public void SetNormals(ReadOnlySpan<Vector3> normals)
    {
        Change();
        Normals.Set(normals);
    }

    public void SetColors(ReadOnlySpan<Color> colors)
    {
        Change();
        var packed = Colors.Resize(colors.Length);
        for (var i = 0; i < packed.Length; i++)
            packed[i] = Engine.Colors.Packed(colors[i]);
    }

    /// <summary>Channels 0 to 2.</summary>
    public void SetUvs(int channel, ReadOnlySpan<Vector2> uvs)
    {
        Change();
        if (channel == 0)
        {
            Uvs.Set(uvs);
            return;
        }
        var extras = Extras.Resize(uvs.Length);
        for (var i = 0; i < extras.Length; i++)
            extras[i] =
                Channel(channel) == 1
                    ? new Vector4(uvs[i], extras[i].Z, extras[i].W)
                    : new Vector4(extras[i].X, extras[i].Y, uvs[i].X, uvs[i].Y);
    }

    public void SetTriangles(int part, ReadOnlySpan<int> indices)
    {
        Change();
        Parts[part].Indices.Set(indices);
    }

    // The `Read` methods empty the list first.
    public void ReadPositions(List<Vector3> into) => Read(Positions, into);

    public void ReadNormals(List<Vector3> into) => Read(Normals, into);

    /// <summary>Channel 0.</summary>
    public void ReadUvs(List<Vector2> into) => Read(Uvs, into);

    public void ReadTriangles(int part, List<int> into) => Read(Parts[part].Indices, into);

    public void ComputeNormals()
    {
        Change();
        Normals.Resize(VertexCount).Clear();
        foreach (var part in Parts)
            AddNormals(part.Indices.Items);
        foreach (ref var normal in Normals.Items)
            normal = normal.Unit();
    }

    public void ComputeBounds()
    {
        CheckOpen();
        if (Positions.Count == 0)
        {
            Bounds = default;
            return;
        }
        Vector3 least = Positions.Items[0],
            most = least;
        foreach (var position in Positions.Items)
            (least, most) = (Vector3.Min(least, position), Vector3.Max(most, position));
        Bounds = Engine.Bounds.Between(least, most);
    }

    /// <summary>Ends all changes: the copy in main memory is freed, and reading or changing the mesh is an error from now on. Colliders keep what they need.</summary>
    public void Finish() => isFinished = true;

    internal void SetPackedColors(ReadOnlySpan<uint> colors)
    {
        Change();
        Colors.Set(colors);
    }

    /// <summary>Up to four joints for each vertex.</summary>
    internal void SetJoints(ReadOnlySpan<JointWeights> weights, Matrix4x4[] binds)
    {
        Change();
        Weights.Set(weights);
        Binds = binds;
    }

    /// <summary>How far each vertex moves when the shape has its full weight.</summary>
    internal void AddBlendShape(string name, Vector3[] moves)
    {
        Change();
        Shapes.Add(new BlendShape(name, moves));
    }

    internal MeshOnCard OnCard()
    {
        if (onCard is not { IsUsable: true })
            onCard = new MeshOnCard();
        if (onCard.Version != Version)
        {
            onCard.Write(this);
            if (isFinished)
                Forget();
        }
        return onCard;
    }

    void Forget()
    {
        Positions.Forget();
        Normals.Forget();
        Colors.Forget();
        Uvs.Forget();
        Extras.Forget();
        Weights.Forget();
        foreach (var part in Parts)
            part.Indices.Forget();
    }

    /// <summary>Computes smooth normals, in which larger triangles count for more.</summary>
    void AddNormals(ReadOnlySpan<int> indices)
    {
        Span<Vector3> positions = Positions.Items,
            normals = Normals.Items;
        for (var i = 0; i + 2 < indices.Length; i += 3)
        {
            int a = indices[i],
                b = indices[i + 1],
                c = indices[i + 2];
            var normal = Vector3.Cross(positions[b] - positions[a], positions[c] - positions[a]);
            normals[a] += normal;
            normals[b] += normal;
            normals[c] += normal;
        }
    }

    void Read<T>(VertexValues<T> from, List<T> into)
        where T : unmanaged
    {
        CheckOpen();
        into.Clear();
        into.AddRange(from.Items);
    }

    void Change()
    {
        CheckOpen();
        Version++;
    }

    static int Channel(int channel) =>
        channel is 1 or 2
            ? channel
            : throw new ArgumentOutOfRangeException(nameof(channel), "a mesh has the channels 0 to 2");

    internal void CheckOpen()
    {
        if (isFinished)
            throw new InvalidOperationException(
                $"the mesh {AssetName} is finished: it can't be read or changed any more"
            );
    }

    private protected override void FreeContent()
    {
        onCard?.Dispose();
        onCard = null;
    }
}

internal sealed record BlendShape(string Name, Vector3[] Moves);

/// <summary>Which four joints move a vertex, and each one's share.</summary>
internal record struct JointWeights(byte A, byte B, byte C, byte D, Vector4 Shares);
