/// Performers whom the robot meets.
public class MapPellomaManager : Component
{
    public enum Event
    {
        StoryMove = 0,
        LoadEndModel = 1,
    }

    public void Init(MapManager map) { }
}
