/*
 * Carries the tuning values and the running boosts of the map, as the answers to map init and to
 * the data-set update bring them. Apart from the boost sum and the icon path, the types only hold
 * data. A caller passes BoostCampaignList to BoostCampaign.Boost with a type and a base amount,
 * and gets back that amount plus the share of every campaign of the type. With no matching
 * campaign the amount comes back unchanged.
 */
namespace Brevant.Net;

[Serializable]
public class MapDataSet
{
    public ClientMapSetting ClientMapSetting;
    public BoostCampaign[] BoostCampaignList;

    /// <summary>When to ask for a new one.</summary>
    public DateTime? NextUpdateAt;
}

/// <summary>What a designer tunes of the map.</summary>
[Serializable]
public class ClientMapSetting
{
    public int ClientMapSettingId;
    public int RecoverySpotRecoveryAmount;
    public float StaminaConsumptionCoefficientForRoad;
    public float StaminaConsumptionCoefficientForGrass;
    public float StaminaConsumptionCoefficientForPath;
    public int StaminaAutoRecoveryIntervalSeconds;
    public int StaminaAutoRecoveryAmount;
    public int StaminaDowntimeMinutes;
    public int RecoverySpotGoldAmount;
    public int MinumumDisplayBuildingSize;
    public int DefaultMapLoadRange;
    public int BuildingMapLoadRange;
    public int PlayerInputSpeed;
    public float PlayerMoveSpeed;
    public int MoveFloatOriginDistance;
    public int ApiRequestDistance;
    public int MapLoadDistance;
    public int MapSaveDistance;
    public int MapSaveSeconds;
    public int EnemyLoadDistance;
    public int EnemyNearLoadDistance;
    public int EnemyFarLoadDistance;
    public float MoveSpeedCoefForRoad;
    public float MoveSpeedCoefForPath;
    public float MoveSpeedCoefForGrass;
    public int PlantTreeCount;
    public int PlantFlowerCount;
    public float FishDistanceBetween;
    public float EntityLoadDistance;
    public float ShootingEnemyMovableAreaWidth;
    public float ShootingEnemyMovableAreaUpperLimit;
    public float ShootingEnemyMovableAreaLowerLimit;
    public float ShootingEnemyMovableAreaDepth;
    public float ShootingEnemySizeXS;
    public float ShootingEnemySizeS;
    public float ShootingEnemySizeM;
    public float ShootingEnemySizeL;
    public float ShootingEnemySizeXL;
    public float ShootingEnemyTargetSizeXS;
    public float ShootingEnemyTargetSizeS;
    public float ShootingEnemyTargetSizeM;
    public float ShootingEnemyTargetSizeL;
    public float ShootingEnemyTargetSizeXL;
    public float ShootingEnemyDistanceFromCamera;
    public float ShootingCameraHeight;
}

/// <summary>A boost that runs for all.</summary>
[Serializable]
[InTable("campaigns", "BoostType Percentage NewsId")]
public class BoostCampaign
{
    public BoostType BoostType;
    /// <summary>
    /// Whole percent on top of the base: 50 adds half, 100 doubles it. Boost divides by 100 in
    /// whole numbers for each campaign before it sums, so an amount of 5 with two campaigns of 50
    /// gives 5 + 2 + 2 = 9, not 10. Adding up the percentages first would change the results.
    /// </summary>
    public int Percentage;
    public int NewsId;

    public const string IconResourcePath = "Map/BoostCampaign/";

    /// <summary>
    /// The cast puts the number of the type into the path, so Exp gives Map/BoostCampaign/1000;
    /// without it the path would end in the name Exp.
    /// </summary>
    public string GetIconPath() => IconResourcePath + (int)BoostType;

    /// <summary>The amount with all that these campaigns add to it.</summary>
    public static int Boost(IEnumerable<BoostCampaign> campaigns, BoostType type, int amount) =>
        amount
        + campaigns.Where(campaign => campaign.BoostType == type).Sum(campaign => amount * campaign.Percentage / 100);
}

/// <summary>
/// GetIconPath builds on these numbers, so renumbering a member also changes the path under which
/// its icon is sought.
/// </summary>
public enum BoostType
{
    Exp = 1000,
    Coin = 1001,
    MemorialPiece = 1002,
    Spark = 1003,
    RecoverySpotRecoveryAmount = 2001,
    RecoverySpotNum = 2002,
    EnemyMaxNum = 2003,
    MapItemMaxSpawnNum = 2004,
    MapItemNum = 3001,
}
