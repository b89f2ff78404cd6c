/*
 * Drives the arm and its marbles: it turns touches into shots, counts marbles, and lets the arm
 * charge when they run out. The manager calls Init once, SetUp for each battle before play begins,
 * and then OnUpdate in each frame. A shot has two steps: Shoot lowers the count and creates the
 * marble, and the marble's StartPhysics event later updates the screen and, after the last one,
 * empties the charge. Charge then fills it over the cool time, and Refill, handed to the screen in
 * SetUp, restores the count. Dialogs, intervals and beam damage each hold up parts of this cycle.
 */
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;

/// <summary>The player's part of a battle. He aims with a finger and shoots by lifting it; after eight marbles the arm fills up again.</summary>
public partial class MapShootingController : Component
{
    /// <summary>
    /// Both go through the map's dispatcher. Shot is sent when the marble's physics start, not when
    /// the finger lifts, and the manager opens a log entry for it.
    /// </summary>
    public enum Event
    {
        /// <summary>A marble leaves the arm.</summary>
        Shot = 0,

        /// <summary>With the arm's transform.</summary>
        EnableARShootingArm = 1,
    }

    /// <summary>
    /// Runs from None to Damaging when a beam hits, to Palsy when the beam ends, and back to None
    /// when the arm's palsy animation is over. The marker reacts to focus in None alone.
    /// </summary>
    enum DamageState
    {
        None = 0,
        Damaging = 1,
        Palsy = 2,
    }

    /// <summary>World units within which a bounce is fully heard, and from which on not at all.</summary>
    const float BoundNear = 5,
        BoundFar = 40;
    /// <summary>
    /// Replaced by the master data's ReloadInterval if there is one. It also sets how long after a
    /// shot the player must wait before he can leave.
    /// </summary>
    const float UsualReloadInterval = 0.5f,
        HitEffectSeconds = 3;

    // The defaults when the server's tables lack these skills.
    const float UsualCoolTime = 3,
        UsualBulletSpeed = 2.5f;

    /// <summary>
    /// One object serves all marbles: Init fills in what stays, SetUp what depends on the battle,
    /// and Shoot the AR flag.
    /// </summary>
    readonly MapBulletParam m_BulletParam = new();
    /// <summary>
    /// Marbles report here rather than to the map; they get it through m_BulletParam.
    /// </summary>
    readonly IDispatcher m_ShootingDispatcher = new EventDispatcher<EventHandlerAttribute>();
    MapShootingManager m_Mgr;
    MapShootingManagerParam m_Map;

    [NonSerialized]
    MapShootingArmController m_Arm;

    [NonSerialized]
    UIMapShootingGyro? m_UI;

    [NonSerialized]
    MapEnemy? m_Target;
    /// <summary>
    /// The first counts down to the next refill; the second counts up through the battle and gives
    /// each marble its number.
    /// </summary>
    SecureInt m_RemainShotCount,
        m_TotalShotCount;
    /// <summary>
    /// Charge and cool time are both in seconds; the arm is full when they are equal.
    /// </summary>
    SecureFloat m_ChargePoint,
        m_CoolTime = new(UsualCoolTime),
        m_ReloadTimer;
    float m_ReloadInterval = UsualReloadInterval,
        m_LastShootTime;
    /// <summary>
    /// m_ButtonDown tells that the current press began off the UI. m_BlockedShot is up during
    /// dialogs and between the enemies of a run.
    /// </summary>
    bool m_ButtonDown,
        m_BlockedShot,
        m_IsAR;
    DamageState m_DamageState;

    public int TotalShotCount => m_TotalShotCount.Value;

    /// <summary>The battle goes on in the picture of the device's camera.</summary>
    public bool IsAR => m_IsAR;

    /// <summary>
    /// Still false just after the last marble is launched, since StartPhysics is what sets the
    /// charge to 0.
    /// </summary>
    bool IsCharging => m_ChargePoint.Value < m_CoolTime.Value;

    /// <summary>The player may leave the battle only when he hasn't shot just now.</summary>
    public bool CanEscape => Clock.Time - m_LastShootTime > m_ReloadInterval;

    /// <summary>The speed of marbles in the unit that the player reads.</summary>
    public static float CalcBulletSpeed(float coefficient) => (coefficient - 2.5f) * 143.19995f + 377.2f;

