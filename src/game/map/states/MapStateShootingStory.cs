/// <summary>
/// Adds only its two story events to what `MapState` does.
/// </summary>
public class MapStateShootingStory : MapState
{
    public enum StoryEvent
    {
        AREnable = 0,
        Cancel = 1,
    }
}
