public class MapStateInformationSpotArrival
{
    public enum Event
    {
        Finish = 0,
    }
}
