/*
 * Runs a boss's beam cycle on top of the common movement. OnUpdate steps it by State: IDLE counts
 * up to AttackInterval, CHARGE raises the animator's ChargeValue, and ATTACK waits until the
 * animator is back in its idle motion. The sound and the hit of the beam come from moments in the
 * animation instead. IDLE and CHARGE share one timer, so the steps of the cycle set it to zero. A
 * hit on the charging eye leaves ATTACK_CANCEL, which OnUpdate passes over until State is set to
 * IDLE again, as the base class does after a damage motion.
 */
using Brevant;
using Brevant.Map.InGameAction;
using Brevant.Net;
using Quorix.Pelloma.Media;

/// <summary>A boss gathers strength again and again and shoots a beam, unless a hit on its eye stops it.</summary>
public class MapEnemyMoveTargetBossController : MapEnemyMoveTargetController
{
    public enum Event
    {
        HitDamage = 0,
        EndHitDamage = 1,

        /// <summary>The boss gathers strength. With the seconds that it takes.</summary>
        Charge = 2,
        ChargeCancel = 3,

        /// <summary>The player is about to see his first beam. With a `PreBeamParam`.</summary>
        PreBeam = 4,
    }

    /// <summary>`EndBeamDialog` must be called when the player has read the warning.</summary>
    public record PreBeamParam(Action EndBeamDialog);

    const string ShieldPath = "Prefabs/MapBossShield";
    const float UsualInterval = 5,
        DamageShakeInterval = 0.5f,
        ChargeFadeSeconds = 0.5f;

    static readonly NameId ChargeParam = "ChargeValue";

    [NonSerialized]
    SceneObject m_Shield,
        m_Pole;

    [NonSerialized]
    MagneticEffect m_Lightning;
    float m_StateTimer;
    ISoundPlayContext? m_ChargeSound;
    bool m_IsPlayedTutorial;

    public override void Initialize(MapEnemyMoveTarget target, MapEnemyManagerParam map)
    {
        base.Initialize(target, map);
        m_Shield = ResourcesUtility.Instantiate(ShieldPath, target.Body.Object.Find("Scaler")!.Transform);
        // The target sets the layer of its objects before it initializes this controller, so the
        // shield, which comes later, needs its own call.
        m_Shield.SetLayer(Layer.ShootingObject, true);
        m_Pole = m_Shield.Find("Shield/Pole")!;
        m_Lightning = m_Shield.GetInChildren<MagneticEffect>(inactiveToo: true)!;
        // The target must have added the receiver to the model by now, or there is none to get.
        m_Animator
            .Object.Get<AnimEventReceiver>()!
            .SetTrigger(moment =>
            {
                if (moment == "HitDamage")
                    HitAttack();
                else if (moment == "FireBeam")
                    SoundManager.I.PlaySe(SoundId.SE.MapBossAttackBeam);
            });
    }

    public override void SetEnemyParam(Enemy enemy)
    {
        base.SetEnemyParam(enemy);
        // Written back into the model because the cycle reads it there. Charge divides by
        // ChargeInterval, so it has to be above zero.
        enemy.ChargeInterval = Interval(enemy.ChargeInterval, "ChargeInterval");
        enemy.AttackInterval = Interval(enemy.AttackInterval, "AttackInterval");
    }

    static float Interval(float seconds, string name)
    {
        if (seconds > 0)
            return seconds;
        AppLog.Map.Error("enemyModel.{0}が0です", name);
        return UsualInterval;
    }

    public override void StartShooting()
    {
        base.StartShooting();
        // The timer starts part of the way so that the first charge comes early: with an interval
        // of 10 and FirstAttackSeconds of 3 it starts at 7 and passes 10 after 3 seconds. With 0
        // the boss waits the whole interval.
        m_StateTimer =
            EnemyModel.FirstAttackSeconds > 0 ? EnemyModel.AttackInterval - EnemyModel.FirstAttackSeconds : 0;
        m_IsPlayedTutorial = UserManager.I.IsEndDividedTutorial(DividedTutorialFlag.FirstDamage);
    }

