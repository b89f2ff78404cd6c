using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

namespace Brevant;

/// <summary>Opens the menu, and what it leads to, in every scene that has one. Scenes take these events along when they change.</summary>
public partial class MenuController : OutGameController
{
    public enum ReceiveEvent
    {
        None = 0,
        Title = 1,

        /// <summary>With a `ShowMenuParam`.</summary>
        ShowMenu = 2,
        ShowLiveList = 3,
        ShowArchiveList = 4,
        ShowMessageList = 5,

        /// <summary>With what follows when the player comes back, or none.</summary>
        ShowNewsList = 6,
        ShowImportantNewsList = 7,

        /// <summary>With a `ReOpenUIParam`.</summary>
        ShowReOpenUI = 8,
        ShowOpinionDialog = 9,

        /// <summary>Isn't dispatched: its parameter waits for the home's notices.</summary>
        ShowNoticeUI = 10,

        /// <summary>With what the dialog says.</summary>
        UnauthorizedLimitedLive = 11,

        /// <summary>With a `ViewTypeParam`.</summary>
        OpenMenu = 12,
    }

    public enum Event
    {
        /// <summary>The player comes back from the news.</summary>
        OnBackShowNews = 0,

        /// <summary>With the `UserDataSet` of what he received.</summary>
        ReceivePresent = 1,

        /// <summary>The letters that `ShowMessageList` has opened are closed, or couldn't be had.</summary>
        OnBackMessageList = 2,
    }

    /// <summary>The parameter of `ShowMenu`.</summary>
    public class ShowMenuParam
    {
        public UIStacker UIStacker;
        public UIMenu.Param MenuParam;

        /// <summary>When set, the opener removes the picture behind the menu.</summary>
        public bool IsNotCaptureClose;
    }

    /// <summary>Opens an entry of the menu without the menu.</summary>
    public class ViewTypeParam
    {
        public UIMenu.Event EventType;
    }

    /// <summary>Returns whether a scene raises the event with which it was entered. Those that open a list are dropped while notices are open or wait.</summary>
    public static bool NeedDispatchTransitionEvent(ReceiveEvent transitionEvent) =>
        transitionEvent is not (ReceiveEvent.None or ReceiveEvent.ShowNoticeUI)
        && !(IsOpenListEvent(transitionEvent) && OutGameUIManager.I.IsShowingNoticeUI);

    public static bool IsOpenListEvent(ReceiveEvent transitionEvent) =>
        transitionEvent
            is ReceiveEvent.ShowLiveList
                or ReceiveEvent.ShowArchiveList
                or ReceiveEvent.ShowMessageList
                or ReceiveEvent.ShowNewsList
                or ReceiveEvent.ShowReOpenUI;

    [EventHandler(ReceiveEvent.Title)]
    void OnClickTitle() =>
        UIManager.I.OpenYesNoDialog("", MessageId.CommonData.ReturnTitleConfirmMsg, AppGameScene.ReturnTitle);

    [EventHandler(ReceiveEvent.ShowMenu)]
    void OnClickMenu(ShowMenuParam param)
    {
        if (!param.IsNotCaptureClose)
            param.MenuParam.OnBack += () => PopCapture();
        param.UIStacker.Push<UIMenu>(UIMenu.AssetPath, param.MenuParam);
    }

    [EventHandler(ReceiveEvent.OpenMenu)]
    void OpenMenu(ViewTypeParam param) => m_Dispatcher.Dispatch(param.EventType);

    [EventHandler(ReceiveEvent.ShowNewsList)]
    void ShowNews(Action? onBack) =>
        m_UIStacker.Push<UINewsList>(
            UINewsList.AssetPath,
            new UINewsList.Param
            {
                Dispatcher = m_Dispatcher,
                OnBack = () =>
                {
                    m_Dispatcher.Dispatch(Event.OnBackShowNews);
                    m_UIStacker.Pop();
                    onBack?.Invoke();
                },
            }
        );

    [EventHandler(ReceiveEvent.ShowImportantNewsList)]
    void ShowImportantNews() => ShowNews(null);

    /// <summary>Opens the player's own profile.</summary>
    void OpenProfile(Action? onComplete) =>
        ProfileController.Setup(
            new ProfileController.Param { UserId = UserManager.I.UserData.Id, Stacker = m_UIStacker },
            onComplete
        );

    [EventHandler(UIHeader.Event.Profile)]
    void OnClickHeaderProfile()
    {
        var room = m_Scene as MyRoomScene;
        var isCaptured = room is not null && !UICaptureImage3DScene.IsCreated();
        if (isCaptured)
            BlurRoom();
        OpenProfile(() =>
        {
            m_Dispatcher.Dispatch(UIHome.ReceiveEvent.Enter);
            m_Dispatcher.Dispatch(UIHeader.Event.ProfileClosed);
            if (room?.IsEditState() == true)
                m_Dispatcher.Dispatch(UIHome.ReceiveEvent.ChangeState, UIHome.AnimationName.MyRoom);
            if (isCaptured)
                PopCapture();
        });
    }
}
