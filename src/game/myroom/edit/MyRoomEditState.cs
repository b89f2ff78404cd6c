using Brevant.Net;
using Quorix.FutureEx;
using Quorix.SimpleEvent;

namespace Brevant;

/// <summary>The room from above, for the player to furnish. Its steps do what he chooses.</summary>
public partial class MyRoomEditState : MyRoomState
{
    static readonly Vector2 BelowRoom = new(0.5f, 0.2f);

    UIMyRoomEdit? m_uiMyRoomEdit;

    static MyRoomManager Room => MyRoomManager.I;
    static MyRoomObjectManager Objects => MyRoomObjectManager.I;

    /// <summary>Where the finger went down and where it is: cells of the floor, or of walls for things that hang there.</summary>
    public RoomCell TouchStartGrid { get; private set; }
    public RoomCell TouchCurrentGrid { get; private set; }

    /// <summary>The direction of the wall under the finger.</summary>
    public int TouchDirection { get; private set; }

    /// <summary>The article that is tried, until it is bought.</summary>
    public MyRoomShopItem? SelectItem { get; set; }

    /// <summary>True once the screen is open.</summary>
    public bool IsReady => m_uiMyRoomEdit is not null;

    protected override void OnStart()
    {
        MyRoomAvatarManager.I.AttachParentObject();
        MyRoomCameraManager.I.ChangeCamera(MyRoomCameraManager.CameraType.Edit, MyRoomCameraRoomCtrl.Param.WholeRoom);
        var input = MyRoomInputManager.I;
        input.SetInputEnable(true);
        input.OnTouchEvent += OnTouchEvent;
        input.OnDragEvent += OnDragEvent;
        input.OnReleaseEvent += OnReleaseEvent;
        Room.RefuseEvent += OnRefuseEvent;
        SetupUI();
    }

    protected override void OnFinish()
    {
        var input = MyRoomInputManager.I;
        input.SetInputEnable(false);
        input.OnTouchEvent -= OnTouchEvent;
        input.OnDragEvent -= OnDragEvent;
        input.OnReleaseEvent -= OnReleaseEvent;
        Room.RefuseEvent -= OnRefuseEvent;
        MyRoomUIManager.I.UIStacker.Pop();
        m_uiMyRoomEdit = null;
    }

    void SetupUI() =>
        MyRoomUIManager
            .I.UIStacker.Push<UIMyRoomEdit>(
                UIMyRoomEdit.AssetPath,
                new UIMyRoomEdit.Param
                {
                    Dispatcher = Dispatcher,
                    RoomNumber = Room.RoomNumber,
                    RoomName = Room.RoomName,
                    RoomList = Room.RoomList,
                    ObjectCount = Objects.GetObjectCount(),
                    ObjectCountMax = Owner.Setting.ObjectMaxCount,
                    isActiveHelpButton = UserManager.I.IsEndDividedTutorial(DividedTutorialFlag.IsFirstNearestQuest),
                }
            )
            .ObserveSuccess(screen => m_uiMyRoomEdit = screen);

    /// <summary>Reloads the player's own room after a refusal: the server's differs from the one on the screen.</summary>
    void OnRefuseEvent()
    {
        // Closes the screens above this state's own too: when it ends, the state only closes its own.
        MyRoomUIManager.I.UIStacker.PopTo<UIMyRoomEdit>();
        Manager.Dispatch(Transition.Change, (int)Room.RoomNumber);
    }

    void OnTouchEvent()
    {
        var position = InputManager.I.CurrentInfo.InputPosition;
        Objects.OnTouchEvent(position);
        if (Objects.IsTouchOnInstance)
        {
            var info = Objects.EditInfo;
            TouchStartGrid = TouchCurrentGrid = Objects.IsTouchObjectCategoryWall
                ? info.Cell
                : Room.ScreenPointToFloorGrid(position, Objects.EditHeight);
            TouchDirection = info.DirectionNum;
        }
        Dispatcher.Dispatch(MyRoomScene.Event.TouchDown);
    }

    void OnDragEvent()
    {
        if (!Objects.IsTouchOnInstance)
            return;
        var position = InputManager.I.CurrentInfo.InputPosition;
        if (!Objects.IsTouchObjectCategoryWall)
            TouchCurrentGrid = Room.ScreenPointToFloorGrid(position, Objects.FindTopHeight(position));
        else if (Room.ScreenPointToWallGrid(position, out var cell, out var direction))
        {
            TouchCurrentGrid = cell;
            TouchDirection = direction;
        }
    }

    void OnReleaseEvent(Vector3 drag)
    {
        Objects.OnReleaseEvent(InputManager.I.CurrentInfo.InputPosition, drag);
        Dispatcher.Dispatch(MyRoomScene.Event.TouchRelease, drag);
    }

    // The steps of this state call these.

    public void SetCockpitEnable(bool isShown)
    {
        m_uiMyRoomEdit?.SetObjectCount(Objects.GetObjectCount());
        m_uiMyRoomEdit?.SetCockpitEnable(isShown);
    }

    /// <summary>While somebody speaks, the story's buttons lie where those of the room do.</summary>
    [EventHandler(EventStage.Event.ShowCharas)]
    public void OnTalk(bool isPeopled) => m_uiMyRoomEdit?.ShowShops(!isPeopled);

    public void OnPanelOpenFromObject() =>
        m_uiMyRoomEdit?.OpenPanel(
            isStoreEnable: !Objects.IsTouchObjectActor && Objects.IsTouchObjectFromPlacement,
            isDecideEnable: Objects.IsTouchObjectPlacement,
            isRotateEnable: !Objects.IsTouchObjectCategoryWall,
            () => m_uiMyRoomEdit?.SetPanelPosition(Objects.GetTouchObjectNearPosition())
        );

    public void OnPanelOpenFromDecoration() =>
        m_uiMyRoomEdit?.OpenPanel(false, true, false, () => m_uiMyRoomEdit?.SetPanelPosition(BelowRoom));

    public void OnPanelButtonUpdate() => m_uiMyRoomEdit?.SetDecideButton(Objects.IsTouchObjectPlacement);

    public void ClosePanel() => m_uiMyRoomEdit?.ClosePanel();

    public static void OpenOkDialog(MessageId.CommonData message, params object[] values) =>
        UIManager.I.OpenOkDialog("", string.Format(MessageDataManager.I.GetMessage(message), values));
}
