using Brevant;
using Brevant.Net;

/// <summary>An enemy behind which others wait: they are fought in a row.</summary>
public class MapEnemyContinuous : MapEnemy
{
    /// <summary>The share of its height at which the next enemy starts.</summary>
    const float RiseShare = 0.5f;

    public int Remain => Enemies.Length - DefeatedCount;

    public override void OnStartDeathTarget(MapEnemyMoveTarget target)
    {
        base.OnStartDeathTarget(target);
        IsCleared = Remain == 0;
    }

    /// <summary>Loads all enemies of the run, so that nobody has to wait between them.</summary>
    public void LoadAllEnemyBundle(Enemy[] enemies)
    {
        foreach (var enemy in enemies)
            ResourceManager.I.Load<SceneObject>(ModelPath(enemy.GiftItemId)).AddOwner(this);
    }

    public void OnLoadNext(Action onComplete) => LoadMoveTarget(Enemies[DefeatedCount], onComplete);

    public void ObserveEndDeathAnim(Action onComplete) => MoveTargets[^1].ObserveDeathAnim(onComplete);

    public void OnStartNext()
    {
        MoveTargets[^2].Body.Object.ActiveSelf = false;
        var height = OpeningHeight(TargetSize);
        ModelRootEndLocator!.LocalPosition = new Vector3(0, height, 0);
        var next = MoveTargets[^1];
        next.Transform.LocalPosition = new Vector3(0, height * RiseShare, 0);
        next.Transform.MoveTo(ModelRootEndLocator.LocalPosition, RiseSeconds);
        SetDispEnemyInfo(next.EnemyModel);
        next.PlayOpeningContinuousNext();
    }

    public int GetNextTargetRarity => MoveTargets.Count > 0 ? MoveTargets[^1].Rarity : 1;

    /// <summary>Asks the server whom the robot has touched; only then the battle begins. Several enemies are a run.</summary>
    protected void RequestBattle(Action onSuccess)
    {
        Owner.Dispatcher.Dispatch(
            IsLimitedNamedAreaBoss ? Event.LimitedBossEnemyHit : Event.NamedAreaBossEnemyHit,
            this
        );
        MapShootingRequests.Start(
            this,
            (enemies, bonuses) =>
            {
                BattleBonuses = bonuses;
                OnBattleAccepted();
                if (enemies.Length > 1 && !IsLimitedNamedAreaBoss)
                {
                    m_Param.IsContinuous = true;
                    m_Param.ShootingStartUIEff = m_Param.ContinuousShootingStartUIEff;
                    m_Param.EmergencyRef = m_Param.ContinuousEmergencyRef;
                    LoadAllEnemyBundle(enemies);
                }
                BackEffRef = Map.Effects.GetEffectRef(MapResourceEffect.Type.BossBackEffect);
                onSuccess();
                OnSuccessRequestBattleStart(enemies);
            },
            OnBattleRefused
        );
    }

    protected virtual void OnBattleAccepted() { }

    protected virtual void OnBattleRefused() => CancelHit();
}

/// <summary>The boss at the end of a dungeon.</summary>
public class MapEnemyNamedAreaBoss : MapEnemyContinuous
{
    protected override void Initialize(MapEnemyParam param)
    {
        base.Initialize(param);
        SetUpBoss();
    }

    protected override void EnemyHitAction(Vector3 hitPlayerPos) =>
        RequestBattle(() => base.EnemyHitAction(hitPlayerPos));
}

/// <summary>The boss of a quest, in the open.</summary>
public class MapEnemyQuestBoss : MapEnemyNamedAreaBoss
{
    protected override void EnemyHitAction(Vector3 hitPlayerPos)
    {
        // The request tells it.
        FieldEnvironmentType = GetFieldEnvironmentType(hitPlayerPos);
        base.EnemyHitAction(hitPlayerPos);
    }
}

/// <summary>A boss whom everybody fights together for some days.</summary>
public class MapEnemyTimeLimitedBoss : MapEnemyNamedAreaBoss
{
    /// <summary>The error with which the server says that others were quicker. After any other one the boss still stands there.</summary>
    const int BeatenByOthers = 3001;

    protected override void EnemyHitAction(Vector3 hitPlayerPos)
    {
        StopListening();
        NetworkManager.I.OnClientError += OnError;
        base.EnemyHitAction(hitPlayerPos);
    }

    protected override void OnBattleAccepted() => StopListening();

    /// <summary>The error comes only once the player has read why there is no battle.</summary>
    void OnError(int code)
    {
        StopListening();
        if (code == BeatenByOthers)
            Owner.DestroyEnemy(UniqueID);
    }

    void StopListening()
    {
        if (NetworkManager.IsValid())
            NetworkManager.I.OnClientError -= OnError;
    }

    protected override void OnDestroyed()
    {
        StopListening();
        base.OnDestroyed();
    }
}
