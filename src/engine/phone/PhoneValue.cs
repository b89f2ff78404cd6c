/*
 * Packs a bool, a number or a reference into one 64-bit field, with no record of which kind it
 * was. The implicit operators and Of write it, the properties and As read it, so the reader must
 * know the type that was written. Objects travel as numbers from PhoneReferences.
 */
namespace Engine;

/// <summary>One argument or result: read it as what it was written as.</summary>
public struct PhoneValue
{
    public long Bits;

    public static implicit operator PhoneValue(bool value) => new() { Bits = value ? 1 : 0 };

    public static implicit operator PhoneValue(int value) => new() { Bits = value };

    public static implicit operator PhoneValue(long value) => new() { Bits = value };

    /// <summary>
    /// Keeps the bit pattern, not the number: 1f is stored as 0x3F800000, and Float reads it back
    /// from the low 32 bits.
    /// </summary>
    public static implicit operator PhoneValue(float value) => new() { Bits = BitConverter.SingleToInt32Bits(value) };

    public static implicit operator PhoneValue(double value) => new() { Bits = BitConverter.DoubleToInt64Bits(value) };

    public readonly bool Bool => Bits != 0;
    public readonly int Int => (int)Bits;
    public readonly float Float => BitConverter.Int32BitsToSingle((int)Bits);
    public readonly double Double => BitConverter.Int64BitsToDouble(Bits);
    public readonly nint Reference => (nint)Bits;

    /// <summary>Numbers by their value, all others by a new reference.</summary>
    internal static PhoneValue Of(object? value) =>
        value switch
        {
            bool flag => flag,
            byte number => (int)number,
            sbyte number => (int)number,
            char letter => (int)letter,
            short number => (int)number,
            int number => number,
            long number => number,
            float number => number,
            double number => number,
            _ => new PhoneValue { Bits = PhoneReferences.Add(value) },
        };

    /// <summary>
    /// A type that isn't listed is read as a reference: 0 gives null, and a deleted one throws.
    /// Reading doesn't delete the reference.
    /// </summary>
    internal readonly object? As(Type type) =>
        type == typeof(bool) ? Bool
        : type == typeof(byte) ? (byte)Bits
        : type == typeof(sbyte) ? (sbyte)Bits
        : type == typeof(char) ? (char)Bits
        : type == typeof(short) ? (short)Bits
        : type == typeof(int) ? Int
        : type == typeof(long) ? Bits
        : type == typeof(float) ? Float
        : type == typeof(double) ? Double
        : PhoneReferences.Get(Reference);
}
