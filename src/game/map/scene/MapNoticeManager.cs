public class MapNoticeManager
{
    public enum ReceiveEvent
    {
        Push = 0,
        Pause = 1,
        Resume = 2,
    }

    public enum Event
    {
        ShowQuestProgress = 0,
        HideQuestProgress = 1,
    }
}
