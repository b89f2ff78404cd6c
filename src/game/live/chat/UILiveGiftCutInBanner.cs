/*
 * Shows one gift notice at a time by sliding its box from m_OutSideX to m_InSideX and back. The
 * owner calls Init or InitWithSec once, then SetNotice and ShowBanner for each notice; ShowBanner
 * starts BannerAnimation, which waits for the icon, slides and ends in Complete. Stop takes the
 * same way out early. m_OnComplete is set only while a showing is under way, and Complete calls it
 * once, upon which the owner may start the next showing at once.
 */
using System.Collections;
using System.Globalization;
using Brevant.Net;
using Quorix.Pelloma.Media;
using Quorix.SimpleEvent;

namespace Brevant.Live;

/// <summary>A banner with a gift and its sender, which slides in from the side.</summary>
public class UILiveGiftCutInBanner : Component
{
    const string IconName = "IconSmall";
    const int MessageOneLineMaxCharCount = 10,
        MessageMaxLineCount = 2;

    /// <summary>
    /// Hide comes from Complete even if Stop struck before the icon was ready and Show never went
    /// out.
    /// </summary>
    public enum Event
    {
        Show = 0,
        Hide = 1,
    }

    UIWebRequestImage m_presenterIcon;
    UIRankingPlate m_UIRankingPlate;
    Text m_PresenterName;
    ImageBundleHelper m_GiftIconHelper;
    Text? m_Message;
    LongPressButton? m_LongPressButton;
    /// <summary>
    /// Seconds of the two slides, unless InitWithSec replaces them, then the hidden and the shown
    /// X.
    /// </summary>
    float m_MoveInSec = 0.24f,
        m_MoveOutSec = 0.24f,
        m_OutSideX = -500,
        m_InSideX = 24;
    RunningTask? m_Animation;
    Tween? m_Slide;
    Action? m_OnComplete;
    IDispatcher? m_Dispatcher;

    public bool LoadedProfIcon { get; private set; }
    public int LiveId { get; private set; }
    public int Id { get; private set; }
    public string UserId { get; private set; } = "";

    public void Init(IDispatcher dispatcher)
    {
        m_Dispatcher = dispatcher;
        dispatcher.Bind(this);
        Box.Anchored = Box.Anchored with { X = m_OutSideX };
    }

    public void InitWithSec(IDispatcher dispatcher, float inSec, float outSec)
    {
        m_MoveInSec = inSec;
        m_MoveOutSec = outSec;
        Init(dispatcher);
    }

    protected override void OnDestroyed() => Dispose();

    public void Dispose()
    {
        m_Dispatcher?.Unbind(this);
        m_Dispatcher = null;
    }

    public void SetNotice(GiftNoticeData notice, int liveId, bool hasMessage)
    {
        LiveId = liveId;
        Id = notice.ID;
        UserId = notice.UserID ?? "";
        m_PresenterName.Value = notice.Name;
        if (int.TryParse(notice.GiftID, NumberStyles.Integer, CultureInfo.InvariantCulture, out var gift))
            m_GiftIconHelper.Load(CommonItem.GetItemIconExternalPath(CommonItemType.GiftItem, gift, 0), IconName);
        ApplyPresenterIcon(notice.ProfImgURL);
        m_UIRankingPlate.Setup(notice.GetRankingPlate(), false);
        // Without a message the banner gets no long press either, since the callback in
        // SetupBlockReport reads m_Message.
        if (!hasMessage || !m_Message.Exists())
            return;
        m_Message.Value = ShortMessage.BreakLines(
            notice.Message ?? "",
            MessageOneLineMaxCharCount,
            MessageMaxLineCount
        );
        SetupBlockReport();
    }

    /// <summary>`onComplete` comes when it has gone again.</summary>
    public void ShowBanner(float showTime, Action onComplete)
    {
        // Ends a showing still under way, including its callback, before the new callback is
        // stored.
        Stop();
        m_OnComplete = onComplete;
        m_Animation = Run(BannerAnimation(showTime));
    }

    /// <summary>Removes the banner at once.</summary>
    public void Stop()
    {
        // Null means that nothing is being shown, so repeated calls run no callback.
        if (m_OnComplete is null)
            return;
        // Coroutine and slide are both ended before Complete, so that neither moves the box or
        // completes again afterwards.
        m_Animation?.Stop();
        m_Slide?.Kill();
        Complete();
    }

    /// <summary>The banner also appears when its picture can't be loaded.</summary>
    void ApplyPresenterIcon(string? url)
    {
        LoadedProfIcon = string.IsNullOrEmpty(url);
        m_presenterIcon.DownloadAndApplyImage(url ?? "", () => LoadedProfIcon = true, () => LoadedProfIcon = true);
    }

    IEnumerator BannerAnimation(float showTime)
    {
        // The show time starts only after the icon, so a slow download takes nothing from it. With
        // the defaults, a normal banner then lasts 0.24 + 1.5 + 0.24 = 1.98 s.
        while (!LoadedProfIcon)
            yield return null;
        m_Dispatcher?.Dispatch(Event.Show);
        var place = Box.Anchored;
        Box.Anchored = place with { X = m_OutSideX };
        m_Slide = new TweenChain(Box)
            .Append(Box.AnchorTo(place with { X = m_InSideX }, m_MoveInSec).Ease(Easing.OutSine))
            .Wait(showTime)
            .Append(Box.AnchorTo(place with { X = m_OutSideX }, m_MoveOutSec).Ease(Easing.InSine));
        yield return m_Slide;
        Complete();
    }

    void Complete()
    {
        Box.Anchored = Box.Anchored with { X = m_OutSideX };
        m_Dispatcher?.Dispatch(Event.Hide);
        // Cleared before the call, because the callback can lead to ShowBanner, which stores the
        // next one; clearing afterwards would erase it.
        var onComplete = m_OnComplete;
        m_OnComplete = null;
        onComplete?.Invoke();
    }

    void SetupBlockReport()
    {
        if (!m_LongPressButton.Exists() || SaveData.I.Live.IsOpeningLive)
            return;
        m_LongPressButton.Setup(() =>
        {
            // Read at the time of the press, so the callback fits the notice then on the banner;
            // an empty sender or the player himself opens nothing.
            if (UserId == "" || UserId == UserManager.I.UserData.Id)
                return;
            SoundManager.I.PlaySe(SoundId.SE.ButtonOk);
            UIManager.I.UIGameStacker.Push<UILiveBlockReportDialog>(
                UILiveBlockReportDialog.AssetPath,
                new UILiveBlockReportDialog.Param
                {
                    Dispatcher = m_Dispatcher,
                    LiveId = LiveId,
                    UserId = UserId,
                    UserName = m_PresenterName.Value,
                    MessageId = Id,
                    Message = m_Message!.Value,
                }
            );
        });
    }
}
