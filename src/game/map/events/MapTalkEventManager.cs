public class MapTalkEventManager
{
    public enum Event
    {
        PlayEvent = 0,
        EndAllEvent = 1,
    }

    public enum ReceiveEvent
    {
        Pause = 0,
        Resume = 1,
    }
}
