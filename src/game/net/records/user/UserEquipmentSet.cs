namespace Brevant.Net;

/// <summary>A part of the robot that the user owns.</summary>
[Serializable]
public class UserEquipmentSet
{
    public EquipmentType EquipmentType;
    public int EquipmentId;
    public string UserEquipmentId;
    public int Durability;
    public int Amount;
    public int Color;
    public bool IsNew;

    /// <summary>The part's master record.</summary>
    public Equipment? Equipment() => MasterDataManager.I.FindEquipment(EquipmentType, EquipmentId);
}

public enum EquipmentType
{
    Body = 1,
    Leg = 2,
    Accessory = 3,
    Eye = 4,
    Mouth = 5,
    Backpack = 6,
    Pattern = 7,
}
