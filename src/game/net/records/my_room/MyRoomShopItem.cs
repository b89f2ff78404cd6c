namespace Brevant.Net;

[Serializable]
public class MyRoomShopItem
{
    public uint MyRoomShopItemId;
    public string Name;
    public string Thumbnail;
    public MyRoomShopItemType ItemType;
    public uint ItemId;
    public uint Amount;
    public uint CatalogId;
    /// The price.
    public ItemSet[] RequiredItemList;
    public int RequiredRank;
    public int GroupId;
    public string Color;
    public DateTime? StartAt;
    public DateTime? EndAt;
}

public enum MyRoomShopItemType { Object = 1, Decoration = 2 }

[Serializable]
public class UserMyRoomShopItem
{
    public uint MyRoomShopItemId;
    public bool IsNewBadge;
}

[Serializable]
public class UserMyRoomShopItemGroup
{
    public uint MyRoomShopItemGroupId;
    public bool IsNewBadge;
}
