/*
 * Carries position, scale and rotation as media records, alone or with a group number, and a
 * camera's Fovy.
 */
namespace Quorix.Pelloma.Media.Old;

using Quorix.Pelloma.Old;

[OldLiveData(203)]
public class TransformMediaData : MediaTrackData
{
    [Key(100)]
    public HalfVector3 Position;

    [Key(101)]
    public HalfVector3 Scale;

    [Key(102)]
    public HalfQuaternion Rotation;
}

/// <summary>
/// Repeats the fields of TransformMediaData instead of inheriting them, so a change to one does not
/// reach the other.
/// </summary>
[OldLiveData(224)]
public class TransformGroupMediaData : MediaTrackData
{
    [Key(100)]
    public HalfVector3 Position;

    [Key(101)]
    public HalfVector3 Scale;

    [Key(102)]
    public HalfQuaternion Rotation;

    [Key(103)]
    public int Group;
}

[OldLiveData(132)]
public class CameraMediaData : MediaTrackData
{
    [Key(100)]
    public float Fovy;
}
