using PostProcess;
using Quorix;
using Quorix.Pelloma.Media;
using Quorix.SimpleEvent;

namespace Brevant.Live;

/// <summary>
/// The live's cameras: the show's own, the viewer's, and the one for throwing gifts. A touch of the stage takes the camera over; a cut gives it back when the
/// viewer has let go of it for a while, if he wants that.
/// </summary>
public class LiveCameraManager : Singleton<LiveCameraManager>, ILiveCamera, IARObserver
{
    /// <summary>Letters look softer than the lives around them.</summary>
    const string LetterLook = "PostProcessProfile/AGiftMessage";

    /// <summary>Seconds without a gesture.</summary>
    const float kBackRuravazoCameraThreshold = 5;

    // Priorities of the show's camera, with that of the viewer's between them, and of the one for throwing gifts.
    const int RuravazoOff = 9,
        RuravazoOn = 11,
        THROW_CAMERA_PRIORITY = 12;

    Camera m_MainCamera;
    LiveUserCamera m_UserCamera;
    VirtualCamera m_SyncCamera,
        m_ThrowCamera;
    Camera? m_CurrentCamera;
    IDispatcher? m_Dispatcher;
    LockHandle? m_TransitionLockHandle;

    [NonSerialized]
    CameraCollider m_CameraCollider;
    bool m_isARActive;

    /// <summary>`RuravazoCamera` is the show's.</summary>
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

    /// <summary>The camera through which the stage is seen now.</summary>
    public Camera? Current => m_CurrentCamera;
    public LiveUserCamera UserCamera => m_UserCamera;
    public VirtualCamera SyncCamera => m_SyncCamera;
    public VirtualCamera ThrowCamera => m_ThrowCamera;
    public CameraMode Mode { get; private set; }
    public int LayerMask { get; private set; }

    /// <summary>The player is throwing a gift, or watches where it lands.</summary>
    public bool ShowsGift { get; private set; }

    protected override void Init()
    {
        LayerMask = m_MainCamera.Layers;
        ServiceLocator<ILiveCamera>.Provide(this);
        m_CurrentCamera = m_MainCamera;
        m_SyncCamera.Priority = RuravazoOn;
        m_UserCamera.SetUp(defaultActive: false);
        m_UserCamera.OnInteract += OnInteract;
        m_CameraCollider = CameraCollider.Create(m_MainCamera.Transform, .25f, default);
        m_MainCamera.Object.GetOrAdd<CameraEventDispatcher>();
    }

    public void Initialize(IDispatcher dispatcher, LiveController.LiveType liveType)
    {
        m_Dispatcher = dispatcher;
        dispatcher.Bind(this);
        dispatcher.Dispatch<IARObserver>(ARHandler.ReceivedEvent.Register, this);
        var isLetter = liveType == LiveController.LiveType.Gift;
        if (isLetter)
            m_MainCamera.Object.GetOrAdd<PostEffectController>().SetProfile(BuiltIn.Load<Profile>(LetterLook));
        ChangeUserCamera(isLetter ? LiveUserCamera.SettingType.AGift : LiveUserCamera.SettingType.Standard);
    }

    public void ChangeUserCamera(LiveUserCamera.SettingType type) => m_UserCamera.ChangeCameraSetting(type);

    /// <summary>Shows the stage through this camera, or through the main one when there is none.</summary>
    public void SetCamera(Camera? camera)
    {
        m_CurrentCamera = camera ?? m_MainCamera;
        m_CameraCollider.Enabled = camera is null;
    }

    /// <summary>Changes between the show's camera and the viewer's.</summary>
    public void ToggleCamera() =>
        m_Dispatcher?.Dispatch(Mode == CameraMode.RuravazoCamera ? CameraMode.UserCamera : CameraMode.RuravazoCamera);

    public static Transform? GetCameraView() => IsValid() ? I.GetCurrentView() : null;

    public Transform? GetCurrentView() => m_CurrentCamera?.Transform;

    protected override void OnEnabled() => BackTvMode(ignoreNoInputTime: true);

    protected override void OnRelease()
    {
        m_UserCamera.OnInteract -= OnInteract;
        m_Dispatcher?.Dispatch<IARObserver>(ARHandler.ReceivedEvent.Unregister, this);
        m_Dispatcher?.Unbind(this);
    }

    [EventHandler(CameraMode.RuravazoCamera)]
    void UseRuravazoCamera()
    {
        m_SyncCamera.Priority = RuravazoOn;
        m_UserCamera.Deactivate();
        Mode = CameraMode.RuravazoCamera;
    }

    [EventHandler(CameraMode.UserCamera)]
    void UseUserCamera()
    {
        m_UserCamera.Reactivate();
        m_SyncCamera.Priority = RuravazoOff;
        Mode = CameraMode.UserCamera;
    }

    /// <summary>Passes a lock to the caller. The camera ignores gestures until he disposes it.</summary>
    [EventHandler(Event.DisableUserInput)]
    void OnDisableUserInput(Action<LockHandle> onLock) => onLock(m_UserCamera.DisableUserInput());

    [EventHandler(Event.EnableThrowCamera)]
    void OnEnableThrowCamera(bool isEnable)
    {
        ShowsGift = isEnable;
        UpdateThrowCamera();
    }

    /// <summary>AR has a camera of its own. A throw may begin before it, and end in it.</summary>
    void UpdateThrowCamera() => m_ThrowCamera.Priority = ShowsGift && !m_isARActive ? THROW_CAMERA_PRIORITY : 0;

    [EventHandler(LiveTransition.Event.SetInteractive)]
    void SetInteractive(bool isInteractive)
    {
        m_TransitionLockHandle?.Dispose();
        m_TransitionLockHandle = isInteractive ? null : m_UserCamera.DisableUserInput();
    }

    [EventHandler(CameraTrack.Event.ChangeCut)]
    void ChangeCut() => BackTvMode(ignoreNoInputTime: false);

    void BackTvMode(bool ignoreNoInputTime)
    {
        if (
            SaveData.IsValid()
            && SaveData.I.Option.IsBackTVMode
            && !m_isARActive
            && Mode == CameraMode.UserCamera
            && (ignoreNoInputTime || m_UserCamera.NoInputTime >= kBackRuravazoCameraThreshold)
        )
            ToggleCamera();
    }

    void OnInteract()
    {
        if (Mode != CameraMode.UserCamera)
            m_Dispatcher?.Dispatch(CameraMode.UserCamera);
    }

    public void OnChangeARActive(bool active)
    {
        m_isARActive = active;
        UpdateThrowCamera();
        if (active)
            OnInteract();
    }

    public void OnChangeARCaliblate(ARCalibrationState state) { }

    public void OnChangeScale(float scale) { }
}
