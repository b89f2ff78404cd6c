/*
 * Carries avatar motion as media records: body pose with muscles, animator state, per-bone render
 * data and blend shapes.
 */
namespace Quorix.Pelloma.Media.Old;

using Quorix.Pelloma.Old;

[OldLiveData(202)]
public class PoseMediaData : MediaTrackData
{
    [Key(100)]
    public HalfVector3 BodyPosition;

    [Key(101)]
    public HalfQuaternion BodyRotation;

    /// <summary>
    /// The values carry no names, so each is identified only by its position and the order must not
    /// change.
    /// </summary>
    [Key(102)]
    public ushort[] Muscles;
}

[OldLiveData(208)]
public class AnimatorMediaData : MediaTrackData
{
    [Key(101)]
    public string StateName;
}

[OldLiveData(214)]
public class AvatarRenderMediaData : MediaTrackData
{
    [Key(100)]
    public List<AvatarRenderData> DataList;
}

[OldLiveData(220)]
public class BlendShapeMediaData : MediaTrackData
{
    [Key(101)]
    public ushort[] BlandShapes;
}
