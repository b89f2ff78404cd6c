/// <summary>
/// Declares the event key of the story's arrival state.
/// </summary>
public class MapStateStoryArrival : MapState
{
    public enum Event
    {
        SideStoryClear = 0,
    }
}
