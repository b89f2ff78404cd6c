/*
 * Stores a colour's channels as the bits of 16-bit floats and converts them through HalfBits on
 * access. The ushort fields are the only state, which the float properties, equality and
 * serialization share. Write and Read must keep the order R, G, B, A, since the stream does not
 * name the values.
 */
using Quorix.Net;

namespace Quorix.Pelloma;

/// <summary>A colour as four numbers of 16 bits, like `HalfVector3`.</summary>
[LiveData(15)]
public class HalfColor
{
    [Key(0)]
    public ushort R1;

    [Key(1)]
    public ushort G1;

    [Key(2)]
    public ushort B1;

    [Key(3)]
    public ushort A1;

    public HalfColor() { }

    public HalfColor(Color value)
        : this(value.R, value.G, value.B, value.A) { }

    /// <summary>
    /// Assigns through the properties, which round: 0.1 comes back as about 0.09998.
    /// </summary>
    public HalfColor(float r, float g, float b, float a) => (R, G, B, A) = (r, g, b, a);

    /// <summary>
    /// Takes raw bits. Integer literals choose this overload too: 1 stores the bit pattern 1,
    /// almost 0, whereas 1f stores 0x3C00.
    /// </summary>
    public HalfColor(ushort r, ushort g, ushort b, ushort a)
    {
        R1 = r;
        G1 = g;
        B1 = b;
        A1 = a;
    }

    public float R
    {
        get => HalfBits.ToFloat(R1);
        set => R1 = HalfBits.From(value);
    }
    public float G
    {
        get => HalfBits.ToFloat(G1);
        set => G1 = HalfBits.From(value);
    }
    public float B
    {
        get => HalfBits.ToFloat(B1);
        set => B1 = HalfBits.From(value);
    }
    public float A
    {
        get => HalfBits.ToFloat(A1);
        set => A1 = HalfBits.From(value);
    }

    public Color ToColor() => new(R, G, B, A);

    public override bool Equals(object? other) =>
        other is HalfColor color && (R1, G1, B1, A1) == (color.R1, color.G1, color.B1, color.A1);

    /// <summary>
    /// Follows the mutable fields, so a colour must not change while it is a dictionary key.
    /// </summary>
    public override int GetHashCode() => HashCode.Combine(R1, G1, B1, A1);

    /// <summary>Writes the four bit patterns one after another, without an array header.</summary>
    public static void Write(MsgPackWriter writer, HalfColor value)
    {
        writer.Write(value.R1);
        writer.Write(value.G1);
        writer.Write(value.B1);
        writer.Write(value.A1);
    }

    public static HalfColor Read(MsgPackReader reader) =>
        new(HalfBits.Next(reader), HalfBits.Next(reader), HalfBits.Next(reader), HalfBits.Next(reader));
}
