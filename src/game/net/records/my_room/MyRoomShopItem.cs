/*
 * Describes an article of the room shop and its price, a list of items of several types. The price
 * is split by looking up each item's type through MasterDataManager: one search yields the coin
 * part, two in a row yield the rest, and the object keeps both results for later calls.
 */
namespace Brevant.Net;

[Serializable]
public class MyRoomShopItem : MyRoomArticle, IMyRoomSortElement
{
    public uint MyRoomShopItemId;
    public string Name;
    public string Thumbnail;
    public MyRoomShopItemType ItemType;
    public uint ItemId;
    public uint Amount;
    public uint CatalogId;

    /// <summary>The price.</summary>
    public ItemSet[] RequiredItemList;
    public int RequiredRank;
    public int GroupId;
    public string Color;
    public DateTime? StartAt;
    public DateTime? EndAt;

    const int DecorationArea = 255;

    [NonSerialized]
    ItemSet? m_coinItem;

    [NonSerialized]
    ItemSet[]? m_materialItem;

    public override bool IsObject => ItemType == MyRoomShopItemType.Object;
    protected override uint MasterId => ItemId;

    public int Area => AreaOr(DecorationArea);

    /// <summary>
    /// Reads only the first price entry, so the list must hold at least one.
    /// </summary>
    public int AmountValue => (int)RequiredItemList[0].Amount;
    public int AreaValue => Area;
    public int IDValue => (int)MyRoomShopItemId;

    /// <summary>The part of the price that is paid with this type of item.</summary>
    public ItemSet? FindItem(ItemType type) =>
        RequiredItemList.FirstOrDefault(price => MasterDataManager.I.FindItem((int)price.ItemId)?.Type == type);

    /// <summary>
    /// Appends without clearing the list, which lets GetMaterialItem gather two types in one. An
    /// item unknown to the master data matches no type.
    /// </summary>
    public void FindItemList(ItemType type, List<ItemSet> list) =>
        list.AddRange(RequiredItemList.Where(price => MasterDataManager.I.FindItem((int)price.ItemId)?.Type == type));

    /// <summary>
    /// The enum is written in full because the field ItemType hides its name here.
    /// </summary>
    public ItemSet? GetCoinItem() => m_coinItem ??= FindItem(Brevant.Net.ItemType.Coin);

    /// <summary>What the article costs besides coins: materials first, then tools.</summary>
    public ItemSet[] GetMaterialItem()
    {
        // An empty array counts as a kept result too; callers share the one array.
        if (m_materialItem is not null)
            return m_materialItem;
        var list = new List<ItemSet>();
        // Two passes fix the order: a price of tool, coin, material becomes material, tool.
        FindItemList(Brevant.Net.ItemType.OrnamentItemMaterial, list);
        FindItemList(Brevant.Net.ItemType.OrnamentItemTool, list);
        return m_materialItem = [.. list];
    }
}

public enum MyRoomShopItemType
{
    Object = 1,
    Decoration = 2,
}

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
