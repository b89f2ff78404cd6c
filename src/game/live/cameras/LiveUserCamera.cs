using Quorix;

namespace Brevant.Live;

/// <summary>The viewer's own camera. One finger turns it round the performers, two bring it nearer or move it aside.</summary>
public class LiveUserCamera : Component
{
    VirtualCamera m_VirtualCamera;
    ConfinedTransform m_AimTarget,
        m_CameraTarget;
    readonly InputHandler m_InputHandler = new(ignoreUITouch: true);
    readonly SimpleLocker m_InputLocker = new();
    LiveUserCameraStandard m_impl;
    bool m_IsControllable;

    /// <summary>Raised with every gesture, also while the camera ignores gestures.</summary>
    public event Action? OnInteract;

    public enum SettingType
    {
        Standard = 0,
        Zombie = 1,
        Visit = 2,
        AGift = 3,
    }

    public VirtualCamera VirtualCamera => m_VirtualCamera;

    /// <summary>`Aim` is what the camera looks at, `Cam` where it wants to be.</summary>
    public ConfinedTransform Aim => m_AimTarget;
    public ConfinedTransform Cam => m_CameraTarget;
    public LiveUserCameraTransposer Transposer => m_VirtualCamera.Object.GetOrAdd<LiveUserCameraTransposer>();

    /// <summary>Seconds since the camera last followed a gesture. Time in which it may not follow any doesn't count.</summary>
    public float NoInputTime { get; private set; }

    public void SetUp(bool defaultActive)
    {
        m_InputHandler.Regist(
            distance => OnGesture(() => m_impl.OnSwipe(distance)),
            pinch => OnGesture(() => m_impl.OnPinch(pinch)),
            distance => OnGesture(() => m_impl.OnDoubleSwipe(distance))
        );
        m_IsControllable = defaultActive;
        ChangeCameraSetting(SettingType.Standard);
    }

    /// <summary>Moves the camera at once to the place from which such a live is seen best.</summary>
    public void ChangeCameraSetting(SettingType type)
    {
        m_impl = new LiveUserCameraStandard(this, LiveUserCameraSetting.Of(type));
        m_impl.Apply();
        m_impl.OnActivate();
        NoInputTime = 0;
    }

    public void Deactivate()
    {
        m_IsControllable = false;
        NoInputTime = 0;
    }

    /// <summary>Gives the camera back to the viewer, always at its first place.</summary>
    public void Reactivate()
    {
        m_impl.ResetPosition();
        m_impl.OnActivate();
        m_IsControllable = true;
        NoInputTime = 0;
    }

    public LockHandle DisableUserInput() => m_InputLocker.HandledLock();

    protected override void OnFrame()
    {
        if (m_IsControllable && !m_InputLocker.IsLocked)
            NoInputTime += Clock.Delta;
    }

    protected override void OnDestroyed() => m_InputHandler.Dispose();

    void OnGesture(Action follow)
    {
        if (m_InputLocker.IsLocked)
            return;
        if (m_IsControllable)
        {
            follow();
            NoInputTime = 0;
        }
        OnInteract?.Invoke();
    }
}
