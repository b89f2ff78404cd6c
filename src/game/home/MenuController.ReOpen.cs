/*
 * Brings back the screens from the top down, each one opened by the closing of the one above it.
 * `ShowReOpenUI` checks the parameter; if a profile is on the stack, `ReOpenAll` prepares the
 * scene behind it and gives `ProfileController.ReOpen` a callback that leads to `ReOpenMenu`. That
 * opens the live menu or the menu, or neither, and ends in `CloseReOpened`, which gives control
 * back to the town or the home.
 */
using Quorix.SimpleEvent;
using ReOpenUIParam = Brevant.MyRoomScene.ReOpenUIParam;

namespace Brevant;

/// <summary>
/// After a look at a room or a photo the player finds the screens that he had open: the profile, behind it the ranking from which he came, his first profile,
/// and the list or menu where he began.
/// </summary>
public partial class MenuController
{
    [EventHandler(ReceiveEvent.ShowReOpenUI)]
    public void ShowReOpenUI(object? transitionParam)
    {
        if (transitionParam is not ReOpenUIParam screens)
            AppLog.UI.Error("ShowReOpenUI : transitionParam is not ReOpenUIParam.");
        else if (screens.HasUIStack(typeof(UIProfileDialog), isNotReOpenedOnly: true))
            ReOpenAll(screens);
        else if (m_Scene is MapScene && screens.Take<UIMapPauseMenu>() is not null)
        {
            // With only the pause menu to restore, opening and closing follow at once; true is
            // what `CloseReOpened` sends for this case too.
            m_Dispatcher.Dispatch(MapStateMain.ReceiveEvent.OpenReOpenUI);
            m_Dispatcher.Dispatch(MapStateMain.ReceiveEvent.CloseReOpenUI, true);
        }
    }

    void ReOpenAll(ReOpenUIParam screens)
    {
        if (m_Scene is MapScene)
            m_Dispatcher.Dispatch(MapStateMain.ReceiveEvent.OpenReOpenUI);
        else if (m_Scene is MyRoomScene && !UICaptureImage3DScene.IsCreated())
        {
            // Skipped when a picture is already there, so that `CloseReOpened` has just one to
            // remove.
            BlurRoom();
            m_Dispatcher.Dispatch(UIHome.ReceiveEvent.ChangeState, UIHome.AnimationName.Others);
        }
        ProfileController.ReOpen(screens, m_Dispatcher, m_UIStacker, () => ReOpenMenu(screens));
    }

    void ReOpenMenu(ReOpenUIParam screens)
    {
        // The town's pause menu has its own picture behind it.
        var isOverPause = m_Scene is MapScene && screens.Take<UIMapPauseMenu>() is not null;
        // Both menus get this as `OnBack` together with `IsNotCaptureClose`, otherwise
        // `OnClickMenu` would add a second `PopCapture`.
        void Close() => CloseReOpened(isOverPause);
        if (screens.Take<UILiveMenu>() is not null)
            m_Dispatcher.Dispatch(
                LiveMenuController.ReceiveEvent.Show,
                new UILiveMenuParam { IsNotCaptureClose = true, OnBack = Close }
            );
        else if (screens.Take<UIMenu>() is not null)
            OnClickMenu(
                new ShowMenuParam
                {
                    UIStacker = m_UIStacker,
                    IsNotCaptureClose = true,
                    MenuParam = new UIMenu.Param { Dispatcher = m_Dispatcher, OnBack = Close },
                }
            );
        else
            Close();
    }

    void CloseReOpened(bool isOverPause)
    {
        // `End` waits until the picture is gone. Over the pause menu the picture stays.
        if (!isOverPause && UICaptureImage3DScene.IsCreated())
            PopCapture(End);
        else
            End();

        void End()
        {
            if (m_Scene is MapScene)
                m_Dispatcher.Dispatch(MapStateMain.ReceiveEvent.CloseReOpenUI, isOverPause);
            else if (m_Scene is MyRoomScene room && !room.IsEditState())
                m_Dispatcher.Dispatch(UIHome.ReceiveEvent.Enter);
        }
    }
}
