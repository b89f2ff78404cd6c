/// <summary>Ten steps of strength: green, then yellow, then red.</summary>
public class UIMapStamina : Component
{
    Box m_GaugeRoot;
    Sprite m_MeterGreenSpriteRef;
    Sprite m_MeterYellowSpriteRef;
    Sprite m_MeterRedSpriteRef;
    readonly Image[] m_StaminaMeters = new Image[10];
    IMapPlayerStamina? m_Stamina;

    public void Init(IMapPlayerStamina stamina)
    {
        // The gauge needs children named Stamina0 to Stamina9, because the loop looks each one up
        // by its index.
        for (var i = 0; i < m_StaminaMeters.Length; i++)
            m_StaminaMeters[i] = m_GaugeRoot.Object.Find("Stamina" + i)!.Get<Image>()!;
        m_Stamina = stamina;
    }

    public void UpdateGauge()
    {
        // Calls that come before Init change nothing.
        if (m_Stamina is null)
            return;
        var rate = m_Stamina.Amount / m_Stamina.Limit;
        // The added 1 keeps a step lit for the smallest remainder: 0.05 gives 1 and 0.5 gives 6. A
        // full gauge gives 11, which simply lights all ten.
        var steps = rate <= 0 ? 0 : (int)(rate * m_StaminaMeters.Length) + 1;
        // The higher limit is tested first, so yellow can appear only while CautionRate is above
        // DangerRate.
        var sprite =
            rate >= m_Stamina.CautionRate.Value ? m_MeterGreenSpriteRef
            : rate >= m_Stamina.DangerRate.Value ? m_MeterYellowSpriteRef
            : m_MeterRedSpriteRef;
        for (var i = 0; i < m_StaminaMeters.Length; i++)
        {
            m_StaminaMeters[i].Sprite = sprite;
            m_StaminaMeters[i].Object.ActiveSelf = i < steps;
        }
    }
}
