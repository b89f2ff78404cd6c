/*
 * Holds settings only and computes nothing: six sets of the same class, one for each size of town,
 * each with its own list of building groups and its own values for streets and circle. The six
 * start from the same defaults, so they differ only by what is set in them afterwards.
 */
namespace Brevant;

/// <summary>How towns would be placed by themselves, for each size of town. Lengths are in world units.</summary>
public class CityEditAutoParam : DataAsset
{
    public const string AssetPath = "Assets/Map/CityEditor/CityEditAutoParam";

    public CityEditAutoCityParam TownParam = new(),
        CityParam = new(),
        StationCityParam = new(),
        MegaCityParam = new(),
        CountryParam = new(),
        SuburbTownParam = new();
    public float HeightDiffMin = 2.5f,
        ModelHeightOffset = 0.3f;
}

[Serializable]
public class CityEditAutoCityParam
{
    /// <summary>
    /// False at first in all six sets, StationCityParam too: the name of a set fills in nothing.
    /// </summary>
    public bool IsStation;
    public float StationRailMin = 50;
    public int StationNotFrontBuildMax = 20;
    public float StationTriggerScale = 1.1f;
    public bool IsStationBuilding;
    public float StationBuildingDistance = 7,
        StationBuildingScaleMin = 0.7f,
        StationBuildingCityDistanceMax = 100;
    public int StationPlatformNum;
    public float StationPlatformDistance = 7;
    /// <summary>
    /// Both start at 0, like the other numbers here that are given no value.
    /// </summary>
    public int BuildCountMin,
        BuildCountMax;
    public ChooseModelParam[] ChooseModelParams = [];
    public int LargeFacilityNum,
        SmallFacilityNum;
    public SegmentModeParam SegmentModeParam = new();
    public CircleModeParam CircleModeParam = new();
    public float ScaleMin = 0.8f,
        ScaleMax = 1.2f,
        SegmentHitRatio = 0.7f,
        LargeShopScale = 1.3f,
        SmallShopScale = 1,
        BuildingScale = 1.3f;
}

/// <summary>From which groups buildings are chosen, and how many.</summary>
[Serializable]
public class ChooseModelParam
{
    public bool IsUniqueGroup,
        IsDependOtherCount;
    public int ChooseCountMin,
        ChooseCountMax;
    /// <summary>
    /// Empty rather than null at first, so it can be looped over before a group is named.
    /// </summary>
    public string[] BuildGroups = [];
    public bool IsNotHitRoad = true;
}

/// <summary>Buildings along the streets.</summary>
[Serializable]
public class SegmentModeParam
{
    /// <summary>
    /// The minima without a value are 0, which makes the default spans 0 to 250 and, for buildings,
    /// 0 to 100.
    /// </summary>
    public float SpaceDistance = 6,
        SideDistance = 7,
        CityDistanceMin,
        CityDistanceMax = 250,
        CityDistanceBuilding = 300,
        CityDistanceBuildingMin,
        CityDistanceBuildingMax = 100;
    public bool IsNotHitRoad = true;
    public int FillCount = 4;
    public float FillDistance = 10;
}

/// <summary>Buildings round the middle.</summary>
[Serializable]
public class CircleModeParam
{
    /// <summary>
    /// The default city span is 0 to 500, twice as far as that of SegmentModeParam.
    /// </summary>
    public float NearDistanceMax = 10,
        CityDistanceMin,
        CityDistanceMax = 500,
        ExtrudedStructureSizeMax = 10000;
}
