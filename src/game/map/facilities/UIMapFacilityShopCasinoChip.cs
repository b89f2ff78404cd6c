public class UIMapFacilityShopCasinoChip
{
    public enum ChipEvent
    {
        OpenUI = 0,
    }
}
