/*
 * Describes the master tables that the client downloads and the summaries by which it knows them.
 * A FixedDataSummary pairs a FixedDataType with the hash of that table's body, and a table loaded
 * for that type arrives in the matching list of a FixedDataList. The lists are plain arrays with
 * no logic, so the reader has to pick the field that belongs to the type it asked for.
 */
namespace Brevant.Net;

/// <summary>One master table: the list of the table that was asked for is filled, the others are absent.</summary>
[Serializable]
public class FixedDataList
{
    public Tip[] Tips;
    public PrefectureInfo[] PrefectureInfoList;
    public City[] Cities;
    public StationRoute[] StationRoutes;
    public Facility[] Facilities;
    public Field[] Fields;
    public Environment[] Environments;
    public MasterHex[] MasterHex3List;
    public MasterHex[] MasterHex4List;
    public MasterHex[] MasterHex5List;
    public MasterHex[] AllowedMasterHex5List;
    public MasterHex[] RestrictedMasterHex6List;
    public Heliport[] Heliports;
    public int[] StationCityIds;
    public OrnamentItem[] OrnamentItemList;
    public OrnamentItemSet[] OrnamentItemSetList;
    public MyRoom[] MyRoomList;
    public MyRoomObject[] MyRoomObjectList;
    public MyRoomDecoration[] MyRoomDecorationList;
    public MyRoomTheme[] MyRoomThemeList;
    public MyRoomShopItem[] MyRoomShopItemList;
    public MyRoomShopItemCategoryInfo[] MyRoomShopItemCategoryInfoList;
    public EquipmentInfo[] EquipmentInfoList;
    /// <summary>
    /// The seven lists from here to Patterns share the element type Equipment, so it is the field,
    /// not the element's type, that tells which table was loaded.
    /// </summary>
    public Equipment[] Bodies;
    public Equipment[] Legs;
    public Equipment[] Accessories;
    public Equipment[] Eyes;
    public Equipment[] Mouths;
    public Equipment[] Backpacks;
    public Equipment[] Patterns;
    public GiftItem[] GiftItemList;
    public GiftItemBook[] GiftItemBookList;
    public GiftItemBook[] LocalGiftItemBookList;
}

/// <summary>
/// Comparing Hash with the hash of a stored body shows whether that copy is still the current one.
/// </summary>
[Serializable]
public class FixedDataSummary
{
    public FixedDataType Type;

    /// <summary>SHA-256 of the table's body, 64 lower-case hexadecimal digits.</summary>
    public string Hash;
}

/// <summary>
/// Numbering starts at 1, so a field of this type left unset holds 0, which names no table.
/// </summary>
public enum FixedDataType
{
    Prefecture = 1,
    City = 2,
    Facility = 3,
    Field = 4,
    StationRoute = 5,
    Environment = 6,
    MyRoom = 7,
    MyRoomObject = 8,
    MyRoomDecoration = 9,
    MyRoomTheme = 10,
    MyRoomShopItem = 11,
    MyRoomShopItemCategoryInfo = 12,
    OrnamentItem = 13,
    OrnamentItemSet = 14,
    EquipmentInfo = 15,
    Body = 16,
    Leg = 17,
    Accessory = 18,
    Eye = 19,
    Mouth = 20,
    Backpack = 21,
    Pattern = 22,
    GiftItem = 23,
    GiftItemBook = 24,
    LocalGiftItemBook = 25,
    /// <summary>
    /// One type stands against three plain lists, MasterHex3List, MasterHex4List and
    /// MasterHex5List, so unlike its neighbours it doesn't lead to a single field by name.
    /// </summary>
    MasterHex = 26,
    Heliport = 27,
    StationCitSyId = 28,
    AllowedMasterHex = 29,
    RestrictedMasterHex = 30,
    Tip = 31,
}

public enum FixedDataPlatformType
{
    /// <summary>
    /// Being 0, this is what FixedDataPlatformType holds in a request or response where nobody set
    /// it.
    /// </summary>
    UnKnown = 0,
    Ios = 1,
    Android = 2,
    Windows = 4,
    Vr = 5,
}

/// <summary>A cell of the map's hexagon grid.</summary>
[Serializable]
public class MasterHex
{
    public string Code;
    public int X;
    public int Y;
    public DateTime StartAt;
    public DateTime EndAt;
}
