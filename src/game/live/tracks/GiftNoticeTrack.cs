/*
 * Turns received notices into GiftNotice events and drops those whose ID has been handled. Two
 * bounded lists carry the state: IDs already applied, and IDs that the player has sent. Other code
 * feeds them through the ReceiveEvent values, and OnApplyGift consults both when a notice arrives.
 * A forced sync empties them and has the shown notices cleared.
 */
using Brevant.Net;
using Quorix;
using Quorix.Pelloma;
using Quorix.Pelloma.Media;
using Quorix.SimpleEvent;

namespace Brevant.Live;

/// <summary>The viewers' gifts. The player's own have priority, and appear only once although the live sends them back.</summary>
public class GiftNoticeTrack : TrackBase<GiftNoticeTrackInfo>, IRequireDispatcher
{
    const int NoticeIdStack = 100,
        SelfSendIdStack = 100;

    readonly List<int> m_ApplyNoticeIdList = [],
        m_SelfSendIdList = [];
    IDispatcher? m_Dispatcher;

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

    /// <summary>`isPriority`: the player's own.</summary>
    public class NoticeParam(UserNoticeType type, GiftNoticeData giftNotice, bool isPriority)
    {
        public UserNoticeType Type => type;
        public GiftNoticeData GiftNotice => giftNotice;
        public bool IsPriority => isPriority;
    }

    public void SetDispatcher(IDispatcher? dispatcher)
    {
        m_Dispatcher = dispatcher;
        // Binding lets the EventHandler methods below receive events; OnDispose undoes it.
        dispatcher?.Bind(this);
    }

    protected override void OnInitialize(GiftNoticeTrackInfo info) =>
        Manage(AddPlayer<GiftNoticeTrackPlayer>(info)).OnApplyGiftNoitce += OnApplyGift;

    protected override void OnSync(GiftNoticeTrackInfo info) { }

    /// <summary>Notices come again after a jump.</summary>
    protected override void OnForceSync(long tick, GiftNoticeTrackInfo info)
    {
        m_ApplyNoticeIdList.Clear();
        m_SelfSendIdList.Clear();
        m_Dispatcher?.Dispatch(Event.ClearGiftNotice);
    }

    protected override void OnDispose() => m_Dispatcher?.Unbind(this);

    void OnApplyGift(GiftNoticeData notice)
    {
        if (m_ApplyNoticeIdList.Contains(notice.ID))
            return;
        notice.ProfImgURL = WebRequestImage.RestoreUserIconUrl(notice.ProfImgURL ?? "");
        // Remove both tells whether the ID was sent by the player and takes it out, so one
        // remembered ID gives priority to one notice.
        m_Dispatcher?.Dispatch(
            Event.GiftNotice,
            new NoticeParam((UserNoticeType)notice.UserNoticeType, notice, m_SelfSendIdList.Remove(notice.ID))
        );
        AddAppiedId(notice.ID);
    }

    /// <summary>Remembers a gift that the player has seen already.</summary>
    [EventHandler(ReceiveEvent.AddAppliedId)]
    void AddAppiedId(int id) => Remember(m_ApplyNoticeIdList, id, NoticeIdStack - 1);

    [EventHandler(ReceiveEvent.OnSend)]
    void OnSend(int sendId) => Remember(m_SelfSendIdList, sendId, SelfSendIdStack);

    /// <summary>
    /// Adds at the end and drops the oldest from the front once there are more than `most`. Applied
    /// IDs come with 99, so the hundredth pushes out the first; sent IDs come with 100, so the
    /// 101st does. One removal is enough, as a call adds one ID.
    /// </summary>
    static void Remember(List<int> ids, int id, int most)
    {
        ids.Add(id);
        if (ids.Count > most)
            ids.RemoveAt(0);
    }
}
