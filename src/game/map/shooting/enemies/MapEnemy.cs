using Brevant;
using Brevant.Net;

/// An enemy on the map. It stands where the server put it, shows itself to a robot that comes near, and can be fought.
public partial class MapEnemy : Component, IMapRaderObject
{
    public enum Event
    {
        /// The robot has touched the enemy.
        EventHit = 0,

        /// A battle begins, with an `EnemyHitParam`.
        EnemyHit = 1,

        /// With a `BossHitInfo`.
        StoryBossEnemyHit = 2,
        LimitedBossEnemyHit = 3,
        NamedAreaBossEnemyHit = 4,

        /// With a `ShootingFocusParam`.
        Focus = 5,
        BossFocusLatter = 6,
        StopDiscoverAllEnemy = 7,
        ShootingStartAfterUI = 8,

        /// The enemy is ready to be shot at.
        LoadEnd = 9,
        LoadEndStoryBoss = 10,
        LoadEndContinuousNext = 11,

        /// The enemy comes out of its parcel.
        Appear = 12,

        /// With a `RequestTreeEnemyInfo`.
        RequestCreateTreeEnemy = 13,

        /// With the `UserConsumableItem`.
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

    /// What the story puts into a battle.
    public record ShootingEnemyParam(string UniqueID, Enemy[] Enemies, bool IsBoss);

    /// An enemy that wants to look like a tree.
    public class RequestTreeEnemyInfo
    {
        public float Height;

        /// With the tree's template.
        public Action<SceneObject>? CreateTreeEnemy;
    }

    const string ModelsRootPath = "Prefabs/ModelsRoot";

    /// World units round it within which the robot touches it.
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

    /// The place to which the enemy belongs.
    public Vector3 OriginPosition { get; private set; }
    public Transform? ModelsRoot { get; private set; }

    /// Where the enemy's middle is once it has appeared.
    public Transform? ModelRootEndLocator { get; private set; }
    public MapEnemyDestination? DestInfo { get; private set; }
    public FieldEnvironmentType FieldEnvironmentType { get; private set; } = FieldEnvironmentType.Normal;
    public float EnemyColliderRadius => m_EncountCollider?.Radius ?? 0;

    /// Metres above the sea.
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

    /// A player who loses against the enemy may try again.
    public bool CanBattleUntilDefeating => SpawnLocation.CanBattleUntilDefeating || IsBoss;

    /// The enemy keeps its place, whatever the ground below it is.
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
        ColliderEventReceiver.Attach(root, OnTouched);
    }

    void ShowModelsRoot(bool isShow)
    {
        if (!IsShootingEnemy)
            ModelsRoot!.Object.ActiveSelf = isShow;
    }

    /// Removes an enemy that stands in the water, and one that looks like a tree on a road or in a house.
    void OnGroundKnown(List<Hit> hits)
    {
        var isWrong = GoogleMapManager.ContainWater(hits);
        if (IsTree)
            isWrong |= GoogleMapManager.ContainSegment(hits) || GoogleMapManager.ContainExtrudedStructures(hits);
        if (isWrong && !IsShootingEnemy && !IsFixed)
            Owner.DestroyEnemy(UniqueID);
    }

    void OnTouched(Collider other)
    {
        if (IsRobot(other) && !m_IsHit)
            OnHitEvent();
    }

    /// The robot's body, as enemies feel it.
    public static bool IsRobot(Collider other) => other.Object.Name == "EventCollider";

    /// The story's enemy may have a radius of its own; with 0 nobody meets it by walking there.
    public void SetBossColliderRadius(float radius)
    {
        m_OwnRadius = m_EncountCollider!.Radius = radius;
        m_EncountCollider.Enabled &= radius > 0;
    }

    public void SetEnableCollider(bool isEnabled) =>
        m_EncountCollider!.Enabled = isEnabled && Created && m_OwnRadius != 0 && !m_LetsRobotGo;
}
