namespace Quorix.Pelloma.Media;

/// A performer's posture.
[LiveData(202)]
public class PoseMediaData : MediaTrackData
{
    [Key(100)]
    public HalfVector3 BodyPosition;

    [Key(101)]
    public HalfQuaternion BodyRotation;

    /// The bits of a `Half` for each muscle.
    [Key(102)]
    public ushort[] Muscles;
}

[LiveData(208)]
public class AnimatorMediaData : MediaTrackData
{
    [Key(101)]
    public string StateName;
}
