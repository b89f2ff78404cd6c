/*
 * Builds a fighter, runs him frame by frame and clears up after him. Setup binds him to the
 * dispatcher; the AssignPlayer event then creates this device's figure, and SetupLocalPlayer fills
 * its record and adds cameras and pad. For a fighter who is only watched, Watch builds the model
 * instead. From then on OnFrame branches on m_ePlayerType: a local fighter is steered, acts and
 * passes on his record, a remote one follows it. Health is kept both in m_element and in the
 * record, and IsDead heeds both.
 */
using Brevant.Live.Service.FieldBattle;
using Brevant.Realtime;
using Brevant.Realtime.FieldBattle;
using Brevant.Share;
using Quorix.FutureEx;
using Quorix.SimpleEvent;

namespace Brevant.Live.Service;

/// <summary>Two sticks: where a fighter walks, and where he turns and aims.</summary>
public interface IFighterPad
{
    Vector3 GetStickLeft();
    Vector3 GetStickRight();
}

/// <summary>One fighter. On the device of whoever plays him he walks, throws and is hurt; on all others he shows what his record says.</summary>
public sealed partial class FieldBattlePlayerController : Component
{
    /// <summary>
    /// FirstGuest plus the player's index makes the number of a guest's figure. FullHp is what a
    /// new record starts with.
    /// </summary>
    const int MostPlayers = 2,
        FirstGuest = 1000001,
        FullHp = 1000;
    /// <summary>
    /// The ray for the footprints begins StepHeight above the fighter's position and runs twice as
    /// far down, so it finds ground down to 0.25 below him.
    /// </summary>
    const float OwnRobotScale = 1,
        StepHeight = 0.25f;

    // Parts of the fighter's template.
    SceneObject m_goCollisionForRemotePlayer,
        m_goUiPlayerStatus,
        m_goActionTargetSightRoot,
        m_goActionTargetSight;
    SceneObject? m_goActorEffectPole,
        m_goActorEffectSmoke,
        m_goActorEffectFootPrint,
        m_prefabHitEffect;
    /// <summary>
    /// Ids of the things he can carry; SetupPlayerCommon starts a load for each.
    /// </summary>
    List<int> m_EquipmentObjectSettings = [];

    /// <summary>
    /// Filled by Hang in the order in which the loads end, which need not be that of the settings.
    /// </summary>
    readonly List<SceneObject> m_EquipmentObjects = [];
    /// <summary>
    /// Presets, which Hang replaces with the id of a vest or default weapon that it finds among the
    /// loaded things.
    /// </summary>
    int m_EquipmentObjectID_BulletproofVest = 1000001,
        m_EquipmentObjectID_DefaultWeapon = 1000002;
    SyncMain? m_SyncMain;
    SyncScene? m_SyncScene;
    IDispatcher? m_Dispatcher;
    /// <summary>
    /// Null until the host has let the player in and his figure has been created.
    /// </summary>
    Player? m_syncPlayer;
    /// <summary>
    /// A talent id of 0 or more makes him a performer, a negative one a guest.
    /// </summary>
    int m_playerIndex = -1,
        m_talentPellomaID = -1;
    Animator? m_Animator;
    Body? m_Rigidbody;
    SceneObject? m_gobjCharacterModel,
        m_deathObject;
    IFighterPad? m_objUiGamepad;
    int m_paramHpDefault = FullHp,
        m_idxStartPos;
    /// <summary>
    /// m_lastRenderEnable is what SetCharacterBodyRenderEnable applied last; it spares the walk
    /// through the model when nothing changes.
    /// </summary>
    bool m_isCheckDead = true,
        m_isNoDamage = true,
        m_isOnGround = true,
        m_lastRenderEnable = true;
    /// <summary>
    /// Both run down in UpdateCommon, and count as over at 0 or below.
    /// </summary>
    float m_timerShowDangerArea = -1,
        m_paramDamaging;
    PlayerType m_ePlayerType = PlayerType.Local;

    [NonSerialized]
    ElementBase m_element;
    FieldBattleMarker? m_uiScreenPlayerState,
        m_uiScreenPlayerSubState,
        m_uiScreenPlayerActionTargetSight;
    readonly List<FieldBattleSyncPlayerScore> m_PlayerScoreList = [];
    readonly FighterWeapon m_HeldWeapon;
    readonly FighterFlights m_Flights;
    readonly FighterCostumes m_Costumes;

    public enum PlayerType
    {
        Local = 0,
        Remote = 1,
    }

