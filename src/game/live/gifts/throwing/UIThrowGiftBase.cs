/*
 * Runs a throw from the Open event to the flick, a cancel or the end of the live. Open prepares
 * the effect supplied by the subclass and shows the screen; if the gift can carry words, flicks
 * stay blocked until the message window closes. The flick comes back through OnThrow, which passes
 * on the message stored by the window. Each way of closing ends in Close, and the flags decide
 * whether a gift may still be taken back. Initialize has to run before the first Open.
 */
using Brevant.Net;
using Quorix.FutureEx;
using Quorix.Pelloma.Media;
using Quorix.SimpleEvent;

namespace Brevant.Live;

/// <summary>Base of the screens on which the player flicks a gift to the stage, with a message if the gift can carry one.</summary>
public abstract class UIThrowGiftBase : Component, IGiftCommentHandler
{
    public enum ReceiveEvent
    {
        Open = 0,
        Close = 1,
    }

    SceneObject m_UIRoot;
    UIGiftComment m_commentUI;
    Button m_CloseButton;

    /// <summary>The number of remaining gifts of this kind; hidden for the last one.</summary>
    SceneObject m_amountRoot;
    Text m_amountText;

    /// <summary>Says that all viewers will see the gift.</summary>
    SceneObject m_CutInAnnounce;

    /// <summary>An arrow in the direction of the throw, with an explanation for players who have never thrown a gift.</summary>
    SceneObject m_Arrow,
        m_Tutorial;
    Action? m_OnCancel;
    string m_SendMessage = "";
    ISystemDialogContext? m_dialog;
    /// <summary>
    /// m_CanOpen is false while the effect is being set up, m_isOpen is true while the screen
    /// shows, and m_hasThrown stays true from the flick until the next Open.
    /// </summary>
    bool m_CanOpen = true,
        m_isOpen,
        m_hasThrown;

    [NonSerialized]
    IDispatcher? m_Dispatcher;

    protected abstract IGiftThrowEffect m_throwEffect { get; }

    static bool IsShowTutorial => LiveTutorials.IsOpen(DividedTutorialFlag.FlickYell);

    /// <summary>
    /// Without a valid user manager this is false, so the explanation is shown.
    /// </summary>
    static bool KnowsHow => UserManager.IsValid() && UserManager.I.IsEndDividedTutorial(DividedTutorialFlag.FlickYell);

    protected virtual void OnOpen() { }

    protected virtual void OnClose() { }

    protected virtual void Initialize(IDispatcher dispatcher)
    {
        m_Dispatcher = dispatcher;
        dispatcher.Bind(this);
        m_CloseButton.Clicked += OnCancel;
        m_throwEffect.Initialize();
        m_commentUI.Setup(this);
        MultiTouchBlockObject.Observe(m_UIRoot);
        m_UIRoot.ActiveSelf = false;
    }

    protected override void OnDestroyed()
    {
        // The dispatcher can outlive this screen, so the back key must be released here. Before
        // Initialize there is no dispatcher and this does nothing.
        RegisterEscape(false);
        m_dialog?.Cancel();
    }

    [EventHandler(ReceiveEvent.Open)]
    public void Open(ThrowGiftParam param)
    {
        // An Open that arrives while the previous setup is still running is dropped, not queued.
        if (!m_CanOpen)
            return;
        m_CanOpen = false;
        m_SendMessage = "";
        m_OnCancel = param.OnCancel;
        m_hasThrown = false;
        // The callbacks read m_SendMessage when they run, not now, because the player writes the
        // message only after this setup.
        m_throwEffect
            .SetupThrow(
                param.GiftData.GiftItem!,
                () => OnThrow(param),
                () => param.OnThrowFinish?.Invoke(m_SendMessage)
            )
            .ObserveComplete(() => m_CanOpen = true);
        var canWrite = param.GiftData.CarriesWords(param.GiftItemTransmitType);
        if (canWrite)
            m_commentUI.SetGift(param.GiftData.GiftItemId);
        m_commentUI.Activate(canWrite);
        // A gift with words starts with its window open, so flicking is blocked until
        // OnChangeActive(false) allows it.
        m_throwEffect.ChangeIputtable(!canWrite);
        m_CloseButton.Object.ActiveSelf = !param.IsHideClose;
        m_UIRoot.ActiveSelf = true;
        // Without a close button the player can only go on, so even one who knows how gets the
        // explanation.
        ShowHow(!canWrite, isTold: !KnowsHow || param.IsHideClose);
        ShowHeld(param);
        OnOpen();
        RegisterEscape(true);
        m_isOpen = true;
    }

