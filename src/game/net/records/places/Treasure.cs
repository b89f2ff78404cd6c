namespace Brevant.Net;

[Serializable]
public class Treasure : MapPlace
{
    public string Name;
    public int TreasureId;
    public TreasureAppearanceType TreasureAppearanceType;
    public string UniqueId;
    public int? QuestId;

    /// <summary>True when the player opened the box but left something in it.</summary>
    public bool OpenedFlag;
    public bool TreasureBossFlag;
    public DateTime AppearStartAt;
    public DateTime AppearEndAt;
    public DateTime ExpireAt;

    /// <summary>True when a quest placed it.</summary>
    public bool IsQuestTreasure => QuestId > 0;

    /// <summary>True when it appears at this time of the day.</summary>
    public bool IsAppear => TimeUtility.IsInTimeOfDay(AppearStartAt, AppearEndAt);
}

public enum TreasureAppearanceType
{
    Normal = 1,
    Gold = 2,
    Quest = 3,
    StoneBoard = 4,
}

/// <summary>Things that lie on the ground.</summary>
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

    /// <summary>Null means that it stays until a response leaves it out.</summary>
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
