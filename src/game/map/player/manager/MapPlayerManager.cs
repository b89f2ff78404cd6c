/*
 * Builds the robot in stages and then drives it frame by frame. Init creates the aspects and the
 * character and starts an asynchronous build of the model; CreateChara repeats a failed build, and
 * Setup creates what needs the finished model, such as input and controller, before it sets
 * IsInitialized. From then on OnUpdate lets Act do the frame's work unless a fight is on, and
 * OnLateUpdate hands over the commands queued in the meantime. Many properties only forward to
 * m_Map or to an aspect, so they need Init to have run.
 */
using Brevant;
using Brevant.Net;
using Map.Command;
using Map.Controller;
using Quorix.FutureEx;
using Quorix.SimpleEvent;

/// <summary>Owns the player's robot on the map: creates it, updates it in each frame, and reacts to events around it.</summary>
public partial class MapPlayerManager : Component, IMapPlayerListener
{
    /// <summary>The kind of place in which the robot is.</summary>
    public enum Condition
    {
        /// <summary>
        /// The only condition in which IsTerrainMap is true, and with it the loading by distance
        /// and the status plate.
        /// </summary>
        MAP = 0,
        /// <summary>
        /// Here Act also logs the robot's positions.
        /// </summary>
        DUNGEON = 1,
        FACILITY = 2,
    }

    /// <summary>The robot is a giant on a small map: at this scale its 1.2 metres are as high as 12 metres of the landscape.</summary>
    public const float RobotScale = 2.2f;
    /// <summary>
    /// The sink rate above which IsSink is true; exactly 0.65 isn't enough.
    /// </summary>
    const float SINK_RATE = 0.65f;

    /// <summary>Offset of the status plate below the robot, in pixels.</summary>
    const float PLAYER_STATUS_UI_Y = -20;
    const string CharacterPrefab = "Prefabs/MapCharacter";
    const string TipsPath = "Textures/Map/MapTipsData";

    /// <summary>How quickly the camera turns after a robot that walks sideways.</summary>
    const float CameraAutoRotateSpeed = 1;
    /// <summary>
    /// Counts the first build too: tries runs from 1 to 3.
    /// </summary>
    const int MostBuilds = 3;

    /// <summary>
    /// Begins as MAP, the zero value, until SetMapCondition changes it.
    /// </summary>
    Condition m_Condition;
    /// <summary>
    /// Set first in Init; Dispatcher, MapScale and Coord read it and can't be used earlier.
    /// </summary>
    MapPlayerParam m_Map;
    /// <summary>
    /// Empty before Init, so that OnDestroyed can walk through it at any time.
    /// </summary>
    MapPlayerAspect[] m_Aspects = [];
    MapPlayerJetPack m_JetPack;
    /// <summary>
    /// Commands wait here until OnLateUpdate copies them out and empties the list.
    /// </summary>
    readonly List<MapCommand> m_LateUpdateCommands = [];

    /// <summary>
    /// Exists from Init on, while the model inside it comes only with Setup.
    /// </summary>
    [NonSerialized]
    MapCharacter? m_MapChara;

    /// <summary>
    /// Null until a build has succeeded.
    /// </summary>
    [NonSerialized]
    RoboController? m_RoboController;
    /// <summary>
    /// Created in Setup because it needs the finished robot; until then the speed reads as 0 and
    /// IsSink as false.
    /// </summary>
    CharacterMoveInput? m_Input;
    ControllerCharacter? m_Controller;

    /// <summary>True while a talk shows its speakers in place of the town.</summary>
    bool m_IsOnStage;

    public IDispatcher Dispatcher => m_Map.Dispatcher;
    public MapCharacter? Chara => m_MapChara;
    public RoboController? Robot => m_RoboController;
    public CharacterMoveInput? MoveInput => m_Input;
    public Vector3 MapScale => m_Map.MapScale;
    public IGoogleMapServiceCoord Coord => m_Map.Coord;
    public MapPlayerSetting PlayerSetting { get; } = new();
    /// <summary>
    /// Built in Init after Strength, whose MovementController it takes.
    /// </summary>
    public SendLocationData SendLocationData { get; private set; }
    /// <summary>
    /// Loaded in the background: null until that succeeds, and for good if it fails.
    /// </summary>
    public MapTipsData? MapTipsData { get; private set; }
    /// <summary>
    /// Empty, not null, until Setup has created the manager.
    /// </summary>
    public IRoboUsedItem[] UsedItems => UsedItemManager?.GetUsedItems() ?? [];
    public IMapPlayerStamina PlayerStamina => Strength.Stamina;
    public MapPlayerEffectController? EffectController { get; private set; }
    public ISinkEffectController? SinkEffectController => EffectController?.MoveEffectController;
    public FieldType FootFieldType => Ground.FootFieldType;
    public float RadarRadius => Ground.RadarRadius;
    public Vector3? Giant => Guides.Giant;
    public List<PositionData> MeasureMovementList => Way.MeasureMovementList;

