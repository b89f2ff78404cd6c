using System.Collections;
using Brevant.Net;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

namespace Brevant;

/// <summary>Over the room while the player furnishes it: what he can do with the room, and beside a chosen piece what he can do with that.</summary>
public class UIMyRoomEdit : AppStackableUI<UIMyRoomEdit.Param>
{
    public const string AssetPath = "UI/UIMyRoomEdit";

    public enum Event
    {
        PanelStore = 0,
        PanelCancel = 1,
        PanelDecide = 2,
        PanelRotate = 3,
        Exit = 4,
        Unlock = 5,

        /// <summary>With the room's place in the list.</summary>
        Change = 6,
        ShopList = 7,
        StoreList = 8,
        TouchActor = 9,
        AR = 10,
        Photo = 11,

        /// <summary>With the name, once the server has it.</summary>
        NameChange = 12,
        Help = 13,
    }

    public class Param : UIStacker.DefaultParam
    {
        public IDispatcher Dispatcher;
        public int RoomNumber;
        public string RoomName;
        public MyRoom[] RoomList = [];
        public int ObjectCount;
        public int ObjectCountMax;
        public bool isActiveHelpButton;
    }

    const float PopSeconds = 0.25f;
    const string OpenName = "Open";

    /// <summary>How much smaller than the screen the area is in which the panel's upper middle may lie.</summary>
    static readonly Vector2 PanelMargin = new(420, 340);

    /// <summary>Distance from the screen's middle down to the end of the floor. The panel stays below it, so that it covers no place for the piece.</summary>
    const float FloorEnd = 420;

    UIHeader m_header;
    Box m_panelRect;
    SceneObject m_cockpitObject;

    /// <summary>The buttons at the foot of the screen, where those of a story come up.</summary>
    SceneObject m_shopRoot;
    Text m_objectCountText;
    Text m_objectCountMaxText;
    TextInput m_roomNameField;
    SceneObject m_storeButtonRoot;
    SceneObject m_rotateButtonRoot;
    Control m_decideButton;
    SceneObject m_helpButton;
    Animator m_animator;
    UIMyRoomNumberItem[] m_number = [];

    [NonSerialized]
    Param m_param;

    [NonSerialized]
    string m_originRoomName = "";
    Action? m_onPanelUpdate;
    Tween? m_PopIn;

    bool IsPanelOpen => m_onPanelUpdate is not null;

    public override bool GetMultiTouchBlockSetting() => false;

    protected override IEnumerator OnOpen(Param? param)
    {
        m_param = param!;
        m_header.Initialize(new UIHeaderParam { Dispatcher = m_param.Dispatcher });
        ClosePanel();
        m_objectCountMaxText.Value = m_param.ObjectCountMax.ToString();
        m_originRoomName = m_param.RoomName;
        m_helpButton.ActiveSelf = m_param.isActiveHelpButton;
        SetRoomName(m_param.RoomName);
        SetObjectCount(m_param.ObjectCount);
        for (var i = 0; i < m_number.Length; i++)
        {
            m_number[i].Object.ActiveSelf = i < m_param.RoomList.Length;
            if (i < m_param.RoomList.Length)
                m_number[i].Initialize(i + 1, m_param.RoomList[i].Status);
        }
        if (m_param.RoomNumber <= m_number.Length)
            m_number[m_param.RoomNumber - 1].Select();
        yield break;
    }

    protected override void OnFrame() => m_onPanelUpdate?.Invoke();

    /// <summary>Opens the panel; `onUpdate` keeps it where it belongs.</summary>
    public void OpenPanel(bool isStoreEnable, bool isDecideEnable, bool isRotateEnable, Action onUpdate)
    {
        m_onPanelUpdate = onUpdate;
        m_panelRect.Object.ActiveSelf = true;
        m_storeButtonRoot.ActiveSelf = isStoreEnable;
        m_rotateButtonRoot.ActiveSelf = isRotateEnable;
        SetDecideButton(isDecideEnable);
        m_PopIn?.Kill();
        m_panelRect.LocalScale = Vector3.Zero;
        m_PopIn = m_panelRect.ScaleTo(Vector3.One, PopSeconds).Ease(Easing.OutBack);
    }

    public void ClosePanel()
    {
        m_onPanelUpdate = null;
        m_panelRect.Object.ActiveSelf = false;
    }

    /// <summary>Moves the panel to a point in viewport coordinates, but never over the floor or beyond the screen's edges.</summary>
    public void SetPanelPosition(Vector2 share)
    {
        var half = (Box.Size - PanelMargin) / 2;
        var highest = new Vector2(half.X, Math.Max(-FloorEnd, -half.Y));
        m_panelRect.LocalPosition = new Vector3(
            Vector2.Clamp((share - new Vector2(0.5f)) * Box.Size, -half, highest),
            0
        );
    }

    public void SetDecideButton(bool isEnable) => m_decideButton.Interactable = isEnable;

    public void SetObjectCount(int count) => m_objectCountText.Value = count.ToString();

    public void SetCockpitEnable(bool isShown) => m_cockpitObject.ActiveSelf = isShown;

    public void ShowShops(bool isShown) => m_shopRoot.ActiveSelf = isShown;

    public void SetRoomName(string name) => m_roomNameField.Value = name;

    public void OnEndEdit(string name)
    {
        if (name == m_originRoomName)
            return;
        var api = new MyRoomSetRoomNameApi { Param = { RoomNumber = (ushort)m_param.RoomNumber, Name = name } };
        NetworkManager.I.Request(
            api,
            _ =>
            {
                m_originRoomName = name;
                m_param.Dispatcher.Dispatch(Event.NameChange, name);
            },
            () => SetRoomName(m_originRoomName)
        );
    }

    protected override void OnBackKey()
    {
        if (IsPanelOpen)
            OnClickCancel();
        else if (m_animator.GetBool(OpenName))
            OnClickSelectOpen(false);
        // While a finger moves a piece, neither its panel nor the buttons are there.
        else if (m_cockpitObject.ActiveSelf)
            OnClickEntrance();
    }

    void Send(Event name) => m_param.Dispatcher.Dispatch(name);

    public void OnClickStore() => Send(Event.PanelStore);

    public void OnClickCancel() => Send(Event.PanelCancel);

    public void OnClickDecide() => Send(Event.PanelDecide);

    public void OnClickRotate() => Send(Event.PanelRotate);

    public void OnClickEntrance() => Send(Event.Exit);

    public void OnClickUnlock() => Send(Event.Unlock);

    public void OnClickRoom(int index) => m_param.Dispatcher.Dispatch(Event.Change, index);

    public void OnClickShopList() => Send(Event.ShopList);

    public void OnClickStoreList() => Send(Event.StoreList);

    public void OnClickTouchActor() => Send(Event.TouchActor);

    public void OnClickAR() => Send(Event.AR);

    public void OnClickPhoto() => Send(Event.Photo);

    public void OnClickMenu() => m_header.OnClickMyRoomMenu();

    public void OnClickHelp() => Send(Event.Help);

    /// <summary>The buttons for the whole room.</summary>
    public void OnClickSelectOpen(bool isOpen) => m_animator.SetBool(OpenName, isOpen);

    public void OnClickSelect() => OnClickSelectOpen(!m_animator.GetBool(OpenName));
}
