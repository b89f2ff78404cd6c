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

    /// The counter stays.
    protected override void OnPushClose() => Dispatcher.Dispatch(Event.Close, false);
}
