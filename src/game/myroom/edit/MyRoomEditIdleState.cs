/*
 * Waits for a tap on a piece or a button of the edit screen and passes control to the matching
 * state. A piece can be chosen by a touch in the room or by the TouchActor event, and both ways
 * end in ToObjectSelect. States that changed the room's touch, grids or cockpit return here with
 * true, and OnStart then resets them.
 */
using Quorix;
using Quorix.SimpleEvent;
using ObjectSelect = Brevant.MyRoomConstants.ObjectSelect;

namespace Brevant;

/// <summary>Nothing is chosen. A tap on a piece chooses it.</summary>
public class MyRoomEditIdleState : MyRoomState<MyRoomEditState>, IRequireParameter<bool>
{
    static MyRoomObjectManager Objects => MyRoomObjectManager.I;

    /// <summary>True after a piece was edited: then its markers must be cleared.</summary>
    public bool Parameter { get; set; }

    protected override void OnStart()
    {
        // After the boot or a closed list there is nothing to reset.
        if (!Parameter)
            return;
        MyRoomFloorManager.I.SetUnlockGridEnable(false);
        MyRoomFloorManager.I.SetWallGridEnable(false);
        Objects.EnableObjectTouch();
        Objects.ClearTouchObject();
        // Moves the camera's pivot back, unless the player has moved it with two fingers since.
        MyRoomCameraManager.I.RoomCtrl.EndFocus();
        ParentState.SetCockpitEnable(true);
    }

    [EventHandler(MyRoomScene.Event.TouchRelease)]
    public void OnTouchReleaseEvent(Vector3 drag)
    {
        // A release anywhere else drops what the touch had marked.
        if (Objects.IsTouchReleaseOnInstance)
            ToObjectSelect();
        else
            Objects.ClearTouchObject();
    }

    void ToObjectSelect()
    {
        SoundManager.I.PlaySe(SoundId.SE.ButtonOk);
        Objects.SetObjectSelectMode(ObjectSelect.Placement);
        // Needs an EditInstance, so both callers check for a touched piece first.
        MyRoomCameraManager.I.RoomCtrl.Focus(Objects.EditInstance!.ModelRoot);
        Manager.Dispatch(Transition.EditObjSelect, true);
    }

    [EventHandler(UIMyRoomEdit.Event.TouchActor)]
    public void OnTouchActorEditEvent()
    {
        Objects.TouchActorInstance();
        // There may be no actor to choose, and then the state stays idle.
        if (Objects.EditInstance is not null)
            ToObjectSelect();
    }

    [EventHandler(UIMyRoomEdit.Event.ShopList)]
    public void OnShopListEditEvent() => Manager.Dispatch(Transition.EditShopList);

    [EventHandler(UIMyRoomEdit.Event.StoreList)]
    public void OnStoreListEditEvent() => Manager.Dispatch(Transition.EditStoreList);

    [EventHandler(UIMyRoomEdit.Event.NameChange)]
    public void OnNameChangeEditEvent(string name) => MyRoomManager.I.ChangeRoomName(name);
}
