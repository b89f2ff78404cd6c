using Brevant.Net;

/// Tells news of the walk, one banner at a time.
public class MapNoticeManager : Component
{
    public enum ReceiveEvent
    {
        /// With a `NoticeParam`.
        Push = 0,
        Pause = 1,
        Resume = 2,
    }

    public enum Event
    {
        /// With the `Quest`.
        ShowQuestProgress = 0,
        HideQuestProgress = 1,
    }

    public enum NoticeUIType
    {
        Common = 0,
        LocalGift = 1,
        QuestProgress = 2,
    }

    public class NoticeParam
    {
        public InAppNotification Notify;

        /// The banner's own parameter.
        public object? UIParam;
    }

    public void Init(MapManager map) { }

    public void OnUpdate() { }
}
