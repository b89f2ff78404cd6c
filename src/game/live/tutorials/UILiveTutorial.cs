using System.Collections;
using Brevant.Net;
using Quorix.FutureEx;
using Quorix.Pelloma.Media;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

namespace Brevant.Live;

/// <summary>The tutorial for new viewers of a live. Each tap leads to the next step.</summary>
public class UILiveTutorial : AppStackableUI<UILiveTutorial.Param>
{
    public const string AssetPath = "UI/Tutorial/UILiveTutorial";

    /// <summary>Steps that only have something to say lie in a file named after their type.</summary>
    const string ContentPath = "UI/Tutorial/UILiveTutorial{0}";
    const float FirstDelay = 1,
        CallDelay = 0.5f,
        FadeDuration = 0.2f;

    /// <summary>Payload: the type of the lesson. `LearnBasics` comes when all that the short lesson says has been read, except for its question.</summary>
    public enum Event
    {
        End = 0,
        LearnBasics = 1,
    }

    public enum TutorialType
    {
        None = 0,
        Standard = 1,
        Simple = 2,
        SelectYell = 3,
        AR = 4,
        VR = 5,

        /// <summary>Only the question whether performers may ring the viewer up.</summary>
        Call = 6,
    }

    public class Param : UIStacker.DefaultParam
    {
        public required IDispatcher Dispatcher;

        /// <summary>The live's screens, on which a lesson opens what it speaks of.</summary>
        public required UIStacker Screens;
        public TutorialType TutorialType;
        public int LiveId = -1;
    }

    /// <summary>A button over the whole screen, for the next step.</summary>
    Button m_BgButton;
    AppUIStacker m_Stacker;

    readonly Queue<LiveTutorialData.Content> m_ContentsQueue = [];

    [NonSerialized]
    LiveTutorialData? m_Data;

    /// <summary>What the viewer has touched already: it opens when the lesson is over.</summary>
    Action? m_Touched;

    protected override bool CanEscape() => m_Param.TutorialType != TutorialType.SelectYell;

    protected override void OnBackKey() => m_BgButton.Click();

    protected override IEnumerator OnOpen(Param? param)
    {
        m_Param.Dispatcher.Bind(this);
        m_BgButton.Clicked += OnNext;
        m_BgButton.Interactable = false;
        yield break;
    }

    /// <summary>Waits until the scene has come.</summary>
    protected override void OnFirstFrame() => Run(Begin());

    IEnumerator Begin()
    {
        var loading = ResourceManager
            .I.Load<LiveTutorialData>(LiveTutorialData.AssetPath)
            .AddOwner(this)
            .ManualHandling();
        yield return loading.WaitForCompletion();
        m_Data = loading.Error is null ? loading.Value : null;
        foreach (var content in m_Data?.Of(m_Param.TutorialType) ?? [])
            m_ContentsQueue.Enqueue(content);
        yield return WaitFor.Seconds(FirstDelay);
        ShowNext();
    }

    void OnNext()
    {
        m_BgButton.Interactable = false;
        m_Stacker.Pop().ObserveComplete(ShowNext);
    }

    void ShowNext()
    {
        if (m_ContentsQueue.TryDequeue(out var content))
        {
            Show(content);
            return;
        }
        m_Param.Dispatcher.Dispatch(Event.End, m_Param.TutorialType);
        Stacker.Pop().ObserveComplete(() => m_Touched?.Invoke());
    }

    void Show(LiveTutorialData.Content content)
    {
        if (!m_ContentsQueue.Prepend(content).Any(m_Data!.IsBasic))
            m_Param.Dispatcher.Dispatch(Event.LearnBasics, m_Param.TutorialType);
        switch (content.TutorialType)
        {
            case LiveTutorialData.Type.None:
                ShowNext();
                return;
            case LiveTutorialData.Type.ConfirmCall:
                Tween.Call(CallDelay, () => ConfirmCall(content), this, inRealTime: true);
                return;
            case LiveTutorialData.Type.SelectYellTab when UILiveTutorialContentsSelectYellTab.FindTab() is null:
                Stacker.Pop();
                return;
            case LiveTutorialData.Type.YellDetailLeft:
                Run(ShowWithYell(content));
                return;
        }
        Say(content);
    }

    IEnumerator ShowWithYell(LiveTutorialData.Content content)
    {
        OpenYell(content.Param);
        yield return WaitFor.While(() => m_Param.Screens.IsBusy);
        Say(content);
    }

    void Say(LiveTutorialData.Content content) =>
        m_Stacker
            .Push<UILiveTutorialContent>(
                string.Format(
                    ContentPath,
                    content.TutorialType == LiveTutorialData.Type.LiveKnowledge
                        ? "Knowledge"
                        : $"{content.TutorialType}"
                ),
                new UILiveTutorialContent.Param
                {
                    Title = content.Title,
                    Description = content.Description,
                    OkCallback = OnTouchGiftButton,
                }
            )
            .ObserveComplete(() => m_BgButton.Interactable = true);

    void OnTouchGiftButton()
    {
        m_Touched = () => m_Param.Dispatcher.Dispatch(UILiveFooter.ReceivedEvent.ClickGiftButton);
        m_BgButton.Click();
    }

    /// <summary>Opens the page of that gift to show how giving goes, or another one if it isn't complete yet.</summary>
    void OpenYell(string giftItemId)
    {
        var pages = (MasterDataManager.I.BookList ?? []).Select(page => new GiftData(page));
        if (pages.Where(gift => gift.IsRegistered).MaxBy(gift => gift.GiftItemId.ToString() == giftItemId) is { } first)
            m_Param.Dispatcher.Dispatch(UILiveGiftSelectItem.Event.OnClick, first);
    }

    /// <summary>Asks whether performers may ring the viewer up.</summary>
    void ConfirmCall(LiveTutorialData.Content content)
    {
        SoundManager.I.PlaySe(SoundId.SE.NoticeAppeared);
        m_Stacker.Push<UIDialog>(
            UIDialog.AssetPath,
            DialogParam.CreateYesNoParam(
                content.Title,
                content.Description,
                () => Answer(isRejected: false),
                () => Answer(isRejected: true),
                canHideAnimation: false
            )
        );
    }

    void Answer(bool isRejected) =>
        new RejectCallSetter()
            .RequestRejectCall(isRejected, m_Param.LiveId, needConfirmDialog: false)
            .ObserveSuccess(_ => OnNext());

    [EventHandler(LiveTrack.Event.ChangeState)]
    void OnChangeState(LiveStatus status)
    {
        if (status is LiveStatus.After or LiveStatus.End)
            Stacker.Pop();
    }

    [EventHandler(LiveTutorialController.Event.Transparent)]
    void SetTransparent(bool isTransparent)
    {
        m_BgButton.Interactable = !isTransparent;
        Object.Get<CanvasGroup>()!.FadeTo(isTransparent ? 0 : 1, FadeDuration);
    }
}
