/*
 * Declares the tracks for an object with its initial pose, for a list of scenes and for the
 * camera.
 */
namespace Quorix.Pelloma.Media;

[LiveData(114)]
public class ObjectTrackInfo : TrackInfo
{
    [Key(101)]
    public string ObjID;

    [Key(102)]
    public int Flag;

    /// <summary>
    /// Kept as 16-bit floats, which hold every whole number exactly only up to 2048.
    /// </summary>
    [Key(103)]
    public HalfVector3 InitialPosition;

    [Key(104)]
    public HalfQuaternion InitialRotation;

    [Key(105)]
    public bool WithTransition;

    [Key(106)]
    public HalfVector3 InitialScale;
}

[LiveData(116)]
public class SceneTrackInfo : TrackInfo
{
    [Key(100)]
    public List<string> SceneList;
}

[LiveData(118)]
public class CameraTrackInfo : TrackInfo
{
    [Key(100)]
    public int Fovy;

    [Key(101)]
    public bool WithTransition;
}
