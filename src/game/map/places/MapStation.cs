/// <summary>
/// Holds event keys for nearing, leaving and releasing a station.
/// </summary>
public class MapStation
{
    public enum Event
    {
        NearUnLock = 0,
        NearLock = 1,
        Leave = 2,
        Release = 3,
    }
}
