public class RoboUsedItem
{
    public enum Event
    {
        LoadEnd = 17,
        Expire = 18,
    }
}
