using System.Collections;
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;

/// <summary>Puts the enemies that the server told of on the map, and takes them away again.</summary>
public partial class MapEnemyManager : Component, IMapEnemyListener, IMapEntities
{
    public const string OpeningEnemyUniqueID = "OpeningEnemy";

    /// <summary>World units for a metre of the first enemy, in the opening.</summary>
    public static float OpeningEnemyScale { get; private set; } = 10;

    /// <summary>World units from the robot within which no enemy appears, so that none comes up under its feet.</summary>
    const float IgnoreCreateRadius = 24;
    const float CheckWaterRadius = 0.5f;

    /// <summary>Giants come no further away than this, so that they stay in sight.</summary>
    const float SYMBOL_CONSTANT_SCALE_DISTANCE = 1050;

    /// <summary>Metres inside the border that a story sets.</summary>
    const float EnemyLimitDistanceOffset = -50;
    const float DefaultMountainHeight = 500;

    /// <summary>The servers know an enemy of the streets for so long after its time.</summary>
    static readonly TimeSpan s_KnownAfterwards = TimeSpan.FromMinutes(10);

    readonly Dictionary<string, MapEnemy> m_Enemies = [];

    /// <summary>The ids of enemies that are being built and aren't there yet.</summary>
    readonly HashSet<string> m_LoadEnemyIds = [];

    /// <summary>Enemies that look like trees and wait for the ground.</summary>
    readonly List<SpawnLocation> m_ReservedTrees = [];
    MapEnemyCreator m_EnemyCreator;
    MapEnemyCounter m_EnemyCounter;
    SpawnLocation[] m_ResponseLocations = [];
    RunningTask? m_CreatingByEntity;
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

    /// <summary>Some enemies of which the last answer told are still to be made.</summary>
    public bool IsCreating => m_CreatingByEntity is { IsRunning: true };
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
                MapScale = GoogleMapManager.MapScale,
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

    public void SetRootActive(bool isActive) => RootObject.ActiveSelf = isActive;

    /// <summary>Puts the enemies of the server's list round the robot. Those that aren't in it any more go.</summary>
    public void OnEntityResponse(LatLng latLng, SpawnLocation[] locations)
    {
        foreach (var key in m_Enemies.Keys.Except(locations.Select(location => location.UniqueId)).ToArray())
            if (m_Enemies[key] != m_TargetEnemy && m_Enemies[key] != m_HitEnemy)
                DestroyEnemy(key);
        m_ResponseLocations = locations;
        var here = Map.Player!.PlayerPosToLatLng;
        Array.Sort(locations, (a, b) => Distance(a).CompareTo(Distance(b)));
        foreach (var location in locations)
            Mark(location);
        m_CreatingByEntity = Run(CreateEnemies(locations));
        m_EnemyCounter.OnEntityResponse(locations.Length);
        Dispatcher.Dispatch(Event.OnResponse);

        double Distance(SpawnLocation location) => MapMathUtil.CalculateDistanceSqr(here, location.LatLng);
    }

    /// <summary>Notes whether the enemy is the nearest one, to which the robot turns, and leaves it out if it would appear under the robot's feet.</summary>
    void Mark(SpawnLocation location)
    {
        var place = location.CreatePos(Map.Coord!) with { Y = 0 };
        var isExpected =
            location is { TreasureBossFlag: true } or { IsAwaited: true }
            || location.AppearanceType is SpawnLocationAppearanceType.Boss or SpawnLocationAppearanceType.Enemy;
        location.IgnoreCreate =
            !isExpected && Vector3.Distance(Map.Player!.PlayerPos with { Y = 0 }, place) < IgnoreCreateRadius;
        if (location.IgnoreCreate || location.AppearanceType != SpawnLocationAppearanceType.Default)
            return;
        if (NearestEnemyLatLng is null && !IsInWater(place))
        {
            location.IsNearest = true;
            NearestEnemyLatLng = location.LatLng;
        }
        if (NearLyEnemyUniqueID == "")
            NearLyEnemyUniqueID = location.UniqueId;
    }

    static bool IsInWater(Vector3 place) => GoogleMapManager.IsHitWaterAround(place, CheckWaterRadius);

    /// <summary>Makes one enemy in a frame.</summary>
    IEnumerator CreateEnemies(SpawnLocation[] locations)
    {
        foreach (var location in locations)
        {
            if (location.IgnoreCreate)
                continue;
            var place = location.CreatePos(Map.Coord!);
            if (m_Enemies.TryGetValue(location.UniqueId, out var known))
            {
                if (known.IsSymbolEnemy)
                    known.SetOriginPosition(place);
                else if (!known.IsShootingEnemy)
                {
                    // It goes if it stands in the water or on a road, as is known now that the ground has come.
                    known.ResetPos(place);
                    // The robot may have jumped to one that it had only heard of from afar.
                    if (known.Exists())
                        known.LoadEntity(Map.Player!.PlayerPos);
                }
                continue;
            }
            if (IsBeyondLimit(place) || !m_LoadEnemyIds.Add(location.UniqueId))
                continue;
            Create(location, place);
            yield return null;
        }
    }

