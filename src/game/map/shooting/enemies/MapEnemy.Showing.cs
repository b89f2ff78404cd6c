using Brevant;
using Brevant.Net;
using Quorix;
using Quorix.FutureEx;

// What can be seen of an enemy: its parcel, its shadow from afar, or nothing.
public partial class MapEnemy
{
    /// <summary>An enemy that appears nearer than so many world units is heard.</summary>
    const float AppearSoundDistance = 30;
    const float PuffSeconds = 1;

    /// <summary>A share of a giant's size.</summary>
    const float FaceHeight = 0.7f;

    /// <summary>Seconds in which an enemy vanishes when its time is over.</summary>
    const float DisappearSeconds = 2.6f;

    static readonly NameId DisappearTrigger = "Disappear",
        ShootingState = "Shooting",
        IdleState = "Idle";

    /// <summary>Of a giant's sign, in sizes of the giant above his middle.</summary>
    const float SignHeight = 0.75f;

    readonly List<Animator> m_SymbolEffects = [];

    [NonSerialized]
    SceneObject? m_IdlePell,
        m_Shadow,
        m_SpownPuff,
        m_Tree;

    [NonSerialized]
    Animator? m_IdleAnimator;

    /// <summary>The enemy's model stands on the map.</summary>
    public bool Created { get; private set; }

    /// <summary>The squared distance to the robot, whatever the heights.</summary>
    float DistanceSqrTo(Vector3 playerPos) => ((playerPos - Pos) with { Y = 0 }).LengthSquared();

    /// <summary>Shows or hides the enemy when the robot has moved, or looks for the first time. One that is made during a battle comes afterwards.</summary>
    public void LoadEntity(Vector3 playerPos)
    {
        if (Owner.IsShooting)
            return;
        if (IsFixed || IsEpisodeEnemy || IsContinuous)
        {
            Create();
            CastSymbolShadow(playerPos);
            LookAtWhoComes(playerPos);
        }
        else if (IsTree)
            CreateTreeEnemy();
        else
            CreateOrDeleteFromDistance(playerPos);
    }

    /// <summary>Shows or removes the enemy by its distance. None comes out of nothing right beside the robot.</summary>
    void CreateOrDeleteFromDistance(Vector3 playerPos)
    {
        var distance = DistanceSqrTo(playerPos);
        var canBeSeen =
            SpawnLocation.IsAwaited
            || Map.Dungeons?.IsDungeonHit(Pos) != true
                && (
                    distance >= Owner.NearDistance * Owner.NearDistance
                    || UniqueID == Owner.NearLyEnemyUniqueID
                    || Created
                    || m_Shadow is not null
                );
        var isFar = distance > Owner.FarDistance * Owner.FarDistance;
        if (
            Owner.IsSearchBoosted
            || canBeSeen && !isFar && (Created || distance <= Owner.LoadDistance * Owner.LoadDistance)
        )
            Create();
        else if (canBeSeen && !isFar)
            SetUpShadow();
        else if (!DestInfo!.IsDestinationTarget)
            Delete();
    }

    /// <summary>In a dungeon an enemy shows itself only up close.</summary>
    void CreateDungeonEnemy(Vector3 entryPoint)
    {
        if (IsEpisodeEnemy || Vector3.Distance(entryPoint, Pos) < Owner.LoadDistance)
            Create();
        else
            SetUpShadow();
    }

    public void Create()
    {
        if (Owner.IsShooting)
        {
            AppLog.Map.Error("[6094] EnemyManagerがShooting状態の時にCreateしようとしています.");
            return;
        }
        if (!Owner.Active)
            return;
        m_Shadow?.ActiveSelf = false;
        m_IdlePell?.ActiveSelf = m_BossPell is not { ActiveSelf: true };
        if (Created)
            return;
        Created = true;
        CreateIdleModel();
        SetDiscover();
        if (IsSymbolEnemy)
            m_EncountCollider!.Radius = SymbolEncountRadius * SymbolGrowth;
        else if (IsBoss)
            m_EncountCollider!.Radius = m_OwnRadius ?? BossEncountRadius;
        SetEnableCollider(m_IsAppeared);
        if (IsEpisodeEnemy)
            return;
        m_SpownPuff = CreatePuff();
        if (!IsFixed && !IsContinuous && !IsTree && Map.Player is { } player)
            if (Vector3.Distance(player.PlayerPos, Pos) < AppearSoundDistance)
                SoundManager.I.PlaySe(SoundId.SE.MapEnemyAppear);
    }

