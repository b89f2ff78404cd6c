/*
 * Handles values declared only as object. Writing passes the value to the handler of its real
 * type. Reading knows nothing but the marker, so it returns the plain type that suits it, and
 * lists and maps come back with elements read by this same handler. The written type isn't kept: a
 * decimal, written as an array of integers, comes back as a List<object>.
 */
namespace Tidewell.Serialization.MessagePack;

/// <summary>Values whose type isn't declared: written by what they are, read by what their marker says.</summary>
public sealed class ObjectHandler(SerializationContext context) : TypeHandler<object?>
{
    /// <summary>
    /// The test for a bare object also ends a loop: the handler for that type is this one, so it
    /// would call itself forever.
    /// </summary>
    public override void Write(object? value, FormatWriter writer)
    {
        if (value is null)
            writer.WriteNil();
        // A bare object has nothing to write.
        else if (value.GetType() == typeof(object))
            writer.WriteMapHeader(0);
        else
            context.TypeHandlers.Get(value.GetType()).Write(value, writer);
    }

    /// <summary>
    /// Each number is boxed in the type its own case gives, not widened to a common one, so a
    /// caller shouldn't cast straight to int.
    /// </summary>
    public override object? Read(Format format, FormatReader reader) =>
        format.Value switch
        {
            Format.Nil => null,
            Format.False => false,
            Format.True => true,
            <= Format.PositiveFixIntMax => format.Value,
            >= Format.NegativeFixIntMin => reader.ReadNegativeFixInt(format),
            Format.UInt8 => reader.ReadUInt8(),
            Format.UInt16 => reader.ReadUInt16(),
            Format.UInt32 => reader.ReadUInt32(),
            Format.UInt64 => reader.ReadUInt64(),
            Format.Int8 => reader.ReadInt8(),
            Format.Int16 => reader.ReadInt16(),
            Format.Int32 => reader.ReadInt32(),
            Format.Int64 => reader.ReadInt64(),
            Format.Float32 => reader.ReadFloat32(),
            Format.Float64 => reader.ReadFloat64(),
            _ when format.IsStringFamily => Read<string>(format, reader),
            _ when format.IsBinaryFamily => Read<byte[]>(format, reader),
            _ when format.IsArrayFamily => Read<List<object>>(format, reader),
            _ when format.IsMapFamily => Read<Dictionary<object, object>>(format, reader),
            _ when format.IsExtFamily => ReadExt(format, reader),
            _ => throw Undefined(format, reader),
        };

    object? Read<T>(Format format, FormatReader reader) => context.TypeHandlers.Get<T>().Read(format, reader);

    object ReadExt(Format format, FormatReader reader)
    {
        // Length, type code and content follow each other in the stream, so they must be read in
        // this order. The handler gets the length because the content doesn't repeat it.
        var length = reader.ReadExtLength(format);
        return context.TypeHandlers.GetExt(reader.ReadExtType(reader.ReadFormat())).ReadExt(length, reader);
    }
}
