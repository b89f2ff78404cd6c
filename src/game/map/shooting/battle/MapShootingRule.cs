/*
 * Decides how many seconds a battle gets and what follows when the enemy in front is beaten. The
 * plain rule clears the battle at the first defeat. The continuous rule counts defeats and, while
 * enemies remain, runs BringNext, which waits for loading, death animation and announcement before
 * it lets the manager start the next fight. It listens to the dispatcher from its constructor
 * until End, which runs at the last victory or at a loss.
 */
using System.Collections;
using Brevant;
using Quorix.SimpleEvent;

/// <summary>How long a battle lasts, and when it is won.</summary>
public class MapShootingRule(MapShootingManager mgr, MapEnemy target)
{
    const float UsualSeconds = 30;

    /// <summary>Seconds.</summary>
    public virtual float PlayTime => Seconds(target.IsBoss ? "ShootingTimeBoss" : "ShootingTimeCommon", UsualSeconds);

    /// <summary>
    /// Master data goes first; `usual` counts only when the key isn't found there.
    /// </summary>
    protected static float Seconds(string key, float usual) =>
        MasterDataManager.I.TryGetvalueTmpDataFromKey(key, out var seconds) ? seconds : usual;

    /// <summary>The enemy in front has no pressure point left.</summary>
    public virtual void OnDefeat() => mgr.ShootingClear();

    public virtual void OnLoseBoss() { }
}

/// <summary>The rule for several enemies in a row: the next one comes when the last has gone.</summary>
public class MapShootingRuleContinuous : MapShootingRule
{
    const string UIContinuousPath = "Map/Shooting/Prefabs/UIEffect_Continuous_Half";
    const float UsualSeconds = 60;

    static readonly string[] s_DefeatVoices =
    [
        "GeneralJoy_07_02",
        "GeneralGoGo_07_05",
        "GeneralGoGo_07_00",
        "GeneralGoGo_07_06",
    ];

    readonly MapShootingManager m_Mgr;
    readonly IDispatcher m_Dispatcher;
    readonly MapEnemyContinuous m_Target;
    UIMapEffectContinuousHalf? m_UIContinuousHalf;
    SecureInt m_DefeatCount;
    bool m_WaitingSpawnEnemy;

    public MapShootingRuleContinuous(MapShootingManager mgr, MapShootingManagerParam map, MapEnemyContinuous target)
        : base(mgr, target)
    {
        m_Mgr = mgr;
        m_Target = target;
        m_Dispatcher = map.Dispatcher;
        m_Dispatcher.Bind(this);
        ResourceManager
            .I.Load<SceneObject>(UIContinuousPath)
            .AddOwner(target)
            .ObserveSuccess(template =>
                m_UIContinuousHalf = map.UICreator.Create(template).Add<UIMapEffectContinuousHalf>()
            );
    }

    public override float PlayTime => Seconds("ShootingTimeContinuous", UsualSeconds);

    public override void OnDefeat()
    {
        m_DefeatCount.Value++;
        if (m_Target.Remain == 0)
        {
            m_Mgr.ShowDefeated(m_DefeatCount.Value);
            // Unbinds before the battle is cleared, so events sent from there on no longer reach
            // this rule.
            End();
            m_Mgr.ShootingClear();
            PlayDefeatVoice();
            return;
        }
        m_Mgr.BeginInterval();
        m_Mgr.Run(BringNext());
    }

    void PlayDefeatVoice()
    {
        // The first defeat plays entry 0, the fourth entry 3; from the fifth on there is no voice.
        if (m_DefeatCount.Value <= s_DefeatVoices.Length)
            SoundManager.I.PlayVoice(s_DefeatVoices[m_DefeatCount.Value - 1]);
    }

    IEnumerator BringNext()
    {
        // Both flags are up before the callbacks are handed over, so one that comes at once still
        // counts.
        var (isLoading, isDying) = (true, true);
        m_Target.ObserveEndDeathAnim(() => isDying = false);
        m_Target.OnLoadNext(() => isLoading = false);
        // The panel loads on its own since the constructor, so it may be what is waited for.
        yield return WaitFor.While(() => isLoading || isDying || m_UIContinuousHalf is null);
        // Raised before OnStartNext: set later, it could overwrite an EndSpawnContinuous that came
        // meanwhile, and the wait below wouldn't end.
        var isAnnouncing = m_WaitingSpawnEnemy = true;
        m_Target.OnStartNext();
        SoundManager.I.PlaySe(m_Target.Remain == 1 ? SoundId.SE.BattleStraightGameLast : SoundId.SE.BattleStraightGame);
        PlayDefeatVoice();
        m_UIContinuousHalf!.ObserveSpawn(m_Target.GetNextTargetRarity, m_Target.Remain, () => isAnnouncing = false);
        yield return WaitFor.While(() => isAnnouncing || m_WaitingSpawnEnemy);
        m_UIContinuousHalf.Object.ActiveSelf = false;
        m_Mgr.StartNext();
    }

    [EventHandler(MapEnemyMoveTarget.Event.EndSpawnContinuous)]
    void OnEndSpawnContinuous() => m_WaitingSpawnEnemy = false;

    [EventHandler(MapEnemy.Event.CreateDeathEffect)]
    void OnCreateDeathEffect() => m_Mgr.ShowDefeated(m_DefeatCount.Value);

    public override void OnLoseBoss() => End();

    void End()
    {
        m_Dispatcher.Unbind(this);
        m_UIContinuousHalf?.Object.Destroy();
    }
}
