/*
 * Keeps a rotation's components as 32-bit floats under the keys 0 to 3 and converts from and to
 * Quaternion.
 */
namespace Quorix.Pelloma;

/// <summary>A rotation with its full floats.</summary>
[LiveData(14)]
public class SerializeQuaternion
{
    [Key(0)]
    public float X;

    [Key(1)]
    public float Y;

    [Key(2)]
    public float Z;

    [Key(3)]
    public float W;

    /// <summary>
    /// Leaves W at 0 as well, so the result is not the identity rotation.
    /// </summary>
    public SerializeQuaternion() { }

    public SerializeQuaternion(Quaternion value)
        : this(value.X, value.Y, value.Z, value.W) { }

    public SerializeQuaternion(float x, float y, float z, float w) => (X, Y, Z, W) = (x, y, z, w);

    public Quaternion ToQuaternion() => new(X, Y, Z, W);
}
