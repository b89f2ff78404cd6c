/*
 * Describes the map's talks, radio entries and signboard changes. A talk's Type decides through
 * IsPlayTimingControl whether the map picks the moment, which holds for nine types: 2, 57 to 62,
 * 66 and 67. The radio and signboard records are plain data, each with an enum for its category or
 * kind of change.
 */
namespace Brevant.Net;

/// <summary>A talk that the map plays on an occasion.</summary>
[Serializable]
public class MapGeneralTalk
{
    public int MapGeneralTalkId;
    public string AssetPath;
    public MapGeneralTalkType Type;
    public string Params;
    public int Ttl;

    /// <summary>The map itself chooses the moment of such a talk.</summary>
    public bool IsPlayTimingControl =>
        Type
            is MapGeneralTalkType.FirstEnterPrefecture
                or >= MapGeneralTalkType.WalkAfterFirstQuestClearAndFirstEnterPrefecture
                and <= MapGeneralTalkType.GetStoneBoardHasEnterAltarGimmickDungeon
                or MapGeneralTalkType.AfterSunk
                or MapGeneralTalkType.AfterDistress;

    /// <summary>
    /// Only forwards to the property, so a change to the rule belongs there.
    /// </summary>
    public bool CheckPlayTimingControl() => IsPlayTimingControl;
}

/// <summary>
/// IsPlayTimingControl tests part of this enum by numeric range, so the numbers matter and not just
/// the names. A new value comes under timing control only if that pattern covers it.
/// </summary>
public enum MapGeneralTalkType
{
    BattleExpire = 1,
    /// <summary>
    /// Matched by itself, as it lies outside the range that IsPlayTimingControl tests.
    /// </summary>
    FirstEnterPrefecture = 2,
    FirstTimeNearFish = 3,
    FirstRecovery = 4,
    RecoveryCount = 5,
    FirstStaminaLower = 6,
    FirstTent = 7,
    FirstTentForItemTutorial = 8,
    FirstBreakRod = 9,
    FirstCatchFish = 10,
    FirstEnterFacilityConvenienceStore = 11,
    FirstEnterFacilityPostOffice = 12,
    FirstEnterFacilityGameCenter = 13,
    FirstEnterFacilityHomeCenter = 14,
    FirstEnterFacilityGarage = 15,
    FirstEnterFacilityCasino = 16,
    FirstEnterFacilityVarietyStore = 17,
    ReadFirstStationUI = 18,
    ReadSecondStationUI = 19,
    FirstGetMaterial = 20,
    FirstEnterWaterside = 21,
    FirstEnterHeighland = 22,
    EnterMapMorningTalk = 23,
    EnterMapCommonTalk = 24,
    EnterMapChristmasTalk = 25,
    EnterMapNewYearTalk = 26,
    UserRankUp = 27,
    NewYell = 29,
    CommonStaminaLower = 30,
    UseRecoveryItemSmall = 31,
    UseRecoveryItemMedium = 32,
    UseRecoveryItemLarge = 33,
    MovePresentLocation = 34,
    WaterClosed = 35,
    VisitTown = 36,
    VisitCity = 37,
    VisitMegaCity = 38,
    SendLetter = 39,
    HardSlope = 40,
    ChangeCustom = 41,
    DefeatRareEnemy = 42,
    DefeatLocalEnemy = 43,
    RemindDestination = 44,
    GetTreasure = 45,
    AcrossPrefecture = 46,
    AcrossMunicipality = 47,
    BossBattleExpire = 48,
    NearCity = 49,
    NearMegaCity = 50,
    NearVisitedCity = 51,
    NearVisitedMegaCity = 52,
    NearConvenience = 53,
    NearStation = 54,
    BeforeOpenFishing = 55,
    DeployObject = 56,
    /// <summary>
    /// First value of the timing range. The five after it, 58 to 62, belong to the range without
    /// being named in the property, so renumbering one of them can change its timing.
    /// </summary>
    WalkAfterFirstQuestClearAndFirstEnterPrefecture = 57,
    FirstDeliveryStoneBoard = 58,
    DeliveryAllStoneBoard = 59,
    FirstGetStoneBoard = 60,
    GetStoneBoard = 61,
    /// <summary>
    /// Last value of the timing range; DeliveryStoneBoard, 63, is already outside, and
    /// IsPlayTimingControl is false for it.
    /// </summary>
    GetStoneBoardHasEnterAltarGimmickDungeon = 62,
    DeliveryStoneBoard = 63,
    FirstEnterAltarGimmickDungeon = 64,
    NewLeg = 65,
    /// <summary>
    /// This and AfterDistress are listed singly in the property, because 63 to 65 do not count and
    /// the range cannot stretch across them.
    /// </summary>
    AfterSunk = 66,
    AfterDistress = 67,
    LetsMove = 68,
    YellComplete = 69,
    GameStart = 71,
    DestinationSetEyes = 72,
    DestinationSetPoint = 73,
    DestinationSetEnigma = 74,
    DestinationSetTreasure = 75,
    DestinationSetArea = 76,
    WaterWastage = 77,
    HighlandWastage = 78,
    TouchPost = 79,
    OrbQuestTouchAltarNoOrb = 80,
    FirstNearHeliport = 81,
    FirstEnterFacility = 9999,
}

[Serializable]
public class Radio
{
    public string AssetPath;
    public RadioCategory Category;
}

public enum RadioCategory
{
    Default = 1,
    Local = 2,
}

[Serializable]
public class SignboardForUpdate
{
    /// <summary>
    /// Says what happens to the signboard with the id below; left at 0, it is neither Add nor
    /// Delete.
    /// </summary>
    public SignboardForUpdateType UpdateType;
    public int SignboardId;
}

public enum SignboardForUpdateType
{
    Add = 1,
    Delete = 2,
}
