namespace Brevant.Live;

/// <summary>Turns a stage object towards the camera.</summary>
public class LiveCameraBillboard : Component
{
    /// <summary>True to turn the object only once, when it appears.</summary>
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
