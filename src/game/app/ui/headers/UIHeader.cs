using Brevant.UI;
using Quorix.SimpleEvent;

namespace Brevant;

public class UIHeaderParam
{
    public IDispatcher Dispatcher;
}

/// <summary>The top of the screens outside lives: who the user is, his gold, and the way to the menu.</summary>
public class UIHeader : Component
{
    public static readonly string AssetPath = "UI/UIHeader";

    /// <summary>The header without the user, for screens that were opened from another one.</summary>
    public static readonly string AssetPath_Sub = "UI/UISubHeader";

    /// <summary>Events on the header's own dispatcher: `Profile` when the user is touched, and `ProfileClosed` when the profile has closed.</summary>
    public enum Event
    {
        Profile = 0,
        ProfileClosed = 1,

        /// <summary>Opens the shop for a user who lacks gold.</summary>
        Shop = 2,
    }

    /// <summary>With a bool: when set, the gold only changes on request.</summary>
    public enum ReceiveEvent
    {
        ChangeUserGoldManually = 0,
    }

    UIUserGold? m_UIUserGold;
    IDispatcher? m_Dispatcher;

    public static UIHeader Create(UIHeaderParam param, Transform parent) => Create(AssetPath, param, parent);

    public static UIHeader CreateSub(UIHeaderParam param, Transform parent) => Create(AssetPath_Sub, param, parent);

    static UIHeader Create(string path, UIHeaderParam param, Transform parent)
    {
        var header = ResourcesUtility.Instantiate(path, parent).Get<UIHeader>()!;
        header.Initialize(param);
        return header;
    }

    public void Initialize(UIHeaderParam param)
    {
        m_Dispatcher = param.Dispatcher;
        m_Dispatcher.Bind(this);
    }

    public void OnClickProfile() => m_Dispatcher?.Dispatch(Event.Profile);

    public void OnClickMyRoomMenu()
    {
        if (m_Dispatcher is null)
            return;
        var stacker = OutGameUIManager.I.UIStacker;
        // Behind a list there is a still picture of the room already.
        var isOverList = UICaptureImage3DScene.IsCreated();
        if (!isOverList)
            stacker.Push<UICaptureImage3DScene>(
                UICaptureImage3DScene.AssetPathMyRoom,
                new UICaptureImage3DScene.Param(m_Dispatcher, isHide: true)
            );
        m_Dispatcher.Dispatch(
            MenuController.ReceiveEvent.ShowMenu,
            new MenuController.ShowMenuParam
            {
                UIStacker = stacker,
                MenuParam = new UIMenu.Param { Dispatcher = m_Dispatcher },
                IsNotCaptureClose = isOverList,
            }
        );
    }

    [EventHandler(ReceiveEvent.ChangeUserGoldManually)]
    void ChangeUserGoldManually(bool isManually)
    {
        if (!m_UIUserGold.Exists())
            return;
        if (!isManually)
            m_UIUserGold.Apply();
        m_UIUserGold.Setup(isManually);
    }
}
