/// <summary>
/// Holds event keys for station visits, releases and jumps, including one for the heliport jump.
/// </summary>
public class MapTransportationManager
{
    public enum Event
    {
        OnVisitStationNotificationError = 0,
        GoStateMain = 1,
        StartStationRelease = 2,
        EndStationRelease = 3,
        OnCloseStationDialog = 4,
        ClearedStationReleaseQuest = 5,
        HeliportJump = 6,
        EndStationJump = 7,
    }
}
