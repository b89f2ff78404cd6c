/// <summary>
/// Declares four camera input event keys with fixed values from 0 to 3.
/// </summary>
public class MapControllerCameraInput
{
    public enum Event
    {
        UpdateTargetCamera = 0,
        FlareFire = 1,
        UpdateViewport = 2,
        UpdatePinchRate = 3,
    }
}
