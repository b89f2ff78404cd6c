using System.Collections;
using Quorix;

namespace Brevant;

/// <summary>Lets the player put the scene on a floor that the device's camera sees: a tap on the floor is its place. The scene stays at the world's origin; the camera moves.</summary>
public class ARManager : Component
{
    const float WaitAfterReset = 0.1f,
        CameraRadius = 0.25f,
        Vanished = 100000;
    static readonly Quaternion m_Rot = Rotations.FromAngles(new Vector3(0, 180, 0));

    /// <summary>Templates of the points that are seen while the floor is searched, of the mark on it, and of the effect with which the scene appears; none shows nothing.</summary>
    public string? PointCloudPath;
    public string? PreparePath = "Prefabs/ARCharaAppearance_Preparation";
    public string? AppearancePath = "Prefabs/ARCharaAppearance_Appearance";

    Camera m_Camera;
    ARSession m_ARSession;
    Transform m_SessionOrigin;
    ARCameraView m_ARCameraManager;
    ARCapture m_ARCapture;

    /// <summary>Replaces the scene's own sun, which may stand behind figures that face the player.</summary>
    Light m_Sun;

    [NonSerialized]
    Light? m_SceneSun;

    [NonSerialized]
    SceneObject m_WorldAnchor;

    [NonSerialized]
    SceneObject? m_Prepare,
        m_Appearance;

    /// <summary>The session's position relative to the placed scene, at scale 1.</summary>
    Vector3 m_SeenFrom,
        m_Offset;
    int m_OldTrackableCount;
    int m_CullingMaskEnable = -1,
        m_CullingMaskDisable;
    RunningTask? m_LateReset;

    /// <summary>Raised when the player has chosen the place; the scene stands below this transform.</summary>
    public event Action<Transform>? OnCalibrate;
    public event Action? OnCreateSuccess;

    /// <summary>Raised with whether the camera may be used, and whether the player heard why it is needed.</summary>
    public event Action<bool, bool>? OnCreateFailed;
    public event Action? OnCreateComplete;

    /// <summary>Raised with the number of detected floors.</summary>
    public event Action<int>? OnChangeTrackable;

    public Camera Camera => m_Camera;
    public ARCalibrationState CalibrationState { get; private set; }
    public Transform Origin => m_WorldAnchor.Transform;
    public bool IsSupported => m_ARSession.State != ARSessionState.Unsupported;

    protected override void OnCreated()
    {
        m_WorldAnchor = new SceneObject(nameof(ARManager) + " Anchor");
        m_WorldAnchor.KeepAcrossScenes();
        CameraCollider.Create(m_Camera.Transform, CameraRadius, default);
        m_ARSession.Enabled = m_ARCapture.Enabled = m_Camera.Enabled = false;
        m_SceneSun = Drawing.Sun;
        Drawing.Sun = m_Sun;
    }

    protected override void OnDestroyed()
    {
        if (Drawing.Sun == m_Sun)
            Drawing.Sun = m_SceneSun;
        m_WorldAnchor.Destroy();
        m_Prepare?.Destroy();
        m_Appearance?.Destroy();
    }

    protected override void OnFirstFrame() => Run(Begin());

    IEnumerator Begin()
    {
        if (PointCloudPath is not null)
            m_ARSession.PointTemplate = BuiltIn.Load<SceneObject>(PointCloudPath);
        if (PreparePath is not null)
        {
            m_Prepare = ResourcesUtility.Instantiate(PreparePath);
            m_Prepare.ActiveSelf = false;
        }
        m_ARSession.Enabled = true;
        if (!IsSupported)
        {
            m_ARSession.Enabled = false;
            OnCreateFailed?.Invoke(true, false);
            OnCreateComplete?.Invoke();
            yield break;
        }
        OnCreateSuccess?.Invoke();
        while (m_ARSession.State != ARSessionState.SessionTracking)
            yield return null;
        OnCreateComplete?.Invoke();
    }

    protected override void OnFrame()
    {
        if (!m_Camera.Enabled || CalibrationState == ARCalibrationState.Calibrated)
            return;
        WatchPlanes();
        if (
            Input.Touches is [{ Phase: TouchPhase.Began } touch, ..]
            && !Pointer.IsOverUi()
            && m_ARSession.Raycast(touch.Position, m_Camera, out var place)
        )
            Calibrate(place);
    }

    void WatchPlanes()
    {
        var planes = m_ARSession.Planes;
        if (planes.Count == m_OldTrackableCount)
            return;
        m_OldTrackableCount = planes.Count;
        OnChangeTrackable?.Invoke(planes.Count);
        if (m_Prepare is null)
            return;
        m_Prepare.ActiveSelf = planes.Count > 0;
        if (planes.Count > 0)
            m_Prepare.Transform.Position = planes[^1].Transform.Position;
    }

