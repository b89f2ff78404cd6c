/*
 * Runs the AR view of the room and links the AR manager, the room's cameras and the AR buttons.
 * Create must come before Setup, which starts AR and switches the cameras. Calibration then gives
 * the room its size, and the slider changes it. _Dispose gives the cameras back and reports
 * Finish.
 */
using Quorix;
using Quorix.SimpleEvent;

namespace Brevant;

/// <summary>Shows the room through the device's camera.</summary>
public class MyRoomARController : ARControllerBase
{
    public enum Event
    {
        Setup = 0,
        Finish = 1,
    }

    /// <summary>Metres: the whole room stands on the player's desk at first.</summary>
    const float WidthOnDesk = 1;

    MyRoomScene m_owner;
    /// <summary>
    /// Null until AR was created successfully, hence the ?. in the later steps.
    /// </summary>
    UIARCommon? m_UIARCommon;

    static MyRoomCameraManager Cameras => MyRoomCameraManager.I;

    /// <summary>The middle of the floor comes to where the player taps.</summary>
    static Vector3 OffsetPosition => MyRoomFloorManager.I.GetFloorCenterXZ();

    public static MyRoomARController Create(MyRoomScene owner, IDispatcher dispatcher)
    {
        var controller = new SceneObject("ARController").Add<MyRoomARController>();
        controller.m_owner = owner;
        controller.Initialize(dispatcher, controller.Transform, isShare: true);
        return controller;
    }

    public void Setup()
    {
        m_LockHandle = InputManager.I.UIBlocker.HandledLock();
        CreateAR(() =>
        {
            m_Dispatcher!.Dispatch(Event.Setup);
            Cameras.StartARMode();
            if (m_ARManager?.Object.GetInChildren<Camera>(true) is { } camera)
                Cameras.SetARCamera(camera);
            m_ARManager?.SetARCameraOffset(OffsetPosition);
        });
    }

    /// <summary>
    /// Takes the Hide layer's bit out of the base's mask and leaves the others: for layer 2, a mask
    /// of 15 becomes 11.
    /// </summary>
    protected override int GetMaskEnable() => base.GetMaskEnable() & ~(1 << (int)Layer.Hide);

    protected override void _OnCreateSuccessAfter()
    {
        m_UIARCommon = ResourcesUtility
            .Instantiate(UIARCommon.AssetPath, m_ARManager!.Transform)
            .GetInChildren<UIARCommon>()!;
        m_UIARCommon.Init(m_Dispatcher!);
    }

    /// <summary>
    /// A failure sends the same event as switching AR off, so the owner needs only one way back.
    /// </summary>
    protected override void _OnCreateFailedAfter() => m_Dispatcher?.Dispatch(UIARCommon.Event.ChangeOff);

    protected override void _OnCalibrate(Transform origin)
    {
        var floor = MyRoomFloorManager.I.GetFloorSize();
        // The longer side becomes WidthOnDesk: a floor of 8 by 5 gets the scale 0.125 and stands 1
        // by 0.625 metres large.
        var scale = WidthOnDesk / Math.Max(floor.X, floor.Y);
        m_ARManager!.SetARCameraOffset(OffsetPosition);
        m_ARManager.SetCalibrationScale(scale);
        m_UIARCommon?.ShowSlider(true);
        // Starts the slider at the scale just set, so the two agree before OnScaleEvent takes
        // over.
        m_UIARCommon?.SetScale(scale);
        // Two fingers move the room. The home, which lies unseen beneath, allows only one.
        MyRoomUIManager.I.UIStacker.Get<UIHome>()?.Object.Get<MultiTouchBlockObject>()?.Release();
    }

    protected override void _Dispose()
    {
        // The cameras leave AR mode before the listeners of Finish run.
        Cameras.EndARMode();
        m_Dispatcher!.Dispatch(Event.Finish);
    }

    [EventHandler(UIARCommon.Event.ChangeOff)]
    public void OnChangeOffEvent() => m_owner.OnChangeOffAREvent();

    [EventHandler(UIARCommon.Event.Scale)]
    public void OnScaleEvent(float scale) => m_ARManager?.SetCalibrationScale(scale);

    [EventHandler(UIARCommon.Event.Reset)]
    public void OnResetEvent()
    {
        if (!m_ARManager.Exists())
            return;
        // Calibration begins again, so the slider is hidden until _OnCalibrate shows it with a
        // fresh scale.
        m_ARManager.Reset();
        m_UIARCaribrate?.ChangeStart();
        m_UIARCommon?.ShowSlider(false);
        m_ARShareController?.HideUI();
    }
}
