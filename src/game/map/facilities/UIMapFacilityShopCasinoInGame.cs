/// <summary>Sells chips at the roulette table.</summary>
public class UIMapFacilityShopCasinoInGame : UIMapFacilityShopCasinoChip
{
    public new const string AssetPath = "UI/UIMapFacilityShopCasinoInGame";

    public enum InGameEvent
    {
        OpenUI = 0,
    }
}