    internal MapPlayerStaminaManager Strength { get; private set; }
    internal MapCharacterMoveSe MoveSe { get; private set; }
    internal MapJumpController Jump { get; private set; }
    internal MapPlayerDropController Drops { get; private set; }
    internal MapRoboUsedItemManager? UsedItemManager { get; private set; }

    internal MapPlayerWay Way { get; private set; }
    internal MapPlayerGround Ground { get; private set; }
    internal MapPlayerGuides Guides { get; private set; }
    internal MapPlayerEncounters Encounters { get; private set; }
    internal MapPlayerInside Inside { get; private set; }
    internal MapPlayerRest Rest { get; private set; }
    internal MapPlayerLegs Legs { get; private set; }
    internal MapPlayerGarage Garage { get; private set; }
    internal MapPlayerGate Gate { get; private set; }
    internal MapPlayerMoveRange MoveRange { get; private set; }

    /// <summary>True once the robot is built and stands on the map.</summary>
    public bool IsInitialized { get; private set; }

    /// <summary>
    /// The local position, so it is relative to the parent; zero before the character exists.
    /// </summary>
    public Vector3 PlayerPos => m_MapChara?.Transform.LocalPosition ?? default;
    public LatLng PlayerPosToLatLng => GetPlayerPosToLatLng();
    /// <summary>
    /// Takes the vertical map scale out again: with a scale of 2, a Y of 30 gives 15.
    /// </summary>
    public float PlayerAltitude => PlayerPos.Y / MapScale.Y;
    public Vector3 PlayerRot => m_MapChara?.ModelRot ?? default;
    public float PlayerSpeed => m_Input?.CurrentSpeed ?? 0;
    /// <summary>
    /// The forward direction, as long as the present speed after conversion from kilometres per
    /// hour and scaling to the map. It is zero while the robot stands or has no model.
    /// </summary>
    public Vector3 PlayerWay =>
        (m_MapChara?.RotateRoot?.Forward ?? default)
        * (PlayerSpeed / CharacterMoveInput.COVERT_KM_PER_HOUR_COEF * GoogleMapManager.MapScale_x);
    public bool IsSink => m_Input?.SinkRate > SINK_RATE;
    public bool IsTeleport => m_JetPack.IsFlying;
    /// <summary>
    /// True as soon as Init has made the character, which is earlier than IsInitialized.
    /// </summary>
    public bool IsCreated => m_MapChara is not null;
    public bool IsTerrainMap => m_Condition == Condition.MAP;
    public bool IsPlayerActive => m_MapChara?.Object.Active == true;
    public bool IsOperated => m_Input?.IsOperated == true;

    /// <summary>True while the player lets the robot stand. One that is pushed against a wall walks.</summary>
    public bool IsStanding => m_Map.MoveButton is not ({ IsTouched: true } or { IsKeepMoving: true });

    public Condition GetCondition() => m_Condition;

    public void SetMapCondition(Condition condition) => m_Condition = condition;

    public LatLng GetPlayerPosToLatLng() => Coord.FromVector3ToLatLng(PlayerPos, true);

