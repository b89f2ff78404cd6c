using Brevant;

/// Coins become chips, over the shop of the roulette hall.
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

    /// How many one may hold.
    protected override string CommentOf(Param param) =>
        param.MapShopItems.FirstOrDefault()?.RestrictionAmount is { } most
            ? MessageDataManager.I.GetMessage(MessageId.MapData.CasinoShopRestrictionFormat, most.ToString("N0"))
            : base.CommentOf(param);

    /// The counter stays.
    protected override void OnPushClose() => Dispatcher.Dispatch(Event.Close, false);
}
