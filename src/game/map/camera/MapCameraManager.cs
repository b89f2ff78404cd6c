using Brevant;
using Brevant.Net;
using Map.Command;
using PostProcess;
using Quorix.Plugins;
using Quorix.SimpleEvent;

/// <summary>All cameras of the map, and where the main one stands.</summary>
public partial class MapCameraManager : Component
{
    public enum ReceiveEvent
    {
        EnableUpdate = 0,
        CameraEnable = 1,
        EndChangeParts = 2,
        EnableTerrainHit = 3,

        /// <summary>With true for a black background while nothing else is drawn, false for a white one.</summary>
        UpdateClearCameraColor = 4,
    }

    public enum Event
    {
        ShowObject = 0,

        /// <summary>With the camera that draws pictures behind the screens from now on.</summary>
        ChangeBackGroundBGCamera = 1,
        OnEndUnFocus = 2,

        /// <summary>With false when something else is shown in place of the map.</summary>
        CameraEnable = 3,
    }

    /// <summary>A pose for the camera in world coordinates, with its angles in degrees.</summary>
    public class CameraTransInfo
    {
        public Vector3 Position;
        public Vector3 Angle;

        /// <summary>True when the camera returns to where it stood before.</summary>
        public bool IsReturnStack = true;
    }

    public class CameraAutoUpdateParam
    {
        public float AngleY;
        public IDispatcher Dispatcher;
    }

    const string ProfileFolder = "PostProcessProfile/";

    static readonly NameId IdleState = "Idle",
        UnfocusState = "Unfocus",
        FocusName = "Focus";

    Transform m_Root;
    Camera m_MainCamera;
    Camera m_DistantViewCamera;

    /// <summary>Fills the screen with one colour while the other cameras are off.</summary>
    Camera m_ClearCamera;

    /// <summary>Plays the camera's own motions, on top of the player's steering.</summary>
    Animator m_CameraAnim;

    [NonSerialized]
    PostEffectController m_PostEffect;

    /// <summary>Control points of the curve on which the camera zooms in. They lie low, so that one sees along the street and some sky.</summary>
    public readonly Vector3 CtrlAnglePoint = new(6, 0, 10);
    public readonly Vector3 CtrlPosPoint = new(0, 5.5f, -23);

    /// <summary>Commands that event handlers add, run in the next frame.</summary>
    [NonSerialized]
    readonly List<MapCommand> m_LateUpdateCommands = [];
    IDispatcher m_Dispatcher;
    MapControllerCameraInput m_Input;
    ControllerCamera m_Controller;

    [NonSerialized]
    Transform m_Target;

    [NonSerialized]
    Profile? m_BaseProfile;

    [NonSerialized]
    Profile m_PauseProfile;

    /// <summary>Blurs what lies behind the subject of a close-up.</summary>
    [NonSerialized]
    Profile m_CloseUpProfile;
    MapCommandCameraRootPosition m_FollowPosition;
    MapCommandCameraRootRotation m_FollowRotation;

    public Camera MainCamera => m_MainCamera;
    public Camera DistantViewCamera => m_DistantViewCamera;

    /// <summary>True while a battle or a close-up has the camera, and until it is back behind the robot.</summary>
    internal bool IsAway => m_Input.IsBlocked;

    public IMapPlayerListener? PlayerListener { get; private set; }

    /// <summary>Turns the camera around the robot, and lifts it over hills.</summary>
    public Transform TerrainHitController { get; private set; }

    public void PreInit(
        IDispatcher dispatcher,
        UserMainEpisode? userEpisode,
        LatLng fromLatLng,
        IMapPlayerListener? playerListener
    )
    {
        m_Dispatcher = dispatcher;
        m_Dispatcher.Bind(this);
        PlayerListener = playerListener;
        m_DefaultFOV = m_MainCamera.FieldOfView;
        m_AR = MapARController.Create(Transform, dispatcher);
        TerrainHitController = new SceneObject("TerrainHit", m_Root.Object).Transform;
        m_CameraAnim.Transform.SetParent(TerrainHitController, false);
        m_DistantViewCamera.Transform.SetParent(m_MainCamera.Transform, false);
        m_FollowPosition = new(m_Root);
        m_FollowRotation = new(m_Root);
        m_Input = new MapControllerCameraInput(m_MainCamera, HeadingTo(userEpisode, fromLatLng), this, dispatcher);
        var isCleared = userEpisode?.Cleared == true;
        CameraEnable(isCleared);
    }

    /// <summary>Returns the angle towards the story's destination, at which the camera looks when the walk begins.</summary>
    static float HeadingTo(UserMainEpisode? episode, LatLng from)
    {
        if (episode is null)
            return 0;
        var to = episode.Destination;
        MapMathUtil.CalculateDistance(from, to, out var east, out var north);
        return (float)double.RadiansToDegrees(Math.Atan2(east, north));
    }

