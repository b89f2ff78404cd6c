using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;

/// <summary>Puts the enemies that the server told of on the map, and takes them away again.</summary>
public partial class MapEnemyManager : Component, IMapEnemyListener, IMapEntities
{
    public const string OpeningEnemyUniqueID = "OpeningEnemy";

    /// <summary>World units for a metre of the first enemy, in the opening.</summary>
    public static float OpeningEnemyScale { get; private set; } = 10;

    /// <summary>Giants come no further away than this, so that they stay in sight.</summary>
    const float SYMBOL_CONSTANT_SCALE_DISTANCE = 1050;

    /// <summary>Metres inside the border that a story sets.</summary>
    const float EnemyLimitDistanceOffset = -50;
    const float DefaultMountainHeight = 500;

    /// <summary>The servers know an enemy of the streets for so long after its time.</summary>
    static readonly TimeSpan s_KnownAfterwards = TimeSpan.FromMinutes(10);

    readonly Dictionary<string, MapEnemy> m_Enemies = [];

    MapEnemyCreator m_EnemyCreator;
    MapEnemyCounter m_EnemyCounter;
    SpawnLocation[] m_ResponseLocations = [];
    float m_ExpireTimer;
    (Vector3 Center, float HalfSize)? m_MoveLimit;

    public MapEnemyManagerParam Map { get; private set; }
    public IDispatcher Dispatcher => Map.Dispatcher;
    public SceneObject RootObject { get; private set; }

    // World units from the robot: where its model shows itself, where it won't appear any more, and where its shadow ends.
    public float LoadDistance { get; private set; }
    public float NearDistance { get; private set; }
    public float FarDistance { get; private set; }

    /// <summary>From this height in metres on, battles take place in mountain surroundings.</summary>
    public float MountainHeight { get; private set; } = DefaultMountainHeight;
    public Situation Situation { get; private set; }
    public MapEnemyMoveTargetData MoveTargetData { get; private set; }

    /// <summary>The id of the enemy that the robot meets first.</summary>
    public string NearLyEnemyUniqueID { get; private set; } = "";
    public float? UniqueModelRadius { get; private set; }
    public bool CreatedFirstEnemy { get; private set; }

    public LatLng? NearestEnemyLatLng { get; set; }
    public IReadOnlyDictionary<string, MapEnemy> AllEnemies => m_Enemies;

    public void Initialize(MapManager map) =>
        Initialize(
            new MapEnemyManagerParam
            {
                Dispatcher = map.Dispatcher,
                Enemies = map.Resource.Entity.EnemyResource,
                Effects = map.Resource.Effect,
                MainCamera = map.MainCamera,
                UIRoot = map.UIManager.UIRoot,
                Coord = map.GoogleMapManager,
                MapScale = GoogleMapManager.Metre,
                Player = map.PlayerManager,
                Dungeons = map.PoiManager.DungeonListener,
                Destinations = map.DestinationManager,
                Materials = map.MaterialManager,
                Stacker = map.UIManager,
                UICreator = map.UIManager,
                UI3DCreator = map.UI3DManager,
            }
        );

    public void Initialize(MapEnemyManagerParam map)
    {
        Map = map;
        Dispatcher.Bind(this);
        RootObject = new SceneObject("Root", Object);
        if (MasterDataManager.I.ClientMapSetting is { } setting)
        {
            var eyes = UserManager.I.GetCurrentEquipment(EquipmentType.Eye)?.AdditionalLoadDistance ?? 0;
            LoadDistance = (setting.EnemyLoadDistance + eyes) * map.MapScale.X;
            NearDistance = setting.EnemyNearLoadDistance * map.MapScale.X;
            FarDistance = setting.EnemyFarLoadDistance * map.MapScale.X;
        }
        if (MasterDataManager.I.TryGetvalueTmpDataFromKey("MountainHeight", out var height))
            MountainHeight = height;
        if (MasterDataManager.I.TryGetvalueTmpDataFromKey("OpeningEnemyScale", out var scale))
            OpeningEnemyScale = scale;
        MoveTargetData = new MapEnemyMoveTargetData(this);
        m_EnemyCreator = new MapEnemyCreator(this);
        m_EnemyCounter = new MapEnemyCounter(this);
    }

    public SceneObject? GetSpownEffect(SpawnRarity rarity) =>
        rarity switch
        {
            SpawnRarity.Gold => Map.Effects.SpownEnemyEff_1,
            SpawnRarity.Silver => Map.Effects.SpownEnemyEff_2,
            SpawnRarity.Rainbow => Map.Effects.SpownEnemyEff_101,
            _ => Map.Effects.SpownEnemyEff_3,
        };

    /// <summary>Those who are hidden don't run away. If the robot is still near afterwards, they notice it anew.</summary>
    public void SetRootActive(bool isActive)
    {
        if (!isActive)
            StopAssaultAllEnemy();
        RootObject.ActiveSelf = isActive;
    }