    public enum Event
    {
        SetUICamera3D = 0,
        UpdateUI = 1,
        LocalPlayerDead = 2,
        GalleryCameraSetActive = 3,
    }

    /// <summary>The user who plays the fighter, if this device moves it for somebody else.</summary>
    public (string Id, string Name)? User { get; set; }
    public FieldBattlePlayerCamera? PlayerCamera { get; set; }
    public FieldBattleGalleryCamera? GalleryCamera { get; set; }
    public Player? SyncPlayer => m_syncPlayer;
    /// <summary>
    /// Null before the figure is there and again once it is destroyed, so callers have to test it
    /// each time. OnDestroyed therefore reads SyncData directly.
    /// </summary>
    internal FieldBattleSyncPlayerInfo? Record => m_syncPlayer.Exists() ? m_syncPlayer.SyncData : null;
    /// <summary>
    /// May be used only after Setup.
    /// </summary>
    internal IDispatcher Dispatcher => m_Dispatcher!;
    internal Animator? Animator => m_Animator;
    (string Id, string Name) Self => User ?? (UserManager.I.UserData.Id, UserManager.I.UserData.Name);

    public FieldBattlePlayerController()
    {
        m_HeldWeapon = new(this);
        m_Flights = new(this);
        m_Costumes = new(this);
    }

    /// <summary>
    /// IsDead and the methods for health read m_element without a check, so it has to be there from
    /// the start.
    /// </summary>
    protected override void OnCreated() => m_element = Object.Add<ElementBase>();

    public void Setup(IDispatcher dispatcher, SyncScene? scene)
    {
        // Bound only once. A later call keeps the first dispatcher and changes just the scene.
        if (m_Dispatcher is null)
        {
            m_Dispatcher = dispatcher;
            dispatcher.Bind(this);
            dispatcher.Bind(m_Costumes);
        }
        m_SyncScene = scene;
    }

    /// <summary>
    /// An index above 2 becomes 2; there is no lower bound.
    /// </summary>
    public void SetPlayerIndex(int index) => m_playerIndex = Math.Min(index, MostPlayers);

    /// <summary>
    /// Has to be set before AssignPlayer arrives, as it decides which figure is created.
    /// </summary>
    public void SetPellomaID(int id) => m_talentPellomaID = id;

    /// <summary>Takes orders from this pad in place of the one on the screen.</summary>
    public void SetPad(IFighterPad pad) => m_objUiGamepad = pad;

    /// <summary>The host lets this device's player in: his figure is made, for all to see.</summary>
    [EventHandler(SyncMain.Event.AssignPlayer)]
    void OnAssignPlayer(SyncMain.ParamPlayerSetup param)
    {
        m_SyncMain = param.Main;
        // All performers share one figure, whose model CreateModel then builds from the id. A
        // guest gets a figure of his own: index 1 gives 1000002, written as 01000002.
        var name =
            FieldBattleDefine.FILE_HEAD_CHARACTER
            + (m_talentPellomaID >= 0 ? "00000000" : $"{m_playerIndex + FirstGuest:D8}");
        GameSync
            .Loader!.Create(name)
            .ObserveSuccess(shared =>
            {
                // He may have been destroyed while the figure was being created.
                if (!this.Exists())
                    return;
                m_gobjCharacterModel = shared.Object.Children[0];
                m_syncPlayer = m_gobjCharacterModel.Get<Player>()!;
                // Set before CreateModel is called, so that the end of the building can't be
                // missed.
                m_syncPlayer.SetOnCompleteCreateModel(
                    (combine, holder, ornament) =>
                    {
                        // The costumes need the parts of the model before the fighter is set up
                        // and can be dressed.
                        m_Costumes.KeepModel(combine, holder, ornament);
                        SetupLocalPlayer(param, shared);
                    }
                );
                m_syncPlayer.CreateModel(m_talentPellomaID);
            });
    }

