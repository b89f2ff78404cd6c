public class MapStateShootingStory
{
    public enum StoryEvent
    {
        AREnable = 0,
        Cancel = 1,
    }
}
