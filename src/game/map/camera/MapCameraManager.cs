using Brevant;
using Quorix.SimpleEvent;

/// All cameras of the map, and where the main one stands.
public class MapCameraManager : Component
{
    public enum ReceiveEvent
    {
        EnableUpdate = 0,
        CameraEnable = 1,
        EndChangeParts = 2,
        EnableTerrainHit = 3,
        UpdateClearCameraColor = 4,
    }

    public enum Event
    {
        ShowObject = 0,

        /// The camera before which pictures behind the screens lie now.
        ChangeBackGroundBGCamera = 1,
        OnEndUnFocus = 2,

        /// False: something else is shown in place of the map.
        CameraEnable = 3,
    }

    /// A place for the camera in the world, with its angles in degrees.
    public class CameraTransInfo
    {
        public Vector3 Position;
        public Vector3 Angle;

        /// The camera returns to where it stood before.
        public bool IsReturnStack = true;
    }

    public class CameraAutoUpdateParam
    {
        public float AngleY;
        public IDispatcher Dispatcher;
    }

    Camera m_MainCamera;
    Camera m_DistantViewCamera;

    public Camera MainCamera => m_MainCamera;
    public Camera DistantViewCamera => m_DistantViewCamera;
}
