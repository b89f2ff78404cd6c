/*
 * Converts enum values to and from 32-bit integers or their names. The option decides only the
 * written form; when reading, the marker decides.
 */
using System.Runtime.CompilerServices;

namespace Tidewell.Serialization.MessagePack;

/// <summary>Written as a number or by name, as the context's options say; both are read.</summary>
public sealed class DynamicEnumHandler<T>(SerializationContext context) : TypeHandler<T>
    where T : struct, Enum
{
    readonly IntHandler numbers = new();

    public override void Write(T value, FormatWriter writer)
    {
        // Four-byte enums keep their bits, so a uint value of 0xFFFFFFFF is written as -1 and
        // comes back unchanged. Other widths are converted, and a long value outside int's range
        // throws OverflowException.
        if (context.EnumOptions.PackingFormat == EnumPackingFormat.String)
            writer.Write(value.ToString());
        else if (Unsafe.SizeOf<T>() == sizeof(int))
            writer.Write(Unsafe.BitCast<T, int>(value));
        else
            writer.Write(System.Convert.ToInt32(value));
    }

    public override T Read(Format format, FormatReader reader)
    {
        // Case is ignored; an unknown name throws ArgumentException.
        if (format.IsStringFamily)
            return Enum.Parse<T>(System.Text.Encoding.UTF8.GetString(reader.ReadTextBytes(format)), true);
        if (!format.IsNil && !format.IsIntFamily)
            throw Undefined(format, reader);
        var number = numbers.Read(format, reader);
        return Unsafe.SizeOf<T>() == sizeof(int) ? Unsafe.BitCast<int, T>(number) : (T)Enum.ToObject(typeof(T), number);
    }
}
