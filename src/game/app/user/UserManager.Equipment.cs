using Brevant.Net;

namespace Brevant;

/// <summary>The parts of the user's robot.</summary>
public partial class UserManager
{
    /// <summary>The leg of a robot without one.</summary>
    public const int DEFAULT_LEG_MODEL_ID = 2000001;

    public string? GetCurrentUserEquipmentId(EquipmentType type) => UserCharacter?.PartId(type);

    public UserEquipmentSet? GetUserEquipmentSet(string userEuipmentId) =>
        UserEquipmentSetList?.Find(part => part.UserEquipmentId == userEuipmentId);

    public UserEquipmentSet? GetUserEquipmentSet(EquipmentType type, int equipmentId) =>
        UserEquipmentSetList?.Find(part => part.EquipmentType == type && part.EquipmentId == equipmentId);

    public UserEquipmentSet? GetCurrentUserEquipment(EquipmentType type) =>
        GetCurrentUserEquipmentId(type) is { Length: > 0 } id ? GetUserEquipmentSet(id) : null;

    public Equipment? GetCurrentEquipment(EquipmentType type) =>
        GetCurrentUserEquipment(type) is { } part
            ? MasterDataManager.I.FindEquipment(part.EquipmentType, part.EquipmentId)
            : null;

    public bool IsCurrentParts(EquipmentType type, string userEquipmentId) =>
        GetCurrentUserEquipment(type)?.UserEquipmentId == userEquipmentId;

    /// <summary>0 when the robot has none of this kind; it always has a leg.</summary>
    public int GetCurrentEquipmentModelId(EquipmentType type) =>
        GetCurrentEquipment(type)?.ModelId ?? (type == EquipmentType.Leg ? DEFAULT_LEG_MODEL_ID : 0);

    /// <summary>The colour of the first legs, whichever the robot wears now.</summary>
    public int FirstLegsColor =>
        GetUserEquipmentSet(EquipmentType.Leg, MapPlayerLegDurabilityController.DEFAULT_LEG_EQUIPMENT_ID)
            is { Color: > 0 } painted
            ? painted.Color
            : MasterDataManager.I.GetDefaultColor(RoboBuilder.LEG_COLOR_NO + 1);

    /// <summary>Returns a copy; null without a robot or as long as it has the colours of its pattern.</summary>
    public ColorType[]? GetUserCharacterColors() => RoboBuildParam.ConvertIntToColorType(UserCharacter?.Colors);

    /// <summary>What the robot is built of now; the first robot of a new player before there is one.</summary>
    public RoboBuildParam GetUserRoboParam() =>
        UserCharacter is null
            ? RoboBuildParam.CreateTutorialRoboBuildParam()
            : RoboBuildParam.CreateRoboBuildParam(
                GetCurrentEquipmentModelId(EquipmentType.Body),
                GetCurrentEquipmentModelId(EquipmentType.Leg),
                GetCurrentEquipmentModelId(EquipmentType.Accessory),
                GetCurrentEquipmentModelId(EquipmentType.Eye),
                GetCurrentEquipmentModelId(EquipmentType.Mouth),
                GetCurrentEquipmentModelId(EquipmentType.Backpack),
                GetCurrentEquipmentModelId(EquipmentType.Pattern),
                GetUserCharacterColors(),
                (TextureType)UserCharacter.TextureType
            );

    /// <summary>Gives a robot that was never painted the colours of its pattern.</summary>
    void LoadDefaultColors()
    {
        if (
            UserCharacter is not { Colors: null } character
            || GetCurrentEquipment(EquipmentType.Pattern) is not { } pattern
        )
            return;
        RoboBuilder.LoadPatternDefaultColor(pattern.ModelId, colors => character.Colors = colors);
    }

    public int GetLegAmount(int itemId) => GetUserEquipmentSet(EquipmentType.Leg, itemId)?.Amount ?? 0;

    public void RemoveUserEquipmentSet(UserEquipmentSet part) => UserEquipmentSetList?.Remove(part);

    /// <summary>Removes legs that are worn out.</summary>
    public void ApplyDeleteUserEquipmentsLeg(UserEquipmentSet[] parts)
    {
        foreach (var worn in parts.Where(part => part.EquipmentType == EquipmentType.Leg && part.Durability <= 0))
            UserEquipmentSetList?.RemoveAll(part =>
                part.EquipmentType == EquipmentType.Leg && part.EquipmentId == worn.EquipmentId
            );
    }
}
