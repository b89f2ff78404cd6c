/*
 * Shows one live's details and leads the player in, through a purchase if needed. OnOpen syncs the
 * device, takes the newest data of the live and fills the view; OnFrame then renews the live's
 * state at intervals and switches the play button by it. OnClickPlay enters a free or bought live
 * directly and otherwise asks before BuyPaidLiveRequest. The later steps read m_Param.LiveInfo
 * afresh, so it must hold the current data, and UpdateLive replaces it.
 */
using System.Collections;
using Brevant.Net;
using Quorix.FutureEx;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

namespace Brevant;

/// <summary>The details of one live. The player enters it from here, and pays if it costs something.</summary>
public class UILiveDetailDialog : AppStackableUI<UILiveDetailDialog.Param>
{
    public const string AssetPath = "UI/UILiveDetailDialog";

    public class Param : UIStacker.DefaultParam
    {
        public required IDispatcher Dispatcher;
        public required LiveForUser LiveInfo;

        /// <summary>Called when the dialog has closed, also by a purchase.</summary>
        public Action? OnClose;

        /// <summary>The list stays in sight behind the dialog.</summary>
        public Param() => canHideAnimation = canHideCallback = false;
    }

    /// <summary>The dialog warns the player when the live ends in less than this.</summary>
    const int SoonOverMinutes = 5;

    UILiveMenuItemBase m_MenuItemBase;
    Text m_Description;
    Text m_Date;
    Text m_Time;
    UICostItem m_CostItem;
    SceneObject m_PlayEffect;
    SceneObject m_PlayButtonMask;
    Button m_PlayButton;
    Button m_CloseButton;
    Button m_TermButton;
    Text m_TermButtonCaption;
    /// <summary>
    /// Set in OnOpen by the kind of currency, and used again as the title of the terms in
    /// OnClickTerm.
    /// </summary>
    string m_CaptionText = "";
    /// <summary>
    /// Seconds until the next request. It starts above zero, so that no request goes out before
    /// OnOpen has set it to the clock.
    /// </summary>
    float m_UpdateTimer = TimeManager.SecondsPerMinute;

    public static void Open(UIStacker stacker, IDispatcher dispatcher, LiveForUser live) =>
        stacker.Push<UILiveDetailDialog>(AssetPath, new Param { Dispatcher = dispatcher, LiveInfo = live });

    protected override void OnBackKey() => OnClickClose();

    protected override IEnumerator OnOpen(Param? param)
    {
        // The sync has to end before the cost is shown. The buttons get their handlers after it
        // too, so a tap in the meantime does nothing.
        if (DeviceSyncManager.IsValid())
            yield return DeviceSyncManager.I.RequestSync();
        // The row may be some minutes old.
        var live = m_Param.LiveInfo = MasterDataManager.I.FindLive(m_Param.LiveInfo.Id) ?? m_Param.LiveInfo;
        m_MenuItemBase.Initialize(
            new LiveMenuItemParam(live, UILiveMenuItemBase.TitleType.Nomal),
            m_Param.Dispatcher,
            false
        );
        m_Description.Value = live.Description;
        m_Date.Value = live.GetLiveScheduleDate("yyyy年M月d日(ddd)");
        m_Time.Value = live.GetLiveScheduleTime("{0}-{1}予定");
        m_CostItem.Init(live.CostItem);
        UpdateJoinButton();
        m_UpdateTimer = TimeManager.I.SecondsToNextMinute;
        m_PlayButton.Clicked += OnClickPlay;
        m_CloseButton.Clicked += OnClickClose;
        // Without a cost there is nothing to show and no terms to read, so both the price and the
        // terms button disappear.
        m_TermButton.Object.ActiveSelf = m_CostItem.Object.ActiveSelf = m_CostItem.IsExistCost();
        m_CaptionText = MessageDataManager.I.GetMessage(
            live.CostItem.Type == CommonItemType.Gold
                ? MessageId.CommonData.PaidLiveGoldCaption
                : MessageId.CommonData.PaidLiveSpCaption
        );
        m_TermButtonCaption.Value = m_CaptionText;
        m_TermButton.Clicked += OnClickTerm;
    }

    /// <summary>Asks every minute whether the live can be entered by now, or still.</summary>
    protected override void OnFrame()
    {
        m_UpdateTimer -= Clock.RealDelta;
        if (m_UpdateTimer >= 0 || m_Param is null)
            return;
        // Set before the request is sent, so that a slow answer doesn't cause another request in
        // each frame.
        m_UpdateTimer = TimeManager.I.SecondsToNextMinute;
        // The response itself isn't needed: RequestLiveList has stored it in MasterDataManager
        // before this runs, and UpdateLive looks there.
        UILiveMenu.RequestLiveList().ObserveSuccess(_ => UpdateLive());
    }