    public void Init(MapShootingManager mgr, MapShootingManagerParam map)
    {
        m_Mgr = mgr;
        m_Map = map;
        map.Dispatcher.Bind(this);
        m_ShootingDispatcher.Bind(this);
        var arm = map.Resources.ShootingArm!.Copy(Object);
        m_Arm = MapShootingArmController.Attach(arm, map.Resources, OnArmEmpty);
        // Needs the arm, so it follows Attach.
        m_BulletParam.BeforeHalfPath = m_Arm.BulletPath;
        m_BulletParam.ShootingDispatcher = m_ShootingDispatcher;
        if (MasterDataManager.I.TryGetvalueTmpDataFromKey("ReloadInterval", out var interval))
            m_ReloadInterval = interval;
    }

    /// <summary>Gets the arm ready, then calls `onTransformEnd`.</summary>
    public void EnableShootingArm(Action onTransformEnd)
    {
        if (m_Map.RobotShell?.Invoke() is { } shell)
            m_Arm.SetArmMaterial(shell);
        if (m_IsAR)
            m_Map.Dispatcher.Dispatch(Event.EnableARShootingArm, m_Arm.Transform);
        m_Arm.EnableShootingArm(m_Map.MainCamera.Transform, onTransformEnd);
    }

    public void ForceArmTransformEnd() => m_Arm.ForceArmTransformEnd();

    public void DisableShootingArm() => m_Arm.DisableShootingArm();

    /// <summary>
    /// Must run before the manager sets IsPlaying. Puts back what the last battle left: counts,
    /// charge, timers, tips and damage.
    /// </summary>
    public void SetUp(UIMapShootingGyro screen, MapEnemy target)
    {
        m_UI = screen;
        m_Target = target;
        m_DamageState = DamageState.None;
        m_BlockedShot = false;
        m_RemainShotCount.Value = m_Mgr.MaxShotCount;
        m_BulletParam.BulletSpeedCoef = FromLevel(UserParameterType.BulletSpeed, UsualBulletSpeed);
        // Measured once, at the start. Shoot aims at the point this far along the camera's view,
        // even if the enemy has moved nearer or farther since.
        m_BulletParam.AimDistance = Vector3.Distance(m_Map.MainCamera.Transform.Position, target.GetShootingLockPos());
        m_CoolTime.Value = FromLevel(UserParameterType.CoolTime, UsualCoolTime);
        // Charge and reload start complete, so the first shot needs no waiting.
        m_ChargePoint.Value = m_CoolTime.Value;
        m_ReloadTimer.Value = m_ReloadInterval;
        m_EnemyEyeHitCount = 0;
        m_ReadPages.Clear();
        m_IsCleared = false;
        m_TotalShotCount.Value = 0;
        // A finger that is already down when the battle begins, and didn't start on the UI, counts
        // as a press; lifting it shoots.
        m_ButtonDown = InputManager.I.CurrentInfo is { IsMousePress: true, IsTouchStartOnUI: false };
        screen.Setup(Refill, screen.ShowFullImgs);
    }

    /// <summary>The value that the player's skill points give, between the skill's least and greatest one.</summary>
    static float FromLevel(UserParameterType type, float usual)
    {
        // A missing skill or a maximum of 0 gives the default, which also keeps the division below
        // from dividing by zero.
        if (MasterDataManager.I.FindUserParamter(type) is not { SkillPointMax: > 0 } info)
            return usual;
        // Without user data the player has 0 points and gets ParameterMin. Types other than
        // CoolTime read the bullet speed.
        var points =
            UserManager.I.UserDataSet?.UserParameter is not { } user ? 0
            : type == UserParameterType.CoolTime ? user.CoolTime
            : user.BulletSpeed;
        // The cast keeps the fraction: 5 of 10 points between 3 and 1 give 2. Points above the
        // maximum give ParameterMax.
        return float.Lerp(info.ParameterMin, info.ParameterMax, Math.Clamp((float)points / info.SkillPointMax, 0, 1));
    }

    void Refill()
    {
        m_RemainShotCount.Value = m_Mgr.MaxShotCount;
        m_UI!.SetRemainBulletCount(m_RemainShotCount.Value);
    }

    public void OnUpdate(MapShootingManager.Status status)
    {
        ReadTrigger(InputManager.I.CurrentInfo);
        // The charge grows while the arm is in its charging state and no dialog is open; it
        // doesn't run on time alone.
        if (m_RemainShotCount.Value == 0 && IsCharging && m_Arm.IsCharge && !status.ExistDialog)
            Charge();
        else if (m_RemainShotCount.Value > 0 && !m_Arm.IsDamage && m_ReloadTimer.Value < m_ReloadInterval)
        {
            m_ReloadTimer.Value += Clock.Delta;
            // Reached once per shot, as the condition above fails from then on. This timer brings
            // the marble images back; ReadTrigger goes by the arm's idle state instead.
            if (m_ReloadTimer.Value >= m_ReloadInterval)
                m_UI!.ShowFullImgs();
        }
    }

