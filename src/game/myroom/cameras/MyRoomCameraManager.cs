/*
 * Owns the camera modes and lets one at a time steer the shared delay, which moves the main
 * camera. Setup must run before ChangeCamera, since it creates the modes. ChangeCamera takes the
 * gestures from the old mode, sets up the new one and gives it the gestures if input is on.
 * OnFrame then turns the light and updates the active mode. AR mode switches the main camera and
 * the input off, and GetCameraView answers with the AR camera once one is set.
 */
using PostProcess;
using Quorix;

namespace Brevant;

/// <summary>The room's camera, the ways in which it looks, and the light that turns with it.</summary>
public class MyRoomCameraManager : Singleton<MyRoomCameraManager>
{
    public enum CameraType
    {
        /// <summary>
        /// Also the value before the first change, so the first real mode differs from it and is
        /// set up.
        /// </summary>
        None = 0,
        Home = 1,
        Tutorial = 2,
        Edit = 3,
        Up = 4,
    }

    /// <summary>The light comes over the camera's left shoulder.</summary>
    const float LightDiff = -42.5f;
    /// <summary>
    /// Both parts are about 2.83, so the views' root stands 4 units from the robot, diagonally
    /// behind its left side.
    /// </summary>
    static readonly Vector3 ViewPointOffset = new(-2.828427f, 0, -2.828428f),
        ViewPointAngleOffset = new(0, -135, 0);

    Camera m_mainCamera;
    Transform m_lightRoot;
    Transform m_cameraHomeRoot,
        m_cameraMainRoot,
        m_cameraPivotRoot,
        m_cameraUpRoot;
    CaptureCamera m_headerCapture,
        m_thumbnailCamera;
    MyRoomCameraDelay m_cameraDelay;
    PostEffectController m_PostEffect;
    Transform m_viewPointRoot;
    MyRoomViewPoint m_tutorialViewPoint;
    MyRoomViewPoint[] m_viewPoint = [];

    Camera? m_arCamera;
    /// <summary>
    /// Kept apart from the modes, so that a change of mode while input is off doesn't bring the
    /// gestures back.
    /// </summary>
    bool m_isInputEnable;
    CameraType m_prevType;
    MyRoomCameraCtrl? m_ctrl;
    MyRoomCameraHomeCtrl m_homeCtrl;
    MyRoomCameraTutorialCtrl m_tutorialCtrl;
    MyRoomCameraRoomCtrl m_roomCtrl;
    MyRoomCameraUpCtrl m_upCtrl;

    /// <summary>Raised with the number of the home's new view.</summary>
    public event Action<int>? ChangeViewEvent;

    /// <summary>Switched off while something else fills the screen.</summary>
    public Camera MainCamera => m_mainCamera;
    public CaptureCamera ThumbnailCamera => m_thumbnailCamera;
    public MyRoomCameraRoomCtrl RoomCtrl => m_roomCtrl;

    /// <summary>Returns the transform whose forward is the player's view direction.</summary>
    public Transform GetCameraView() => (m_arCamera.Exists() ? m_arCamera : m_mainCamera).Transform;

    public Transform GetCameraHomeView() => m_cameraHomeRoot;

    public void Setup(MyRoomFloorSetting setting)
    {
        // Views need their owner before a mode carries the camera to them, because they set its
        // field of view and post effect through it.
        foreach (var viewPoint in m_viewPoint.Append(m_tutorialViewPoint))
            viewPoint.Initialize(this);
        // The event is read when the view changes, so listeners added after Setup are told too.
        m_homeCtrl = new(m_cameraHomeRoot, m_viewPoint, m_cameraDelay, index => ChangeViewEvent?.Invoke(index));
        m_tutorialCtrl = new(m_cameraHomeRoot, m_tutorialViewPoint, m_cameraDelay);
        m_roomCtrl = new(this, setting, m_cameraMainRoot, m_cameraPivotRoot, m_cameraDelay);
        // The constructor already points the delay at this root; the next mode's Setup points it
        // elsewhere.
        m_upCtrl = new(m_cameraUpRoot, m_cameraDelay);
        SetInputEnable(true);
    }

