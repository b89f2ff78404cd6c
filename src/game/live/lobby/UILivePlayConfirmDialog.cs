/*
 * Shows a live's picture, title and time and asks for confirmation before it is bought or its
 * archive is played. The Type in Param decides the path: OnOpen shows either tags and cost or the
 * archive's details and time limit. OnClickPlay then either dispatches the archive or sends a
 * purchase, whose success dispatches Play. A Paid param needs a CostItem, and an Archive param
 * needs a LiveArchiveInfo.
 */
using System.Collections;
using Brevant.Net;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

namespace Brevant.Live;

/// <summary>Asks before a live that costs something, or an archive, begins.</summary>
public class UILivePlayConfirmDialog : AppStackableUI<UILivePlayConfirmDialog.Param>
{
    public const string AssetPath = "UI/UILivePlayConfirmDialog";
    const int EndAssertTimeMinutes = 10;

    public enum LiveType
    {
        Paid = 0,
        Archive = 1,
    }

    /// <summary>Payload: a `LiveArchiveInfo`.</summary>
    public enum Event
    {
        PlayArchive = 0,
    }

    public class Param : UIStacker.DefaultParam
    {
        public required IDispatcher Dispatcher;
        public LiveType Type;
        public required LiveMenuItemParam ItemParam;
    }

    Image m_Thumbnail;
    Text m_TitleName;
    Text m_DateText;
    Text m_CrackerCountText;

    /// <summary>Shown when the live is nearly over.</summary>
    SceneObject m_EndAssertObject;
    Box m_TagRoot;
    UICostItem m_CostItem;
    UIArchiveInfo m_ArchiveInfo;
    Box m_LimitRoot;
    Text m_LimitText;
    Button m_PlayButton;
    Button m_CloseButton;

    [NonSerialized]
    LiveThumbnail m_Picture;

    protected override void OnBackKey() => OnClickClose();

    protected override IEnumerator OnOpen(Param? param)
    {
        var (item, live) = (m_Param.ItemParam, m_Param.ItemParam.LiveForUser);
        // The dialog owns this object and releases it in OnDestroyed.
        m_Picture = new LiveThumbnail(m_Thumbnail, _ => { });
        m_Picture.Load("", item.ThumbnailId);
        m_TitleName.Value = item.Title;
        m_DateText.Value = $"{live.GetLiveScheduleDate("M月d日(ddd)")} {live.GetLiveScheduleStartTime("HH:mm")}";
        m_CrackerCountText.Value = live.GetCrackerCount();
        var isPaid = m_Param.Type == LiveType.Paid;
        // For a live due to end at 21:00 the notice shows if the dialog opens after 20:50. It is
        // decided once, on opening, and a live without an end time never shows it.
        m_EndAssertObject.ActiveSelf =
            isPaid
            && live.OnAirScheduleEndAt is { } end
            && TimeManager.I.CurrentTime > end.AddMinutes(-EndAssertTimeMinutes);
        m_TagRoot.Object.ActiveSelf = m_CostItem.Object.ActiveSelf = isPaid;
        m_ArchiveInfo.Object.ActiveSelf = m_LimitRoot.Object.ActiveSelf = !isPaid;
        if (isPaid)
        {
            var performers = MasterDataManager.I.FindPellomas(item.PellomaIds);
            // The -1 lifts the limit, so each performer and tag gets a chip.
            UILiveMenuTagItem.Create(m_TagRoot, performers, live.TagInfos, -1);
            m_CostItem.Init(item.CostItem!);
        }
        else
        {
            m_ArchiveInfo.Initialize(UIArchiveInfo.Type.Confirm, item.LiveArchiveInfo!);
            m_LimitText.Value = item.LiveArchiveInfo!.LiveArchive.GetEndTime("yyyy年M月d日(ddd) HH:mm");
        }
        m_PlayButton.Clicked += OnClickPlay;
        m_CloseButton.Clicked += OnClickClose;
        yield break;
    }

    /// <summary>
    /// The field is still null if the dialog goes away before OnOpen has run.
    /// </summary>
    protected override void OnDestroyed() => m_Picture?.Dispose();

    void OnClickPlay()
    {
        if (m_Param.Type == LiveType.Archive)
        {
            // Popping first means that a dialog opened by the event's handler isn't the one this
            // call removes.
            Stacker.Pop();
            m_Param.Dispatcher.Dispatch(Event.PlayArchive, m_Param.ItemParam.LiveArchiveInfo);
        }
        else if (m_Param.ItemParam.CostItem!.IsEnoughItemWithNotice(m_CostItem.Reset))
            BuyPaidLiveRequest();
    }

    void BuyPaidLiveRequest()
    {
        var api = new LiveBuyLiveApi
        {
            Param = { LiveId = m_Param.ItemParam.LiveId, BeforeAmount = m_Param.ItemParam.CostItem!.GetHeldAmount() },
        };
        // Play is dispatched with the id from the response, and only success closes the dialog
        // here.
        api.OnSuccess += response =>
        {
            m_Param.Dispatcher.Dispatch(LiveMenuController.ReceiveEvent.Play, response.Live.Id);
            Stacker.Pop();
        };
        NetworkManager.I.Request(api);
    }

    void OnClickClose() => Stacker.Pop();
}
