using Quorix.Net;

namespace Quorix.Pelloma;

/// <summary>A vector as three numbers of 16 bits, half as long as its floats. The fields hold the bits, the properties convert.</summary>
[LiveData(11)]
public class HalfVector3
{
    [Key(0)]
    public ushort X1;

    [Key(1)]
    public ushort Y1;

    [Key(2)]
    public ushort Z1;

    public HalfVector3() { }

    public HalfVector3(Vector3 value) => Set(value.X, value.Y, value.Z);

    public HalfVector3(float x, float y, float z) => Set(x, y, z);

    public HalfVector3(ushort x, ushort y, ushort z)
    {
        X1 = x;
        Y1 = y;
        Z1 = z;
    }

    public float X
    {
        get => HalfBits.ToFloat(X1);
        set => X1 = HalfBits.From(value);
    }
    public float Y
    {
        get => HalfBits.ToFloat(Y1);
        set => Y1 = HalfBits.From(value);
    }
    public float Z
    {
        get => HalfBits.ToFloat(Z1);
        set => Z1 = HalfBits.From(value);
    }

    public void Set(float x, float y, float z) => (X, Y, Z) = (x, y, z);

    public Vector3 ToVector3() => new(X, Y, Z);

    public override bool Equals(object? other) =>
        other is HalfVector3 vector && (X1, Y1, Z1) == (vector.X1, vector.Y1, vector.Z1);

    public override int GetHashCode() => HashCode.Combine(X1, Y1, Z1);

    /// <summary>Writes the three bit patterns one after another, without an array header.</summary>
    public static void Write(MsgPackWriter writer, HalfVector3 value)
    {
        writer.Write(value.X1);
        writer.Write(value.Y1);
        writer.Write(value.Z1);
    }

    public static HalfVector3 Read(MsgPackReader reader) =>
        new(HalfBits.Next(reader), HalfBits.Next(reader), HalfBits.Next(reader));
}
