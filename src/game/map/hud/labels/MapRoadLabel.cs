namespace Brevant;

/// <summary>The name of a wide road. It lies along the road, turned so that the player can read it.</summary>
public class MapRoadLabel : MapLabelCommon
{
    /// <summary>The name shows within so many world units from the camera.</summary>
    public float DistanceNear = 30;

    float m_Along;

    /// <summary>`rotation` lays the text along the road.</summary>
    public void Turn(Quaternion rotation)
    {
        m_Along = Rotations.ToAngles(rotation).Y;
        Transform.Angles = new(90, m_Along, 0);
    }

    public override void UpdateTargetCamera(Transform camera)
    {
        var off = MathF.IEEERemainder(m_Along - camera.Angles.Y, 360);
        Transform.Angles = new(90, MathF.Abs(off) > 90 ? m_Along + 180 : m_Along, 0);
        Show(((camera.Position - Transform.Position) with { Y = 0 }).Length() < DistanceNear);
    }
}