    /// <summary>
    /// Runs when the model is complete. The order matters: the record is filled first, then
    /// cameras, pad and equipment use it. At the end a guest is placed by his index, 2 apart from
    /// the next: index 0 stands at x 2, 1 at 0 and 2 at -2, all turned half round to face the
    /// performer.
    /// </summary>
    void SetupLocalPlayer(SyncMain.ParamPlayerSetup param, SyncTrackBehaviour shared)
    {
        var answer = param.Response;
        m_ePlayerType = PlayerType.Local;
        m_paramHpDefault = answer.Hp;
        m_idxStartPos = answer.StartPosIdx;
        shared.Object.SetParent(Object, keepWorldPlace: false);
        // The figure now hangs under the fighter, who alone is moved; a rest of its own place
        // would shift it away from his body.
        foreach (var part in (Transform[])[shared.Transform, m_gobjCharacterModel!.Transform])
        {
            part.LocalPosition = default;
            part.LocalRotation = Quaternion.Identity;
        }
        m_Animator = m_gobjCharacterModel.GetInChildren<Animator>();
        m_Rigidbody = Object.Get<Body>();
        // All others get it from here. He himself would only see it where he aims.
        if (m_gobjCharacterModel.GetInChildren<UserNameTextMeshInformation>() is { } plate)
        {
            plate.Set(Self.Name);
            plate.Transform.LocalScale = default;
        }
        var isActor = m_talentPellomaID >= 0;
        var record = m_syncPlayer!.CreateSyncData();
        // Sized by Max, so that each parameter can be used as an index. Attack and UpdateActions
        // index this array without checking its length.
        record.ActionParams = new int[(int)Player.ActionParamsType.Max];
        record.AnimatorParams = new int[(int)Player.AnimatorParamsType.Max];
        record.CanTalk = param.CanTalk;
        record.PlayerRealtimeIdentifier = m_syncPlayer.Identifier;
        record.UserID = Self.Id;
        record.CharacterModelID = m_talentPellomaID;
        record.CharacterType = (int)(isActor ? SyncMain.CharacterType.ActorPlayer : SyncMain.CharacterType.GuestPlayer);
        record.BattleSide = answer.BattleSide;
        // The record starts at 1000 whatever the answer says; answer.Hp goes by way of
        // m_paramHpDefault into m_element.
        record.Hp = FullHp;
        record.ActionParams[(int)Player.ActionParamsType.ShowEffectTime_ActerPole] = answer.ShowEffectTimeActerPole;
        record.ActionParams[(int)Player.ActionParamsType.ShowEffectTime_ActerSmoke] = answer.ShowEffectTimeActerSmoke;
        record.ActionParams[(int)Player.ActionParamsType.ShowEffectTime_ActerFootPrint] =
            answer.ShowEffectTimeActerFootPrint;
        if (isActor)
            m_Dispatcher!.Dispatch(UIFieldBattle_InGame.Event.ShowStartWait);
        // Bound after the record is filled, so that whoever reads it from here on finds side, type
        // and arrays in place.
        m_syncPlayer.Bind(m_Dispatcher!);
        CreateCameras(record);
        // A pad given by SetPad goes before the one on the screen.
        if (m_objUiGamepad is null)
            CreateGamepad();
        m_goCollisionForRemotePlayer.ActiveSelf = false;
        // A performer has no robot, and without a scene there is nobody to show it to.
        if (!isActor && m_SyncScene is not null)
            ShowOwnRobot();
        SetupPlayerCommon(record);
        // Both sides look at each other until they are led to their places.
        if (isActor)
            Transform.Place(new Vector3(0, 4, 0), Quaternion.Identity);
        else
            Transform.Place(
                new Vector3((m_playerIndex - 1) * -2, 4, 4.75f),
                Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.PI)
            );
    }

    /// <summary>On his own device the player sees his robot as it is at home; all others see one of the town's.</summary>
    void ShowOwnRobot()
    {
        var toy = FieldBattleUtil.FindTransform(m_gobjCharacterModel!.Transform, "Toy")!;
        // Kept in view until his own robot is built; if that fails, the borrowed one remains.
        var borrowed = toy.Object.Children[0];
        RoboBuilder
            .Create(UserManager.I.GetUserRoboParam(), toy, false)
            .ObserveSuccess(robot =>
            {
                robot.Transform.LocalScale = new Vector3(OwnRobotScale);
                borrowed.ActiveSelf = false;
            });
    }

    void CreateGamepad()
    {
        // Without a scene the pad hangs under the fighter himself.
        var layer = m_SyncScene?.UiInGame?.LayerDefault ?? Object;
        var pad = BuiltIn.Load<SceneObject>(UiGamepadTpsVertical.AssetPath)!.Copy(layer).Get<UiGamepadTpsVertical>()!;
        pad.Setup(m_Dispatcher!);
        // Taps go straight to the weapon code; the sticks are read through IFighterPad.
        pad.actionOnClickStickRight = Attack;
        pad.actionOnClickBtnMidRight1 = SwitchScope;
        m_objUiGamepad = pad;
    }

    void CreateCameras(FieldBattleSyncPlayerInfo record)
    {
        // A camera that was set from outside is kept as it is and not set up again.
        if (PlayerCamera is null)
        {
            PlayerCamera = Make<FieldBattlePlayerCamera>(FieldBattleDefine.PATH_PLAYER_CAMERA);
            PlayerCamera.Setup(m_Dispatcher!, record);
        }
        CreateGalleryCamera(record, isShown: false);
    }

    void CreateGalleryCamera(FieldBattleSyncPlayerInfo record, bool isShown)
    {
        // Only the first call makes the camera; `isShown` has no effect on one that is already
        // there.
        if (GalleryCamera is not null)
            return;
        GalleryCamera = Make<FieldBattleGalleryCamera>(FieldBattleDefine.PATH_GALLERY_CAMERA);
        GalleryCamera.Setup(m_Dispatcher!, record, Transform);
        GalleryCamera.Object.ActiveSelf = isShown;
    }

    /// <summary>
    /// The template at `path` must exist and carry a T on its top object, as neither is checked.
    /// The copy hangs under the fighter.
    /// </summary>
    T Make<T>(string path)
        where T : Component => BuiltIn.Load<SceneObject>(path)!.Copy(Object).Get<T>()!;

    void SetupPlayerCommon(FieldBattleSyncPlayerInfo record)
    {
        // m_paramHpDefault must have its final value by now: it becomes both the health and its
        // maximum.
        m_element.Hp = m_element.HpMax = m_paramHpDefault;
        if (record.CharacterType == (int)SyncMain.CharacterType.ActorPlayer)
            m_goActorEffectSmoke?.ActiveSelf = true;
        // This only starts the loads. UpdateActionDefaultWeapon below may thus find no hands yet,
        // and UpdateActions calls it again later.
        foreach (var id in m_EquipmentObjectSettings)
            CreateEquipment(id);
        CreateDeathObject();
        UpdateActionDefaultWeapon();
    }

    /// <summary>Builds the figure of somebody whom this device only watches.</summary>
    public void Watch(Player player, FieldBattleSyncPlayerInfo info, Action onComplete)
    {
        // From here on OnFrame no longer steers him but follows his record. The caller does the
        // rest of the set-up in onComplete, which runs after the costumes have got the model.
        m_ePlayerType = PlayerType.Remote;
        player.SetOnCompleteCreateModel(
            (combine, holder, ornament) =>
            {
                m_Costumes.KeepModel(combine, holder, ornament);
                onComplete();
            }
        );
        player.CreateModel(info.CharacterModelID);
    }

    /// <summary>The transforms of the aim marker and of the name plate.</summary>
    public Transform AimPoint => m_goActionTargetSight.Transform;
    public Transform StatusAnchor => m_goUiPlayerStatus.Transform;

    /// <summary>
    /// Either count is enough: a record at 0 means dead even if m_element still has 300. Without a
    /// record m_element alone decides.
    /// </summary>
    public bool IsDead() => Record is { Hp: < 1 } || m_element.Hp <= 0;

    public float GetHp() => m_element.Hp;

    public float GetHpMax() => m_element.HpMax;

    /// <summary>
    /// 250 of 1000 gives 0.25. Without health or a maximum it is 0, which also avoids a division by
    /// zero.
    /// </summary>
    public float GetHpRate() => m_element is { Hp: > 0, HpMax: > 0 } ? m_element.Hp / m_element.HpMax : 0;

    /// <summary>
    /// The rate isn't clamped, and the record isn't touched: 0.5 of a maximum of 1000 sets
    /// m_element to 500.
    /// </summary>
    public void SetHpRate(float rate) => m_element.Hp = m_element.HpMax * rate;

    /// <summary>
    /// 0 as long as there is no record, so this alone doesn't tell a side from a fighter who isn't
    /// ready.
    /// </summary>
    public int GetBattleSideType() => Record?.BattleSide ?? 0;

    public bool IsMatchUserID(string id) => Record?.UserID == id;

    public bool IsShowDangerArea => m_timerShowDangerArea > 0 && !IsDead();

    /// <summary>The ground trembles: the player feels it in his hands.</summary>
    public void Shake(Collider by)
    {
        // A watched fighter has no pad on this device that could shake.
        if (m_ePlayerType == PlayerType.Local)
            m_Dispatcher?.Dispatch(UiGamepadTpsVertical.Event.Shake);
    }

    protected override void OnFrame()
    {
        // Runs first and for both kinds, so timers and blinking are up to date before he is
        // steered or shown.
        UpdateCommon();
        if (m_ePlayerType == PlayerType.Remote)
            UpdateRemotePlayerControll();
        else
        {
            // Steering comes before the actions, and UpdateSyncData last, so that it finds in the
            // record what this frame's throws have changed.
            UpdateLocalPlayerControll();
            UpdateActions();
            // Before the figure exists there is no record to check flights against.
            if (Record is not null)
                m_Flights.Check();
            UpdateSyncData();
        }
        // The interface needs this camera only for the fighter who is played here with a camera of
        // his own.
        if (m_ePlayerType == PlayerType.Local && PlayerCamera is not null && m_SyncScene?.CameraManager is { } manager)
            m_Dispatcher?.Dispatch(Event.SetUICamera3D, manager.GetCamera());
        m_Dispatcher?.Dispatch(Event.UpdateUI, this);
    }

    void UpdateCommon()
    {
        if (m_timerShowDangerArea > 0)
            m_timerShowDangerArea -= Clock.Delta;
        // A fighter whom a push has thrown into the air leaves no footprints there. A ray doesn't see the body in which it begins.
        if (m_goActorEffectFootPrint is { ActiveSelf: true } footprints)
            footprints.Get<Particles>()!.Emits = Physics.Ray(
                Transform.Position + Vector3.UnitY * StepHeight,
                -Vector3.UnitY,
                out _,
                2 * StepHeight,
                triggersToo: false
            );
        if (IsDead())
            return;
        // The timer is lowered inside the condition, so the damage pose ends exactly once, on the
        // frame in which it reaches 0. Later frames stop at the first test.
        if (m_paramDamaging > 0 && (m_paramDamaging -= Clock.Delta) <= 0)
            m_Animator?.SetInt("DamageType", 0);
        // Who was just hit blinks.
        SetCharacterBodyRenderEnable(
            m_paramDamaging > 0 ? !m_lastRenderEnable : m_deathObject is not { ActiveSelf: true }
        );
    }

    /// <summary>
    /// While he blinks, UpdateCommon passes the opposite of the last state, so he is shown on every
    /// other frame. After that it passes true again, unless the death object stands in his place.
    /// </summary>
    void SetCharacterBodyRenderEnable(bool enable)
    {
        if (m_lastRenderEnable == enable || m_gobjCharacterModel is null)
            return;
        m_lastRenderEnable = enable;
        var model = m_gobjCharacterModel.Transform;
        // Models differ in build, so three names are tried and the first one found is taken.
        var body = FieldBattleUtil.FindTransform(model, "CharaRoot")
            ?? FieldBattleUtil.FindTransform(model, "ModelCombine")
            ?? FieldBattleUtil.FindTransform(model, "Root");
        if (body is null)
            return;
        // Only drawing is switched off, so colliders and scripts below go on working. Inactive
        // parts are included, or they would be in the wrong state once they are switched on.
        foreach (var renderer in body.Object.GetAllInChildren<Renderer>(inactiveToo: true))
            renderer.Enabled = enable;
        foreach (var canvas in body.Object.GetAllInChildren<Canvas>(inactiveToo: true))
            canvas.Enabled = enable;
    }

    protected override void OnDestroyed()
    {
        // Without Setup there is nobody to tell, and neither cameras nor pad were made.
        if (m_Dispatcher is null)
            return;
        // His figure is gone by now, but it still has his record.
        if (m_syncPlayer?.SyncData is { } record)
        {
            /// <summary>
            /// Set before the events go out, so that all who get the record see him as dead.
            /// PlayerLost comes after the sync for the same reason.
            /// </summary>
            record.Hp = 0;
            m_Dispatcher.Dispatch(Player.Event.OnSync, record);
            m_Dispatcher.Dispatch(FieldBattleGameTrackPlayer.Event.PlayerLost, record);
        }
        // These may be unset, already destroyed, or lie outside the fighter's object, so each is
        // tested and destroyed on its own.
        foreach (
            var own in (Component?[])
                [
                    m_uiScreenPlayerState,
                    m_uiScreenPlayerSubState,
                    m_uiScreenPlayerActionTargetSight,
                    PlayerCamera,
                    GalleryCamera,
                ]
        )
            if (own.Exists())
                own.Object.Destroy();
    }
}
