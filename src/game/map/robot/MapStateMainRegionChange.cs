/// <summary>
/// Adds only its own events to MapSubState; their numbers skip 1.
/// </summary>
public class MapStateMainRegionChange : MapSubState<MapStateMain>
{
    public enum Event
    {
        Start = 0,
        Finish = 2,
        Complete = 3,
        ShowUI = 4,
    }
}
