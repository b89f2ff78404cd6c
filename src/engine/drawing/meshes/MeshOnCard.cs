/*
 * Keeps a mesh in OpenGL objects and draws its parts in instanced calls. Mesh.OnCard calls Write
 * whenever the versions differ; Write fills the buffers and notes in each part where its indices
 * lie, which Draw needs. The vertex array remembers attributes 0 to 6 for the mesh's own values,
 * while Draw points those from InstanceData.FirstPlace on at the instances' buffer each time.
 */
using System.Numerics;
using Silk.NET.OpenGL;

namespace Engine;

/// <summary>A mesh's copy on the card: all its values in one buffer, one kind after another.</summary>
internal sealed unsafe class MeshOnCard : IDisposable
{
    readonly CardName arrays = Card.Make(CardThing.VertexArray),
        vertices = Card.Make(CardThing.Buffer),
        indices = Card.Make(CardThing.Buffer);
    CardName? shapes;
    /// <summary>
    /// How many instance attributes the last Draw left enabled in this vertex array, so that the
    /// next one changes only the difference.
    /// </summary>
    int instanceValues;

    public bool IsUsable => arrays.IsUsable;
    public bool HasWeights { get; private set; }
    /// <summary>
    /// A mesh's version starts at 0 and grows, so -1 makes sure that a new copy gets written.
    /// </summary>
    public int Version { get; private set; } = -1;
    public uint Shapes => shapes?.Name ?? 0;

    /// <summary>How wide the texture of the blend shapes is, and how many of its rows one shape takes.</summary>
    public (int Width, int Rows) ShapeSize { get; private set; }

