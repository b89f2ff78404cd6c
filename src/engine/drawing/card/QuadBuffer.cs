using System.Numerics;
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Engine;

/// <summary>Quads that stay on the card, written in parts and drawn in parts, so that one changed text costs no more than that text. Without graphics it does nothing.</summary>
internal sealed unsafe class QuadBuffer : IDisposable
{
    readonly Part vertices = new(sizeof(UiVertex)),
        indices = new(sizeof(int));
    CardName? arrays;

    /// <summary>Grows as needed; what was written before stays.</summary>
    public void Write(int firstVertex, ReadOnlySpan<UiVertex> vertices) =>
        this.vertices.Write(firstVertex, MemoryMarshal.AsBytes(vertices));

    /// <summary>Writes the indices, three for each triangle.</summary>
    public void WriteIndices(int first, ReadOnlySpan<int> indices) =>
        this.indices.Write(first, MemoryMarshal.AsBytes(indices));

    /// <summary>
    /// Draws into the present target: both sides show, blended by alpha unless the material's shader says otherwise, and behind what stands nearer.
    /// The shader gets position, colour, `Uv` and `Extra` of each vertex.
    /// </summary>
    public void Draw(
        int firstIndex,
        int count,
        Material material,
        ShaderValues? values,
        in Matrix4x4 place,
        in Matrix4x4 viewProjection
    )
    {
        if (!Card.IsThere || count == 0)
            return;
        Eye.UseView(viewProjection);
        for (var pass = 0; pass < material.Shader.Source.Passes.Count; pass++)
            Draw(
                firstIndex,
                count,
                material,
                pass,
                values,
                place,
                static look => look with { Cull = CullKind.None },
                isSolid: false
            );
    }

    /// <summary>Draws one pass, with the render state that `change` makes.</summary>
    public void Draw(
        int firstIndex,
        int count,
        Material material,
        int pass,
        ShaderValues? values,
        in Matrix4x4 place,
        Func<PassLook, PassLook> change,
        bool isSolid
    )
    {
        if (material.Shader.Program(pass, ProgramKind.Plain, material.KeywordsFor(material.Shader)) is not { } program)
            return;
        DrawState.Apply(change(program.Look), isSolid, mirrored: false);
        program.Use(values, material.Values, material.Shader);
        BindArrays();
        SetInstance(material, values, place);
        Card.Gl.DrawElements(
            PrimitiveType.Triangles,
            (uint)count,
            DrawElementsType.UnsignedInt,
            (void*)(firstIndex * sizeof(int))
        );
    }

    /// <summary>All of it is one instance: its values come as constants.</summary>
    static void SetInstance(Material material, ShaderValues? values, in Matrix4x4 place)
    {
        Span<Vector4> rows = stackalloc Vector4[InstanceData.PlaceRows];
        InstanceData.WritePlace(rows, place);
        for (var i = 0; i < rows.Length; i++)
            SetConstant(InstanceData.FirstPlace + i, rows[i]);
        var names = material.Shader.InstanceValues;
        for (var i = 0; i < names.Length; i++)
            SetConstant(
                ShaderText.FirstInstanceValue + i,
                ShaderProgram.Find(names[i], values, material.Values, material.Shader, out var found)
                    ? found.Vector
                    : default
            );
    }

    static void SetConstant(int place, Vector4 value) =>
        Card.Gl.VertexAttrib4((uint)place, value.X, value.Y, value.Z, value.W);

    void BindArrays()
    {
        var gl = Card.Gl;
        var isNew = arrays is not { IsUsable: true };
        if (isNew)
            arrays = Card.Make(CardThing.VertexArray);
        gl.BindVertexArray(arrays!.Name);
        if (!vertices.Send(BufferTargetARB.ArrayBuffer) & !indices.Send(BufferTargetARB.ElementArrayBuffer) & !isNew)
            return;
        vertices.Bind(BufferTargetARB.ArrayBuffer);
        indices.Bind(BufferTargetARB.ElementArrayBuffer);
        Point(0, 3, nameof(UiVertex.Position));
        Point(2, 4, nameof(UiVertex.Color));
        Point(3, 2, nameof(UiVertex.Uv));
        Point(4, 4, nameof(UiVertex.Extra));
    }

    static void Point(uint place, int parts, string field)
    {
        Card.Gl.EnableVertexAttribArray(place);
        Card.Gl.VertexAttribPointer(
            place,
            parts,
            VertexAttribPointerType.Float,
            false,
            (uint)sizeof(UiVertex),
            (void*)Marshal.OffsetOf<UiVertex>(field)
        );
    }

    public void Dispose()
    {
        arrays?.Dispose();
        vertices.Dispose();
        indices.Dispose();
    }

    /// <summary>Bytes with a copy on the card, which gets only what changed.</summary>
    sealed class Part(int each) : IDisposable
    {
        byte[] bytes = [];
        CardName? buffer;
        int sizeOnCard,
            changedFrom,
            changedTo;

        public void Write(int first, ReadOnlySpan<byte> values)
        {
            if (!Card.IsThere || values.IsEmpty)
                return;
            int from = first * each,
                to = from + values.Length;
            if (to > bytes.Length)
                Array.Resize(ref bytes, Math.Max(to, bytes.Length * 2));
            values.CopyTo(bytes.AsSpan(from));
            (changedFrom, changedTo) =
                changedFrom == changedTo ? (from, to) : (Math.Min(changedFrom, from), Math.Max(changedTo, to));
        }

        public void Bind(BufferTargetARB target) => Card.Gl.BindBuffer(target, buffer!.Name);

        /// <summary>True when it lies in another buffer than before.</summary>
        public bool Send(BufferTargetARB target)
        {
            var isNew = buffer is not { IsUsable: true };
            if (isNew)
            {
                buffer = Card.Make(CardThing.Buffer);
                sizeOnCard = -1;
            }
            if (!isNew && changedFrom == changedTo)
                return false;
            Bind(target);
            if (sizeOnCard != bytes.Length)
            {
                Card.Gl.BufferData<byte>(target, bytes, BufferUsageARB.DynamicDraw);
                sizeOnCard = bytes.Length;
            }
            else
                Card.Gl.BufferSubData<byte>(target, changedFrom, bytes.AsSpan(changedFrom, changedTo - changedFrom));
            changedFrom = changedTo = 0;
            return isNew;
        }

        public void Dispose()
        {
            buffer?.Dispose();
            buffer = null;
        }
    }
}
