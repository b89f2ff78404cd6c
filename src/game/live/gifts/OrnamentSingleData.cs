/*
 * Lets one ornament stand in a list beside sets, with its fixed data read from the master record
 * and its amount and new flag from the player's record, which is null in the shop's list.
 */
using Brevant.Net;

namespace Brevant.Live;

public sealed class OrnamentSingleData(
    OrnamentIdControl ctrl,
    OrnamentItem param,
    UserOrnamentItem? userParam,
    ShopItem? shopItem,
    List<int>? usedPellomaId
) : OrnamentData(ctrl, param.OrnamentItemId, shopItem, usedPellomaId)
{
    public OrnamentItem Param => param;
    public UserOrnamentItem? UserParam => userParam;
    protected override int PellomaId => param.PellomaId;

    /// <summary>
    /// Without a record the amount is 0, so CanWear depends on the shop item or an earlier use.
    /// </summary>
    public override int GetUserHavingAmount() => userParam?.Amount ?? 0;

    public override int GetCommonItemTypeInt() => (int)CommonItemType.OrnamentItem;

    public override OrnamentType GetOrnamentType() => param.OrnamentType;

    public override string GetName() => param.Name;

    public override string GetDescription() => param.Description;

    public override int GetRarity() => param.Rarity;

    public override int GetLivePoint() => param.LivePoint;

    public override OrnamentPosition GetPosition() => param.Position;

    public override string GetIconPath(int pellomaId) => param.GetIconExternalPath(pellomaId);

    public override int[] GetOrnamentIds() => [Id];

    /// <summary>
    /// The ornament fills its own slot, so the main ids are just its own id.
    /// </summary>
    public override int[] GetOrnamentMainIds() => GetOrnamentIds();

    /// <summary>
    /// Null here, where a set returns an array that may be empty; callers have to accept both.
    /// </summary>
    public override int[]? GetOrnamentSubIds() => null;

    public override bool IsNew() => userParam?.IsNew == true;

    public override void SetNew(bool isNew)
    {
        userParam?.IsNew = isNew;
    }
}
