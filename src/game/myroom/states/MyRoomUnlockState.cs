/*
 * Lets the player mark floor blocks by touch and sends the marked ones to be opened or closed.
 * OnStart caches the camera, subscribes to input and pushes the screen, and OnFinish undoes this.
 * A touch begins a stroke, drags extend it and a release ends it, while Floor keeps the marks and
 * the screen shows their count. Deciding reads the marks and sends the request, whose answer
 * updates the floor and clears the marks.
 */
using Quorix.FutureEx;
using Quorix.SimpleEvent;
using EditMode = Brevant.MyRoomFloorManager.EditMode;

namespace Brevant;

/// <summary>The player paints blocks of the floor to open or close them, and pays.</summary>
public class MyRoomUnlockState : MyRoomState
{
    const float CameraZoom = 80;
    static readonly Vector3 CameraPosition = default,
        CameraAngle = new(-70, 0, 0);

    /// <summary>
    /// The block last handled by the stroke; it has meaning only while m_isFloorTouch is set.
    /// </summary>
    RoomCell TouchPrevBlock;
    bool m_isFloorTouch;
    /// <summary>
    /// Set once a floor change has succeeded; OnFinish then shows the whole room after restoring
    /// the camera.
    /// </summary>
    bool m_isFloorChanged;
    /// <summary>
    /// Null until the push succeeds and again after OnFinish, so its users must allow for null.
    /// </summary>
    UIMyRoomUnlock? m_uiMyRoomUnlock;

    /// <summary>The cells on which the robot stands.</summary>
    FloorCell m_actorPos,
        m_actorSize;

    static MyRoomManager Room => MyRoomManager.I;
    static MyRoomFloorManager Floor => MyRoomFloorManager.I;
    static MyRoomCameraRoomCtrl Camera => MyRoomCameraManager.I.RoomCtrl;

    protected override void OnStart()
    {
        MyRoomObjectManager.I.GetActorPositionSize(out m_actorPos, out m_actorSize);
        m_isFloorChanged = false;
        // Has to precede ForceMove, or OnFinish would restore this state's view instead of the one
        // before it.
        Camera.CacheTransform();
        Camera.SetZoomLevelMax(CameraZoom);
        Camera.ForceMove(CameraZoom, CameraPosition, CameraAngle);
        Floor.SetEditDisp(true);
        Floor.SetupEditMode(EditMode.Plus);
        var input = MyRoomInputManager.I;
        input.SetInputEnable(true);
        input.OnTouchEvent += OnTouchEvent;
        input.OnDragEvent += OnDragEvent;
        input.OnReleaseEvent += OnReleaseEvent;
        Room.RefuseEvent += OnRefuseEvent;
        MyRoomUIManager
            .I.UIStacker.Push<UIMyRoomUnlock>(
                UIMyRoomUnlock.AssetPath,
                new UIMyRoomUnlock.Param
                {
                    Dispatcher = Dispatcher,
                    UnlockItem = Room.UnlockItem!,
                    LockItem = Room.LockItem!,
                }
            )
            .ObserveSuccess(screen => m_uiMyRoomUnlock = screen);
    }

    protected override void OnFinish()
    {
        // The finger may still be on the floor.
        OnReleaseEvent(default);
        Camera.RestoreTransform();
        Camera.SetZoomLevelMax(MyRoomCameraRoomCtrl.MaxZoomRange);
        if (m_isFloorChanged)
            Camera.ShowRoom(MyRoomCameraRoomCtrl.Param.WholeRoom);
        Floor.ResetEditFloor();
        Floor.SetEditDisp(false);
        var input = MyRoomInputManager.I;
        input.SetInputEnable(false);
        input.OnTouchEvent -= OnTouchEvent;
        input.OnDragEvent -= OnDragEvent;
        input.OnReleaseEvent -= OnReleaseEvent;
        Room.RefuseEvent -= OnRefuseEvent;
        MyRoomUIManager.I.UIStacker.Pop();
        m_uiMyRoomUnlock = null;
    }

    /// <summary>Reloads the room after a refusal: pieces may be in storage that the server still has in the room.</summary>
    void OnRefuseEvent()
    {
        Manager.Dispatch(Transition.Edit);
        Manager.Dispatch(Transition.Change, (int)Room.RoomNumber);
    }

    static RoomCell BlockUnderFinger => Room.ScreenPointToBlock(InputManager.I.CurrentInfo.InputPosition);

