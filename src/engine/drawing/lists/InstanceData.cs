using System.Numerics;
using Silk.NET.OpenGL;

namespace Engine;

/// <summary>Where each drawn thing stands, and the values that the shader marks as its instances', for all things of a list in one buffer.</summary>
internal sealed unsafe class InstanceData
{
    /// <summary>The first vertex attribute that they take: three rows of the transform, then the values.</summary>
    public const int FirstPlace = 7,
        PlaceRows = 3;

    CardName? buffer;
    Vector4[] rows = new Vector4[64];

    public int Count { get; private set; }
    public uint Buffer => buffer!.Name;

    public void Clear() => Count = 0;

    public Span<Vector4> Add(int count)
    {
        if (Count + count > rows.Length)
            Array.Resize(ref rows, Math.Max(rows.Length * 2, Count + count));
        Count += count;
        return rows.AsSpan(Count - count, count);
    }

    public static void WritePlace(Span<Vector4> rows, in Matrix4x4 place)
    {
        rows[0] = new Vector4(place.M11, place.M21, place.M31, place.M41);
        rows[1] = new Vector4(place.M12, place.M22, place.M32, place.M42);
        rows[2] = new Vector4(place.M13, place.M23, place.M33, place.M43);
    }

    public void Send()
    {
        if (buffer is not { IsUsable: true })
            buffer = Card.Make(CardThing.Buffer);
        Card.Gl.BindBuffer(BufferTargetARB.ArrayBuffer, buffer.Name);
        fixed (Vector4* first = rows)
            Card.Gl.BufferData(
                BufferTargetARB.ArrayBuffer,
                (nuint)(Count * sizeof(Vector4)),
                first,
                BufferUsageARB.StreamDraw
            );
    }
}
