/*
 * Turns an enemy's body to the camera, sets the speed and size of its motions and plays its
 * reaction to a hit. The target calls Initialize first, then PlayOpening and StartShooting, and
 * OnUpdate while the enemy is alive. State is kept here, but it is the boss's subclass that acts
 * on it; the empty methods at the end are hooks for that class.
 */
using Brevant.Net;

/// <summary>Moves an enemy's body in a battle: each kind in its own way.</summary>
public class MapEnemyMoveTargetController : Component
{
    public enum AnimState
    {
        NONE = 0,
        IDLE = 1,
        MOVE = 2,
        DAMAGE = 3,
        CHARGE = 4,
        ATTACK = 5,
        ATTACK_CANCEL = 6,
    }

    /// <summary>Frames between two changes of a hit body's transparency.</summary>
    const int AlphaFlickFrame = 3;
    const float HitAlpha = 0.4f;
    /// <summary>
    /// Eye types below this number have their own motions, so type 3 gives "Shooting_MW_003". From
    /// 101 on they share "Shooting_MW_Boss_101".
    /// </summary>
    const int FirstBossEyes = 101;

    static readonly NameId DamageParam = "Damage",
        IdleParam = "Idle";

    protected MapEnemyMoveTarget m_Target;
    protected MapEnemyManagerParam m_Map;
    protected Animator m_Animator;

    public AnimState State { get; set; }
    public bool IsDeath { get; private set; }
    protected Enemy EnemyModel => m_Target.EnemyModel;

    /// <summary>Scale of the enemy's movement in its motions during a battle.</summary>
    public float MotionScale { get; private set; } = 1;

    /// <summary>The name of the animator's state in which this kind of enemy fights.</summary>
    protected string Motions =>
        (int)EnemyModel.EyeType < FirstBossEyes
            ? $"Shooting_MW_00{(int)EnemyModel.EyeType}"
            : $"Shooting_MW_Boss_{FirstBossEyes}";

    public virtual void Initialize(MapEnemyMoveTarget target, MapEnemyManagerParam map)
    {
        m_Target = target;
        m_Map = map;
        m_Animator = target.Body;
        // This is a virtual call: an override runs before the rest of its own class's Initialize,
        // so it may use only the fields set above.
        SetEnemyParam(EnemyModel);
    }

    public virtual void SetEnemyParam(Enemy enemy) => SetSpeed(enemy.AnimSpeed);

    protected void SetSpeed(float speed) => m_Animator.Speed = speed;

    public virtual void PlayOpening() => SetSpeed(1);

    public virtual void StartShooting()
    {
        m_Animator.Play($"{Motions}.Idle", 0);
        State = AnimState.IDLE;
        SetSpeed(EnemyModel.AnimSpeed);
        // Until here the scale is 1, so the opening is not changed by AnimMotionScale.
        MotionScale = EnemyModel.AnimMotionScale;
    }

    public virtual void OnUpdate(MapShootingManager.Status status)
    {
        if (!IsDeath)
            LookAtCamera();
    }

    public void LookAtCamera()
    {
        var camera = m_Map.MainCamera.Transform.Position;
        // Taking the body's own height for the camera keeps it upright, as it then turns only
        // sideways.
        Transform.LookAt(camera with { Y = Transform.Position.Y });
    }

    /// <summary>Lets the body give way and flicker, then calls `onRecover`.</summary>
    public void OnPlayDamageMotion(Action onRecover)
    {
        var frames = 0;
        var isSeenThrough = false;
        State = AnimState.DAMAGE;
        // An Idle trigger left from before could end the damage motion too soon.
        m_Animator.ResetTrigger(IdleParam);
        m_Animator.SetTrigger(DamageParam);
        Run(Flicker());

        System.Collections.IEnumerator Flicker()
        {
            var layer = m_Animator.LayerIndex("Damage");
            NameId state = IsOpening ? "Damage_Opening" : $"Damage_{m_Target.SizeName}";
            do
            {
                // The animator needs time to enter the damage state, so the loop goes on until
                // that state is both reached and played to its end.
                yield return null;
                // Changes at frame 3 to 0.4, at frame 6 to 1, at frame 9 to 0.4 and so on.
                if (++frames % AlphaFlickFrame == 0)
                    m_Target.SetTransparency((isSeenThrough = !isSeenThrough) ? HitAlpha : 1);
            } while (!m_Animator.Current(layer).Is(state) || m_Animator.Current(layer).NormalisedTime < 1);
            // State is still DAMAGE during this call, and a State set in it is overwritten by the
            // next line.
            onRecover();
            State = AnimState.IDLE;
            m_Animator.SetTrigger(IdleParam);
        }
    }

    bool IsOpening => m_Target.IsOpeningEnemy;

    public virtual void OnDeath() => IsDeath = true;

    public virtual void OnLose() { }

    public virtual void OnEscape() { }

    public virtual void OnHitChargingEye() { }

    public virtual void OnHitNormalEye() { }
}
