namespace Brevant.Live;

/// Turns a stage object towards the camera.
public class LiveCameraBillboard : Component
{
    /// True to turn the object only once, when it appears.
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
