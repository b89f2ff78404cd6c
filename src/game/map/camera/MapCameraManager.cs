public class MapCameraManager
{
    public enum ReceiveEvent
    {
        EnableUpdate = 0,
        CameraEnable = 1,
        UpdateClearCameraColor = 4,
        EndChangeParts = 5,
    }

    public enum Event
    {
        ChangeBackGroundBGCamera = 0,
        CameraEnable = 1,
        OnEndUnFocus = 2,
    }
}