    /// <summary>Shoots when a finger is lifted. Each shot needs a new press, so that a finger on a button doesn't shoot later.</summary>
    void ReadTrigger(InputInfo info)
    {
        if (info.IsMouseDown)
            m_ButtonDown = !info.IsTouchStartOnUI && !info.IsEventSystemTouch;
        if (!info.IsMouseUp)
            return;
        var isReady = m_Arm is { IsIdle: true, IsDamage: false } && !IsCharging && m_RemainShotCount.Value > 0;
        if (m_ButtonDown && !m_BlockedShot && isReady)
            Shoot();
        // Lifting uses up the press even if the shot was refused, so holding a finger through a
        // dialog doesn't shoot afterwards.
        m_ButtonDown = false;
    }

    void Charge()
    {
        // The cap makes the end exact: 2.99 + 0.02 with a cool time of 3 gives 3, so IsCharging
        // turns false and the gauge shows 1.
        m_ChargePoint.Value = Math.Min(m_ChargePoint.Value + Clock.Delta, m_CoolTime.Value);
        if (!IsCharging)
            m_Arm.EndCharge();
        m_UI!.SetChargeGauge(m_ChargePoint.Value / m_CoolTime.Value);
    }

    void Shoot()
    {
        m_LastShootTime = Clock.Time;
        // Lowered before the animation, which is given the number of marbles left.
        m_RemainShotCount.Value--;
        m_BulletParam.IsAR = m_IsAR;
        var bullets = m_Map.Resources.BulletRefs;
        m_Arm.PlayFireAnim(m_RemainShotCount.Value);
        var aim = m_Map.MainCamera.Transform;
        // The total is still the old one here, so the first marble is number 0. The manager uses
        // that number as an index into its shot log.
        MapShootingBullet.Attach(
            bullets[Dice.Range(0, bullets.Length)]!.Copy(Object),
            m_BulletParam,
            m_TotalShotCount.Value,
            aim.Position + aim.Forward * m_BulletParam.AimDistance
        );
        m_TotalShotCount.Value++;
    }

    /// <summary>
    /// The second half of a shot, when the marble flies freely. With marbles left it just restarts
    /// the reload timer; after the last one it starts the charge.
    /// </summary>
    [EventHandler(MapShootingBullet.Event.StartPhysics)]
    void StartPhysics()
    {
        SoundManager.I.PlaySe(SoundId.SE.MapBattleBullet);
        m_Map.Dispatcher.Dispatch(Event.Shot);
        var remaining = m_RemainShotCount.Value;
        m_UI!.HideFullImgs();
        m_UI.SetRemainBulletCount(remaining);
        m_UI.PlayBulletColor(remaining);
        m_ReloadTimer.Value = 0;
        if (remaining > 0)
            return;
        m_UI.StartCharge();
        m_UI.SetChargeGauge(0);
        // From here on IsCharging is true and shots are refused until Charge has filled it up.
        m_ChargePoint.Value = 0;
    }

    /// <summary>Lets the arm fill up after the last marble.</summary>
    void OnArmEmpty()
    {
        // A damaged arm doesn't start to charge here; OnEndHitDamage tells it to once the numbness
        // is over.
        if (m_RemainShotCount.Value == 0 && m_Mgr.CurrentStatus.IsPlaying && !m_Arm.IsDamage)
            m_Arm.PlayCharge();
    }

    /// <summary>
    /// Gaining and losing focus are both ignored while a dialog is open, the arm is damaged or it
    /// charges.
    /// </summary>
    [EventHandler(MapShootingCamera.Event.FocusMarker)]
    void OnFocusMarker(bool isFocused)
    {
        if (
            m_UI is null
            || m_Mgr.CurrentStatus is not { IsPlaying: true, ExistDialog: false }
            || m_DamageState != DamageState.None
            || IsCharging
        )
            return;
        m_UI.PlayFocus(isFocused);
        if (!isFocused)
            return;
        SoundManager.I.PlaySe(SoundId.SE.BattleEnemyAim);
        VibrationUtil.PlayShortVibration();
    }

