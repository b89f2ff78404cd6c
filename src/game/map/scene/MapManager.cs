public class MapManager
{
    public enum Event
    {
        TransitionComplete = 0,
        UpdateMapDataSet = 1,
    }
}
