public class MapPellomaManager
{
    public enum Event
    {
        StoryMove = 0,
        LoadEndModel = 1,
    }
}
