using Brevant;
using Brevant.Net;

/// <summary>How long the robot's legs will last, in the colour of their grade. When little is left, another bar shows it.</summary>
public class UIMapDurability : Component
{
    float m_DangerRate = 0.2f;
    Text m_GradeText;
    Image m_GaugeImage;
    Image m_GaugeImageDying;
    int m_DurabilityMax;

    public void Init()
    {
        if (MapConstant.Get("StaminaDangerRate", 0) is > 0 and var rate)
            m_DangerRate = rate;
        ChangeParts(UserManager.I.GetCurrentEquipment(EquipmentType.Leg));
    }

    /// <summary>Shows nothing for null, and for legs that last for ever.</summary>
    public void ChangeParts(Equipment? leg)
    {
        m_DurabilityMax = leg?.Durability ?? 0;
        m_GradeText.Value = leg is null ? "" : $"{leg.DurabilityGrade}";
        m_GradeText.Color = m_GaugeImage.Color = Color.TryParse(
            leg?.DurabilityGrade.GetMessageArg("Color") ?? "",
            out var color
        )
            ? color
            : Color.White;
        UpdateGauge();
    }

    public void UpdateGauge()
    {
        Object.ActiveSelf = m_DurabilityMax > 0;
        if (m_DurabilityMax > 0 && UserManager.I.GetCurrentUserEquipment(EquipmentType.Leg) is { } worn)
            SetSprite((float)worn.Durability / m_DurabilityMax);
    }

    void SetSprite(float rate)
    {
        m_GaugeImage.FillAmount = m_GaugeImageDying.FillAmount = rate;
        m_GaugeImage.Object.ActiveSelf = rate > m_DangerRate;
        m_GaugeImageDying.Object.ActiveSelf = rate <= m_DangerRate;
    }
}
