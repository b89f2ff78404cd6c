/*
 * Opens the pause menu over a picture of the town, and the menus, toasts and options reached from
 * there. OpenMenu and OpenLiveMenu don't pop the pause menu: they hide it through m_PauseMenu and
 * show it again when the player comes back. Some screens go onto this manager's own stack, others
 * onto that of OutGameUIManager.
 */
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;

/// <summary>The pause menu, and what opens over it.</summary>
public partial class MapUIManager
{
    /// <summary>
    /// Null until a pause menu has first been pushed, hence the null checks where it is used.
    /// </summary>
    UIMapPauseMenu? m_PauseMenu;

    [EventHandler(ReceiveEvent.OpenPauseMenu)]
    void OpenPauseMenu(PauseUIParam param)
    {
        m_Dispatcher.Dispatch(Event.OnPauseMenuActive);
        if (m_Map.DestinationManager.MapDestination is { } destination)
        {
            // A destination without a quest keeps the caller's id: given 7, it stays 7, while a
            // destination with quest 12 makes it 12.
            param.ItemParam.DestinationQuestId = destination.Quest?.QuestId ?? param.ItemParam.DestinationQuestId;
            param.ItemParam.DestinationMiniMapIconType = destination.MiniMapIconType;
        }
        PushCapture();
        Push<UIMapPauseMenu>(
            UIMapPauseMenu.AssetPath,
            new UIMapPauseMenuParam
            {
                Dispatcher = m_Dispatcher,
                MapUIStacker = this,
                MapUICreator = this,
                ItemParam = param.ItemParam,
                SelectedEpisode = m_Map.EpisodeManager.LatestMainEpisode,
                IsMyRoomReached =
                    UserManager.I.IsQualifiedMyRoomOpen()
                    && UserManager.I.IsEndDividedTutorial(DividedTutorialFlag.OpenMyRoom),
                OnClose = () =>
                {
                    // OnPauseMenuCompleteClose waits until the picture is gone, or comes at once
                    // if there is none. The caller's OnClose doesn't wait for the fade.
                    PopCapture(() => m_Dispatcher.Dispatch(Event.OnPauseMenuCompleteClose));
                    param.OnClose?.Invoke();
                },
            },
            menu => m_PauseMenu = menu
        );
    }

    [EventHandler(ReceiveEvent.OpenMenu)]
    void OpenMenu()
    {
        m_PauseMenu?.GetTransition()?.Hide(null);
        m_Dispatcher.Dispatch(
            MenuController.ReceiveEvent.ShowMenu,
            new MenuController.ShowMenuParam
            {
                UIStacker = OutGameUIManager.I.UIStacker,
                MenuParam = new UIMenu.Param
                {
                    Dispatcher = m_Dispatcher,
                    OnBack = () => m_PauseMenu?.GetTransition()?.Show(null),
                },
                IsNotCaptureClose = true,
            }
        );
    }

    [EventHandler(ReceiveEvent.OpenLiveMenu)]
    void OpenLiveMenu(Action? onClose)
    {
        m_PauseMenu?.GetTransition()?.Hide(null);
        m_Dispatcher.Dispatch(
            LiveMenuController.ReceiveEvent.Show,
            new UILiveMenuParam
            {
                IsNotCaptureClose = true,
                OnBack = () =>
                {
                    // The caller's action runs before the pause menu is shown again.
                    onClose?.Invoke();
                    m_PauseMenu?.GetTransition()?.Show(null);
                },
            }
        );
    }

    /// <summary>
    /// A player who is qualified but hasn't ended the OpenMyRoom tutorial reads a different reason
    /// from one who isn't qualified yet.
    /// </summary>
    [EventHandler(UIMapPauseMenu.Event.ClickLockRoom)]
    void TellRoomLocked() =>
        TellLocked(
            UserManager.I.IsQualifiedMyRoomOpen()
                ? MessageId.CommonData.MyRoomOpensAtHomeLabel
                : MessageId.CommonData.MyRoomLockedLabel
        );

    [EventHandler(UIMapPauseMenu.Event.ClickLockMileage)]
    void TellMileageLocked() => TellLocked(MessageId.CommonData.MileageLockedLabel);

    /// <summary>
    /// Lies on the OutGameUIManager stack, which MapScene.Escape asks before the map's own.
    /// </summary>
    static void TellLocked(MessageId.CommonData reason) =>
        OutGameUIManager.I.UIStacker.Push<UIMapMyRoomLockedToast>(
            UIMapMyRoomLockedToast.AssetPath,
            new UIMapMyRoomLockedToast.Param { Reason = reason }
        );

    [EventHandler(ReceiveEvent.OpenYellBook)]
    void OpenYellBook() => new YellBookUIController().CreateYellBookUI(OutGameUIManager.I.UIStacker);

    [EventHandler(ReceiveEvent.OpenOption)]
    void OpenOption() =>
        Push<UIMenuOption>(
            UIMenuOption.AssetPath,
            new UIMenuOption.Param { Option = SaveData.I.Option, Map = SaveData.I.Map }
        );
}
