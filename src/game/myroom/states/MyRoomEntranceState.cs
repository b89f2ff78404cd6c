using System.Collections;
using Brevant.Net;
using Brevant.Share.UserRoom;
using Quorix.FutureEx;
using Quorix.SimpleEvent;

namespace Brevant;

/// The home: the room from beside the robot, below the ways to everything else.
public partial class MyRoomEntranceState : MyRoomState
{
    /// Beyond any angle: here whole walls are hidden instead.
    const float NeverFades = float.MaxValue;
    const float WallFadeSeconds = 0.5f;

    /// Where the robot stands until his room has been entered.
    const string SquarePath = "Sequence/Things/StationTown";

    /// Its stones lie on the ground.
    const float SquareHeight = 0.04f;

    SceneObject? m_Square;

    static MyRoomCameraManager Cameras => MyRoomCameraManager.I;
    static MyRoomAvatarManager Avatars => MyRoomAvatarManager.I;

    protected override void OnStart()
    {
        Cameras.ChangeViewEvent += OnChangeView;
        Avatars.DetachParentObject();
        Cameras.SetViewPointTransform(Avatars.GetBodyOffsetTransform());
        if (UserManager.I.IsEndDividedTutorial(DividedTutorialFlag.EnterMyRoom))
        {
            Cameras.ChangeCamera(MyRoomCameraManager.CameraType.Home);
            SetWallFade(0, NeverFades);
        }
        else
        {
            ShowRoom(false);
            m_Square = new SceneObject("Square", Avatars.Object);
            m_Square.Transform.Place(
                Avatars.GetTransform().Position - SquareHeight * Vector3.UnitY,
                Avatars.GetTransform().Rotation
            );
            ResourceManager.I.Instantiate<SceneObject>(SquarePath, m_Square.Transform).ObserveSuccess(_ => { });
            Cameras.ChangeCamera(MyRoomCameraManager.CameraType.Tutorial);
        }
        Dispatcher.Dispatch(UIHome.ReceiveEvent.Enter);
    }

    protected override void OnFinish()
    {
        Cameras.ChangeViewEvent -= OnChangeView;
        m_Square?.Destroy();
        SetWallFade(WallFadeSeconds, ObjectTransparent.DefaultThreshold);
    }

    static void SetWallFade(float seconds, float threshold)
    {
        MyRoomFloorManager.I.SetWallTransparentDuration(seconds);
        MyRoomFloorManager.I.SetWallTransparentThreshold(threshold);
    }

    static void ShowRoom(bool isShown)
    {
        MyRoomFloorManager.I.SetTileEnable(isShown);
        MyRoomFloorManager.I.SetWallEnable(isShown);
        MyRoomObjectManager.I.ShowAllObject(isShown);
    }

    /// Nothing may stand between the camera and the robot.
    void OnChangeView(int view)
    {
        var room = MyRoomManager.I;
        MyRoomObjectManager.I.EnableHideArea(
            room.PositionToFloorGrid(Cameras.GetCameraHomeView().Position),
            room.PositionToFloorGrid(Avatars.GetTransform().Position)
        );
    }

    public override void DispatchState(Transition transition)
    {
        if (transition == Transition.Edit)
            GotoEdit();
    }

    [EventHandler(UIHome.Event.MyRoom)]
    public void GotoEdit() => Owner.PlayTransition(EnterRoom());

    IEnumerator EnterRoom()
    {
        if (Owner.CheckInnerTutorialEvent(MyRoomInnerTutorial.EditRoom) is { } tutorial)
            yield return tutorial.WaitForCompletion();
        Owner.ToEditState();
        ShowRoom(true);
        OutGameUIManager.I.UIStacker.AllPop();
        Manager.Dispatch(Transition.Edit);
    }
}
