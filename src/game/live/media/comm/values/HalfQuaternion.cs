/*
 * Stores a rotation's components as the bits of 16-bit floats, a quarter of the precision-free
 * size of doubles and half that of floats. Values given as floats pass through Set and the
 * properties, which convert them, while the ushort constructor and Read fill the fields directly.
 * Write and Read must agree on the order X, Y, Z, W.
 */
using Quorix.Net;

namespace Quorix.Pelloma;

/// <summary>A rotation as four numbers of 16 bits, like `HalfVector3`.</summary>
[LiveData(12)]
public class HalfQuaternion
{
    [Key(0)]
    public ushort X1;

    [Key(1)]
    public ushort Y1;

    [Key(2)]
    public ushort Z1;

    [Key(3)]
    public ushort W1;

    /// <summary>
    /// Leaves all components at 0, which is no rotation; the identity needs W = 1.
    /// </summary>
    public HalfQuaternion() { }

    public HalfQuaternion(Quaternion value) => Set(value.X, value.Y, value.Z, value.W);

    public HalfQuaternion(float x, float y, float z, float w) => Set(x, y, z, w);

    public HalfQuaternion(ushort x, ushort y, ushort z, ushort w)
    {
        X1 = x;
        Y1 = y;
        Z1 = z;
        W1 = w;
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
    public float W
    {
        get => HalfBits.ToFloat(W1);
        set => W1 = HalfBits.From(value);
    }

    public void Set(float x, float y, float z, float w) => (X, Y, Z, W) = (x, y, z, w);

    /// <summary>
    /// Each component was rounded on its own and nothing normalizes here, so the length can differ
    /// slightly from 1.
    /// </summary>
    public Quaternion ToQuaternion() => new(X, Y, Z, W);

    /// <summary>
    /// Compares bits, not rotations: q and -q turn alike but are unequal here.
    /// </summary>
    public override bool Equals(object? other) =>
        other is HalfQuaternion rotation && (X1, Y1, Z1, W1) == (rotation.X1, rotation.Y1, rotation.Z1, rotation.W1);

    public override int GetHashCode() => HashCode.Combine(X1, Y1, Z1, W1);

    /// <summary>Writes the four bit patterns one after another, without an array header.</summary>
    public static void Write(MsgPackWriter writer, HalfQuaternion value)
    {
        writer.Write(value.X1);
        writer.Write(value.Y1);
        writer.Write(value.Z1);
        writer.Write(value.W1);
    }

    /// <summary>
    /// Arguments are evaluated from left to right, which matches Write, and their ushort type
    /// selects the constructor for raw bits.
    /// </summary>
    public static HalfQuaternion Read(MsgPackReader reader) =>
        new(HalfBits.Next(reader), HalfBits.Next(reader), HalfBits.Next(reader), HalfBits.Next(reader));
}
