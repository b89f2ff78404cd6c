using Brevant.Net;
using Quorix.Pelloma.Media;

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

    /// `isPriority`: the player's own.
    public class NoticeParam(UserNoticeType type, GiftNoticeData giftNotice, bool isPriority)
    {
        public UserNoticeType Type => type;
        public GiftNoticeData GiftNotice => giftNotice;
        public bool IsPriority => isPriority;
    }
}
