/*
 * Shows, hides and locks the gift, comment and clap buttons of a live and passes clicks on to the
 * gift selection and the comment field. Initialize binds it to the dispatcher, creates the comment
 * field beside it and registers for AR. From then on events drive it: LiveTrack's status changes
 * and StartLive choose what is visible, while ReceivedEvent lets others set single buttons.
 * OnDestroyed undoes the registration and has the comment field removed.
 */
using System.Collections;
using Brevant.Net;
using Brevant.UI;
using Quorix.FutureEx;
using Quorix.Pelloma;
using Quorix.Pelloma.Media;
using Quorix.SimpleEvent;

namespace Brevant.Live;

/// <summary>The buttons at the lower edge of a live, for comments, gifts and claps. The live's status determines which are visible.</summary>
public class UILiveFooter : Component, IARObserver
{
    public const string AssetPath = "UI/UILiveFooter";

    /// <summary>The footer sends `Dispose` when it is destroyed, to remove the comment field too.</summary>
    public enum ReceivedEvent
    {
        SetActiveGiftButton = 0,
        SetActiveCommentButton = 1,
        EnableGiftButton = 2,
        SetGiftBadge = 3,
        Dispose = 4,
        ClickGiftButton = 5,
    }

    CanvasGroup m_canvasGroup;
    Button m_GiftButton;
    SceneObject m_GiftBadge;
    Button m_CommentButton;
    UILiveTapCheer m_UITapCheer;
    CanvasController m_commentCanvasController;
    CanvasGroup m_RightButtonsCanvasGroup;

    [NonSerialized]
    LiveInfo m_LiveInfo;
    IDispatcher? m_Dispatcher;

    public IEnumerator Initialize(LiveInfo liveInfo, IDispatcher dispatcher)
    {
        // Set before Bind, because the handlers read both fields as soon as events come in.
        m_LiveInfo = liveInfo;
        m_Dispatcher = dispatcher;
        dispatcher.Bind(this);
        m_GiftButton.Clicked += OnClickGiftButton;
        m_CommentButton.Clicked += OnClickCommentButton;
        m_GiftBadge.ActiveSelf = false;
        yield return m_UITapCheer.Initialize(
            new UILiveTapCheer.Param
            {
                Dispatcher = dispatcher,
                LiveID = liveInfo.LiveData.GetLiveId(),
                Setting = liveInfo.DataSet?.CrackerSetting,
                IsArchive = liveInfo.LiveType == LiveController.LiveType.Archive,
            }
        );
        // Created under the footer's parent, so it does not go with the footer: OnDestroyed sends
        // Dispose for it.
        yield return LiveCommentUI.Create(Object.Parent!.Transform, dispatcher, liveInfo).WaitForCompletion();
        dispatcher.Dispatch(ARHandler.ReceivedEvent.Register, (IARObserver)this);
    }

    protected override void OnDestroyed()
    {
        // If destroyed before Initialize, there is nothing to undo.
        if (m_Dispatcher is null)
            return;
        m_Dispatcher.Dispatch(ReceivedEvent.Dispose);
        m_Dispatcher.Dispatch(ARHandler.ReceivedEvent.Unregister, (IARObserver)this);
    }

    /// <summary>Opens the yell book for whom the story has asked to give a page of it. Starts the gift tutorial for players who have never given anything.</summary>
    [EventHandler(ReceivedEvent.ClickGiftButton)]
    void OnClickGiftButton()
    {
        // Read before the selection opens, and used for both the page and the tutorial below.
        var isTutorial = LiveTutorials.IsYellTutorial;
        // Book goes along for a tutorial or when GiftForStage is above 0, otherwise -1.
        var isInBook = isTutorial || UserManager.I.GiftForStage > 0;
        m_Dispatcher!.Dispatch(
            UILiveGiftSelect.RecieveEvent.Open,
            new UILiveGiftSelect.OpenParam(-1, isInBook ? (int)LiveShopItemCategoryType.Book : -1)
        );
        if (isTutorial)
            m_Dispatcher.Dispatch(
                LiveTutorialController.ReceiveEvent.OpenTutorial,
                new LiveTutorialController.OpenTutorialParam(
                    UILiveTutorial.TutorialType.SelectYell,
                    LiveTutorialController.Type.Transparent
                )
            );
    }

