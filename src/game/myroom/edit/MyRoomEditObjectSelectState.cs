/*
 * Waits while a piece is selected and turns touches and panel buttons into transitions. OnStart
 * prepares the grid, the piece and the panel only when its parameter is true. After that the
 * handlers do the work: a touch on the piece starts a move, and a touch elsewhere closes the panel
 * until the release decides what follows.
 */
using Quorix;
using Quorix.SimpleEvent;

namespace Brevant;

/// <summary>A piece is chosen, with its buttons below it. A finger on it moves it, a tap elsewhere brings it there.</summary>
public class MyRoomEditObjectSelectState : MyRoomState<MyRoomEditState>, IRequireParameter<bool>
{
    static MyRoomObjectManager Objects => MyRoomObjectManager.I;

    /// <summary>True when the piece was just chosen.</summary>
    public bool Parameter { get; set; }

    protected override void OnStart()
    {
        // The rotate state comes back with false, since grid, selection and panel are still as the
        // first entry left them.
        if (!Parameter)
            return;
        if (Objects.IsTouchObjectCategoryWall)
            MyRoomFloorManager.I.SetWallGridEnable(true);
        else
            MyRoomFloorManager.I.SetUnlockGridEnable(true);
        Objects.SetupTouchChildObject();
        Objects.SelectTouchObject(true);
        Objects.DisableTouchWithoutTouchObject();
        ParentState.SetCockpitEnable(false);
        ParentState.OnPanelOpenFromObject();
    }

    [EventHandler(MyRoomScene.Event.TouchDown)]
    public void OnTouchDownEvent()
    {
        if (Objects.IsTouchOnInstance)
            Manager.Dispatch(Transition.EditObjMove);
        else
            ParentState.ClosePanel();
    }

    [EventHandler(MyRoomScene.Event.TouchRelease)]
    public void OnTouchReleaseEvent(Vector3 drag)
    {
        // Both sides are squares, so no root is needed. A drag of exactly the tap distance no
        // longer counts as a tap and reopens the panel that the touch closed.
        if (drag.LengthSquared() < MyRoomObjectManager.TapDistanceSquared)
            Manager.Dispatch(Transition.EditObjJump);
        else
            ParentState.OnPanelOpenFromObject();
    }

    [EventHandler(UIMyRoomEdit.Event.PanelStore)]
    public void OnPanelStoreEditEvent() => Manager.Dispatch(Transition.EditObjStore);

    [EventHandler(UIMyRoomEdit.Event.PanelCancel)]
    public void OnPanelCancelEditEvent() => Manager.Dispatch(Transition.EditObjCancel);

    [EventHandler(UIMyRoomEdit.Event.PanelRotate)]
    public void OnPanelRotateEditEvent() => Manager.Dispatch(Transition.EditObjRotate);

    [EventHandler(UIMyRoomEdit.Event.PanelDecide)]
    public void OnPanelDecideEditEvent()
    {
        // True lets the piece be decided here; false brings the dialog about missing space.
        if (Objects.IsObjectLimit())
            Manager.Dispatch(Transition.EditObjDecide);
        else
            MyRoomEditState.OpenOkDialog(MessageId.CommonData.MyRoomNotEnoughSpace);
    }
}
