using Brevant;
using Brevant.Net;

/// <summary>An enemy on the map. It stands where the server put it, shows itself to a robot that comes near, and can be fought.</summary>
public partial class MapEnemy : Component, IMapRaderObject
{
    public enum Event
    {
        /// <summary>The robot has touched the enemy.</summary>
        EventHit = 0,

        /// <summary>A battle begins, with an `EnemyHitParam`.</summary>
        EnemyHit = 1,

        /// <summary>With a `BossHitInfo`.</summary>
        StoryBossEnemyHit = 2,
        LimitedBossEnemyHit = 3,
        NamedAreaBossEnemyHit = 4,

        /// <summary>With a `ShootingFocusParam`.</summary>
        Focus = 5,
        BossFocusLatter = 6,
        StopDiscoverAllEnemy = 7,
        ShootingStartAfterUI = 8,

        /// <summary>The enemy is ready to be shot at.</summary>
        LoadEnd = 9,
        LoadEndStoryBoss = 10,
        LoadEndContinuousNext = 11,

        /// <summary>The enemy comes out of its parcel.</summary>
        Appear = 12,

        /// <summary>With a `RequestTreeEnemyInfo`.</summary>
        RequestCreateTreeEnemy = 13,

        /// <summary>With the `UserConsumableItem`.</summary>
        UsedItem = 14,
        CreateDeathEffect = 15,
        MoveFloatOrigin = 16,
        MovePosition = 17,
    }

    public enum CreateEnemyType
    {
        Normal = 0,
        Dungeon = 1,
        Fishing = 2,
    }

    public record EnemyHitParam(MapEnemy? MapEnemy, Vector3 PlayerPos);

    public record BossHitInfo(int EpisodeID, Vector3 PlayerPos, MapEnemy BossEnemy);

    /// <summary>What the story puts into a battle.</summary>
    public record ShootingEnemyParam(string UniqueID, Enemy[] Enemies, bool IsBoss);

    /// <summary>An enemy that wants to look like a tree.</summary>
    public class RequestTreeEnemyInfo
    {
        public float Height;

        /// <summary>With the tree's template.</summary>
        public Action<SceneObject>? CreateTreeEnemy;
    }

    const string ModelsRootPath = "Prefabs/ModelsRoot";

    /// <summary>World units round it within which the robot touches it.</summary>
    const float EncountRadius = 2.4f,
        BossEncountRadius = 4,
        SymbolEncountRadius = 21;

    protected MapEnemyParam m_Param;

    [NonSerialized]
    protected Animator? m_ModelsRootAnim;
    SphereCollider? m_EncountCollider;
    float? m_OwnRadius;
    MapTerrainRaycastHitController? m_TerrainController;
    bool m_IsAppeared;

    public MapEnemyManager Owner => m_Param.Owner;
    protected MapEnemyManagerParam Map => Owner.Map;
    public SpawnLocation SpawnLocation => m_Param.SpawnLocation;
    public CreateEnemyType CreateType => m_Param.CreateType;
    public string UniqueID => m_Param?.SpawnLocation.UniqueId ?? "";
    public Vector3 Pos => Transform.Position;

    /// <summary>The place to which the enemy belongs.</summary>
    public Vector3 OriginPosition { get; private set; }
    public Transform? ModelsRoot { get; private set; }

    /// <summary>Where the enemy's middle is once it has appeared.</summary>
    public Transform? ModelRootEndLocator { get; private set; }
    public MapEnemyDestination? DestInfo { get; private set; }
    public FieldEnvironmentType FieldEnvironmentType { get; protected set; } = FieldEnvironmentType.Normal;
    public float EnemyColliderRadius => m_EncountCollider?.Radius ?? 0;

    /// <summary>Metres above the sea.</summary>
    public float GetAltitude => Pos.Y / Map.MapScale.Y;

    public bool IsContinuous => m_Param.IsContinuous;
    public bool IsEpisodeEnemy => m_Param.IsEpisodeEnemy;
    public bool IsNamedAreaBoss => m_Param.IsDungeonBoss;
    public bool IsLimitedNamedAreaBoss => m_Param.IsLimitedBoss;
    public bool IsQuestBoss => m_Param.IsQuestBoss;
    public bool IsQuestTutorialBoss => m_Param.IsQuestTutorialBoss;
    public bool IsSymbolEnemy => m_Param.SymbolEnemyGiftId is not null;
    public bool IsDungeonEnemy => CreateType == CreateEnemyType.Dungeon;
    public bool IsLocalEnemyL => IsSymbolEnemy && SpawnLocation.QuestCategory == QuestCategory.Local;
    public bool IsOpeningEnemy => UniqueID == MapEnemyManager.OpeningEnemyUniqueID;
    public bool IsTree => SpawnLocation.AppearanceType == SpawnLocationAppearanceType.Tree;
    public bool IsBoss =>
        m_Param is { IsStoryBoss: true } or { IsLimitedBoss: true } or { IsDungeonBoss: true } or { IsQuestBoss: true }
        || ContainBoss;
    bool ContainBoss => Enemies.Any(enemy => enemy.BehaviorType == EnemyBehaviorType.Boss);