    /// <summary>
    /// Without a target the camera is given the zero vector.
    /// </summary>
    [EventHandler(MapShootingCamera.Event.LockOn)]
    void OnLockOn(Action<Vector3> look) => look(m_Target?.GetShootingLockPos() ?? default);

    /// <summary>A beam has hit the arm.</summary>
    public void OnHitDamage()
    {
        m_DamageState = DamageState.Damaging;
        m_Arm.OnHitDamage();
    }

    /// <summary>
    /// The beam is over but the arm stays numb; the rest waits for the end of the palsy animation.
    /// </summary>
    public void OnEndHitDamage()
    {
        m_DamageState = DamageState.Palsy;
        m_Arm.ObserveEndPalsyAnim(() =>
        {
            m_DamageState = DamageState.None;
            m_Mgr.RecoverDamage();
            m_Arm.OnEndHitDamage(IsCharging && m_Mgr.CurrentStatus.IsPlaying);
            // The charge is full but no marbles are there, so they are handed out here.
            if (!IsCharging && m_RemainShotCount.Value == 0)
                Refill();
        });
    }

    /// <summary>An enemy of a run has fallen, and the next one isn't there yet.</summary>
    public void DefeatInterval()
    {
        // Stays up until StartNext. A dialog closed meanwhile doesn't lift it, because EndDialog
        // takes the value from IsInterval.
        m_BlockedShot = true;
        m_UI!.PlayFocus(false);
    }

    public void StartNext()
    {
        m_BlockedShot = false;
        // During a charge there are no marbles to show yet.
        if (!IsCharging)
            m_UI!.ShowFullImgs();
    }

    [EventHandler(MapARController.Event.AROn)]
    void StartAR() => m_IsAR = true;

    /// <summary>
    /// Any of these four events ends AR, among them a failed start.
    /// </summary>
    [EventHandler(MapState.BaseEvent.UnFocus)]
    [EventHandler(UIMapARCaribration.Event.Back)]
    [EventHandler(MapARController.Event.OnCreateFailed)]
    [EventHandler(MapStateShootingResultBase.StoryEvent.StoryEnemyEnd)]
    void EndAR() => m_IsAR = false;

    // Shows what marbles leave where they hit.

    [EventHandler(MapShootingBullet.Event.HitGround)]
    void CreateHitGroundEffect(MapShootingBullet.HitGroundParam param) =>
        Show(
            param.FieldType == FieldType.Water ? m_Map.Resources.BulletHitWaterEff : m_Map.Resources.BulletHitRoadEff,
            param.CreatePos,
            Rotations.Look(param.CreateDir, Vector3.UnitY)
        );

    [EventHandler(MapShootingBullet.Event.HitObject)]
    void CreateHitObjectEffect(MapShootingBullet.HitObjectParam param)
    {
        Show(m_Map.Resources.BulletHitTreeEff, param.CreatePos, param.CreateRot);
        PlayFar(SoundId.SE.MapEnvContactLeafNormal, param.CreatePos);
    }

    /// <summary>
    /// A missing template leaves the effect null, and nothing is shown.
    /// </summary>
    void Show(SceneObject? template, Vector3 place, Quaternion rotation)
    {
        var effect = template?.Copy(place, rotation, Object);
        effect?.SetLayer(Layer.Default, true);
        effect?.Destroy(HitEffectSeconds);
    }

    [EventHandler(MapShootingBullet.Event.BoundGround)]
    void OnBoundGround(MapShootingBullet.BoundParam param) =>
        PlayFar(
            param.FieldType == FieldType.Water
                ? SoundId.SE.MapShootingBulletWaterHit
                : SoundId.SE.MapShootingBulletGroundHit,
            param.BoundPos
        );

    /// <summary>
    /// Loudness depends on the distance from the arm to the place of the hit.
    /// </summary>
    void PlayFar(SoundId.SE sound, Vector3 place) =>
        SoundManager.I.PlaySe(sound, GetAttenuationVolume(Vector3.Distance(m_Arm.Transform.Position, place)));

    /// <summary>
    /// Falls in a straight line between the two bounds: 5 gives 1, 22.5 gives 0.5 and 40 gives 0.
    /// The clamp holds nearer and farther places at 1 and 0.
    /// </summary>
    public static float GetAttenuationVolume(float distance) =>
        Math.Clamp((distance - BoundFar) / (BoundNear - BoundFar), 0, 1);

    [EventHandler(MapShootingBullet.Event.AddBonus)]
    void AddBonus(BattleBonusType type) => m_Mgr.AddBonusFlag(type);
}
