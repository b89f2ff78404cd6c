/*
 * Handles integers, floating-point numbers and decimals. One generic class serves all integer
 * types, with width and sign deciding which markers each accepts. DoubleHandler takes any integer
 * or float form; FloatHandler reads its own form directly and sends the rest through
 * DoubleHandler, then checks the range. Decimals travel as an array of int, using that type's
 * handler.
 */
using System.Globalization;
using System.Runtime.CompilerServices;

namespace Tidewell.Serialization.MessagePack;

/// <summary>Reads the integer forms up to its own width; the signed ones only when it is signed. Nil is 0, and a number that doesn't fit is an overflow.</summary>
public abstract class IntegerHandler<T> : TypeHandler<T>
    where T : struct, IBinaryInteger<T>, IMinMaxValue<T>
{
    static readonly bool IsSigned = T.MinValue < T.Zero;

    public override T Read(Format format, FormatReader reader)
    {
        // The marker itself holds the number, 0 to 127, which fits even an sbyte.
        if (format.IsPositiveFixInt)
            return T.CreateTruncating(format.Value);
        var size = Unsafe.SizeOf<T>();
        switch (format.Value)
        {
            case Format.Nil:
                return T.Zero;
            // Needs no width check, but an sbyte can't hold 200, so `CreateChecked` throws
            // OverflowException then.
            case Format.UInt8:
                return T.CreateChecked(reader.ReadUInt8());
            // The marker's width counts, not the number: a 5 sent as UInt16 is refused by
            // ByteHandler, although it would fit.
            case Format.UInt16 when size >= 2:
                return T.CreateChecked(reader.ReadUInt16());
            case Format.UInt32 when size >= 4:
                return T.CreateChecked(reader.ReadUInt32());
            case Format.UInt64 when size >= 8:
                return T.CreateChecked(reader.ReadUInt64());
            // Truncating loses nothing in the signed cases, because the guards admit only a T at
            // least as wide as the form. Unsigned types fall through to `Undefined`, even for a
            // positive number.
            case Format.Int8 when IsSigned:
                return T.CreateTruncating(reader.ReadInt8());
            case Format.Int16 when IsSigned && size >= 2:
                return T.CreateTruncating(reader.ReadInt16());
            case Format.Int32 when IsSigned && size >= 4:
                return T.CreateTruncating(reader.ReadInt32());
            case Format.Int64 when IsSigned && size >= 8:
                return T.CreateTruncating(reader.ReadInt64());
        }
        if (IsSigned && format.IsNegativeFixInt)
            return T.CreateTruncating(reader.ReadNegativeFixInt(format));
        throw Undefined(format, reader);
    }

    public override void Write(T value, FormatWriter writer)
    {
        // Widening to 64 bits keeps every value intact. The split by sign is needed because a
        // ulong above long.MaxValue would turn negative as a long.
        if (IsSigned)
            writer.Write(long.CreateTruncating(value));
        else
            writer.Write(ulong.CreateTruncating(value));
    }

    /// <summary>
    /// Used when the value comes in as an object, such as a boxed int for LongHandler. A number out
    /// of range throws OverflowException, and null throws InvalidCastException.
    /// </summary>
    protected override T Convert(object? obj) =>
        obj is T value ? value : (T)System.Convert.ChangeType(obj!, typeof(T), CultureInfo.InvariantCulture);
}

public sealed class SByteHandler : IntegerHandler<sbyte>;

public sealed class ByteHandler : IntegerHandler<byte>;

public sealed class ShortHandler : IntegerHandler<short>;

public sealed class UShortHandler : IntegerHandler<ushort>;

public sealed class IntHandler : IntegerHandler<int>;

public sealed class UIntHandler : IntegerHandler<uint>;

public sealed class LongHandler : IntegerHandler<long>;

public sealed class ULongHandler : IntegerHandler<ulong>;

public sealed class DoubleHandler : TypeHandler<double>
{
    public override void Write(double value, FormatWriter writer) => writer.Write(value);

    /// <summary>
    /// Integers beyond 2^53 may be rounded, as a double has no room for all their digits.
    /// </summary>
    public override double Read(Format format, FormatReader reader) =>
        format.Value switch
        {
            Format.Float64 => reader.ReadFloat64(),
            Format.Float32 => reader.ReadFloat32(),
            Format.Nil => 0,
            <= Format.PositiveFixIntMax => format.Value,
            Format.UInt8 => reader.ReadUInt8(),
            Format.UInt16 => reader.ReadUInt16(),
            Format.UInt32 => reader.ReadUInt32(),
            Format.UInt64 => reader.ReadUInt64(),
            Format.Int8 => reader.ReadInt8(),
            Format.Int16 => reader.ReadInt16(),
            Format.Int32 => reader.ReadInt32(),
            Format.Int64 => reader.ReadInt64(),
            >= Format.NegativeFixIntMin => reader.ReadNegativeFixInt(format),
            _ => throw Undefined(format, reader),
        };
}

public sealed class FloatHandler : TypeHandler<float>
{
    readonly DoubleHandler doubles = new();

    public override void Write(float value, FormatWriter writer) => writer.Write(value);

    public override float Read(Format format, FormatReader reader)
    {
        if (format.IsFloat32)
            return reader.ReadFloat32();
        // Checked here, so that the error names this handler and not the inner one.
        if (!format.IsNil && !format.IsFloat64 && !format.IsIntFamily)
            throw Undefined(format, reader);
        var value = doubles.Read(format, reader);
        // Infinity is let through on purpose of the first test: it is greater than float.MaxValue
        // but has a float form of its own. A finite 1e39 has none and throws.
        if (double.IsFinite(value) && value > float.MaxValue)
            throw new InvalidCastException($"{value} is too big for a float");
        if (double.IsFinite(value) && value < float.MinValue)
            throw new InvalidCastException($"{value} is too small for a float");
        // Precision may still be lost: 16777217 becomes 16777216.
        return (float)value;
    }
}

/// <summary>Four integers: the low, middle and high part of the number, then its sign and scale.</summary>
public sealed class DecimalHandler(SerializationContext context) : TypeHandler<decimal>
{
    /// <summary>
    /// Fetched on first use, so a handler set for int[] before then is the one used.
    /// </summary>
    TypeHandler<int[]>? words;
    TypeHandler<int[]> Words => words ??= context.TypeHandlers.Get<int[]>();

    /// <summary>
    /// The constructor accepts only four integers with a valid last one. Nil therefore fails too,
    /// whether it was read as an empty array or as null.
    /// </summary>
    public override decimal Read(Format format, FormatReader reader) => new(Words.Read(format, reader));

    /// <summary>
    /// 1.5 is written as 15, 0, 0, 65536: the digits, then the scale of 1 in bits 16 to 23.
    /// </summary>
    public override void Write(decimal value, FormatWriter writer) => Words.Write(decimal.GetBits(value), writer);
}
