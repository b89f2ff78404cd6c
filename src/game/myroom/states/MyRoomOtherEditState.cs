/*
 * Attaches the avatar to its parent again, shows the whole room through the edit camera and opens
 * the visitor's screen, whose AR and cancel events go to Owner; OnFinish pops that screen.
 */
using Quorix.SimpleEvent;

namespace Brevant;

/// <summary>Looking around in somebody else's room.</summary>
public class MyRoomOtherEditState : MyRoomState
{
    protected override void OnStart()
    {
        MyRoomAvatarManager.I.AttachParentObject();
        MyRoomCameraManager.I.ChangeCamera(MyRoomCameraManager.CameraType.Edit, MyRoomCameraRoomCtrl.Param.WholeRoom);
        MyRoomUIManager.I.UIStacker.Push<UIMyRoomOtherEdit>(
            "UI/UIMyRoomOtherEdit",
            new UIMyRoomOtherEdit.Param { Dispatcher = Dispatcher, UserProfile = MyRoomManager.I.UserProfile! }
        );
    }

    protected override void OnFinish() => MyRoomUIManager.I.UIStacker.Pop();

    protected override void OnARChangeOn() => Manager.Dispatch(Transition.AR);

    /// <summary>
    /// The button only tells Owner; Transition.AR is dispatched by OnARChangeOn.
    /// </summary>
    [EventHandler(UIMyRoomOtherEdit.Event.AR)]
    public void OnAREvent() => Owner.OnChangeOnAREvent();

    [EventHandler(UIMyRoomOtherEdit.Event.Cancel)]
    public void OnCancelEvent() => Owner.LeaveOtherRoom();
}
