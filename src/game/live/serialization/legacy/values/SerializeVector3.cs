/*
 * Holds a vector and a quaternion as plain floats. A new SerializeQuaternion is all zeros, which
 * is not the identity rotation.
 */
namespace Quorix.Pelloma.Old;

[OldLiveData(13)]
public class SerializeVector3
{
    [Key(0)]
    public float X;

    [Key(1)]
    public float Y;

    [Key(2)]
    public float Z;
}

[OldLiveData(14)]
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
}
