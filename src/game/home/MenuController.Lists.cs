/*
 * Opens lists of lives, archives and letters in answer to ReceiveEvent. Lives and letters are
 * passed on as events to LiveMenuController and HeaderController; the archive is requested and
 * pushed here. The lists of lives and archives first get a captured picture of the room on
 * m_UIStacker.
 */
using Brevant.Live;
using Brevant.Net;
using Quorix.SimpleEvent;

namespace Brevant;

/// <summary>The lists that other screens and scenes ask for by event.</summary>
public partial class MenuController
{
    /// <summary>Puts a picture of the room behind the lists of lives.</summary>
    void PushCapture() =>
        m_UIStacker.Push<UICaptureImage3DScene>(
            UICaptureImage3DScene.AssetPathMyRoomLiveMenu,
            new UICaptureImage3DScene.Param(m_Dispatcher, isHide: true)
        );

    [EventHandler(ReceiveEvent.ShowLiveList)]
    void ShowLiveList()
    {
        PushCapture();
        m_Dispatcher.Dispatch(LiveMenuController.ReceiveEvent.Show, new UILiveMenuParam());
    }

    [EventHandler(ReceiveEvent.ShowMessageList)]
    void ShowMessageList() =>
        m_Dispatcher.Dispatch(
            HeaderController.ReceiveEvent.AGiftMessage,
            new HeaderController.AGiftMessageParam { OnClose = () => m_Dispatcher.Dispatch(Event.OnBackMessageList) }
        );

    [EventHandler(ReceiveEvent.ShowArchiveList)]
    void ShowArchiveList() => NetworkManager.I.Request(new LiveArchiveListApi(), response =>
        {
            // Pushed only when the response is there, and before the menu, so that the menu lies
            // on top. OnClose calls PopCapture to undo this.
            PushCapture();
            m_UIStacker.Push<UILiveArchiveMenu>(
                UILiveArchiveMenu.AssetPath,
                new UILiveArchiveMenuParam
                {
                    Dispatcher = m_Dispatcher,
                    LiveArchiveListResponse = response,
                    OnClose = () => PopCapture(),
                }
            );
        });

    [EventHandler(ReceiveEvent.UnauthorizedLimitedLive)]
    void OpenUnauthorizedLimitedLiveDialog(object? param)
    {
        // An argument of another kind, or null, is ignored. The dialog goes onto UIGameStacker,
        // not onto this menu's m_UIStacker.
        if (param is UIUnauthorizedLiveDialog.Param dialog)
            UIManager.I.UIGameStacker.Push<UIUnauthorizedLiveDialog>(dialog.AssetPath, dialog);
    }
}
