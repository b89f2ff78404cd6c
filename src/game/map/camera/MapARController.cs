public class MapARController
{
    public enum Event
    {
        OnCreateFailed = 0,
        AREnable = 1,
        AROn = 2,
    }
}
