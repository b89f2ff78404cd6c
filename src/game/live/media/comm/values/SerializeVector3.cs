/*
 * Keeps a vector's components under the keys 0 to 2 and converts from and to Vector3 without the
 * rounding of HalfVector3.
 */
namespace Quorix.Pelloma;

/// <summary>A vector of three 32-bit floats.</summary>
[LiveData(13)]
public class SerializeVector3
{
    [Key(0)]
    public float X;

    [Key(1)]
    public float Y;

    [Key(2)]
    public float Z;

    public SerializeVector3() { }

    public SerializeVector3(Vector3 value)
        : this(value.X, value.Y, value.Z) { }

    public SerializeVector3(float x, float y, float z) => (X, Y, Z) = (x, y, z);

    public Vector3 ToVector3() => new(X, Y, Z);
}