    void OnClickCommentButton() => m_Dispatcher!.Dispatch(LiveCommentUI.ReceiveEvent.Open);

    [EventHandler(LiveScene.Event.StartLive)]
    void OnStartLive(bool isRealTime)
    {
        // A live of type Archive that is not in real time gets neither gifts nor comments but
        // keeps the claps. Opening shows the same buttons as a real-time live; Gift and News get
        // no claps.
        var isShown = isRealTime || m_LiveInfo.LiveType == LiveController.LiveType.Opening;
        SetActiveGiftButton(isShown);
        SetActiveCommentButton(isShown);
        SetActiveCrackerButton(
            m_LiveInfo.LiveType is not (LiveController.LiveType.Gift or LiveController.LiveType.News)
        );
    }

    [EventHandler(LiveTrack.Event.ChangeState)]
    void SetActiveByState(LiveStatus state)
    {
        // Comes before the check below, so the buttons go even when PellomaCommBase is not valid.
        if (state == LiveStatus.Prepare)
            DeactiveButton();
        if (!PellomaCommBase.IsValid())
            return;
        var isRealtime = PellomaCommBase.I.IsRealtimeLive;
        // Before and End touch the comment button alone; the others keep what an earlier status
        // gave them. After first clears the three, then gives comments back to a real-time live.
        switch (state)
        {
            case LiveStatus.Before:
                SetActiveCommentButton(isRealtime);
                break;
            case LiveStatus.Play:
                OnStartLive(isRealtime);
                break;
            case LiveStatus.After:
                DeactiveButton();
                SetActiveCommentButton(isRealtime);
                break;
            case LiveStatus.End:
                SetActiveCommentButton(false);
                break;
        }
    }

    void DeactiveButton()
    {
        SetActiveGiftButton(false);
        SetActiveCommentButton(false);
        SetActiveCrackerButton(false);
    }

    [EventHandler(ReceivedEvent.SetActiveGiftButton)]
    void SetActiveGiftButton(bool isActive) => m_GiftButton.Object.ActiveSelf = isActive;

    [EventHandler(ReceivedEvent.SetActiveCommentButton)]
    void SetActiveCommentButton(bool isActive) => m_CommentButton.Object.ActiveSelf = isActive;

    void SetActiveCrackerButton(bool isActive) => m_UITapCheer.Object.ActiveSelf = isActive;

    /// <summary>
    /// The button stays visible here and only stops taking clicks, unlike with SetActiveGiftButton.
    /// </summary>
    [EventHandler(ReceivedEvent.EnableGiftButton)]
    void SetEnableGiftButton(bool isEnabled) => m_GiftButton.Interactable = isEnabled;

    [EventHandler(ReceivedEvent.SetGiftBadge)]
    void SetGiftBadge(bool isShown) => m_GiftBadge.ActiveSelf = isShown;

    /// <summary>
    /// Acts on the group, so the state from SetEnableGiftButton survives.
    /// </summary>
    [EventHandler(LiveTransition.Event.SetInteractive)]
    void SetInteractiveRightButtons(bool isInteractive) => m_RightButtonsCanvasGroup.Interactable = isInteractive;

    /// <summary>Hides the buttons at the right while the comment field is open.</summary>
    [EventHandler(LiveCommentUI.Event.Write)]
    void GiveRoomToWriter(bool isWriting)
    {
        // Done through the group, so each button keeps its own active state for when it returns.
        // An invisible group would still catch pointers, hence the second line.
        m_RightButtonsCanvasGroup.Alpha = isWriting ? 0 : 1;
        m_RightButtonsCanvasGroup.BlocksPointers = !isWriting;
    }

    [EventHandler(Service.UILiveChat.ReceiveEvent.SetOrderFront)]
    void SetOrderFront(bool isFront) => m_commentCanvasController.SetOrderFront(isFront);

    /// <summary>
    /// Only the calibration matters to the footer; the interface asks for the other two.
    /// </summary>
    public void OnChangeARActive(bool active) { }

    public void OnChangeARCaliblate(ARCalibrationState state) => m_canvasGroup.FollowCalibration(state);

    public void OnChangeScale(float scale) { }
}
