using Brevant.Net;
using Quorix.FutureEx;

namespace Brevant;

// The town square where the robot waits until his room has been entered.
public partial class MyRoomScene
{
    const string SquarePath = "Sequence/Things/StationTown";

    /// <summary>Its stones lie on the ground.</summary>
    const float SquareHeight = 0.04f;

    /// <summary>Turned a little, else a lamp would stand behind the robot's head like a second antenna.</summary>
    static readonly Quaternion s_SquareTurn = Rotations.Around(Vector3.UnitY, -6.5f);

    SceneObject? m_Square;

    public static bool IsRoomEntered => UserManager.I.IsEndDividedTutorial(DividedTutorialFlag.EnterMyRoom);

    /// <summary>Shows the square instead of the room.</summary>
    public void ShowSquare()
    {
        if (m_Square is not null)
            return;
        ShowRoom(false);
        var robot = MyRoomAvatarManager.I.GetTransform();
        m_Square = new SceneObject("Square", MyRoomAvatarManager.I.Object);
        m_Square.Transform.Place(robot.Position - SquareHeight * Vector3.UnitY, robot.Rotation * s_SquareTurn);
        if (ResourceManager.I.IsListed(SquarePath))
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
