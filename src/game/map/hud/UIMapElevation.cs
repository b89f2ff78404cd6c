/// <summary>How high the robot stands.</summary>
public class UIMapElevation : Component, IUIMapElevation
{
    Text m_ElevationLabel;

    /// <summary>Colours for slopes that the robot can walk on, that slow it down, and that throw it off.</summary>
    Color m_NormalHeightColor,
        m_SlowHeightColor,
        m_SlipHeightColor;
    int m_Shown = int.MinValue;

    public void Setup(Transform chara, float mapScale) => SetElevation((int)(chara.LocalPosition.Y / mapScale));

    public void SetElevation(int elevation)
    {
        if (elevation == m_Shown)
            return;
        m_Shown = elevation;
        m_ElevationLabel.Value = elevation.ToString();
    }

    public void ApplyNormalHeightColor() => m_ElevationLabel.Color = m_NormalHeightColor;

    public void ApplySlowHeightColor() => m_ElevationLabel.Color = m_SlowHeightColor;

    public void ApplySlipHeightColor() => m_ElevationLabel.Color = m_SlipHeightColor;
}
