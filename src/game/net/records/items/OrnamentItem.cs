namespace Brevant.Net;

/// <summary>What a performer can wear.</summary>
[Serializable]
[InTable("ornaments", "OrnamentItemId PellomaId OrnamentType Position Rarity")]
public class OrnamentItem
{
    public int OrnamentItemId;
    public OrnamentType OrnamentType;
    public int Rarity;
    public string Name;
    public string Description;
    public OrnamentPosition Position;
    public int LivePoint;
    public int PellomaId;
    public int Capacity;
    public OrnamentHideType[] HideTypeList;
    public DateTime? StartAt;
    public DateTime? EndAt;

    public string GetIconExternalPath(int pellomaId) => $"OrnamentIcon/{pellomaId}/{OrnamentItemId:D08}";
}

/// <summary>Ornaments that are worn together.</summary>
[Serializable]
[InTable("ornament_sets", "OrnamentItemSetId PellomaId OrnamentType Rarity")]
public class OrnamentItemSet
{
    public int OrnamentItemSetId;
    public OrnamentType OrnamentType;
    public int Rarity;
    public string Name;
    public string Description;
    public int[] OrnamentItemIds;
    public int LivePoint;
    public int PellomaId;
    public int Capacity;
    public DateTime? StartAt;
    public DateTime? EndAt;

    public string GetIconExternalPath(int pellomaId) => $"OrnamentIcon/{pellomaId}/{OrnamentItemSetId:D07}";
}

public enum OrnamentType
{
    Costume = 1,
    Accessory = 2,
    Hair = 3,
}

public enum OrnamentPosition
{
    None = 0,
    Head = 1,
    Face = 2,
    Body = 3,
    Back = 4,
    Pelvis = 5,
    ArmRight = 6,
    ArmLeft = 7,
    HandRight = 8,
    HandLeft = 9,
    FingerRight = 10,
    FingerLeft = 11,
    LegRight = 12,
    LegLeft = 13,
    FootRight = 14,
    FootLeft = 15,
    Other = 16,
}

public enum OrnamentHideType
{
    NecessaryItem = 1,
    Hair = 2,
}

public static class OrnamentExtension
{
    public static OrnamentItem? GetOrnament(this OrnamentItem[]? ornaments, int id) =>
        ornaments?.FirstOrDefault(ornament => ornament.OrnamentItemId == id);
}

public static class OrnamentSetExtension
{
    public static OrnamentItemSet? GetOrnamentSet(this OrnamentItemSet[]? sets, int id) =>
        sets?.FirstOrDefault(set => set.OrnamentItemSetId == id);
}
