/*
 * Lets a set of ornaments stand in a list as one ornament. The constructor sorts its parts once
 * into main and accompanying ids; the getters then read the master record, while the amount and
 * the new flag come from the player's own record. That record is null in the shop's list, so both
 * fall back to 0 and false.
 */
using Brevant.Net;

namespace Brevant.Live;

/// <summary>Several ornaments that are worn as one. Those of another kind than the set come with it.</summary>
public sealed class OrnamentSetData : OrnamentData
{
    public OrnamentSetData(
        OrnamentIdControl ctrl,
        OrnamentItemSet param,
        UserOrnamentItemSet? userParam,
        ShopItem? shopItem,
        List<int>? usedPellomaId
    )
        : base(ctrl, param.OrnamentItemSetId, shopItem, usedPellomaId)
    {
        Param = param;
        UserParam = userParam;
        var known = param.OrnamentItemIds.Select(MasterDataManager.I.OrnamentList.GetOrnament).OfType<OrnamentItem>();
        // In a costume set with costumes 11 and 12 and accessory 13, MainIds is [11, 12] and
        // SubIds is [13]. Ids without a master record are dropped here but remain in
        // GetOrnamentIds. A missing group gives an empty array, not null.
        var groups = known.ToLookup(item => item.OrnamentType == param.OrnamentType, item => item.OrnamentItemId);
        MainIds = [.. groups[true]];
        SubIds = [.. groups[false]];
    }

    public OrnamentItemSet Param { get; }
    public UserOrnamentItemSet? UserParam { get; }
    public int[] MainIds { get; }
    public int[] SubIds { get; }
    protected override int PellomaId => Param.PellomaId;

    public override int GetUserHavingAmount() => UserParam?.Amount ?? 0;

    public override int GetCommonItemTypeInt() => (int)CommonItemType.OrnamentItemSet;

    public override OrnamentType GetOrnamentType() => Param.OrnamentType;

    public override string GetName() => Param.Name;

    public override string GetDescription() => Param.Description;

    public override int GetRarity() => Param.Rarity;

    public override int GetLivePoint() => Param.LivePoint;

    public override OrnamentPosition GetPosition() => OrnamentPosition.None;

    public override string GetIconPath(int pellomaId) => Param.GetIconExternalPath(pellomaId);

    public override int[] GetOrnamentIds() => Param.OrnamentItemIds;

    public override int[] GetOrnamentMainIds() => MainIds;

    public override int[] GetOrnamentSubIds() => SubIds;

    public override bool IsNew() => UserParam?.IsNew == true;

    public override void SetNew(bool isNew)
    {
        UserParam?.IsNew = isNew;
    }
}
