using Brevant.Net;

/// The plate beside the robot that shows how it is.
public interface IMapPlayerUIListener
{
    /// A point of the screen.
    void UpdatePos(Vector3 position);
    void ShowStatus(bool isShow);
    void UpdateStamina();
    void UpdateDurability(float durability);
    void OnChangeLegParts(UserEquipmentSet? leg);
}
