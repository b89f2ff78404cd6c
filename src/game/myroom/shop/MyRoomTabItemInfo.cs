using Brevant.Net;

namespace Brevant;

/// A tab above the shop or the storage.
public class MyRoomTabItemInfo
{
    /// The tab is to show anew whether it is chosen.
    public const int FlagSelectUpdate = 1;

    public required MyRoomShopItemCategoryInfo Data;
    public bool IsSelect;
    public int NotifyFlag;
}