    void CreateIdleModel()
    {
        if (m_Param.IdlePellModelRef is not { } template)
            return;
        m_IdlePell = template.Copy(ModelsRoot!);
        m_IdleAnimator = m_IdlePell.GetInChildren<Animator>(inactiveToo: true);
        foreach (var collider in m_IdlePell.GetAllInChildren<Collider>(inactiveToo: true))
            collider.IsTrigger = true;
        if (IsSymbolEnemy)
            SetupSymbol(m_IdlePell);
    }

    /// <summary>How much larger than usual the giant is.</summary>
    float SymbolGrowth => m_Param.SymbolEnemyScaleFactor / m_Param.SymbolEnemyDefaultScaleFactor;

    /// <summary>Where a giant's face is.</summary>
    public Vector3 Face => Pos + new Vector3(0, FaceHeight * m_Param.SymbolEnemyScaleFactor, 0);

    /// <summary>Makes the enemy a giant, in a ring of light and below a pillar.</summary>
    void SetupSymbol(SceneObject model)
    {
        model.Transform.LocalScale = Vector3.One * m_Param.SymbolEnemyScaleFactor;
        // Models have their origin in the middle, if the constant doesn't tell another height.
        model.Transform.LocalPosition =
            Vector3.UnitY * MapConstant.Get("SymbolEnemyHeight_OffSet", m_Param.SymbolEnemyScaleFactor / 2);
        if (
            UserManager.I.GetBookByGiftId(m_Param.SymbolEnemyGiftId ?? 0)
            is not ({ KillEnemyCount: > 0 } or { IsRegistered: true })
        )
            MapEnemyFirstEncountIcon.Attach(
                ResourcesUtility.Instantiate(MapEnemyFirstEncountIcon.AssetPath, model.Transform),
                new MapEnemyFirstEncountIconParam(
                    model.Transform.PointToWorld(new Vector3(0, SignHeight, 0)),
                    Map.MainCamera.Transform
                )
            );
        m_IdleAnimator?.Play(IdleState, Dice.Range(0f, 1f));
        foreach (var template in new[] { m_Param.SymbolEnemyEffectRef, m_Param.SymbolEnemyPillerEffectRef })
        {
            if (template is null)
                continue;
            var effect = template.Copy(Object);
            effect.Transform.LocalScale = Vector3.One * SymbolGrowth;
            m_SymbolEffects.AddRange(effect.GetAllInChildren<Animator>());
        }
    }

    /// <summary>A giant turns to the player, wherever he walks.</summary>
    void LookAtWhoComes(Vector3 playerPos)
    {
        var way = playerPos - Pos;
        if (IsSymbolEnemy && m_IdlePell is not null)
            m_IdlePell.Transform.Angles = new Vector3(0, Rotations.Yaw(way), 0);
    }

    /// <summary>Only near giants cast shadows: the others aren't worth the time.</summary>
    void CastSymbolShadow(Vector3 playerPos)
    {
        if (!IsSymbolEnemy || m_IdlePell is null)
            return;
        var isNear = DistanceSqrTo(playerPos) <= Owner.FarDistance * Owner.FarDistance;
        foreach (var renderer in m_IdlePell.GetAllInChildren<Renderer>(inactiveToo: true))
            renderer.CastsShadow = isNear;
    }

    SceneObject? CreatePuff() => Owner.GetSpownEffect(SpawnLocation.SpawnRarity)?.Copy(ModelsRoot!);

