public class MapUI3DManager
{
    public enum ReceiveEvent
    {
        ShowUI = 0,
    }
}
