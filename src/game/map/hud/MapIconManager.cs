public class MapIconManager
{
    public enum ReceiveEvent
    {
        ShowRoot = 0,
    }
}