    /// <summary>Begins to build the robot, and returns before that is finished: see `IsInitialized`.</summary>
    public void Init(MapPlayerParam map)
    {
        m_Map = map;
        // Needs m_Map, as the dispatcher comes from there; binding connects the methods marked as
        // event handlers.
        Dispatcher.Bind(this);
        // The aspects are made before the character, so their constructors still find Chara null.
        // OnDestroyed disposes them in this order.
        m_Aspects =
        [
            Way = new(this, map),
            Ground = new(this, map),
            Guides = new(this, map),
            Encounters = new(this, map),
            Inside = new(this, map),
            Rest = new(this, map),
            Legs = new(this, map),
            Garage = new(this, map),
            Gate = new(this, map),
            new MapPlayerRescue(this, map),
            new MapPlayerPickUps(this, map),
            new MapPlayerFishing(this, map),
            MoveRange = new(this, map),
        ];
        PlayerSetting.SetPlayerSetting();
        Strength = new MapPlayerStaminaManager(this);
        SendLocationData = new SendLocationData(this, Strength.MovementController);
        var character = BuiltIn.Load<SceneObject>(CharacterPrefab)!.Copy(Object);
        character.Name = "Chara";
        m_MapChara = character.Get<MapCharacter>()!;
        Jump = new MapJumpController(this, Dispatcher);
        m_JetPack = new MapPlayerJetPack(this, map);
        MoveSe = MapCharacterMoveSe.Attach(this, m_MapChara, Dispatcher);
        m_MapChara.AddListener(MoveSe);
        if (map.Screen is not null)
            m_MapChara.AddListener(map.Screen);
        // Nothing waits for the tips, so the robot may be ready before them.
        ResourceManager.I.Load<MapTipsData>(TipsPath).ToFuture().ObserveSuccess(tips => MapTipsData = tips);
        Strength.LegDurabilityController.OnChangeLegParts(UserManager.I.GetCurrentUserEquipment(EquipmentType.Leg));
        CreateChara(UserManager.I.GetUserRoboParam(), 1);
    }

    /// <summary>Builds the robot's model. If parts can't be loaded, it tries again, and at last uses the first parts, so that the map can start. The parts that the user has chosen aren't changed.</summary>
    void CreateChara(RoboBuildParam param, int tries)
    {
        param.IsCreateEffect = true;
        RoboBuilder
            .Create(param, m_MapChara!.Transform, false)
            .Observe(
                (robot, error) =>
                {
                    // The build ends some time later, and this component may have been destroyed
                    // by then.
                    if (!this.Exists())
                        return;
                    // If build 1 fails, build 2 uses the same parts; if that fails too, build 3
                    // uses the tutorial parts. After a third failure only the log tells of it and
                    // IsInitialized stays false, so Act doesn't run.
                    if (error is null)
                        Setup(robot);
                    else if (tries < MostBuilds)
                        CreateChara(
                            tries == MostBuilds - 1 ? RoboBuildParam.CreateTutorialRoboBuildParam() : param,
                            tries + 1
                        );
                    else
                        AppLog.Map.Error("the robot can't be built: {0}", error.Message);
                }
            );
    }

    /// <summary>
    /// Runs once a build has succeeded. The order counts: effects and input take the prepared
    /// character, the controller takes the input, and the robot is declared ready last.
    /// </summary>
    void Setup(RoboController robot)
    {
        m_RoboController = robot;
        var character = m_MapChara!;
        var body = robot.GetPartsInfo(EquipmentType.Body)!.PartsModel!;
        character.Init(body, MoveSe.Stop, Dispatcher, this);
        character.Object.SetLayer(Layer.Player, true);
        character.SetupPartsController(body, robot.PartsInfos);
        // Puts the model exactly on its character, so that moving the character moves what is
        // seen.
        body.Transform.LocalPosition = default;
        body.Transform.LocalScale = Vector3.One * RobotScale;
        MoveSe.OnChangeLeg(robot.LowerParam);
        EffectController = Object.Add<MapPlayerEffectController>();
        EffectController.Init(Dispatcher, m_Map.Resources, character, robot);
        m_Input = new CharacterMoveInput(
            this,
            character,
            m_Map,
            PlayerStamina,
            Strength.LegDurabilityController,
            new MapCharacterPitchController(MoveSe, robot.LowerParam?.PitchParam),
            CameraAutoRotateSpeed,
            0
        );
        m_Input.EndCharaLoad(UserManager.I.GetCurrentEquipment(EquipmentType.Leg));
        var saved = UserManager.I.UserDataSet!.UserLocation;
        // Only a saved depth above 0 puts the robot back into the water, together with the place
        // on land that was saved for it. With no saved location, or a depth of 0, it stays where
        // it is.
        if (saved is { Depth: > 0 })
            m_Input.ReturnToWater(
                m_Map.LatLng,
                new LatLng(saved.CharaLatitudeOnLand, saved.CharaLongitudeOnLand),
                saved.Depth
            );
        m_Controller = new ControllerCharacter(m_Input);
        // Without a saved location the field id is 0.
        Way.ChangeField(saved?.FieldId ?? 0);
        Ground.InitFootType(FieldType.Grass);
        Rest.AddTent(character.Object);
        Guides.Setup();
        Drops = new SceneObject("Drop", Object).Add<MapPlayerDropController>();
        Drops.Init(m_Map, character);
        Way.RequestMapSave(true, null, null, true);
        UsedItemManager = Object.Add<MapRoboUsedItemManager>();
        UsedItemManager.Init(this, m_Map.Stacker);
        // Sent before IsInitialized is set, so a handler that runs at once still reads false
        // there.
        Dispatcher.Dispatch(Event.EndSetUp);
        IsInitialized = true;
    }

