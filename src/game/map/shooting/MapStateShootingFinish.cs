public class MapStateShootingFinish
{
    public enum Event
    {
        HideFishOtherUI = 0,
    }
}
