using Quorix;
using Quorix.SimpleEvent;

namespace Brevant.Live;

/// The live's cameras: the show's own, the viewer's, and the one for throwing gifts.
public class LiveCameraManager : Singleton<LiveCameraManager>
{
    Camera m_MainCamera;
    Camera? m_CurrentCamera;
    VirtualCamera m_SyncCamera,
        m_ThrowCamera;
    IDispatcher? m_Dispatcher;

    /// `RuravazoCamera` is the show's.
    public enum CameraMode
    {
        RuravazoCamera = 0,
        UserCamera = 1,
    }

    public enum Event
    {
        DisableUserInput = 0,
        EnableThrowCamera = 1,
    }

    public Camera MainCamera => m_MainCamera;

    /// What renders the stage now.
    public Camera? Current => m_CurrentCamera;
    public VirtualCamera SyncCamera => m_SyncCamera;
    public VirtualCamera ThrowCamera => m_ThrowCamera;
    public CameraMode Mode { get; private set; }

    protected override void Init() => m_CurrentCamera = m_MainCamera;

    public void Initialize(IDispatcher dispatcher, LiveController.LiveType liveType)
    {
        m_Dispatcher = dispatcher;
        dispatcher.Bind(this);
    }

    /// The other of the two modes.
    public void ToggleCamera() =>
        m_Dispatcher?.Dispatch(Mode == CameraMode.RuravazoCamera ? CameraMode.UserCamera : CameraMode.RuravazoCamera);

    public static Transform? GetCameraView() => IsValid() ? I.Current?.Transform : null;
}