    void OnTouchEvent()
    {
        var block = BlockUnderFinger;
        // A stroke begins only on a block that Floor accepts. Otherwise the flag stays clear,
        // drags mark nothing and the camera keeps its input.
        if (!MarkBlock(block))
            return;
        m_isFloorTouch = true;
        TouchPrevBlock = block;
        MyRoomCameraManager.I.SetInputEnable(false);
    }

    void OnDragEvent()
    {
        var block = BlockUnderFinger;
        if (!m_isFloorTouch || block == TouchPrevBlock)
            return;
        MarkBlock(block);
        // Remembered even if the block was refused, so it isn't tried again until the finger has
        // left it. A stroke that starts on A and reports A, B, B, A tries B once, then A once
        // more.
        TouchPrevBlock = block;
    }

    /// <summary>
    /// The drag value isn't used, which is why OnFinish can pass default. Without a stroke this
    /// does nothing.
    /// </summary>
    void OnReleaseEvent(Vector3 drag)
    {
        if (!m_isFloorTouch)
            return;
        Floor.ClearTouchFloor();
        MyRoomCameraManager.I.SetInputEnable(true);
        m_isFloorTouch = false;
    }

    bool MarkBlock(RoomCell block)
    {
        if (!Floor.TouchFloor(block))
            return false;
        SoundManager.I.PlaySe(SoundId.SE.MyRoomObjectMove);
        m_uiMyRoomUnlock?.ApplyDisp(Floor.GetEditIndexCount());
        return true;
    }

    [EventHandler(UIMyRoomUnlock.Event.Plus)]
    public void OnPlusEvent() => Restart(EditMode.Plus);

    [EventHandler(UIMyRoomUnlock.Event.Minus)]
    public void OnMinusEvent() => Restart(EditMode.Minus);

    /// <summary>
    /// Drops all marks, so blocks marked for opening are never carried over into closing.
    /// </summary>
    void Restart(EditMode mode)
    {
        m_uiMyRoomUnlock?.ApplyDisp(0);
        Floor.ResetEditFloor();
        Floor.SetupEditMode(mode);
    }

    [EventHandler(UIMyRoomUnlock.Event.Cancel)]
    public void OnCancelEvent() => Manager.Dispatch(Transition.Edit);

    [EventHandler(UIMyRoomUnlock.Event.Decide)]
    public void OnDecideEvent(UIMyRoomUnlock.Mode mode)
    {
        // Uses the robot's cells read in OnStart. The check comes before both modes, so a failure
        // stores and sends nothing.
        if (!Floor.IsCheckEditFloor(m_actorPos, m_actorSize))
        {
            MyRoomEditState.OpenOkDialog(MessageId.CommonData.MyRoomUneditableCharacterFloorErrorMessage);
            return;
        }
        var blocks = Floor.GenerateEditIndexArray();
        if (mode == UIMyRoomUnlock.Mode.Plus)
        {
            // Opening is sent without a further question here; only closing asks first.
            ChangeFloor(blocks, null);
            return;
        }
        // Confirms the price, since a player wouldn't expect to pay for less room.
        var texts = MessageDataManager.I;
        // The price is per block: 5 blocks at an Amount of 3 are announced as 15.
        UIManager.I.OpenYesNoDialog(
            string.Format(texts.GetMessage("MyRoomFloorCloseTitle"), blocks.Length),
            string.Format(texts.GetMessage("MyRoomFloorCloseMessage"), blocks.Length * Room.LockItem!.Amount),
            () => ChangeFloor(null, blocks)
        );
    }

    void ChangeFloor(int[]? opened, int[]? closed)
    {
        // Comes before the request, which carries its result. It takes closed before opened, the
        // reverse of this method's own order.
        var stored = MyRoomObjectManager.I.StoreObjectsByFloorLockUnLock(closed, opened);
        Room.SendUpdateFloorRequest(opened, closed, stored, response =>
        {
            m_isFloorChanged = true;
            Floor.ReleaseFloorEffect();
            Floor.ApplyFloorMapping(response.UnlockStatusMap);
            Floor.ApplyWallTransparent();
            // Keeps the mode, so the player can go on painting at once with a count of 0.
            Restart(Floor.CurrentEditMode);
            if (stored.Length > 0)
                MyRoomEditState.OpenOkDialog(MessageId.CommonData.MyRoomStoreObjectsByFloorLockUnLock);
        });
    }
}
