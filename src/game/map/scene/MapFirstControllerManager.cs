public class MapFirstControllerManager
{
    public enum Event
    {
        Entry = 0,
        OpenUI = 1,
    }
}
