public class MapNetworkRequestPassedPosition
{
    public enum Event
    {
        RemovePassedPosition = 0,
    }
}
