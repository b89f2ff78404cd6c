namespace Brevant;

/// The name of a wide road. It lies along it, and can be read from where the player looks.
public class MapRoadLabel : MapLabelCommon
{
    float m_Along;

    /// `rotation` lays the text along the road.
    public void Turn(Quaternion rotation)
    {
        m_Along = Rotations.ToAngles(rotation).Y;
        Transform.Angles = new(90, m_Along, 0);
    }

    public override void UpdateTargetCamera(Transform camera)
    {
        float off = MathF.IEEERemainder(m_Along - camera.Angles.Y, 360);
        Transform.Angles = new(90, MathF.Abs(off) > 90 ? m_Along + 180 : m_Along, 0);
    }
}
