using Quorix.SimpleEvent;

namespace Brevant;

/// <summary>Looking around in somebody else's room.</summary>
public class MyRoomOtherEditState : MyRoomState
{
    /// <summary>Half as high as the walls: no sheet covers the lower part of this screen, so the room stands in its middle.</summary>
    const float MiddleOfRoom = 1.25f;

    protected override void OnStart()
    {
        MyRoomAvatarManager.I.AttachParentObject();
        var view = MyRoomCameraRoomCtrl.Param.WholeFloor;
        view.Pos.Y += MiddleOfRoom;
        MyRoomCameraManager.I.ChangeCamera(MyRoomCameraManager.CameraType.Edit, view);
        MyRoomUIManager.I.UIStacker.Push<UIMyRoomOtherEdit>(
            "UI/UIMyRoomOtherEdit",
            new UIMyRoomOtherEdit.Param { Dispatcher = Dispatcher, UserProfile = MyRoomManager.I.UserProfile! }
        );
    }

    protected override void OnFinish() => MyRoomUIManager.I.UIStacker.Pop();

    protected override void OnARChangeOn() => Manager.Dispatch(Transition.AR);

    [EventHandler(UIMyRoomOtherEdit.Event.AR)]
    public void OnAREvent() => Owner.OnChangeOnAREvent();

    [EventHandler(UIMyRoomOtherEdit.Event.Cancel)]
    public void OnCancelEvent() => Owner.LeaveOtherRoom();
}
