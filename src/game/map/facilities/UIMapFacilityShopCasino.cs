/// <summary>The prizes of the roulette hall. Chips have a screen of their own.</summary>
public class UIMapFacilityShopCasino : UIMapFacilityShop
{
    public new const string AssetPath = "UI/UIMapFacilityShopCasino";

    /// <summary>The group of the chips among the hall's offers; prizes are in another one.</summary>
    public const int CHIP_GROUP_NO = 0;

    public void OnClickExchange() => Dispatcher.Dispatch(UIMapFacilityShopCasinoChip.ChipEvent.OpenUI);
}
