/*
 * Describes robot parts in one flat class that serves legs, accessories, patterns and the rest, so
 * which fields matter depends on EquipmentType. The InTable strings list field names of the class
 * by table, and the compiler does not check them when a field is renamed. The static helpers
 * chain: ConvertCommonItemTypeToEquipmentType turns an item type into a part type, and
 * GetEquipmentIconPath turns that into a folder. A Color item becomes Pattern and leads to
 * Textures/Map/Custom/Patterns, while an unlisted item becomes Body and leads to null.
 */
namespace Brevant.Net;

/// <summary>A part of the robot.</summary>
[Serializable]
[InTable("robot_legs", "EquipmentId Durability SpeedForRoad SpeedForPath SpeedForGrass SpeedForRailroad SpeedForWater")]
[InTable("robot_legs", "SpeedLimit SpeedRangeMinCoef Elevation DistanceForWater Flexibility")]
[InTable("robot_parts", "EquipmentType EquipmentId AdditionalCapacity")]
[InTable("robot_parts", "AdditionalLoadDistance AdditionalLoadDistanceGrade")]
public class Equipment
{
    public EquipmentType EquipmentType;
    public int EquipmentId;
    public int GroupNo;
    public int ModelId;
    public string Name;
    public string Description;
    public int Level;
    public int Durability;
    /// <summary>
    /// Stored beside Durability, not derived from it, so changing the number leaves the grade as it
    /// was. The other grades work the same way.
    /// </summary>
    public AlphabeticalGrade DurabilityGrade;
    public int SpeedLimit;
    public int SpeedRangeMinCoef;
    public int SpeedForRoad;
    public int SpeedForPath;
    public int SpeedForGrass;
    public int SpeedForRailroad;
    public int SpeedForWater;
    public AlphabeticalGrade SpeedGrade;
    public float Flexibility;
    public AlphabeticalGrade FlexibilityGrade;
    public int Elevation;
    public AlphabeticalGrade ElevationGrade;
    public float AdditionalLoadDistance;
    public AlphabeticalGrade AdditionalLoadDistanceGrade;
    public SymbolicGrade OnRoadGrade;
    public SymbolicGrade OffRoadGrade;
    public SymbolicGrade RailroadGrade;
    public SymbolicGrade WaterGrade;
    public int DistanceForWater;
    public int Degree;
    public int EffectGroupNo;
    /// <summary>
    /// A plain int, though the namespace also has an enum called UnlockType. Inside this class the
    /// bare name means the field.
    /// </summary>
    public int UnlockType;
    public int UnlockValue;
    public int AdditionalCapacity;
    public bool DefaultBodyFlag;
    public DateTime StartAt;
    public DateTime EndAt;

    /// <summary>The constant of the master data that says what a backpack holds.</summary>
    public const string BACKPACK_DEFAULT_CAPACITY_KEY = "BackpackBaseCapacity";
    /// <summary>
    /// Ends with a slash because the folder names below are appended to it directly.
    /// </summary>
    public const string PARTS_ICON_PATH = "Textures/Map/Custom/";
    public const string LOWER_NAME = "LowerParts";
    public const string ACCESSORY_NAME = "Accessories";
    public const string PATTERN_NAME = "Patterns";
    public const int JET_MODEL_ID = 9000001;
    public const int JETITEM_MODEL_ID = 6000025;

    /// <summary>The folder of the icons of a kind of part; bodies have none.</summary>
    public static string? GetEquipmentIconPath(EquipmentType type) =>
        type switch
        {
            EquipmentType.Leg => PARTS_ICON_PATH + LOWER_NAME,
            EquipmentType.Accessory or EquipmentType.Eye or EquipmentType.Mouth or EquipmentType.Backpack =>
                PARTS_ICON_PATH + ACCESSORY_NAME,
            EquipmentType.Pattern => PARTS_ICON_PATH + PATTERN_NAME,
            _ => null,
        };

    /// <summary>Converts the type. A colour is a pattern; any other item counts as a body.</summary>
    public static EquipmentType ConvertCommonItemTypeToEquipmentType(CommonItemType commonItemType) =>
        commonItemType switch
        {
            CommonItemType.Leg => EquipmentType.Leg,
            CommonItemType.Accessory => EquipmentType.Accessory,
            CommonItemType.Eye => EquipmentType.Eye,
            CommonItemType.Mouth => EquipmentType.Mouth,
            CommonItemType.Backpack => EquipmentType.Backpack,
            CommonItemType.Pattern or CommonItemType.Color => EquipmentType.Pattern,
            _ => EquipmentType.Body,
        };

    /// <summary>0 until the constants have arrived.</summary>
    public static int BackpackDefaultCapacity =>
        MasterDataManager.IsValid() ? (int)MasterDataManager.I.GetTmpDataFromKey(BACKPACK_DEFAULT_CAPACITY_KEY) : 0;
}

/// <summary>A kind of part.</summary>
[Serializable]
public class EquipmentInfo
{
    public EquipmentType EquipmentType;
    public string Name;
    public bool Removable;
    public bool MultiplePossession;
    /// <summary>
    /// Unsigned: taking a larger uint away from it wraps round to a huge number instead of going
    /// below zero.
    /// </summary>
    public uint MaxPossessionNum;
    public DateTime StartAt;
    public DateTime EndAt;
}

/// <summary>
/// Numbers rise with the grade, so grades can be compared: S is 6 and beats A at 5. An unset field
/// holds 0, which is no grade and sorts below E.
/// </summary>
public enum AlphabeticalGrade
{
    E = 1,
    D = 2,
    C = 3,
    B = 4,
    A = 5,
    S = 6,
}

/// <summary>
/// Runs from 1 to 3, so it cannot be cast to or from AlphabeticalGrade: Nijumaru would come out as
/// C.
/// </summary>
public enum SymbolicGrade
{
    Sankaku = 1,
    Maru = 2,
    Nijumaru = 3,
}
