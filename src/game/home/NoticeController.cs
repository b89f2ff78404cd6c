/*
 * Declares two separate sets of events for notices, `ReceiveEvent` and `Event`, and an empty
 * parameter type for what follows a live.
 */
namespace Brevant;

public class NoticeController
{
    /// What shall show after a live.
    public class ExitLiveParam;

    public enum ReceiveEvent
    {
        FirstTime = 0,
        OnOpenUI = 1,
        OnCloseUI = 2,
        Pause = 3,
        Resume = 4,
        Close = 5,
        SetFirstTimeUI = 6,
        OnPauseUI = 7,
        OnResumeUI = 8,
        Open = 9,
    }

    public enum Event
    {
        Show = 0,
        Hide = 1,
    }
}
