namespace Brevant;

/// <summary>Looks at the room from one fixed place, while it is still empty.</summary>
public class MyRoomCameraTutorialCtrl(Transform mainRoot, MyRoomViewPoint viewPoint, MyRoomCameraDelay delay)
    : MyRoomCameraCtrl(delay)
{
    public void Setup()
    {
        Delay.Damping = MyRoomCameraHomeCtrl.Damping;
        Delay.Interpolate = MyRoomCameraDelay.InterpolateType.ShiftMove;
        Delay.Setup(mainRoot, null);
        viewPoint.Carry(mainRoot);
        Delay.ResetTransform();
    }

    public override void OnPause() => viewPoint.Pause();

    public override void OnResume() => viewPoint.Resume();
}
