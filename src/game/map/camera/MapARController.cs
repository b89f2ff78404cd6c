/*
 * Starts, feeds and ends the AR part of a battle in answer to events. StartAR has the base create
 * the AR manager; the base's hooks then configure it and report calibration or failure through the
 * dispatcher. AROn lets MapCameraManager switch to the device's picture, and AREnable says where
 * the enemy stands. During the battle each shot takes a picture, until EndAR removes the AR
 * manager.
 */
using Brevant;
using Quorix;
using Quorix.FutureEx;
using Quorix.SimpleEvent;

/// <summary>A battle of the story in the player's own room: the device's camera gives the background, and its pose aims.</summary>
public class MapARController : ARControllerBase
{
    public enum Event
    {
        OnCreateFailed = 0,

        /// <summary>With the place in the room where the enemy stands.</summary>
        AREnable = 1,
        AROn = 2,
    }

    const string PointCloudPath = "Prefabs/ARPointCloud_Story",
        PreparePath = "Prefabs/ARCharaAppearance_Preparation_Story",
        AppearancePath = "Prefabs/ARCharaAppearance_Appearance_Story";
    const float SHOOTING_FIELD_OF_VIEW = 60,
        SHOOTING_FAR_CLIP = 100;

    /// <summary>What the device's camera saw with the last shot.</summary>
    public Texture? CameraImage { get; private set; }
    /// <summary>
    /// Null while there is no AR; callers such as MapCameraManager use that to skip their work.
    /// </summary>
    public Camera? Camera => m_ARManager.Exists() ? m_ARManager.Camera : null;

    public static MapARController Create(Transform parent, IDispatcher dispatcher)
    {
        var controller = new SceneObject("ARController", parent.Object).Add<MapARController>();
        controller.Initialize(dispatcher, controller.Transform, isShare: false);
        return controller;
    }

    [EventHandler(MapStateShootingOpeningBase.Event.AROn)]
    void StartAR()
    {
        // A second request while AR exists would create another manager, so it is ignored.
        if (m_ARManager.Exists())
            return;
        // Taken before creation begins, so the player can't press anything in the UI meanwhile.
        m_LockHandle = InputManager.I.UIBlocker.HandledLock();
        CreateAR(() =>
        {
            m_Dispatcher!.Dispatch(Event.AROn);
            // Drops the picture from an earlier battle, which would otherwise stay until the first
            // shot.
            CameraImage = null;
        });
    }

    protected override void _CreateARAfter()
    {
        m_ARManager!.PointCloudPath = PointCloudPath;
        m_ARManager.PreparePath = PreparePath;
        m_ARManager.AppearancePath = AppearancePath;
        m_ARManager.Camera.FieldOfView = SHOOTING_FIELD_OF_VIEW;
    }

    protected override void _OnCalibrate(Transform origin)
    {
        m_ARManager!.Camera.Far = SHOOTING_FAR_CLIP;
        m_Dispatcher!.Dispatch(Event.AREnable, origin);
    }

    protected override void _OnCreateFailedAfter()
    {
        // AR is removed before the event goes out, so handlers already find the controller without
        // it.
        DestroyAR();
        m_Dispatcher!.Dispatch(Event.OnCreateFailed);
    }

    /// <summary>
    /// Each layer's number becomes one bit of the mask, and the three are joined: layer number 3,
    /// for example, would give 8.
    /// </summary>
    protected override int GetMaskEnable() =>
        1 << (int)Layer.Focus | 1 << (int)Layer.Player | 1 << (int)Layer.ShootingObject;

    /// <summary>
    /// Several of these events can follow one another in a battle, and UnFocus also comes after
    /// battles without AR, so the check lets repeated calls pass.
    /// </summary>
    [EventHandler(MapState.BaseEvent.UnFocus)]
    [EventHandler(UIMapARCaribration.Event.Back)]
    [EventHandler(MapStateShootingResultBase.StoryEvent.StoryEnemyEnd)]
    void EndAR()
    {
        if (m_ARManager.Exists())
            DestroyAR();
    }

    [EventHandler(MapShootingController.Event.Shot)]
    void CaptureCameraImage()
    {
        // The picture arrives later than the shot. Until then, or if the capture fails,
        // CameraImage keeps the previous one.
        if (m_ARManager.Exists())
            m_ARManager.CaptureCameraImage().ObserveSuccess(image => CameraImage = image);
    }

    [EventHandler(MapShootingController.Event.EnableARShootingArm)]
    void OnEnableARShootingArm(Transform arm)
    {
        // With false the arm keeps its local pose rather than its place in the world, so it sits
        // in front of the device's camera and moves with it.
        if (Camera is { } camera)
            arm.SetParent(camera.Transform, false);
    }
}
