using Brevant.Net;

namespace Brevant.Live;

/// <summary>An ornament in a list: from the live's shop, from the player's items, or already used in this live.</summary>
public abstract class OrnamentData(OrnamentIdControl ctrl, int id, ShopItem? shopItem, List<int>? usedPellomaId)
{
    public OrnamentIdControl Ctrl => ctrl;

    /// <summary>The id of the ornament, or of the set.</summary>
    public int Id => id;
    public ShopItem? ShopItem => shopItem;

    /// <summary>The performers on whom it was already used in this live. It is free for them.</summary>
    public List<int> UsedPellomaId { get; } = usedPellomaId ?? [];

    /// <summary>True when it was bought for all performers: a purchase of an ornament that fits everybody names no performer.</summary>
    bool m_IsBoughtForAll;

    public abstract int GetUserHavingAmount();

    /// <summary>Marks the item as paid for on this performer. The server's answer brings the new count.</summary>
    public void SubHavingAmount(int pellomaId)
    {
        m_IsBoughtForAll |= shopItem is not null && PellomaId == 0;
        if (!IsUsed(pellomaId))
            UsedPellomaId.Add(pellomaId);
    }

    public abstract int GetCommonItemTypeInt();
    public abstract OrnamentType GetOrnamentType();
    public abstract string GetName();
    public abstract string GetDescription();
    public abstract int GetRarity();
    public abstract int GetLivePoint();
    public abstract OrnamentPosition GetPosition();
    public abstract string GetIconPath(int pellomaId);
    public abstract int[] GetOrnamentIds();

    /// <summary>The ornaments that belong to its slot, and those that come with them.</summary>
    public abstract int[] GetOrnamentMainIds();
    public abstract int[]? GetOrnamentSubIds();
    public abstract bool IsNew();
    public abstract void SetNew(bool isNew);

    /// <summary>The performer it is made for; 0 for anybody.</summary>
    protected abstract int PellomaId { get; }

    public bool CanWear(int pellomaId) =>
        IsUsed(pellomaId) || (shopItem is not null || IsUserHaving()) && (PellomaId == 0 || PellomaId == pellomaId);

    public bool IsUsed(int pellomaId) => m_IsBoughtForAll || UsedPellomaId.Contains(pellomaId);

    public bool IsUserHaving() => GetUserHavingAmount() > 0;

    public bool IsWearing(int pellomaId) =>
        ctrl.GetWearId(pellomaId) is { } worn
        && GetOrnamentType() switch
        {
            OrnamentType.Costume => worn.costume == id,
            OrnamentType.Accessory => worn.accessory == id,
            _ => false,
        };

    /// <summary>Lists the ornaments of a tab of the shop, and those of its kind that were already used.</summary>
    public static List<OrnamentData> CreateOrnamentDataList(
        OrnamentIdControl ctrl,
        LiveShopItemCategory category,
        ShopItem?[] shopItems,
        UsedOrnamentItem[] usedOrnament,
        UsedOrnamentItemSet[] usedOrnamentSet
    )
    {
        var (singles, sets) = (MasterDataManager.I.OrnamentList, MasterDataManager.I.OrnamentSetList);
        var list = new List<OrnamentData>();
        foreach (var article in shopItems.OfType<ShopItem>())
        {
            if (article.ItemType == CommonItemType.OrnamentItem && singles.GetOrnament(article.ItemId) is { } single)
                list.Add(
                    new OrnamentSingleData(ctrl, single, null, article, usedOrnament.GetPellomaIds(article.ItemId))
                );
            if (article.ItemType == CommonItemType.OrnamentItemSet && sets.GetOrnamentSet(article.ItemId) is { } set)
                list.Add(new OrnamentSetData(ctrl, set, null, article, usedOrnamentSet.GetPellomaIds(article.ItemId)));
        }
        // Used ornaments that the player holds are left out: they stand in his own list.
        var type = category == LiveShopItemCategory.Accessory ? OrnamentType.Accessory : OrnamentType.Costume;
        foreach (var id in usedOrnament.Select(used => used.OrnamentItemId).Distinct())
            if (
                !list.Exists(known => known is OrnamentSingleData && known.Id == id)
                && singles.GetOrnament(id) is { } single
                && single.OrnamentType == type
                && UserManager.I.UserOrnamentList.GetUserOrnament(id) is null
            )
                list.Add(new OrnamentSingleData(ctrl, single, null, null, usedOrnament.GetPellomaIds(id)));
        foreach (var id in usedOrnamentSet.Select(used => used.OrnamentItemSetId).Distinct())
            if (
                !list.Exists(known => known is OrnamentSetData && known.Id == id)
                && sets.GetOrnamentSet(id) is { } set
                && set.OrnamentType == type
                && UserManager.I.UserOrnamentSetList.GetUserOrnamentSet(id) is null
            )
                list.Add(new OrnamentSetData(ctrl, set, null, null, usedOrnamentSet.GetPellomaIds(id)));
        return list;
    }

    /// <summary>The items of the player that this performer can wear.</summary>
    public static List<OrnamentData> CreateUserOrnamentDataList(
        OrnamentIdControl ctrl,
        UsedOrnamentItem[] usedOrnament,
        UsedOrnamentItemSet[] usedOrnamentSet,
        int targetPellomaId
    )
    {
        var singles =
            from held in UserManager.I.UserOrnamentList ?? []
            where held.ornament is not null
            select (OrnamentData)
                new OrnamentSingleData(
                    ctrl,
                    held.ornament!,
                    held,
                    null,
                    usedOrnament.GetPellomaIds(held.OrnamentItemId)
                );
        var sets =
            from held in UserManager.I.UserOrnamentSetList ?? []
            where held.ornamentSet is not null
            select (OrnamentData)
                new OrnamentSetData(
                    ctrl,
                    held.ornamentSet!,
                    held,
                    null,
                    usedOrnamentSet.GetPellomaIds(held.OrnamentItemSetId)
                );
        return
        [
            .. singles
                .Concat(sets)
                .Where(data =>
                    (data.IsUserHaving() || data.IsUsed(targetPellomaId))
                    && (data.PellomaId == 0 || data.PellomaId == targetPellomaId)
                ),
        ];
    }
}

/// <summary>The tabs of the shop with things to wear.</summary>
public enum LiveShopItemCategory
{
    Accessory = 5,
    Costume = 6,
}
