using Brevant.Net;

namespace Brevant;

/// <summary>A tab above the shop or the storage.</summary>
public class MyRoomTabItemInfo
{
    /// <summary>Tells the tab to update whether it is chosen.</summary>
    public const int FlagSelectUpdate = 1;

    public required MyRoomShopItemCategoryInfo Data;
    public bool IsSelect;
    public int NotifyFlag;
}
