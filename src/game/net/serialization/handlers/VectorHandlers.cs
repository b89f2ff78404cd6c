/*
 * Reads and writes vectors and quaternions as MessagePack arrays of their numbers. RowHandler does
 * the work for all of them: RowOf lays a span over the value's own memory, Write sends the span's
 * elements, and Read fills them in place. The derived classes only name the value's type and the
 * type of its parts, whose handler comes from the context.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Quorix;

namespace Tidewell.Serialization.MessagePack;

/// <summary>A value that consists of numbers only, written as an array. Surplus numbers are ignored; missing ones are an error.</summary>
public abstract class RowHandler<T, TPart>(SerializationContext context) : TypeHandler<T>
    where T : unmanaged
    where TPart : unmanaged
{
    readonly TypeHandler<TPart> parts = context.TypeHandlers.Get<TPart>();

    public override void Write(T value, FormatWriter writer)
    {
        var row = RowOf(ref value);
        writer.WriteArrayHeader(row.Length);
        foreach (var part in row)
            parts.Write(part, writer);
    }

    public override T Read(Format format, FormatReader reader)
    {
        // The span points into this local, so filling the row fills the value that is returned.
        T value = default;
        var row = RowOf(ref value);
        if (!format.IsArrayFamily)
            throw Undefined(format, reader);
        var count = reader.ReadArrayLength(format);
        if (count < row.Length)
            throw Undefined(format, reader);
        foreach (ref var part in row)
            part = parts.Read(reader.ReadFormat(), reader);
        // Surplus elements must still be consumed, or the next read would start inside this array.
        // With 3 parts and a count of 5, two are skipped.
        for (var i = row.Length; i < count; i++)
            reader.Skip();
        return value;
    }

    /// <summary>
    /// T must hold nothing but TPart fields, as padding or another type would be read as numbers.
    /// 12 bytes of floats give 12 / 4 = 3 parts, in the order of the fields in memory, which is
    /// thus the order in the data.
    /// </summary>
    static Span<TPart> RowOf(ref T value) =>
        MemoryMarshal.CreateSpan(ref Unsafe.As<T, TPart>(ref value), Unsafe.SizeOf<T>() / Unsafe.SizeOf<TPart>());
}

public sealed class Vector2Handler(SerializationContext context) : RowHandler<Vector2, float>(context);

public sealed class Vector3Handler(SerializationContext context) : RowHandler<Vector3, float>(context);

public sealed class Vector4Handler(SerializationContext context) : RowHandler<Vector4, float>(context);

public sealed class QuaternionHandler(SerializationContext context) : RowHandler<Quaternion, float>(context);

public sealed class Vector2IntHandler(SerializationContext context) : RowHandler<Vector2Int, int>(context);

public sealed class Vector3IntHandler(SerializationContext context) : RowHandler<Vector3Int, int>(context);
