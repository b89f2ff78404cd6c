/// A row that shows whether the robot wears its part.
public interface IMapPartsEquipmentListener
{
    void Equip(string userEquipmentId, bool isEquip);

    /// The robot has taken the part off.
    void Drop();
}
