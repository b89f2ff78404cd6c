using Brevant.Net;

namespace Brevant;

/// A tab above the shop or the storage.
public class MyRoomTabItemInfo
{
    /// Tells the tab to update whether it is chosen.
    public const int FlagSelectUpdate = 1;

    public required MyRoomShopItemCategoryInfo Data;
    public bool IsSelect;
    public int NotifyFlag;
}
