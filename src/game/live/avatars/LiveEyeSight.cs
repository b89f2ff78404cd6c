/*
 * Picks the camera for the eyes in each late frame and lets the base class turn them. Setup
 * registers this object through the dispatcher, and OnDestroyed takes it off again. In between, AR
 * events set the flag that the next choice reads.
 */
using Quorix.SimpleEvent;

namespace Brevant.Live;

/// <summary>She looks into the camera that shows her.</summary>
public class LiveEyeSight : CharacterEyeSight, IARObserver
{
    IDispatcher? Dispatcher;

    public void Setup(IDispatcher? dispatcher)
    {
        Dispatcher = dispatcher;
        dispatcher?.Bind(this);
        dispatcher?.Dispatch<IARObserver>(ARHandler.ReceivedEvent.Register, this);
    }

    protected override void OnLateFrame()
    {
        if (!LiveCameraManager.IsValid())
            return;
        var cameras = LiveCameraManager.I;
        // Without a current camera in AR this is null, and LookAt leaves the eyes as they are.
        cameraTransform =
            isActiveAR ? cameras.Current?.Transform
            : cameras.Mode == LiveCameraManager.CameraMode.RuravazoCamera ? cameras.SyncCamera.Transform
            : cameras.UserCamera.VirtualCamera.Transform;
        LookAt();
    }

    protected override void OnDestroyed()
    {
        Dispatcher?.Dispatch<IARObserver>(ARHandler.ReceivedEvent.Unregister, this);
        Dispatcher = null;
    }

    public void OnChangeARActive(bool active) => isActiveAR = active;

    public void OnChangeARCaliblate(ARCalibrationState state) { }

    public void OnChangeScale(float scale) { }
}
