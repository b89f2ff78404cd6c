public class MapOpeningManager
{
    public enum Event
    {
        End = 0,
    }
}