    /// <summary>A player who loses against the enemy may try again.</summary>
    public bool CanBattleUntilDefeating => SpawnLocation.CanBattleUntilDefeating || IsBoss;

    /// <summary>The enemy keeps its place, whatever the ground below it is.</summary>
    bool IsFixed => IsBoss || IsSymbolEnemy;

    public TimeLimitedNamedAreaBattleParam? TimeLimitedNamedAreaBattleParam =>
        m_Param.TimeLimitedNamedAreaBossBattleParam;

    MapObjectRaderController.IconType IMapRaderObject.RaderType => MapObjectRaderController.IconType.LocalEnemyL;
    Vector3 IMapRaderObject.RaderPosition => Pos;
    Color IMapRaderObject.RaderColor => Color.White;
    bool IMapRaderObject.IsOnRader => IsLocalEnemyL && Active && IsDungeonEnemy == Owner.IsDungeon;

    public static T Attach<T>(SceneObject root, MapEnemyParam param)
        where T : MapEnemy, new()
    {
        var enemy = root.Add<T>();
        enemy.Initialize(param);
        return enemy;
    }

    protected virtual void Initialize(MapEnemyParam param)
    {
        m_Param = param;
        Object.Name += "_" + UniqueID;
        Enemies = param.EpisodeEnemies ?? [];
        SetOriginPosition(Transform.LocalPosition);
        SetModelsRoot();
        if (!IsOpeningEnemy && !IsDungeonEnemy)
            m_TerrainController = MapTerrainRaycastHitController.Attach(
                Object,
                2,
                0,
                OnGroundKnown,
                () => ShowModelsRoot(true),
                () => ShowModelsRoot(IsSymbolEnemy || DestInfo!.IsDestinationTarget)
            );
        MakeRoom();
        m_IsAppeared = SpawnLocation.IsAppear;
        Object.ActiveSelf = m_IsAppeared;
        if (IsDungeonEnemy && !IsFixed)
            CreateDungeonEnemy(param.LoadPos);
        else
            LoadEntity(param.LoadPos);
    }

    void SetModelsRoot()
    {
        var root = BuiltIn.Load<SceneObject>(ModelsRootPath)!.Copy(Object);
        ModelsRoot = root.Transform;
        DestInfo = new MapEnemyDestination(this, Map.MainCamera.Transform);
        ModelRootEndLocator = root.Find("ModelRootEndLocator")!.Transform;
        m_ModelsRootAnim = root.Get<Animator>();
        m_EncountCollider = root.Get<SphereCollider>()!;
        m_EncountCollider.Radius = EncountRadius;
        m_EncountCollider.Enabled = false;
        if (Map.Player is { } player)
            MapTouch.Attach(root, player, OnHitEvent, isWanted: IsEpisodeEnemy || IsDungeonEnemy);
    }

    void ShowModelsRoot(bool isShow)
    {
        if (!IsShootingEnemy)
            ModelsRoot!.Object.ActiveSelf = isShow;
    }

    /// <summary>Removes an enemy that stands in the water, and one that looks like a tree on a road or in a house.</summary>
    void OnGroundKnown(List<Hit> hits)
    {
        var isWrong = GoogleMapManager.ContainWater(hits);
        if (IsTree)
            isWrong |= GoogleMapManager.ContainSegment(hits) || GoogleMapManager.ContainExtrudedStructures(hits);
        if (isWrong && !IsShootingEnemy && !IsFixed)
            Owner.DestroyEnemy(UniqueID);
    }

    /// <summary>Sets how near the robot must come to meet the story's enemy. With 0 it can't be met by walking.</summary>
    public void SetBossColliderRadius(float radius)
    {
        m_OwnRadius = m_EncountCollider!.Radius = radius;
        m_EncountCollider.Enabled &= radius > 0;
    }

    public void SetEnableCollider(bool isEnabled) =>
        m_EncountCollider!.Enabled = isEnabled && Created && m_OwnRadius != 0;
}
