using Quorix.SimpleEvent;

namespace Brevant;

/// The room from above, for the player to furnish.
public partial class MyRoomEditState : MyRoomState
{
    protected override void OnStart()
    {
        MyRoomAvatarManager.I.AttachParentObject();
        MyRoomCameraManager.I.ChangeCamera(
            MyRoomCameraManager.CameraType.Edit,
            new() { Pos = MyRoomFloorManager.I.GetFloorCenterXZ() }
        );
    }
}
