/*
 * Sorts incoming gift notices into two grades and plays each grade's banners one after another.
 * OnGiftNoitce puts a notice in its grade's Waiting list and, if that grade is idle, starts
 * PlayShowBanner, which shows the first one and is called again by the banner when it has gone.
 * That loop ends when nothing waits or the phone rings. Stopping a banner also runs this callback,
 * so the handlers for phone, block and clearing change the lists or the flag first and call Stop
 * last. ChangeCount goes out on each round and lets UILiveChat adapt its height.
 */
using System.Collections;
using Brevant.Live.Service;
using Brevant.Net;
using Brevant.Realtime;
using Brevant.UI;
using Quorix.Pelloma.Media;
using Quorix.SimpleEvent;

namespace Brevant.Live;

/// <summary>Shows banners for special gifts: a small one, and a larger one with a message above the comments. Each has its own queue.</summary>
public class UILiveGiftCutIn : Component, IARObserver
{
    public const string AssetPath = "UI/UILiveGiftCutIn",
        RealTimeGameAssetPath = "UI/UILiveGiftCutInRealTimeGame";
    const float DefaultCutIn_ShowTime = 1.5f,
        DefaultCutInAndMessage_ShowTime = 3,
        BannerHeight = 116;

    /// <summary>Payload: the number of visible banners, 0 to 2.</summary>
    public enum Event
    {
        ChangeCount = 0,
    }

    /// <summary>One kind of gifts, with those that wait for its banner.</summary>
    sealed class Grade(UILiveGiftCutInBanner banner, float showTime, bool hasMessage)
    {
        public readonly UILiveGiftCutInBanner Banner = banner;
        public readonly float ShowTime = showTime;
        public readonly bool HasMessage = hasMessage;
        public readonly LinkedList<GiftNoticeData> Waiting = [];
        public bool IsShowing;
        /// <summary>
        /// The notice now on the banner, kept so that OnPhoneRings can put it back in Waiting; null
        /// when idle.
        /// </summary>
        public GiftNoticeData? Shown;
    }

    CanvasGroup m_CanvasGroup;
    UILiveGiftCutInBanner m_Banner_Normal;
    UILiveGiftCutInBanner m_Banner_HighGrade;
    CanvasController m_canvasController;
    Box m_Root;
    float m_RoomBelow;
    bool m_IsPhoneRinging;
    Grade m_MiddleGrade,
        m_HighGrade;
    IDispatcher? m_Dispatcher;
    int m_LiveId;

    /// <summary>
    /// UILiveChat uses this number as an index into its three heights, so it must stay within 0 to
    /// 2.
    /// </summary>
    public int Count => (m_MiddleGrade.IsShowing ? 1 : 0) + (m_HighGrade.IsShowing ? 1 : 0);

    public IEnumerator Initialize(IDispatcher dispatcher, int liveId, CutInBannerSetting? setting)
    {
        m_Dispatcher = dispatcher;
        m_LiveId = liveId;
        m_MiddleGrade = new Grade(
            m_Banner_Normal,
            setting?.DisplaySecondsForCutin ?? DefaultCutIn_ShowTime,
            hasMessage: false
        );
        m_HighGrade = new Grade(
            m_Banner_HighGrade,
            setting?.DisplaySecondsForCutInAndComment ?? DefaultCutInAndMessage_ShowTime,
            hasMessage: true
        );
        foreach (var banner in (UILiveGiftCutInBanner[])[m_Banner_Normal, m_Banner_HighGrade])
            if (setting is null)
                banner.Init(dispatcher);
            else
                banner.InitWithSec(dispatcher, setting.DisplayInSeconds, setting.DisplayOutSeconds);
        // Bound only after both grades exist, because the handlers use them.
        dispatcher.Bind(this);
        dispatcher.Dispatch(ARHandler.ReceivedEvent.Register, (IARObserver)this);
        yield break;
    }

    protected override void OnDestroyed() => Dispose();

    public void Dispose()
    {
        m_Dispatcher?.Dispatch(ARHandler.ReceivedEvent.Unregister, (IARObserver)this);
        m_Dispatcher?.Unbind(this);
        m_Dispatcher = null;
        m_Banner_Normal.Dispose();
        m_Banner_HighGrade.Dispose();
    }

    [EventHandler(GiftNoticeTrack.Event.GiftNotice)]
    void OnGiftNoitce(GiftNoticeTrack.NoticeParam param)
    {
        if (IsBlocked(param.GiftNotice))
            return;
        var grade = param.Type switch
        {
            UserNoticeType.CutIn => m_MiddleGrade,
            UserNoticeType.CutInAndMessage => m_HighGrade,
            _ => null,
        };
        if (grade is null)
            return;
        // A priority notice goes to the front but doesn't cut the present banner short. Of two
        // that wait, the later comes first: with A waiting, P and then Q give Q, P, A.
        if (param.IsPriority)
            grade.Waiting.AddFirst(param.GiftNotice);
        else
            grade.Waiting.AddLast(param.GiftNotice);
        if (grade.IsShowing)
            return;
        grade.IsShowing = true;
        PlayShowBanner(grade);
    }

