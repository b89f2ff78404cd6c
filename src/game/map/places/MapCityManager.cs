/// <summary>
/// Numbers the event keys explicitly and leaves 3 out, so positions differ from values.
/// </summary>
public class MapCityManager
{
    public enum Event
    {
        NearLockRank = 0,
        NearLockEpisode = 1,
        NearHeliport = 2,
        ResetDestination = 4,
        ChangeGround = 5,
    }
}
