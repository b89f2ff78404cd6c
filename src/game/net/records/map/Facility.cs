/*
 * Holds the map's master data: buildings, railway routes, and the ground and environment of a
 * region. Field does the most work: it keeps a coefficient for each of five grounds and picks the
 * right one for a given FieldType through StaminaCost and DurabilityCost. The InTable strings
 * repeat its field names as plain text, so a rename has to be made in both places.
 */
namespace Brevant.Net;

/// <summary>A building that can be entered.</summary>
[Serializable]
[InTable("facilities", "FacilityId FacilityType UnlockType UnlockValue")]
public class Facility
{
    public int FacilityId;
    public FacilityType FacilityType;
    public int ModelId;
    public string Name;
    public string Description;
    public int UnlockType;
    public int UnlockValue;
    public DateTime StartAt;
    public DateTime EndAt;

    /// <summary>
    /// True for GameCenter, HomeCenter and Casino. A type added to FacilityType counts as not large
    /// until it is listed here.
    /// </summary>
    public bool IsLargeType() =>
        FacilityType is FacilityType.GameCenter or FacilityType.HomeCenter or FacilityType.Casino;
}

public enum FacilityType
{
    ConvenienceStore = 1,
    PostOffice = 2,
    GameCenter = 3,
    HomeCenter = 4,
    Garage = 5,
    Casino = 6,
    VarietyStore = 7,
    Heliport = 8,
}

/// <summary>A railway line between two named areas.</summary>
[Serializable]
public class StationRoute
{
    public int Id;
    /// <summary>
    /// The two ends of the line. They are plain fields with no stated direction, so a search for a
    /// route between two areas should try both orders.
    /// </summary>
    public int NamedAreaId1;
    public int NamedAreaId2;
    public int RequiredCoin;
    /// <summary>
    /// Stops between the two ends, held apart from NamedAreaId1 and NamedAreaId2.
    /// </summary>
    public int[] IntermediateNamedAreaIds;
    public DateTime StartAt;
    public DateTime EndAt;
}

/// <summary>How the ground of a region slows and tires the robot.</summary>
[Serializable]
[InTable("fields", "SpeedCoefForRoad StaminaConsumptionCoefForRoad DurabilityConsumptionCoefForRoad")]
[InTable("fields", "SpeedCoefForPath StaminaConsumptionCoefForPath DurabilityConsumptionCoefForPath")]
[InTable("fields", "SpeedCoefForGrass StaminaConsumptionCoefForGrass DurabilityConsumptionCoefForGrass")]
[InTable("fields", "SpeedCoefForRailroad StaminaConsumptionCoefForRailroad DurabilityConsumptionCoefForRailroad")]
[InTable("fields", "SpeedCoefForWater StaminaConsumptionCoefForWater DurabilityConsumptionCoefForWater")]
public class Field
{
    public int FieldId;
    public string Name;
    /// <summary>
    /// The cost methods return these unscaled, for one metre: with a road coefficient of 0.5,
    /// DurabilityCost gives 0.5 and 100 metres of road cost 50. A new ground needs a field and an
    /// arm in both switches, or it falls to the default and costs 0.
    /// </summary>
    public float DurabilityConsumptionCoefForRoad;
    public float DurabilityConsumptionCoefForPath;
    public float DurabilityConsumptionCoefForGrass;
    public float DurabilityConsumptionCoefForRailroad;
    public float DurabilityConsumptionCoefForWater;
    /// <summary>
    /// Unlike the stamina and durability coefficients, the speed ones have no lookup method here,
    /// so callers choose the field for the ground themselves.
    /// </summary>
    public float SpeedCoefForRoad;
    public float SpeedCoefForPath;
    public float SpeedCoefForGrass;
    public float SpeedCoefForRailroad;
    public float SpeedCoefForWater;
    public float StaminaConsumptionCoefForRoad;
    public float StaminaConsumptionCoefForPath;
    public float StaminaConsumptionCoefForGrass;
    public float StaminaConsumptionCoefForRailroad;
    public float StaminaConsumptionCoefForWater;
    public DateTime StartAt;
    public DateTime EndAt;

    /// <summary>What a metre takes from the battery. Sand and the water's edge cost nothing.</summary>
    public float StaminaCost(FieldType ground) =>
        ground switch
        {
            FieldType.Road => StaminaConsumptionCoefForRoad,
            FieldType.Path => StaminaConsumptionCoefForPath,
            FieldType.Grass => StaminaConsumptionCoefForGrass,
            FieldType.Railroad => StaminaConsumptionCoefForRailroad,
            FieldType.Water => StaminaConsumptionCoefForWater,
            _ => 0,
        };

    /// <summary>What a metre takes from the legs.</summary>
    public float DurabilityCost(FieldType ground) =>
        ground switch
        {
            FieldType.Road => DurabilityConsumptionCoefForRoad,
            FieldType.Path => DurabilityConsumptionCoefForPath,
            FieldType.Grass => DurabilityConsumptionCoefForGrass,
            FieldType.Railroad => DurabilityConsumptionCoefForRailroad,
            FieldType.Water => DurabilityConsumptionCoefForWater,
            _ => 0,
        };
}

[Serializable]
public partial class Environment
{
    /// <summary>
    /// The class shares its name with System.Environment. Inside this namespace the bare name means
    /// this one, so the system class has to be written in full.
    /// </summary>
    public int Id;
    public string Name;
    public FieldEnvironmentType FieldEnvironmentType;
    public DateTime StartAt;
    public DateTime EndAt;
}

public enum FieldEnvironmentType
{
    Normal = 1,
    Park = 2,
    Mountain = 3,
    Water = 4,
}

/// <summary>Keys dictionaries without boxing.</summary>
public sealed class IFieldEnvironmentType : IEqualityComparer<FieldEnvironmentType>
{
    public bool Equals(FieldEnvironmentType a, FieldEnvironmentType b) => a == b;

    /// <summary>
    /// The enum's number is the hash, so equal values hash alike, as a dictionary requires, and the
    /// four members get distinct hashes.
    /// </summary>
    public int GetHashCode(FieldEnvironmentType type) => (int)type;
}
