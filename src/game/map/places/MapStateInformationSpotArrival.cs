/// <summary>
/// Is a map state whose event key marks its finish.
/// </summary>
public class MapStateInformationSpotArrival : MapState
{
    public enum Event
    {
        Finish = 0,
    }
}
