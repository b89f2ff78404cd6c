public class MapMoveTalkEventManager
{
    public enum ReceiveEvent
    {
        Pause = 0,
        Resume = 1,
        PauseTemp = 2,
        ResumeTemp = 3,
        Finish = 4,
    }

    public enum Event
    {
        TalkPlay = 0,
        TalkEnd = 1,
    }
}