    public void Write(Mesh mesh)
    {
        var gl = Card.Gl;
        // Bound first, because the attribute pointers and the index buffer's binding are recorded
        // in the bound vertex array.
        gl.BindVertexArray(arrays.Name);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, vertices.Name);
        var count = mesh.VertexCount;
        var size =
            mesh.Positions.Bytes.Length
            + mesh.Normals.Bytes.Length
            + mesh.Colors.Bytes.Length
            + mesh.Uvs.Bytes.Length
            + mesh.Extras.Bytes.Length
            + mesh.Weights.Bytes.Length;
        // Only reserves the room; Begin fills it piece by piece. Kinds with a wrong number of
        // values count in `size` but are not written, which leaves unused bytes at the end.
        gl.BufferData(BufferTargetARB.ArrayBuffer, (nuint)size, null, BufferUsageARB.StaticDraw);
        // An offset in bytes: 100 positions take 1200, so the normals begin at 1200. A kind that
        // is skipped doesn't move it.
        var at = 0;
        Write(0, mesh.Positions, count, 3, VertexAttribPointerType.Float, ref at);
        Write(1, mesh.Normals, count, 3, VertexAttribPointerType.Float, ref at);
        Write(2, mesh.Colors, count, 4, VertexAttribPointerType.UnsignedByte, ref at);
        Write(3, mesh.Uvs, count, 2, VertexAttribPointerType.Float, ref at);
        Write(4, mesh.Extras, count, 4, VertexAttribPointerType.Float, ref at);
        WriteWeights(mesh.Weights, count, at);
        WriteIndices(mesh);
        if (mesh.Shapes.Count > 0 && shapes is null)
            WriteShapes(mesh);
        Version = mesh.Version;
    }

    static void Write<T>(
        uint place,
        VertexValues<T> values,
        int count,
        int parts,
        VertexAttribPointerType type,
        ref int at
    )
        where T : unmanaged
    {
        if (!Begin(place, values, count, at))
            return;
        // Bytes are normalized, so a color's 255 reaches the shader as 1.0; floats pass as they
        // are.
        Card.Gl.VertexAttribPointer(
            place,
            parts,
            type,
            type == VertexAttribPointerType.UnsignedByte,
            (uint)sizeof(T),
            (void*)at
        );
        at += values.Bytes.Length;
    }

    /// <summary>
    /// One record feeds two attributes: the four joint numbers at its start, and the shares 4 bytes
    /// later. The numbers are not normalized, so joint 7 arrives as 7.0.
    /// </summary>
    void WriteWeights(VertexValues<JointWeights> weights, int count, int at)
    {
        HasWeights = Begin(5, weights, count, at);
        if (!HasWeights)
        {
            Card.Gl.DisableVertexAttribArray(6);
            return;
        }
        var each = (uint)sizeof(JointWeights);
        Card.Gl.VertexAttribPointer(5, 4, VertexAttribPointerType.UnsignedByte, false, each, (void*)at);
        Card.Gl.EnableVertexAttribArray(6);
        Card.Gl.VertexAttribPointer(6, 4, VertexAttribPointerType.Float, false, each, (void*)(at + 4));
    }

    /// <summary>False when not every vertex has such a value: then all read the same one.</summary>
    static bool Begin<T>(uint place, VertexValues<T> values, int count, int at)
        where T : unmanaged
    {
        if (values.Count != count || count == 0)
        {
            // An earlier Write may have enabled it, and its pointer would then read bytes that now
            // belong to another kind.
            Card.Gl.DisableVertexAttribArray(place);
            return false;
        }
        Card.Gl.BufferSubData(BufferTargetARB.ArrayBuffer, at, values.Bytes);
        Card.Gl.EnableVertexAttribArray(place);
        return true;
    }

    /// <summary>
    /// Lays the parts' indices end to end: parts of 6 and 9 indices get First 0 and 6, and the
    /// second begins at byte 24. First and Count remain when the mesh forgets its indices, so
    /// drawing still works.
    /// </summary>
    void WriteIndices(Mesh mesh)
    {
        var gl = Card.Gl;
        var total = 0;
        foreach (var part in mesh.Parts)
        {
            part.First = total;
            part.Count = part.Indices.Count;
            total += part.Count;
        }
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, indices.Name);
        gl.BufferData(BufferTargetARB.ElementArrayBuffer, (nuint)total * sizeof(int), null, BufferUsageARB.StaticDraw);
        foreach (var part in mesh.Parts)
            gl.BufferSubData(BufferTargetARB.ElementArrayBuffer, part.First * sizeof(int), part.Indices.Bytes);
    }

    /// <summary>
    /// Packs the moves into a texture, one texel for each vertex, wrapped at 4096. With 10000
    /// vertices a shape takes 3 rows, and vertex 5000 of shape 1 lies in column 904 of row 4.
    /// </summary>
    void WriteShapes(Mesh mesh)
    {
        const int Widest = 4096;
        var gl = Card.Gl;
        int width = Math.Min(mesh.VertexCount, Widest),
            rows = (mesh.VertexCount + width - 1) / width;
        ShapeSize = (width, rows);
        // Each shape takes whole rows; texels after its last vertex stay zero.
        var moves = new Vector3[width * rows * mesh.Shapes.Count];
        for (var i = 0; i < mesh.Shapes.Count; i++)
            mesh.Shapes[i].Moves.CopyTo(moves, i * width * rows);
        shapes = Card.Make(CardThing.Texture);
        // Chosen before binding, so that the texture lands on the shapes' unit and not on
        // whichever was active.
        DrawState.Activate(ShaderProgram.ShapesUnit);
        gl.BindTexture(TextureTarget.Texture2D, shapes.Name);
        fixed (Vector3* first = moves)
            gl.TexImage2D(
                TextureTarget.Texture2D,
                0,
                InternalFormat.Rgb32f,
                (uint)width,
                (uint)(rows * mesh.Shapes.Count),
                0,
                PixelFormat.Rgb,
                PixelType.Float,
                first
            );
        // The default filter expects mipmaps, which this texture lacks, and blending texels would
        // mix the moves of different vertices.
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)GLEnum.Nearest);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMagFilter, (int)GLEnum.Nearest);
    }

    /// <summary>Draws a part as often as there are instances, whose rows begin at `offset` of the instances' buffer.</summary>
    public void Draw(MeshPart part, uint instanceBuffer, int offset, int rowsEach, int count)
    {
        if (part.Count == 0)
            return;
        var gl = Card.Gl;
        gl.BindVertexArray(arrays.Name);
        // Must come before the pointers below, since each one takes the buffer that is bound at
        // its call.
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, instanceBuffer);
        for (var i = 0; i < rowsEach; i++)
        {
            var place = (uint)(InstanceData.FirstPlace + i);
            if (i >= instanceValues)
            {
                gl.EnableVertexAttribArray(place);
                // Moves on once for each instance instead of each vertex.
                gl.VertexAttribDivisor(place, 1);
            }
            // `offset` counts rows of 16 bytes, not instances: with offset 12 and four rows each,
            // row 1 starts at byte 208 and the stride is 64.
            gl.VertexAttribPointer(
                place,
                4,
                VertexAttribPointerType.Float,
                false,
                (uint)(rowsEach * sizeof(Vector4)),
                (void*)((offset + i) * sizeof(Vector4))
            );
        }
        // After a draw with 5 rows, one with 3 switches off the two left over, attributes 10 and
        // 11.
        for (var i = rowsEach; i < instanceValues; i++)
            gl.DisableVertexAttribArray((uint)(InstanceData.FirstPlace + i));
        instanceValues = rowsEach;
        gl.DrawElementsInstanced(
            PrimitiveType.Triangles,
            (uint)part.Count,
            DrawElementsType.UnsignedInt,
            (void*)(part.First * sizeof(int)),
            (uint)count
        );
    }

    public void Dispose()
    {
        arrays.Dispose();
        vertices.Dispose();
        indices.Dispose();
        shapes?.Dispose();
    }
}
