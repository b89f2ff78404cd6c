public class UIMapFacilityShop
{
    public enum Event
    {
        Close = 0,
    }
}
