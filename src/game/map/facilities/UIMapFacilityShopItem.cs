public class UIMapFacilityShopItem
{
    public enum Event
    {
        ClickItem = 0,
    }
}
