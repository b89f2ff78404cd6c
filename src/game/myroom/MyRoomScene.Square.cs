using Brevant.Net;
using Quorix.FutureEx;

namespace Brevant;

// The town square where the robot waits until his room has been entered.
public partial class MyRoomScene
{
    const string SquarePath = "Sequence/Things/StationTown";

    /// Its stones lie on the ground.
    const float SquareHeight = 0.04f;

    SceneObject? m_Square;

    public static bool IsRoomEntered => UserManager.I.IsEndDividedTutorial(DividedTutorialFlag.EnterMyRoom);

    /// Shows the square in place of the room.
    public void ShowSquare()
    {
        if (m_Square is not null)
            return;
        ShowRoom(false);
        var robot = MyRoomAvatarManager.I;
        m_Square = new SceneObject("Square", robot.Object);
        m_Square.Transform.Place(
            robot.GetTransform().Position - SquareHeight * Vector3.UnitY,
            robot.GetTransform().Rotation
        );
        ResourceManager.I.Instantiate<SceneObject>(SquarePath, m_Square.Transform).ObserveSuccess(_ => { });
        MyRoomCameraManager.I.ChangeCamera(MyRoomCameraManager.CameraType.Tutorial);
    }

    public void LeaveSquare()
    {
        m_Square?.Destroy();
        m_Square = null;
    }

    public static void ShowRoom(bool isShown)
    {
        MyRoomFloorManager.I.SetTileEnable(isShown);
        MyRoomFloorManager.I.SetWallEnable(isShown);
        MyRoomObjectManager.I.ShowAllObject(isShown);
    }
}