    void Calibrate(Vector3 place)
    {
        CalibrationState = ARCalibrationState.Calibrated;
        m_Camera.Layers = m_CullingMaskEnable;
        m_SeenFrom = default;
        SetARCameraOffset(default);
        SetCalibrationScale(1, force: true);
        // Objects at the world's origin then appear at the chosen place, turned towards the player.
        m_SessionOrigin.Position = Vector3.Transform(m_SessionOrigin.Position - place, Quaternion.Inverse(m_Rot));
        m_SessionOrigin.Rotation = Quaternion.Inverse(m_Rot) * m_SessionOrigin.Rotation;
        m_SeenFrom = m_SessionOrigin.LocalPosition;
        m_Prepare?.ActiveSelf = false;
        m_Appearance?.Destroy();
        if (AppearancePath is not null)
            m_Appearance = ResourcesUtility.Instantiate(AppearancePath);
        OnCalibrate?.Invoke(Origin);
    }

    /// <summary>Scales the scene; 0 hides it. Without `force` it only works once the scene has its place.</summary>
    public void SetCalibrationScale(float scale, bool force = false)
    {
        if (!force && CalibrationState != ARCalibrationState.Calibrated)
            return;
        m_SessionOrigin.LocalScale = new Vector3(scale == 0 ? Vanished : 1 / scale);
        PlaceSession();
    }

    /// <summary>Turns the scene where it stands.</summary>
    public void Turn(float degrees)
    {
        if (CalibrationState != ARCalibrationState.Calibrated)
            return;
        var turn = Rotations.FromAngles(new Vector3(0, -degrees, 0));
        m_SeenFrom = Vector3.Transform(m_SeenFrom, turn);
        m_SessionOrigin.Rotation = turn * m_SessionOrigin.Rotation;
        PlaceSession();
    }

    /// <summary>Moves the scene over the floor, by metres to the player's right and away from him.</summary>
    public void Move(Vector2 way)
    {
        if (CalibrationState != ARCalibrationState.Calibrated)
            return;
        var right = m_Camera.Transform.Right;
        m_SeenFrom -= right * way.X + Vector3.Cross(right, Vector3.UnitY) * way.Y;
        PlaceSession();
    }

    /// <summary>Sets which point of the scene lies at the chosen place.</summary>
    public void SetARCameraOffset(Vector3 offset)
    {
        m_Offset = offset;
        PlaceSession();
    }

    void PlaceSession() => m_SessionOrigin.LocalPosition = m_SeenFrom * m_SessionOrigin.LocalScale + m_Offset;

    /// <summary>Clears the chosen place. With `isSessionReset` the search for the floor begins again first.</summary>
    public void Reset(bool isSessionReset = true)
    {
        SetCalibrationScale(0, force: true);
        m_LateReset?.Stop();
        if (!isSessionReset)
        {
            AfterReset();
            return;
        }
        CalibrationState = ARCalibrationState.Calibrating;
        m_OldTrackableCount = 0;
        m_ARSession.Reset();
        m_LateReset = Run(LateReset());
    }

    IEnumerator LateReset()
    {
        yield return WaitFor.RealSeconds(WaitAfterReset);
        AfterReset();
    }

    void AfterReset()
    {
        m_Camera.Layers = m_CullingMaskDisable;
        m_SessionOrigin.Rotation = Quaternion.Identity;
        m_SeenFrom = default;
        SetARCameraOffset(default);
        SetCalibrationScale(1, force: true);
        CalibrationState = ARCalibrationState.Calibrating;
    }

    public void SetEnable(bool isEnable)
    {
        m_Camera.Enabled = isEnable;
        if (!isEnable)
            return;
        if (CalibrationState == ARCalibrationState.Calibrated)
            m_Camera.Layers = m_CullingMaskEnable;
        else
            Reset(isSessionReset: false);
    }

    /// <summary>Sets the layers that are visible once the scene has its place, and before. The drawn room has a camera of its own.</summary>
    public void SetCameraCullingMask(int enable, int disable)
    {
        var room = 1 << (int)Layer.Background;
        m_CullingMaskEnable = enable & ~room;
        m_CullingMaskDisable = disable & ~room;
    }

    /// <summary>Pauses or resumes the device's camera.</summary>
    public void SetARCameraUpdateFlag(bool flag) => m_ARCameraManager.Enabled = flag;

    /// <summary>Captures what the player sees, without buttons.</summary>
    public IFuture<Texture> Capture() => m_ARCapture.Capture();

    /// <summary>Captures what the device's camera sees, without the scene.</summary>
    public IFuture<Texture> CaptureCameraImage() => m_ARCapture.CaptureCameraImage();
}
