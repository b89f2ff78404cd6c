using Brevant;
using Quorix.SimpleEvent;

/// The pause menu, and what opens over it.
public partial class MapUIManager
{
    UIMapPauseMenu? m_PauseMenu;

    [EventHandler(ReceiveEvent.OpenPauseMenu)]
    void OpenPauseMenu(PauseUIParam param)
    {
        m_Dispatcher.Dispatch(Event.OnPauseMenuActive);
        Push<UIMapPauseMenu>(
            UIMapPauseMenu.AssetPath,
            new UIMapPauseMenuParam
            {
                Dispatcher = m_Dispatcher,
                MapUIStacker = this,
                OnClose = () =>
                {
                    ShowRoot(true);
                    m_Dispatcher.Dispatch(Event.OnPauseMenuCompleteClose);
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

    [EventHandler(ReceiveEvent.OpenOption)]
    void OpenOption() =>
        Push<UIMenuOption>(
            UIMenuOption.AssetPath,
            new UIMenuOption.Param { Option = SaveData.I.Option, Map = SaveData.I.Map }
        );
}