    public override void OnUpdate(MapShootingManager.Status status)
    {
        base.OnUpdate(status);
        // The timer stands still while a dialog is open, so reading the warning costs the player
        // no time.
        if (IsDeath || status is not { IsPlaying: true, ExistDialog: false })
            return;
        if (State == AnimState.CHARGE)
            Charge();
        else if (State == AnimState.IDLE && (m_StateTimer += Clock.Delta) > EnemyModel.AttackInterval)
            BeginCharge();
        else if (State == AnimState.ATTACK && m_Animator.Current().Is($"{Motions}.Idle"))
            EndAttack();
    }

    void BeginCharge()
    {
        m_StateTimer = 0;
        State = AnimState.CHARGE;
        m_Map.Dispatcher.Dispatch(Event.Charge, EnemyModel.ChargeInterval);
        // They stay hidden through the attack as well, until EndAttack shows them.
        m_Target.ShowWeakPoints(false);
        SetSpeed(EnemyModel.ChargingMoveSpeed);
        m_Lightning.Object.ActiveSelf = true;
        m_Lightning.Initialize(m_Animator.Object.Find("Scaler")!, m_Pole, default);
        m_ChargeSound = SoundManager.I.PlaySe(SoundId.SE.MapBossChargeBeam);
        if (!m_IsPlayedTutorial)
            WarnOnce();
    }

    void WarnOnce()
    {
        m_IsPlayedTutorial = true;
        // The pause is lifted through this local, so the callback reaches the same sound even if
        // the field has changed by then.
        var sound = m_ChargeSound!;
        sound.Pause = true;
        m_Map.Dispatcher.Dispatch(Event.PreBeam, new PreBeamParam(() => sound.Pause = false));
        TutorialDividedFlagUp.Request(new TutorialDividedFlagUpParam { Flag = DividedTutorialFlag.FirstDamage });
    }

    void Charge()
    {
        m_StateTimer += Clock.Delta;
        // Runs from 0 to 1: 1 second of a 4 second charge gives 0.25. The cap keeps a long last
        // frame from going past 1.
        var share = Math.Min(m_StateTimer / EnemyModel.ChargeInterval, 1);
        m_Animator.SetFloat(ChargeParam, share);
        if (share < 1)
            return;
        m_StateTimer = 0;
        State = AnimState.ATTACK;
        m_Lightning.Object.ActiveSelf = false;
        m_Animator.Play($"{Motions}.Attack", 0);
        // Makes the animator enter the attack motion now. If it still reported Idle at the next
        // update, OnUpdate would take the attack as over.
        m_Animator.Advance(0);
        m_Target.EnableSwaying(false);
    }

    void EndAttack()
    {
        m_Animator.SetFloat(ChargeParam, 0);
        m_StateTimer = 0;
        State = AnimState.IDLE;
        SetSpeed(EnemyModel.AnimSpeed);
        m_Target.ShowWeakPoints(true);
        m_Target.EnableSwaying(true);
    }

    void HitAttack()
    {
        VibrationUtil.HandHeldVibrate();
        m_Map.Dispatcher.Dispatch(Event.HitDamage);
        // Counted in real time, so a change of the game's speed does not stretch the half second.
        Tween.Call(DamageShakeInterval, () => m_Map.Dispatcher.Dispatch(Event.EndHitDamage), Object, inRealTime: true);
    }

    public override void OnHitChargingEye()
    {
        Rest(AnimState.ATTACK_CANCEL);
        m_ChargeSound?.FadeOut(ChargeFadeSeconds);
        m_Map.Dispatcher.Dispatch(Event.ChargeCancel);
    }

    /// <summary>A hit on the boss's eye in time also puts off the next beam.</summary>
    public override void OnHitNormalEye() => m_StateTimer = 0;

    public override void OnDeath()
    {
        base.OnDeath();
        // The pole and the lightning are inside the shield and go with it.
        m_Shield.Destroy();
    }

    public override void OnLose() => Rest(AnimState.IDLE);

    /// <summary>
    /// Only the look of the charge is cleared; State and the timer stay as they are.
    /// </summary>
    public override void OnEscape() => m_Animator.SetFloat(ChargeParam, 0);

    void Rest(AnimState state)
    {
        m_Animator.SetFloat(ChargeParam, 0);
        // After a stopped charge the boss has to wait a whole AttackInterval again.
        m_StateTimer = 0;
        State = state;
        SetSpeed(EnemyModel.AnimSpeed);
        m_Lightning.Object.ActiveSelf = false;
    }
}
