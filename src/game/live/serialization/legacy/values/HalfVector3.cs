/*
 * Holds a vector, a quaternion and a colour as unsigned 16-bit components. Nothing here converts
 * them, so a reader has to turn the ushorts into numbers before calculating with them.
 */
namespace Quorix.Pelloma.Old;

[OldLiveData(11)]
public class HalfVector3
{
    [Key(0)]
    public ushort X1;

    [Key(1)]
    public ushort Y1;

    [Key(2)]
    public ushort Z1;
}

[OldLiveData(12)]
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
}

[OldLiveData(15)]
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
}
