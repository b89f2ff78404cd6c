/*
 * Passes the player's stamina and leg wear on to two gauges, and switches either gauge or the
 * whole display on and off.
 */
using Brevant.Net;

/// <summary>Shows the robot's strength, and how worn its legs are.</summary>
public class UIMapPlayerStatus : Component, IMapPlayerUIListener
{
    SceneObject m_Root;
    UIMapStamina m_UIStamina;
    UIMapDurabilityMain m_UIDurabilityMain;

    public void Init(IMapPlayerStamina stamina) => m_UIStamina.Init(stamina);

    public void ActivateStamina(bool isActive) => m_UIStamina.Object.ActiveSelf = isActive;

    /// <summary>
    /// `IsOfUse` is asked at this moment; a gauge that isn't of use stays hidden even when
    /// activated.
    /// </summary>
    public void ActivateDurabiity(bool isActive) =>
        m_UIDurabilityMain.Object.ActiveSelf = isActive && m_UIDurabilityMain.IsOfUse;

    public void UpdatePos(Vector3 position) { }

    public void ShowStatus(bool isShow)
    {
        // The root may already be destroyed when this is called.
        if (m_Root.Exists())
            m_Root.ActiveSelf = isShow;
    }

    public void UpdateStamina() => m_UIStamina.UpdateGauge();

    public void UpdateDurability(float durability) => m_UIDurabilityMain.UpdateGauge(durability);

    public void OnChangeLegParts(UserEquipmentSet? leg) => m_UIDurabilityMain.OnChangeLegParts(leg);
}
