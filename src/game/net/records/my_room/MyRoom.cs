/*
 * Describes the rooms a user can own, the limits of the building grid, and the catalogs, themes
 * and categories that order the furniture. The types hold data without logic; the room calls
 * return MyRoom lists.
 */
namespace Brevant.Net;

[Serializable]
public class MyRoom
{
    /// <summary>
    /// An int, while the room requests take a ushort or a uint. An explicit cast is needed, and an
    /// unchecked one to ushort wraps: 65536 would become 0.
    /// </summary>
    public int Number;
    public CommonItem CostItem;
    public MyRoomStatus Status;
    public int RequiredRank;
    public DateTime StartAt;
    public DateTime EndAt;
}

/// <summary>
/// Starts at 1, so a status that was never filled in is 0 and matches no member.
/// </summary>
public enum MyRoomStatus
{
    Locked = 1,
    Buyable = 2,
    UnLocked = 3,
}

/// <summary>The grid on which rooms are built.</summary>
[Serializable]
public class MyRoomSetting
{
    public int GridSize;
    public int GridHeight;
    public int BlockPerGrid;
    public int MaxDeployObjectCount;
    public int MaxStorageObjectCount;
    public sbyte[] DefaultUnlockStatusMap;
}

[Serializable]
public class MyRoomCatalog
{
    public uint MyRoomCatalogId;
    public string Name;
}

[Serializable]
[InTable("furniture_themes", "MyRoomThemeId Type")]
public class MyRoomTheme
{
    public int MyRoomThemeId;
    public MyRoomThemeType Type;
    public string Name;
    public DateTime StartAt;
    public DateTime EndAt;
}

public enum MyRoomThemeType
{
    Default = 1,
    Color = 2,
}

[Serializable]
[InTable("furniture_categories", "MyRoomShopItemCategoryInfoId Priority")]
public class MyRoomShopItemCategoryInfo
{
    public int MyRoomShopItemCategoryInfoId;
    public string Name;
    public int Priority;
    public DateTime StartAt;
    public DateTime EndAt;
}
