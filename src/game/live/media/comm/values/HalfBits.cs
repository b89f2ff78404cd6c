/*
 * Converts between floats and the bits of a Half, such as 1 and 0x3C00, and reads such bits from a
 * stream.
 */
using Quorix.Net;

namespace Quorix.Pelloma;

/// <summary>Floats of 16 bits, kept as their bits.</summary>
static class HalfBits
{
    public static ushort From(float value) => BitConverter.HalfToUInt16Bits((Half)value);

    public static float ToFloat(ushort bits) => (float)BitConverter.UInt16BitsToHalf(bits);

    /// <summary>
    /// Read must succeed before the value may be fetched.
    /// </summary>
    public static ushort Next(MsgPackReader reader) =>
        reader.Read() ? reader.ReadU16() : throw new IndexOutOfRangeException("stream end.");
}
