using Brevant.Net;

/// <summary>The plate beside the robot that shows how it is.</summary>
public interface IMapPlayerUIListener
{
    /// <summary>A point of the screen.</summary>
    void UpdatePos(Vector3 position);
    void ShowStatus(bool isShow);
    void UpdateStamina();
    void UpdateDurability(float durability);
    void OnChangeLegParts(UserEquipmentSet? leg);
}
