using Brevant;
using Brevant.Net;

// What happens to an enemy while it is shot at, and what becomes of it.
public partial class MapEnemy
{
    static readonly Dictionary<GiftItemObjectSize, NameId> s_DeathStates = new()
    {
        [GiftItemObjectSize.Small] = "In_S",
        [GiftItemObjectSize.Medium] = "In_M",
        [GiftItemObjectSize.Large] = "In_L",
        [GiftItemObjectSize.ExtraSmall] = "In_XS",
        [GiftItemObjectSize.ExtraLarge] = "In_XL",
    };

    readonly List<MapEnemyMoveTarget> m_DefeatedTargets = [];
    readonly List<SceneObject> m_DeathEffects = [];

    protected IReadOnlyList<MapEnemyMoveTarget> MoveTargets => m_MoveTargets;
    protected int DefeatedCount => m_DefeatedTargets.Count;

    /// <summary>The battle against the enemy is won.</summary>
    public bool IsCleared { get; protected set; }
    public bool IsDeath { get; private set; }

    public bool CheckDefeat => m_MoveTargets.Count > 0 && m_DefeatedTargets.Count == m_MoveTargets.Count;
    public int RemainWeakPoint => m_MoveTargets.Sum(target => target.GetRemainCount);

    /// <summary>The fewest shots with which the enemy can be freed.</summary>
    public int NoMissClearCount => Enemies.Sum(enemy => enemy.SparkIds.Length);

    /// <summary>The place to which the camera is led back.</summary>
    public Vector3 GetShootingLockPos() => CurrentTarget?.CenterPos ?? default;

    public void StartShooting()
    {
        StopShakeSound();
        m_DiscoverCollider?.Disactivate();
        Owner.Dispatcher.Dispatch(Event.ShootingStartAfterUI);
        foreach (var target in m_MoveTargets)
            if (target.IsAlive)
                target.StartShooting();
    }

    /// <summary>Replaces the enemies with which the models were loaded.</summary>
    public void SetShootingParam(Enemy[] enemyModels)
    {
        if (enemyModels.Length != m_MoveTargets.Count)
            AppLog.Map.Error("A:{0},B:{1},C:{2}", Enemies.Length, enemyModels.Length, m_MoveTargets.Count);
        Enemies = enemyModels;
        for (var i = 0; i < Math.Min(enemyModels.Length, m_MoveTargets.Count); i++)
            m_MoveTargets[i].SetShootingParam(enemyModels[i]);
    }

    public void OnShootingUpdate(MapShootingManager.Status status)
    {
        foreach (var target in m_MoveTargets)
            target.OnShootingUpdate(status);
    }

    /// <summary>Pauses the enemy while the player reads.</summary>
    internal void Hold(bool isHeld)
    {
        foreach (var target in m_MoveTargets)
            target.Body.Enabled = !isHeld;
    }

    public void PlayIdle()
    {
        foreach (var target in m_MoveTargets)
            target.PlayIdle();
    }

    /// <summary>Time is up, and the enemy goes its way.</summary>
    public void PlayEscape() => CurrentTarget?.PlayEscape();

    public void OnLose()
    {
        foreach (var target in m_MoveTargets)
            target.OnLose();
    }

    /// <summary>The last of a body's pressure points was hit.</summary>
    public virtual void OnStartDeathTarget(MapEnemyMoveTarget target)
    {
        m_DefeatedTargets.Add(target);
        IsCleared = true;
    }

    /// <summary>Shows what is left of a freed enemy: a piece of the gift.</summary>
    public void OnCreateDeathEff(MapEnemyMoveTarget target)
    {
        var templates = IsBoss ? Map.Enemies.DefeatBossEffRefs : Map.Enemies.DefeatEffRefs;
        var eyes = (int)target.EnemyModel.EyeType;
        if (templates[eyes <= templates.Length ? eyes - 1 : 0] is { } template)
        {
            var effect = template.Copy(Object);
            effect.Transform.Position = target.CenterPos;
            effect.Transform.Angles = new Vector3(0, Map.MainCamera.Transform.Angles.Y, 0);
            if (
                effect.GetInChildren<Animator>(inactiveToo: true) is { } animator
                && s_DeathStates.TryGetValue(target.Size, out var state)
                && animator.HasState(state)
            )
                animator.Play(state);
            UIMapDeathEffect.Attach(effect);
            m_DeathEffects.Add(effect);
        }
        Owner.Dispatcher.Dispatch(Event.CreateDeathEffect);
    }

    public void Death() => IsDeath = true;

    /// <summary>The battle is over, however it ended.</summary>
    public void OnUnFocus()
    {
        foreach (var target in m_MoveTargets)
            target.OnUnFocus();
        m_DefeatedTargets.Clear();
        PlaySymbolEffects(IdleState);
    }

    /// <summary>Puts the enemy back on the map, as if there had been no battle.</summary>
    void RollBack()
    {
        ModelsRoot!.LocalPosition = default;
        SetPosition(GoogleMapManager.GetObjectPosFromTerrain(Pos));
        Transform.LocalAngles = m_PreviousAngles;
        SetEnableCollider(true);
        m_ModelsRootAnim!.Play(IdleState, 0);
        DestInfo!.ReturnMarker();
    }

    public void StoryShootingCancel() => RollBack();

    /// <summary>There is no battle after all: the robot walks on.</summary>
    public void CancelHit()
    {
        IsShootingEnemy = m_IsHit = false;
        StopShakeSound();
        DestInfo!.ReturnMarker();
        m_TerrainController?.Enable();
        Owner.Dispatcher.Dispatch(MapEnemyManager.ReceiveEvent.OnCancel);
        Owner.Dispatcher.Dispatch(
            MapStateShootingBase.Event.End,
            new ShootingGyroEndParam(this, MapShootingManager.ResultPattern.Cancel)
        );
    }

    /// <summary>The battle was lost, or left: the enemy waits for the next try.</summary>
    public virtual void CancelBossShooting()
    {
        Owner.ReturnFromAR();
        foreach (var thing in m_MoveTargets.Select(target => target.Object).Concat(m_DeathEffects))
            thing.Destroy();
        m_MoveTargets.Clear();
        m_DefeatedTargets.Clear();
        m_DeathEffects.Clear();
        m_FrontEffect?.Destroy();
        m_FrontEffect = null;
        RollBack();
        if (m_IdlePell is not null)
        {
            m_IdlePell.ActiveSelf = true;
            m_IdleAnimator?.Play(IdleState, 0);
        }
        m_BossPell?.ActiveSelf = false;
        IsShootingEnemy = m_IsHit = IsCleared = IsDeath = false;
    }
}
