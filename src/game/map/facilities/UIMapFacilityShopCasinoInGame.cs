public class UIMapFacilityShopCasinoInGame
{
    public enum InGameEvent
    {
        OpenUI = 0,
    }
}
