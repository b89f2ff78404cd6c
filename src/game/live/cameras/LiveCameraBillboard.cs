namespace Brevant.Live;

/// Turns a thing of the stage to the camera.
public class LiveCameraBillboard : Component
{
    /// The thing faces the camera only when it first shows.
    public bool isOnce;
    bool isLookAt;

    protected override void OnLateFrame()
    {
        if (isOnce && isLookAt || LiveCameraManager.GetCameraView() is not { } view)
            return;
        Transform.LookAt(view.Position);
        isLookAt = true;
    }
}
