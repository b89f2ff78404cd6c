/// <summary>A row that shows whether the robot wears its part.</summary>
public interface IMapPartsEquipmentListener
{
    void Equip(string userEquipmentId, bool isEquip);

    /// <summary>The robot has taken the part off.</summary>
    void Drop();
}
