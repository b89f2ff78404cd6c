using System.Collections;
using Quorix;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

namespace Brevant;

/// The map's menu: from here the player leaves the town, or changes the settings.
public class UIMapPauseMenu : AppStackableUI<UIMapPauseMenuParam>
{
    public const string AssetPath = "UI/UIMapPauseMenu";

    Button m_HomeButton;
    Button m_MyRoomButton;
    Button m_OptionButton;
    Button m_MenuButton;
    Button m_CloseButton;

    [NonSerialized]
    UIMapPauseMenuParam m_Param;

    public override UITransitionBase? GetTransition() => Object.Get<UITransitionBase>();

    protected override IEnumerator OnOpen(UIMapPauseMenuParam? param)
    {
        m_Param = param!;
        m_HomeButton.Clicked += () => m_Param.Dispatcher.Dispatch(OutGameUIManager.ReceiveEvent.GoToMain);
        m_MyRoomButton.Clicked += () =>
            m_Param.Dispatcher.Dispatch(
                OutGameUIManager.ReceiveEvent.GoToMain,
                new OutGameUIManager.GoToMainParam { ToState = MyRoomState.Transition.Edit }
            );
        m_MenuButton.Clicked += () => m_Param.Dispatcher.Dispatch(MapUIManager.ReceiveEvent.OpenMenu);
        m_OptionButton.Clicked += () => m_Param.Dispatcher.Dispatch(MapUIManager.ReceiveEvent.OpenOption);
        m_CloseButton.Clicked += Close;
        yield break;
    }

    public override void OnEscape(Action? onComplete)
    {
        Close();
        onComplete?.Invoke();
    }

    void Close() => m_Param.MapUIStacker.Pop(m_Param.OnClose);
}

public class UIMapPauseMenuParam : UIStacker.DefaultParam
{
    public IDispatcher Dispatcher;
    public IMapUIStacker MapUIStacker;

    /// The menu is gone.
    public Action? OnClose;
}