    protected override void OnFrame()
    {
        if (Map?.Player is not { } player)
            return;
        foreach (var enemy in m_Enemies.Values)
        {
            if (!enemy.Active)
                continue;
            enemy.OnUpdate();
            if (enemy is { IsSymbolEnemy: true, IsShootingEnemy: false })
                KeepInSight(enemy, player.PlayerPos);
        }
        CheckExpire(isForced: false);
        m_EnemyCounter.OnUpdate();
    }

    static void KeepInSight(MapEnemy enemy, Vector3 playerPos)
    {
        var way = (enemy.OriginPosition - playerPos) with { Y = 0 };
        var place =
            way.Length() > SYMBOL_CONSTANT_SCALE_DISTANCE
                ? playerPos + way.Unit() * SYMBOL_CONSTANT_SCALE_DISTANCE
                : enemy.OriginPosition;
        if (place.X != enemy.Pos.X || place.Z != enemy.Pos.Z)
            enemy.SetPosition(place with { Y = enemy.Pos.Y });
    }

    public void ForceCheckExpire() => CheckExpire(isForced: true);

    /// <summary>Once a second removes enemies whose time is over. One that the player can see stays until he has gone on, or until it couldn't be fought any more.</summary>
    void CheckExpire(bool isForced)
    {
        m_ExpireTimer += Clock.Delta;
        if (m_ExpireTimer < 1 && !isForced)
            return;
        m_ExpireTimer = 0;
        foreach (var enemy in m_Enemies.Values.Where(IsOver).ToArray())
        {
            m_Enemies.Remove(enemy.UniqueID);
            Dispatcher.Dispatch(Event.RemoveEnemy, enemy);
            enemy.Leave();
        }
        if (!IsDungeon && !IsShooting)
            CreateAwaited();
    }

    bool IsOver(MapEnemy enemy) =>
        enemy != m_TargetEnemy && enemy.CheckExpire() && (!enemy.Created || IsForgotten(enemy));

    static bool IsForgotten(MapEnemy enemy) =>
        enemy.CreateType == MapEnemy.CreateEnemyType.Normal
        && TimeManager.I.CurrentTime - enemy.SpawnLocation.ExpireAt > s_KnownAfterwards;

    /// <summary>Shows and hides enemies when the robot has come further.</summary>
    public void LoadEntity(Vector3 playerPos)
    {
        foreach (var enemy in m_Enemies.Values)
            enemy.LoadEntity(playerPos);
        // The story may have put it there while the map still opened.
        if (EpisodeEnemy.Exists() && !EpisodeEnemy.IsShootingEnemy)
            EpisodeEnemy.LoadEntity(playerPos);
    }

    public void MoveFloatOrigin()
    {
        foreach (var enemy in m_Enemies.Values)
            enemy.MoveFloatOrigin(Map.Coord!);
        if (EpisodeEnemy.Exists())
            EpisodeEnemy.MoveFloatOrigin(Map.Coord!);
    }

    public void DestroyEnemy(string uniqueId)
    {
        if (!m_Enemies.Remove(uniqueId, out var enemy))
            return;
        Dispatcher.Dispatch(Event.RemoveEnemy, enemy);
        enemy.Delete();
        enemy.Object.Destroy();
    }

    public void DestroyAll()
    {
        foreach (var enemy in m_Enemies.Values)
            enemy.Object.Destroy();
        m_Enemies.Clear();
        m_ReservedTrees.Clear();
        m_LoadEnemyIds.Clear();
        Dispatcher.Dispatch(Event.DestroyAll);
    }

    /// <summary>Clears the map before the robot jumps: only the enemies at its goal stay.</summary>
    public void DestroyAllFarEnemy()
    {
        if (UserManager.I.UserDataSet?.UserLocation is not { } goal)
            return;
        var place = Map.Coord!.FromLatLngToVector3(goal.LatLng, true);
        foreach (var enemy in m_Enemies.Values.ToArray())
            if (
                enemy.IsDungeonEnemy
                || Vector3.Distance(enemy.SpawnLocation.CreatePos(Map.Coord), place) > JumpKeepsWithin
            )
                DestroyEnemy(enemy.UniqueID);
    }

    public void ResetAnim()
    {
        foreach (var enemy in m_Enemies.Values)
            enemy.PlayIdle();
    }

    /// <summary>Leaves out enemies that come only at other hours.</summary>
    public MapEnemy? GetNearlyEnemy(Vector3 position, Func<MapEnemy, bool>? filter = null) =>
        m_Enemies
            .Values.Where(enemy => !enemy.IsTree && enemy.SpawnLocation.IsAppear && filter?.Invoke(enemy) != false)
            .MinBy(enemy => ((enemy.Pos - position) with { Y = 0 }).LengthSquared());

    /// <summary>The nearest place of the server's last answer, with its enemy if that has been made.</summary>
    public SpawnLocation? NearestSpawnLocation(Vector3 position, out MapEnemy? enemy)
    {
        var nearest = m_ResponseLocations
            .Where(location => location.IsAppear)
            .MinBy(location => Vector3.DistanceSquared(location.Pos, position));
        enemy = nearest is null ? null : m_Enemies.GetValueOrDefault(nearest.UniqueId);
        return nearest;
    }
}
