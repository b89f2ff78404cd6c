/// <summary>
/// Holds one event key, for an arrival, with value 0.
/// </summary>
public class MapInformationSpotManager
{
    public enum Event
    {
        Arrival = 0,
    }
}