    [EventHandler(SyncLiveUserMessageReceiver.Event.ReceiveGiftNotice)]
    void ReceiveGiftNoticeInRealtime(SyncGiftCommand command) =>
        OnGiftNoitce(new GiftNoticeTrack.NoticeParam((UserNoticeType)command.CutInType, command.ToNotice(), false));

    void PlayShowBanner(Grade grade)
    {
        grade.Shown = null;
        // While the phone rings this is false, so a notice arriving then stays in Waiting until
        // OnPhoneFallsSilent.
        grade.IsShowing = grade.Waiting.Count > 0 && !m_IsPhoneRinging;
        // Worked out on each round of either grade, since the high banner's coming or going
        // changes it: with that banner at Y 200, the normal one gets 316 while it shows and 200
        // otherwise.
        var place = m_Banner_HighGrade.Box.Anchored.Y + (m_HighGrade.IsShowing ? BannerHeight : 0);
        m_Banner_Normal.Box.Anchored = m_Banner_Normal.Box.Anchored with { Y = place };
        m_Dispatcher?.Dispatch(Event.ChangeCount, Count);
        if (!grade.IsShowing)
            return;
        var notice = grade.Waiting.First!.Value;
        grade.Waiting.RemoveFirst();
        grade.Shown = notice;
        grade.Banner.SetNotice(notice, m_LiveId, grade.HasMessage);
        grade.Banner.ShowBanner(grade.ShowTime, () => PlayShowBanner(grade));
    }

    /// <summary>Pauses the banners while the phone covers them. A covered banner is shown again afterwards.</summary>
    [EventHandler(CallUI.PhoneEvent.Rings)]
    void OnPhoneRings()
    {
        // Set before Stop, whose callback runs PlayShowBanner at once and would otherwise bring
        // the next banner.
        m_IsPhoneRinging = true;
        // After the first ring Shown is null, so a second one puts no notice back twice.
        foreach (var grade in (Grade[])[m_MiddleGrade, m_HighGrade])
            if (grade.Shown is { } covered)
            {
                grade.Waiting.AddFirst(covered);
                grade.Banner.Stop();
            }
    }

    [EventHandler(CallUI.PhoneEvent.FallsSilent)]
    void OnPhoneFallsSilent()
    {
        // Without a ring before, PlayShowBanner would start for a grade whose banner may still be
        // out.
        if (!m_IsPhoneRinging)
            return;
        m_IsPhoneRinging = false;
        PlayShowBanner(m_MiddleGrade);
        PlayShowBanner(m_HighGrade);
    }

    /// <summary>Makes room for controls of this height below the banners; 0 when they are gone.</summary>
    public void LeaveRoomBelow(float height)
    {
        // Moves only by the difference to the last height: 80 and then 50 shift by +80 and -30,
        // and 0 returns to the start.
        m_Root.LocalPosition += new Vector3(0, height - m_RoomBelow, 0);
        m_RoomBelow = height;
    }

    /// <summary>Removes what waits of the blocked user, before his banner ends and the next one comes.</summary>
    [EventHandler(UILiveBlockReportDialog.Event.OnBlockUser)]
    void OnBlockUser()
    {
        foreach (var grade in (Grade[])[m_MiddleGrade, m_HighGrade])
        {
            // ToArray collects the matches first, because a LinkedList can't be changed while it
            // is enumerated.
            foreach (var notice in grade.Waiting.Where(IsBlocked).ToArray())
                grade.Waiting.Remove(notice);
            // The banner keeps the UserId of its last notice even when it is gone; Stop does
            // nothing then.
            if (SaveData.I.Live.IsUserBlocked(grade.Banner.UserId))
                grade.Banner.Stop();
        }
    }

    [EventHandler(GiftNoticeTrack.Event.ClearGiftNotice)]
    void OnClearGiftNotice()
    {
        foreach (var grade in (Grade[])[m_MiddleGrade, m_HighGrade])
        {
            // Emptied before Stop, or the callback would show the next waiting notice.
            grade.Waiting.Clear();
            grade.Banner.Stop();
        }
    }

    [EventHandler(UILiveChat.ReceiveEvent.SetOrderFront)]
    void SetOrderFront(bool isFront) => m_canvasController.SetOrderFront(isFront);

    static bool IsBlocked(GiftNoticeData notice) => SaveData.I.Live.IsUserBlocked(notice.UserID);

    public void OnChangeARActive(bool active) { }

    public void OnChangeARCaliblate(ARCalibrationState state) => m_CanvasGroup.FollowCalibration(state);

    public void OnChangeScale(float scale) { }
}