    /// <summary>Adds the robot's commands for this frame.</summary>
    public void OnUpdate(List<MapCommand> commands)
    {
        // The collider is touched only when its state differs from IsNoticed, not in each frame.
        if (m_MapChara!.EventCollider.Enabled != IsNoticed)
            EnableEncountCollider(IsNoticed);
        Guides.Show();
        // Act uses the input and the controller without null checks, so it has to wait until Setup
        // has created them.
        if (!Encounters.IsFighting && IsInitialized)
            Act(commands);
        // Emptied after Act, and also when Act is skipped, so that nothing gathered for one frame
        // is left for the next.
        m_Obstacles.Clear();
    }

    /// <summary>
    /// One frame of a robot that is ready. The controller adds its commands to the list; the other
    /// steps work directly on their aspects.
    /// </summary>
    void Act(List<MapCommand> commands)
    {
        if (IsTerrainMap)
            Way.UpdateLoad();
        Garage.CheckTap();
        Ground.CheckMapObject();
        Ground.SetFootField();
        UpdatePlayerUI();
        // Only steering stops when this is false; stamina, saving and guides go on.
        if (CanControllerUpdate)
            m_Controller!.Update(commands);
        if (m_Condition == Condition.DUNGEON)
            Encounters.PlayerPositionLogUpdate();
        Strength.OnUpdate();
        Way.MapSave(false, null);
        Guides.OnUpdate();
        MoveRange.UpdateAction();
        // Both checks follow the update of Strength, so that they judge by its latest state.
        Rest.CheckQuickChargeUI();
        Rest.CheckTired();
    }

    /// <summary>Adds the commands that events have caused since `OnUpdate`.</summary>
    public void OnLateUpdate(List<MapCommand> commands)
    {
        // The commands are copied into the caller's list, because clearing a shared list would
        // take them away again.
        commands.AddRange(m_LateUpdateCommands);
        m_LateUpdateCommands.Clear();
    }

    /// <summary>
    /// Each of these alone stops the steering. A map without a fishing object counts as not
    /// fishing, and a robot without leg equipment can't be steered. The input must exist, which
    /// holds when Act asks.
    /// </summary>
    bool CanControllerUpdate =>
        !m_IsOnStage
        && !Garage.IsOpen
        && IsPlayerActive
        && !m_MapChara!.IsPosed
        && m_Map.Fishing?.DuringFishing != true
        && m_Input!.LegEquipment is not null;

    void UpdatePlayerUI()
    {
        if (m_Map.Status is not { } status)
            return;
        // Hiding the plate doesn't end the method: place and values are still updated, so they are
        // current when it shows again.
        status.ShowStatus(IsTerrainMap && !Rest.IsResting);
        // The robot's place on the screen, moved by -20 in Y: 300 becomes 280.
        status.UpdatePos(
            m_Map.Camera.WorldToScreen(m_MapChara!.Transform.Position) + new Vector3(0, PLAYER_STATUS_UI_Y, 0)
        );
        status.UpdateStamina();
        status.UpdateDurability(Strength.LegDurabilityController.LegDurability.Durability);
    }

    /// <summary>
    /// Refills the same settings object, so those who hold a reference to it see the new values.
    /// </summary>
    [EventHandler(MapManager.Event.UpdateMapDataSet)]
    void OnUpdateMapDataSet() => PlayerSetting.SetPlayerSetting();

    /// <summary>
    /// May come before Init or while the model is still being built, hence the null checks on what
    /// those stages create.
    /// </summary>
    protected override void OnDestroyed()
    {
        foreach (var aspect in m_Aspects)
            aspect.Dispose();
        m_JetPack?.Dispose();
        Strength?.Dispose();
        m_Input?.OnDestroy();
    }
}
