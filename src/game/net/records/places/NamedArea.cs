/*
 * Describes dungeon entrances for the map and the minimap. A NamedAreaCommon carries a combined
 * id, and NamedAreaId takes the part after the colon, so "x:12" gives "12"; an id without a colon
 * throws there. IsSameNamedArea tries both forms against a destination.
 */
namespace Brevant.Net;

[Serializable]
public class NamedArea
{
    public int Id;
}

/// <summary>The entrance of a dungeon, of the lasting or the passing kind.</summary>
[Serializable]
public class NamedAreaCommon : MapPlace, IMiniMapIconInfo
{
    /// <summary>A prefix, a colon and the id of the named area.</summary>
    public string NamedAreaCommonId;
    /// <summary>
    /// Set by the data, and returned as SourceType, because one class serves several kinds of area.
    /// </summary>
    public LocationSourceType LocationSourceType;
    public string Name;
    public string EnName;
    public AreaType PrefectureCode;
    public string PrefectureName;
    public DungeonType DungeonType;
    public string SceneName;
    public int EventId;
    public int WeatherId;
    public int DungeonViewId;
    public DungeonGimmickType DungeonGimmickType;
    public NamedArea NamedArea;
    public TimeLimitedNamedArea TimeLimitedNamedArea;
    public DateTime AppearStartAt;
    public DateTime AppearEndAt;

    public string ID => NamedAreaCommonId;
    public string TypeName => Name;
    public bool IsVisible => true;
    public LocationSourceType SourceType => LocationSourceType;

    /// <summary>
    /// The kind shows in which of the two objects is present, not in LocationSourceType.
    /// </summary>
    public bool IsNormal => NamedArea is not null;
    public bool IsLimited => TimeLimitedNamedArea is not null;
    /// <summary>
    /// True for the Altar gimmick only; Pedestal gives false.
    /// </summary>
    public bool IsAlter => DungeonGimmickType == DungeonGimmickType.Altar;

    /// <summary>The id behind the prefix.</summary>
    public string NamedAreaId => NamedAreaCommonId.Split(':')[1];

    public bool IsAppear => TimeUtility.IsInTimeOfDay(AppearStartAt, AppearEndAt);

    /// <summary>Destinations name an area by either id.</summary>
    public bool IsSameNamedArea(MapDestination destination) =>
        destination.IsTargetEntityId(NamedAreaCommonId) || destination.IsTargetEntityId(NamedAreaId);
}

/// <summary>
/// The numbers have gaps and start at 4, so an unset field holds 0, which has no name here, not
/// even Unknown.
/// </summary>
public enum DungeonType
{
    Sea = 4,
    Park = 5,
    Forest = 7,
    Mountain = 8,
    Dam = 9,
    Subway = 12,
    Cave = 13,
    SmallPark = 14,
    PondPark = 15,
    Tmp16 = 16,
    Tmp17 = 17,
    Tmp18 = 18,
    Tmp19 = 19,
    Tmp20 = 20,
    Unknown = 100,
}

public enum DungeonGimmickType
{
    None = 0,
    Pedestal = 1,
    Altar = 2,
}
