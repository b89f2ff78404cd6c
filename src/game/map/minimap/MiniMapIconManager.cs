/// <summary>
/// Declares two separately numbered sets of events, so the same number stands for different events
/// in ReceiveEvent and Event.
/// </summary>
public class MiniMapIconManager
{
    public enum ReceiveEvent
    {
        ReserveSetDestination = 0,
        ResetDestinationPathActive = 1,
        Focus = 2,
    }

    public enum Event
    {
        WarpMap = 0,
        OpenOverrideUI = 1,
        CloseOverrideUI = 2,
        SetDestination = 3,
        SetupStoryIcon = 4,
        FocusIcon = 5,
        DestinationQuest = 6,
    }
}
