namespace Brevant.Live;

public class UILiveFooter
{
    public enum ReceivedEvent
    {
        SetActiveGiftButton = 0,
        SetActiveCommentButton = 1,
        EnableGiftButton = 2,
        SetGiftBadge = 3,
        Dispose = 4,
    }
}
