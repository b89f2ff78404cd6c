public class UIMapStationRelease
{
    public enum Event
    {
        Hide = 0,
    }
}
