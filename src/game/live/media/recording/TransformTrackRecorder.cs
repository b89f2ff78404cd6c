/*
 * Samples an object's position, scale and rotation every 0.2 seconds at most, for as long as the
 * target given to `Setup` exists. Each recorder reuses one data object, whose fields also serve as
 * the previous sample to compare with. The revision rises only on a difference, but unchanged
 * samples are recorded too. The second recorder treats the group's number as one more such value.
 */
namespace Quorix.Pelloma.Media;

/// <summary>Records an object's transform.</summary>
public sealed class TransformTrackRecorder : SamplingTrackRecorder
{
    readonly TransformMediaData m_Data = new();
    Transform? m_Target;

    public void Setup(Transform target) => m_Target = target;

    protected override void OnSamplingRecord()
    {
        if (!m_Target.Exists())
            return;
        var (position, scale, rotation) = (
            new HalfVector3(m_Target.Position),
            new HalfVector3(m_Target.LocalScale),
            new HalfQuaternion(m_Target.Rotation)
        );
        // The comparison must come before the assignments below, which overwrite the previous
        // sample. It uses the packed values, so a movement too small for half precision keeps the
        // revision.
        if (!position.Equals(m_Data.Position) || !scale.Equals(m_Data.Scale) || !rotation.Equals(m_Data.Rotation))
            m_Data.Revision++;
        m_Data.Position = position;
        m_Data.Scale = scale;
        m_Data.Rotation = rotation;
        Record(m_Data);
    }
}

/// <summary>Records an object's transform and the number of its group. Players don't interpolate between different groups.</summary>
public sealed class TransformGroupTrackRecorder : SamplingTrackRecorder
{
    readonly TransformGroupMediaData m_Data = new();
    Transform? m_Target;
    TransformGroup? m_Group;

    public void Setup(Transform target, TransformGroup? group)
    {
        m_Target = target;
        m_Group = group;
    }

    protected override void OnSamplingRecord()
    {
        if (!m_Target.Exists())
            return;
        // Without a group the last number is kept, so its absence alone doesn't count as a change.
        var (position, scale, rotation, group) = (
            new HalfVector3(m_Target.Position),
            new HalfVector3(m_Target.LocalScale),
            new HalfQuaternion(m_Target.Rotation),
            m_Group?.Group ?? m_Data.Group
        );
        // A new group counts even if the object stands still: at revision 7, a change from group 1
        // to 2 gives 8.
        if (
            !position.Equals(m_Data.Position)
            || !scale.Equals(m_Data.Scale)
            || !rotation.Equals(m_Data.Rotation)
            || group != m_Data.Group
        )
            m_Data.Revision++;
        m_Data.Position = position;
        m_Data.Scale = scale;
        m_Data.Rotation = rotation;
        m_Data.Group = group;
        Record(m_Data);
    }
}