    void UpdateLive()
    {
        // The answer can arrive after the dialog has been closed and destroyed.
        if (IsDestroyed)
            return;
        // A live that is no longer in the refreshed data counts as finished. The object already
        // held is then marked so, which disables the play button below.
        if (MasterDataManager.I.FindLive(m_Param.LiveInfo.Id) is { } live)
            m_Param.LiveInfo = live;
        else
            m_Param.LiveInfo.State = LiveStatusState.Finish;
        UpdateJoinButton();
    }

    void UpdateJoinButton()
    {
        // Ready and After let the player in as well as Live, and so does Error. In other states,
        // such as Finish, the button is masked and can't be pressed.
        var canJoin =
            m_Param.LiveInfo.State
            is LiveStatusState.Live
                or LiveStatusState.Ready
                or LiveStatusState.Error
                or LiveStatusState.After;
        m_PlayButton.Interactable = canJoin;
        m_PlayEffect.ActiveSelf = canJoin;
        m_PlayButtonMask.ActiveSelf = !canJoin;
    }

    void OnClickPlay()
    {
        var live = m_Param.LiveInfo;
        // There are three ways from here. A bought live or one with amount 0 is entered at once.
        // If the player hasn't enough, the item check returns false and nothing is bought; the
        // callback given to it refreshes the cost. Otherwise a dialog asks first and shows what
        // would be left: holding 500 at a cost of 300 it shows 200.
        if (live.Purchased || live.CostItem.Amount == 0)
            Play(live.Id);
        else if (!live.CostItem.IsEnoughItemWithNotice(() => Run(CostReset())))
            return;
        else
            UIManager.I.OpenYesNoDialog(
                "",
                MessageDataManager.I.GetMessage(MessageId.CommonData.PaidLiveDialogText),
                BuyPaidLiveRequest,
                subMessage: WarnOfEnd(live),
                subMessage3: MessageDataManager.I.GetMessage(
                    MessageId.CommonData.PaidLiveDialogSubText,
                    live.CostItem.Name,
                    live.CostItem.Amount,
                    live.CostItem.GetHeldAmount() - live.CostItem.Amount
                )
            );
    }

    /// <summary>
    /// Cuts to whole minutes but shows at least 1: 4.7 minutes left give 4, and 0.4 give 1. At
    /// exactly 5 minutes or more the text is empty.
    /// </summary>
    static string WarnOfEnd(LiveForUser live) =>
        live.OnAirScheduleEndAt - TimeManager.I.CurrentTime is { TotalMinutes: < SoonOverMinutes } left
            ? $"あと{Math.Max(1, (int)left.TotalMinutes)}分ほどで、おわります。"
            : "";

    void Play(int liveId) => m_Param.Dispatcher.Dispatch(LiveMenuController.ReceiveEvent.Play, liveId);

    /// <summary>
    /// Sends the amount the device believes the player holds. If the answer is the UnmatchBalance
    /// error, the balance is synced and shown anew, and the dialog stays open for another try.
    /// </summary>
    void BuyPaidLiveRequest() =>
        NetworkManager.I.Request(
            new LiveBuyLiveApi
            {
                Param = { LiveId = m_Param.LiveInfo.Id, BeforeAmount = m_Param.LiveInfo.CostItem.GetHeldAmount() },
            },
            response =>
            {
                // Whoever doesn't go in at once isn't asked to pay again.
                m_Param.LiveInfo.Purchased = true;
                // The dispatch comes before the pop, while the dialog is still open. Entering
                // without a purchase doesn't pop the dialog here.
                Play(response.Live.Id);
                Stacker.Pop();
            },
            error =>
            {
                if (error.Type == (int)ErrorType.UnmatchBalance)
                    Run(CostReset());
            }
        );

    /// <summary>
    /// The sync comes first, because Reset would otherwise show the cost against the old balance.
    /// </summary>
    IEnumerator CostReset()
    {
        if (DeviceSyncManager.IsValid())
            yield return DeviceSyncManager.I.RequestSync();
        m_CostItem.Reset();
    }

    void OnClickTerm()
    {
        var cost = m_Param.LiveInfo.CostItem;
        var api = new TosPaidLiveDisclaimerApi { Param = { Type = cost.Type, Id = cost.Id } };
        // The terms are fetched at each tap, for the currency of this live, and their screen opens
        // only when they have arrived.
        api.OnSuccess += response =>
            UIManager.I.UIGameStacker.Push<UIMenuDisclaimer>(
                UIMenuDisclaimer.AssetPath,
                new UIMenuDisclaimerParam { Title = m_CaptionText, Contents = response.Disclaimer.Contents }
            );
        NetworkManager.I.Request(api);
    }

    void OnClickClose() => Stacker.Pop();

    protected override IEnumerator OnClose()
    {
        m_Param.OnClose?.Invoke();
        yield break;
    }
}