    void ShowHow(bool canFlick, bool isTold)
    {
        m_Arrow.ActiveSelf = canFlick;
        m_Tutorial.ActiveSelf = canFlick && isTold;
    }

    void ShowHeld(ThrowGiftParam param)
    {
        var gift = param.GiftData;
        var amount = gift.UserGiftItem?.Amount ?? 0;
        // An amount of 3 shows "3"; 1 hides the number, and so does a missing UserGiftItem, which
        // counts as 0.
        m_amountRoot.ActiveSelf = amount > 1;
        m_amountText.Value = $"{amount}";
        // Book gifts are announced only when sent as Gold, shop gifts from the CutIn notice level
        // up. Other gifts are not, nor is a shop gift without a GiftItem, as comparing null gives
        // false.
        m_CutInAnnounce.ActiveSelf = gift.IsBookGift
            ? param.GiftItemTransmitType == GiftItemTransmitType.Gold
            : gift.IsShopGift && gift.GiftItem?.UserNoticeType >= UserNoticeType.CutIn;
    }

    void OnThrow(ThrowGiftParam param)
    {
        // Set before the callback, so that a CancelGift raised from it can't take the gift back.
        m_hasThrown = true;
        param.OnThrow?.Invoke(m_SendMessage);
        ShowHow(false, false);
        if (IsShowTutorial)
            TutorialDividedFlagUp.Request(new() { Flag = DividedTutorialFlag.FlickYell });
    }

    /// <summary>Closes the screen. A gift that was already thrown flies on.</summary>
    [EventHandler(ReceiveEvent.Close)]
    protected void NormalClose() => Close(m_throwEffect.Current != ThrowState.Throwing);

    /// <summary>
    /// Doesn't check m_isOpen, so it also runs on a screen that is already closed; an OnClose
    /// override has to bear repeated calls.
    /// </summary>
    void Close(bool hidesGift)
    {
        RegisterEscape(false);
        m_UIRoot.ActiveSelf = false;
        m_commentUI.Clear();
        if (hidesGift)
            m_throwEffect.Hide();
        OnClose();
        m_isOpen = false;
    }

    /// <summary>
    /// The player's own way out, by button, back key or message window. Only this path calls the
    /// OnCancel of the param; OnCancelGift doesn't.
    /// </summary>
    void OnCancel()
    {
        Close(true);
        m_OnCancel?.Invoke();
    }

    bool OnEscape()
    {
        OnCancel();
        return true;
    }

    void RegisterEscape(bool isOpen) => m_Dispatcher?.HandleBackKey(OnEscape, isOpen);

    [EventHandler(LiveTrack.Event.ChangeState)]
    protected void OnChangeLiveState(LiveStatus state)
    {
        // At the end of the live even a gift in flight is hidden, unlike in NormalClose.
        if (state is LiveStatus.After or LiveStatus.End)
            Close(true);
        if (state == LiveStatus.Wait)
            OnCancelGift(withDialog: true);
    }

    [EventHandler(UILiveGiftSelect.RecieveEvent.Update)]
    protected void OnUpdateGiftInfo(UILiveGiftSelect.DisplayParam param) => OnCancelGift(withDialog: true);

    [EventHandler(UILiveGiftSelect.RecieveEvent.UpdateDefault)]
    protected void OnUpdateGiftToDefault() => OnCancelGift(withDialog: true);

    /// <summary>Takes back a gift that hasn't been thrown, since the show goes on.</summary>
    [EventHandler(TransitionTrack.Event.CancelGift)]
    protected void OnCancelGift(bool withDialog)
    {
        if (!m_isOpen || m_hasThrown)
            return;
        Close(true);
        // The throw camera is switched off here because m_OnCancel isn't called on this path.
        m_Dispatcher?.Dispatch(LiveCameraManager.Event.EnableThrowCamera, false);
        // Several events can cancel in a row; while one dialog is open, no second one is added.
        if (!withDialog || m_dialog is not null)
            return;
        m_dialog = UIManager.I.OpenSystemDialog("", MessageId.LiveData.LiveGiftConfirm_CancelYell);
        m_dialog.ObserveComplete(() => m_dialog = null);
    }

    void IGiftCommentHandler.OnChangeActive(bool isActive)
    {
        m_throwEffect.ChangeIputtable(!isActive);
        ShowHow(!isActive, isTold: !KnowsHow);
    }

    void IGiftCommentHandler.OnDesideMessage(string message) => m_SendMessage = message;

    void IGiftCommentHandler.OnClickBack() => OnCancel();
}
