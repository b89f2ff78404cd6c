using Quorix;

namespace Brevant;

/// The room's cameras.
public class MyRoomCameraManager : Singleton<MyRoomCameraManager>
{
    Camera m_mainCamera;
    CaptureCamera m_headerCapture;

    /// Switched off while something else fills the screen.
    public Camera MainCamera => m_mainCamera;

    /// A picture for the top of the user's profile; it belongs to whoever waits for it.
    public void CaptureHeader(Future<Texture> future) => m_headerCapture.Capture(future);
}
