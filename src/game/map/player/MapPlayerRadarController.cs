public class MapPlayerRadarController
{
    public enum Event
    {
        ChangeRadar = 0,
    }
}
