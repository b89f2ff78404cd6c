/*
 * Describes object, scene, camera and grab tracks: an initial transform, a scene list, camera
 * settings and a grab with its offsets.
 */
namespace Quorix.Pelloma.Media.Old;

using Quorix.Pelloma.Old;

[OldLiveData(114)]
public class ObjectTrackInfo : TrackInfo
{
    [Key(101)]
    public string ObjID;

    [Key(102)]
    public int Flag;

    [Key(103)]
    public HalfVector3 InitialPosition;

    [Key(104)]
    public HalfQuaternion InitialRotation;

    [Key(105)]
    public bool WithTransition;

    [Key(106)]
    public HalfVector3 InitialScale;
}

[OldLiveData(116)]
public class SceneTrackInfo : TrackInfo
{
    [Key(100)]
    public List<string> SceneList;
}

[OldLiveData(118)]
public class CameraTrackInfo : TrackInfo
{
    /// <summary>
    /// An int here but a float in CameraMediaData, so copying from there needs a cast that drops
    /// the fraction: 60.5 becomes 60.
    /// </summary>
    [Key(100)]
    public int Fovy;

    [Key(101)]
    public bool WithTransition;
}

[OldLiveData(127)]
public class GrabTrackInfo : TrackInfo
{
    [Key(101)]
    public string GrabbedObject;

    [Key(102)]
    public int HandID;

    [Key(103)]
    public HalfVector3 PositionOffset;

    [Key(104)]
    public HalfQuaternion RotateOffset;

    [Key(105)]
    public bool IsGrab;
}
