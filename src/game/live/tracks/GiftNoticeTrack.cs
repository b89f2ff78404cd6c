namespace Brevant.Live;

public class GiftNoticeTrack
{
    public enum ReceiveEvent
    {
        OnSend = 0,
        AddAppliedId = 1,
    }

    public enum Event
    {
        GiftNotice = 0,
        ClearGiftNotice = 1,
    }
}
