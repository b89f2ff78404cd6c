namespace Brevant.Net;

[Serializable]
public class Treasure : MapPlace
{
    public string Name;
    public int TreasureId;
    public TreasureAppearanceType TreasureAppearanceType;
    public string UniqueId;
    public int? QuestId;

    /// True when the player opened the box but left something in it.
    public bool OpenedFlag;
    public bool TreasureBossFlag;
    public DateTime AppearStartAt;
    public DateTime AppearEndAt;
    public DateTime ExpireAt;

    /// True when a quest placed it.
    public bool IsQuestTreasure => QuestId > 0;

    /// True when it appears at this time of the day.
    public bool IsAppear => TimeUtility.IsInTimeOfDay(AppearStartAt, AppearEndAt);
}

public enum TreasureAppearanceType
{
    Normal = 1,
    Gold = 2,
    Quest = 3,
    StoneBoard = 4,
}

/// Things that lie on the ground.
[Serializable]
public class MapItem : MapPlace
{
    public ItemSet[] Items;
    public string UniqueId;
    public MapItemAppearanceType AppearanceType;
    public DateTime ExpireAt;

    public Item? GetItem(int index) => MasterDataManager.I.FindItem((int)Items[index].ItemId);
}

public enum MapItemAppearanceType
{
    Default = 1,
    Tree = 2,
    TrafficLight = 3,
}

[Serializable]
public class ItemSet
{
    public uint ItemId;
    public uint Amount;
}

[Serializable]
public class MapItemBox : MapPlace
{
    public string MapItemBoxId;
    public string Name;
}

[Serializable]
public class RecoverySpot : MapPlace
{
    public string RecoverySpotId;
    public string Name;
    public ulong Seed;
    public bool ActiveFlag;

    /// Null means that it stays until a response leaves it out.
    public DateTime? ExpireAt;
}

[Serializable]
public class InformationSpot : MapPlace
{
    public int AssetId;
    public int NewsId;
    public LocationSourceType LocationSourceType;
    public string Name;
    public string UniqueId;
    public DateTime EndAt;
}
