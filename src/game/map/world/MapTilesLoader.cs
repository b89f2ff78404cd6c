public class MapTilesLoader
{
    public enum Event
    {
        DidCreatePaint = 0,
        DidCreateTerrain = 1,
    }
}
