using Brevant;
using Brevant.Net;

/// <summary>Sells chips for coins, on top of the roulette hall's shop.</summary>
public class UIMapFacilityShopCasinoChip : UIMapFacilityShop
{
    public new const string AssetPath = "UI/UIMapFacilityShopCasinoChip";

    public enum ChipEvent
    {
        OpenUI = 0,
    }

    public class CasinoChipParam : Param
    {
        public CasinoChipParam() => canHideAnimation = canHideCallback = false;
    }

    protected override string TitleOf(Param param) =>
        MasterDataManager.I.FindItem(CommonItem.CASINO_SHIP_ITEM_ID)?.Name ?? base.TitleOf(param);

    /// <summary>Tells how many chips one may hold.</summary>
    protected override string CommentOf(Param param) =>
        param.MapShopItems.FirstOrDefault()?.RestrictionAmount is { } most
            ? MessageDataManager.I.GetMessage(MessageId.MapData.CasinoShopRestrictionFormat, most.ToString())
            : base.CommentOf(param);

    /// <summary>Closes this screen only: the player stays at the counter.</summary>
    protected override void OnPushClose() => Dispatcher.Dispatch(Event.Close, false);
}
