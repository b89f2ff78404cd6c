using Brevant.Net;

/// <summary>The panel beside the robot that shows its condition.</summary>
public interface IMapPlayerUIListener
{
    /// <summary>Takes screen coordinates.</summary>
    void UpdatePos(Vector3 position);
    void ShowStatus(bool isShow);
    void UpdateStamina();
    void UpdateDurability(float durability);
    void OnChangeLegParts(UserEquipmentSet? leg);
}
