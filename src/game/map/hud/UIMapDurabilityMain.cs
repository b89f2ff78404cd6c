using Brevant;
using Brevant.Net;

/// <summary>How long the robot's legs will last.</summary>
public class UIMapDurabilityMain : Component
{
    Image m_Gauge;
    int m_DurabilityMax;

    /// <summary>Some legs last for ever, and have no gauge.</summary>
    public bool IsOfUse => m_DurabilityMax > 0;

    public void OnChangeLegParts(UserEquipmentSet? leg)
    {
        m_DurabilityMax = leg is null
            ? 0
            : MasterDataManager.I.FindEquipment(leg.EquipmentType, leg.EquipmentId)?.Durability ?? 0;
        Object.ActiveSelf = IsOfUse;
        UpdateGauge(leg?.Durability ?? 0);
    }

    public void UpdateGauge(float durability) =>
        m_Gauge.FillAmount = m_DurabilityMax <= 0 ? 1 : Math.Clamp(durability / m_DurabilityMax, 0, 1);
}