    public void Init(Transform target)
    {
        m_Target = target;
        m_Controller = new ControllerCamera(m_Input, m_MainCamera, target, m_Dispatcher);
        m_BaseProfile = BuiltIn.Load<Profile>(ProfileFolder + "MapProfile")!;
        m_PauseProfile = BuiltIn.Load<Profile>(ProfileFolder + "NormalBlurProfile")!;
        m_CloseUpProfile = BuiltIn.Load<Profile>(ProfileFolder + "FarBlurProfile")!;
        m_Input.Init();
        m_PostEffect = m_MainCamera.Object.Get<PostEffectController>()!;
        m_PostEffect.SetProfile(m_BaseProfile);
        ShineAtNight();
    }

    protected override void OnDestroyed() => m_Input?.Dispose();

    /// <summary>Adds the camera's commands of this frame.</summary>
    public void OnUpdate(List<MapCommand> commands)
    {
        var state = m_CameraAnim.Current().Name;
        if (state == UnfocusState)
            m_Input.UpdateCamera(m_MainCamera);
        if (m_FocusedEnemy is null)
            m_Controller.Update(commands);
        if (
            state == IdleState
            && !m_IsCustomFocus
            && m_Controller.CanMove
            && m_Target.Exists()
            && !m_CameraAnim.GetBool(FocusName)
        )
        {
            commands.Add(m_FollowPosition.With(m_Target.Position));
            commands.Add(m_FollowRotation.With(m_Target.Rotation));
        }
        commands.AddRange(m_LateUpdateCommands);
        m_LateUpdateCommands.Clear();
        UpdateScreenGradient();
        ShineAtNight();
        UpdateAR();
    }

    [EventHandler(ReceiveEvent.CameraEnable)]
    [EventHandler(FixedDispatch.DispatchEvent.MapCameraEnable)]
    public void CameraEnable(bool isEnable)
    {
        m_Dispatcher.Dispatch(Event.CameraEnable, isEnable);
        m_MainCamera.Enabled = m_DistantViewCamera.Enabled = isEnable;
        m_ClearCamera.Enabled = !isEnable;
    }

    /// <summary>Takes a picture of what the player sees, without the robot and those whom it has met. It belongs to the caller.</summary>
    public Texture TakePicture(SceneObject? met)
    {
        Renderer[] people = [.. met?.GetAllInChildren<Renderer>().Where(part => part.Enabled) ?? []];
        var (layers, clears) = (m_MainCamera.Layers, m_MainCamera.Clears);
        m_MainCamera.Layers = layers & ~(1 << (int)Layer.Player);
        m_MainCamera.Clears = m_DistantViewCamera.Clears;
        foreach (var part in people)
            part.Enabled = false;
        var picture = ImageUtility.Capture(m_MainCamera);
        foreach (var part in people)
            part.Enabled = true;
        (m_MainCamera.Layers, m_MainCamera.Clears) = (layers, clears);
        return picture;
    }

    [EventHandler(SequenceStart.Event.Start)]
    void OnSequenceStart() => CameraEnable(false);

    [EventHandler(FixedDispatch.DispatchEvent.ClearColorBlack)]
    [EventHandler(ReceiveEvent.UpdateClearCameraColor)]
    void ClearColorBlack(bool isBlack) => m_ClearCamera.Background = isBlack ? Color.Black : Color.White;

    [EventHandler(CharacterPosition.Event.CharaMove)]
    void CharaMove(CharacterPosition.CharaMoveParam param)
    {
        if (m_CameraAnim.GetBool(FocusName) || !m_CameraAnim.Current().Is(IdleState))
            return;
        m_Root.Place(param.Position, param.Rotation);
        m_Input.UpdateCamera(m_MainCamera);
    }

    public void OnStartTransitionIn(bool isEvent)
    {
        if (isEvent)
            EventEndComplete();
    }

    /// <summary>After an event, puts the camera behind the robot again, as at the beginning.</summary>
    void EventEndComplete()
    {
        m_CameraAnim.SetBool(FocusName, false);
        m_CameraAnim.Play(IdleState);
        m_CameraAnim.Advance(0);
        m_Input.IsBlocked = false;
        m_Input.PlayOnEndFadeIn(m_MainCamera);
    }

    /// <summary>Turns the view behind the robot when an event has turned the robot.</summary>
    [EventHandler(MapPlayerManager.Event.SetRotate)]
    void ForceLookEnemy(float angleY)
    {
        m_Input.RotateDestination(m_MainCamera, angleY, isForceUpdate: !IsMiniMapOpen);
        m_Input.UpdateCamera(m_MainCamera);
    }

    /// <summary>Turns the camera after a robot that walks to the side.</summary>
    [EventHandler(Map.Controller.CharacterMoveInput.Event.CameraAutoRotate)]
    void CameraAutoRotate(float angleY) => m_Input.AutoRotate(m_MainCamera, angleY);

    [EventHandler(MapPlayerManager.Event.EndSetUp)]
    void EndSetUpChara() => m_Input.IsTerrainHitEnabled = true;
}
