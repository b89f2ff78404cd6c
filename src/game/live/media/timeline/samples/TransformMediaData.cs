/*
 * Holds samples of an object's position, scale and rotation at half precision, and of a camera's
 * Fovy as a full float.
 */
namespace Quorix.Pelloma.Media;

[LiveData(203)]
public class TransformMediaData : MediaTrackData
{
    [Key(100)]
    public HalfVector3 Position;

    [Key(101)]
    public HalfVector3 Scale;

    [Key(102)]
    public HalfQuaternion Rotation;
}

/// <summary>A transform that only moves on smoothly within the same group.</summary>
[LiveData(224)]
public class TransformGroupMediaData : MediaTrackData
{
    [Key(100)]
    public HalfVector3 Position;

    [Key(101)]
    public HalfVector3 Scale;

    [Key(102)]
    public HalfQuaternion Rotation;

    /// <summary>
    /// Follows the same keys 100 to 102 as in TransformMediaData. The classes aren't related by
    /// inheritance, so code for one doesn't accept the other.
    /// </summary>
    [Key(103)]
    public int Group;
}

[LiveData(132)]
public class CameraMediaData : MediaTrackData
{
    [Key(100)]
    public float Fovy;
}
