public class MapRecoverySpotManager
{
    public enum Event
    {
        OnResponse = 0,
        DestroyAll = 1,
    }
}