    void Create(SpawnLocation location, Vector3 place)
    {
        switch (location.AppearanceType)
        {
            case SpawnLocationAppearanceType.Enemy:
                Await(location, m_EnemyCreator.CreateSymbolEnemy(location, place, MapEnemy.CreateEnemyType.Normal));
                break;
            case SpawnLocationAppearanceType.Boss:
                CreateQuestBoss(location);
                break;
            case SpawnLocationAppearanceType.Default:
                // An enemy whose place lies in the water is left out. From afar the ground there may not have come yet: the next answer tries it again.
                if (IsInWater(place))
                    m_LoadEnemyIds.Remove(location.UniqueId);
                else
                    CreateNormalEnemy(Map.Player!.PlayerPos, location, place, MapEnemy.CreateEnemyType.Normal);
                break;
            default:
                m_ReservedTrees.Add(location);
                break;
        }
    }

    /// <summary>Waits for an enemy. One that can't be made is tried again with the next answer.</summary>
    void Await(SpawnLocation location, Quorix.IFuture<MapEnemy>? made, Action<MapEnemy>? onMade = null) =>
        made?.Observe(
            (enemy, error) =>
            {
                m_LoadEnemyIds.Remove(location.UniqueId);
                if (error is not null)
                    return;
                Register(enemy);
                onMade?.Invoke(enemy);
            }
        );

    void Register(MapEnemy enemy)
    {
        m_LoadEnemyIds.Remove(enemy.UniqueID);
        if (!m_Enemies.TryAdd(enemy.UniqueID, enemy))
        {
            AppLog.Map.Error("[6094] 重複したエネミーを生成しました : {0}", enemy.UniqueID);
            enemy.Object.Destroy();
            return;
        }
        if (enemy.UniqueID == NearLyEnemyUniqueID)
            CreatedFirstEnemy = true;
        Dispatcher.Dispatch(Event.CreateEnemy, enemy);
        if (enemy.IsLocalEnemyL)
            Dispatcher.Dispatch(MapObjectRaderController.ReceiveEvent.Add, enemy);
        // The model of an enemy of the streets may come when the robot is in a dungeon already.
        if (m_HitEnemy is not null || enemy.IsDungeonEnemy != IsDungeon)
            enemy.Object.ActiveSelf = false;
    }

    MapEnemy CreateNormalEnemy(
        Vector3 loadPos,
        SpawnLocation location,
        Vector3 place,
        MapEnemy.CreateEnemyType createType
    )
    {
        var enemy = m_EnemyCreator.CreateNormalEnemy(loadPos, location, place, createType);
        Register(enemy);
        return enemy;
    }

    [EventHandler(ReceiveEvent.CreateQuestBoss)]
    void CreateQuestBoss(SpawnLocation location) =>
        Await(
            location,
            m_EnemyCreator.CreateBoss(
                location,
                GoogleMapManager.GetObjectPosFromTerrain(location.CreatePos(Map.Coord!)),
                MapEnemy.CreateEnemyType.Normal
            )
        );

    [EventHandler(ReceiveEvent.CreateEnemy)]
    void CreateEnemy(CreateEnemyParam param) =>
        param.OnComp?.Invoke(CreateNormalEnemy(param.LoadPos, param.SpawnLocation, param.CreatePos, param.CreateType));

    /// <summary>Makes the enemies that look like trees, where the ground is there and free.</summary>
    [EventHandler(MapTilesLoader.Event.DidCreatePaint)]
    void OnPainted() => Run(CreateTreeEnemies());

    IEnumerator CreateTreeEnemies()
    {
        for (var i = m_ReservedTrees.Count - 1; i >= 0; i--)
        {
            if (i >= m_ReservedTrees.Count)
                continue;
            var location = m_ReservedTrees[i];
            var place = location.CreatePos(Map.Coord!);
            if (!GoogleMapManager.IsHitTerrain(place))
                continue;
            m_ReservedTrees.RemoveAt(i);
            var hits = GoogleMapManager.SphereCastAllTerrain(place, CheckWaterRadius, GoogleMapManager.FeatureMask);
            if (
                !m_Enemies.ContainsKey(location.UniqueId)
                && !GoogleMapManager.ContainSegment(hits)
                && !GoogleMapManager.ContainWater(hits)
                && !GoogleMapManager.ContainExtrudedStructures(hits)
            )
                CreateNormalEnemy(Map.Player!.PlayerPos, location, place, MapEnemy.CreateEnemyType.Normal);
            yield return null;
        }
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

    /// <summary>Who waits for the player comes back after a battle that wasn't won.</summary>
    void CreateAwaited()
    {
        if (Array.Find(m_ResponseLocations, one => one is { IsAwaited: true, IgnoreCreate: true }) is not { } awaited)
            return;
        Mark(awaited);
        Run(CreateEnemies([awaited]));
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

    bool IsBeyondLimit(Vector3 place) =>
        m_MoveLimit is { } limit
        && (
            MathF.Abs(place.X - limit.Center.X) > limit.HalfSize || MathF.Abs(place.Z - limit.Center.Z) > limit.HalfSize
        );

    public class CreateEnemyParam
    {
        public required SpawnLocation SpawnLocation { get; init; }
        public Vector3 CreatePos { get; init; }
        public Vector3 LoadPos { get; init; }
        public MapEnemy.CreateEnemyType CreateType { get; init; }
        public Action<MapEnemy>? OnComp { get; init; }
    }
}