    /// <summary>`param` is for `Edit`.</summary>
    public void ChangeCamera(CameraType type, MyRoomCameraRoomCtrl.Param? param = null)
    {
        // Asking for the current mode again does nothing: its Setup doesn't run, and a new `param`
        // is ignored.
        if (type == m_prevType)
            return;
        m_prevType = type;
        // Must come before m_ctrl changes, or the old mode would keep its handler and go on taking
        // gestures.
        m_ctrl?.UnregistInput();
        switch (type)
        {
            case CameraType.Home:
                m_homeCtrl.Setup();
                m_ctrl = m_homeCtrl;
                break;
            case CameraType.Tutorial:
                m_tutorialCtrl.Setup();
                m_ctrl = m_tutorialCtrl;
                break;
            case CameraType.Edit:
                // `param` may not be null here, since the mode reads its position and size at
                // once.
                m_roomCtrl.Setup(param!);
                m_ctrl = m_roomCtrl;
                break;
            case CameraType.Up:
                // This mode sets neither damping nor interpolation, so the delay keeps those of
                // the mode before it.
                m_upCtrl.Setup();
                m_ctrl = m_upCtrl;
                break;
        }
        SetEnableCtrl(m_isInputEnable);
    }

    /// <summary>Without input the camera stands still.</summary>
    public void SetInputEnable(bool isEnable)
    {
        m_isInputEnable = isEnable;
        SetEnableCtrl(isEnable);
    }

    void SetEnableCtrl(bool isEnable)
    {
        if (isEnable)
            m_ctrl?.RegistInput();
        else
            m_ctrl?.UnregistInput();
    }

    protected override void OnFrame()
    {
        // Subtracting the negative LightDiff adds 42.5 degrees: a camera at 10 turns the light to
        // 52.5. This runs even while input is off.
        m_lightRoot.LocalAngles = m_lightRoot.LocalAngles with { Y = m_mainCamera.Transform.Angles.Y - LightDiff };
        if (m_isInputEnable)
            m_ctrl?.Update();
    }

    protected override void OnRelease() => m_ctrl?.UnregistInput();

    /// <summary>The home's views stand around the robot.</summary>
    public void SetViewPointTransform(Transform robot) =>
        m_viewPointRoot.Place(
            robot.Position + robot.Right * ViewPointOffset.X + robot.Forward * ViewPointOffset.Z,
            Rotations.FromAngles(robot.Angles + ViewPointAngleOffset)
        );

    /// <summary>The ray through a point of the screen.</summary>
    public (Vector3 From, Vector3 Direction) ScreenRay(Vector3 point)
    {
        var (x, y) = (point.X / Screen.Width, point.Y / Screen.Height);
        // Two points under the same spot of the screen, one unit apart in depth, give the ray. It
        // starts on the near plane.
        var from = m_mainCamera.ViewportToWorld(new Vector3(x, y, m_mainCamera.Near));
        return (from, Vector3.Normalize(m_mainCamera.ViewportToWorld(new Vector3(x, y, m_mainCamera.Near + 1)) - from));
    }

    /// <summary>Captures a picture for the top of the user's profile, as wide as a screen of that size. It belongs to the caller.</summary>
    public void CaptureHeader(Future<Texture> future, Vector2 screen)
    {
        var picture = m_headerCapture.GetCaptureSize();
        // The screen's height once it is scaled to the picture's width. For a screen of 1080 x
        // 1920 and a picture of 1080 x 540 it is 1920, so a field of view of 30 becomes 30 * 540 /
        // 1920 = 8.44, before BiasScale.
        var height = screen.Y * picture.X / screen.X;
        m_headerCapture.SetFov(picture.Y * m_mainCamera.FieldOfView / height * CaptureCamera.BiasScale);
        m_headerCapture.Capture(future);
    }

    public void StartARMode()
    {
        m_mainCamera.Enabled = false;
        // This also stops the mode's updates, so the main camera keeps its place until EndARMode.
        SetInputEnable(false);
    }

    public void SetARCamera(Camera camera) => m_arCamera = camera;

    public void EndARMode()
    {
        m_mainCamera.Enabled = true;
        SetInputEnable(true);
        m_arCamera = null;
    }

    public void SetFieldOfView(float degrees) => m_mainCamera.FieldOfView = degrees;

    public void SetPostEffectProfile(Profile? profile) => m_PostEffect.SetProfile(profile, true);

    public void Pause() => m_ctrl?.OnPause();

    /// <summary>
    /// Home, tutorial and edit apply their field of view and post effect again here, which restores
    /// them if something else changed them meanwhile.
    /// </summary>
    public void Resume() => m_ctrl?.OnResume();
}
