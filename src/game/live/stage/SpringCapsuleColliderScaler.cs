/// <summary>
/// Makes the collider of a limb thinner as the limb folds, so that hair and cloth aren't thrown off a bent knee or elbow.
/// Angles are those between the two segments, in degrees.
/// </summary>
public class SpringCapsuleColliderScaler : Component
{
    public float updateSec = .1f;
    public Transform? targetBoneStart1,
        targetBoneEnd1,
        targetBoneStart2,
        targetBoneEnd2;

    /// <summary>At this angle and above, the collider has its full radius; at `minAngle` and below, `minRadius`.</summary>
    public float maxAngle;
    public float minAngle;
    public float minRadius;

    SwingCollider? targetCollider;
    float sec,
        minAngleCos,
        maxAngleCos,
        maxRadius;

    protected override void OnCreated()
    {
        targetCollider = Object.Get<SwingCollider>();
        if (
            targetCollider is null
            || !targetBoneStart1.Exists()
            || !targetBoneEnd1.Exists()
            || !targetBoneStart2.Exists()
            || !targetBoneEnd2.Exists()
        )
        {
            RemoveSelf();
            return;
        }
        maxRadius = targetCollider.Radius;
        minAngleCos = MathF.Cos(float.DegreesToRadians(minAngle));
        maxAngleCos = MathF.Cos(float.DegreesToRadians(maxAngle));
    }

    protected override void OnFrame()
    {
        sec += Clock.Delta;
        if (sec < updateSec)
            return;
        sec -= updateSec;
        var fold = Vector3.Dot(
            (targetBoneEnd1!.Position - targetBoneStart1!.Position).Unit(),
            (targetBoneEnd2!.Position - targetBoneStart2!.Position).Unit()
        );
        targetCollider!.Radius = float.Lerp(
            maxRadius,
            minRadius,
            (Math.Clamp(fold, maxAngleCos, minAngleCos) - maxAngleCos) / (minAngleCos - maxAngleCos)
        );
    }
}
