public class MapRoboUsedItemManager
{
    public enum Event
    {
        CloseDetail = 0,
    }
}