    /// <summary>Shows the enemy's shadow only, which is enough from afar, or below its marker.</summary>
    public void SetUpShadow()
    {
        if (!Owner.Active)
            return;
        if (m_IsHit)
        {
            AppLog.Map.Error("[6707] 戦闘開始後に影を生成しようとした");
            return;
        }
        m_IdlePell?.ActiveSelf = false;
        m_Shadow ??= Map.Enemies.EnemyShadow?.Copy(ModelsRoot!);
        if (m_Shadow is null)
            return;
        m_Shadow.ActiveSelf = true;
        if (m_Shadow.Get<MapBillboard>() is null)
            MapBillboard.Attach(m_Shadow, Map.MainCamera.Transform);
    }

    public IFuture<bool> FadeOutShadow()
    {
        var faded = new Future<bool>();
        if (m_Shadow?.Get<Animator>() is not { } animator || !m_Shadow.Active)
        {
            faded.Success(true);
            return faded;
        }
        m_Shadow.GetOrAdd<AnimEventReceiver>().UpdateTrigger(_ => faded.Success(true));
        animator.SetTrigger("Out");
        return faded;
    }

    /// <summary>Makes the enemy look like a tree until it is touched.</summary>
    void CreateTreeEnemy()
    {
        if (!Owner.Active || Created)
            return;
        Create();
        m_IdlePell?.ActiveSelf = false;
        m_DiscoverCollider?.Disactivate();
        Owner.Dispatcher.Dispatch(
            Event.RequestCreateTreeEnemy,
            new RequestTreeEnemyInfo
            {
                Height = GoogleMapManager.GetObjectPosFromTerrain(Pos).Y,
                CreateTreeEnemy = SetTree,
            }
        );
    }

    void SetTree(SceneObject template)
    {
        if (!Object.Exists())
            return;
        m_Tree = template.Copy(ModelsRoot!);
        m_Tree.Transform.LocalPosition = default;
        m_Tree.Transform.LocalScale = MapTreeCreator.GetEnemyTreeScale(Map.MapScale.X);
        if (m_Tree.Get<Animator>() is { } sways)
            sways.Enabled = false;
        UpdateSituation(Owner.Situation);
    }

    /// <summary>The enemy's time is over, and it goes for good.</summary>
    internal void Leave()
    {
        m_EncountCollider!.Enabled = false;
        m_DiscoverCollider?.Disactivate();
        FadeOutShadow();
        m_IdleAnimator?.SetTrigger(DisappearTrigger);
        Object.Destroy(DisappearSeconds);
    }

    /// <summary>The tree's colours follow the hours.</summary>
    public void UpdateSituation(Situation situation) => m_Tree?.Get<MapSituationData>()?.Apply(situation);

    /// <summary>Removes the enemy's model; its place stays.</summary>
    public void Delete()
    {
        if (m_IdlePell is not null && CreatePuff() is { } puff)
        {
            puff.SetParent(Object, keepWorldPlace: true);
            puff.Destroy(PuffSeconds);
        }
        m_SpownPuff?.Destroy();
        m_Shadow?.Destroy();
        m_IdlePell?.Destroy();
        m_Tree?.Destroy();
        m_DiscoverCollider?.Object.Destroy();
        m_Discover?.RemoveSelf();
        m_SpownPuff = m_Shadow = m_IdlePell = m_Tree = null;
        m_IdleAnimator = null;
        m_DiscoverCollider = null;
        m_Discover = null;
        m_EncountCollider!.Enabled = false;
        foreach (var target in m_MoveTargets)
            target.Object.Destroy();
        m_MoveTargets.Clear();
        Created = false;
    }

    /// <summary>Called once a second. Shows or hides an enemy that is only there at some hours, and tells whether its time on the map is over.</summary>
    public bool CheckExpire()
    {
        if (SpawnLocation.IsAppear != m_IsAppeared && Created && !m_IsHit)
        {
            m_IsAppeared = !m_IsAppeared;
            m_EncountCollider!.Enabled = m_IsAppeared;
            if (m_IsAppeared)
                Object.ActiveSelf = true;
            else
            {
                m_IdleAnimator?.SetTrigger(DisappearTrigger);
                Tween.Call(DisappearSeconds, () => Object.ActiveSelf = m_IsAppeared, Object, inRealTime: true);
            }
        }
        return SpawnLocation.ExpireAt < TimeManager.I.CurrentTime;
    }
}
