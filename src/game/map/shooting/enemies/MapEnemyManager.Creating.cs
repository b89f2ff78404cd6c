using System.Collections;
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;

// Which enemies of the server's answer appear, and how they are made.
public partial class MapEnemyManager
{
    public class CreateEnemyParam
    {
        public required SpawnLocation SpawnLocation { get; init; }
        public Vector3 CreatePos { get; init; }
        public Vector3 LoadPos { get; init; }
        public MapEnemy.CreateEnemyType CreateType { get; init; }
        public Action<MapEnemy>? OnComp { get; init; }
    }

    /// <summary>World units from the robot within which no enemy appears, so that none comes up under its feet.</summary>
    const float IgnoreCreateRadius = 24;
    const float CheckWaterRadius = 0.5f;

    /// <summary>The ids of enemies that are being built and aren't there yet.</summary>
    readonly HashSet<string> m_LoadEnemyIds = [];

    /// <summary>Enemies that look like trees and wait for the ground.</summary>
    readonly List<SpawnLocation> m_ReservedTrees = [];
    RunningTask? m_CreatingByEntity;

    /// <summary>Some enemies of which the last answer told are still to be made.</summary>
    public bool IsCreating => m_CreatingByEntity is { IsRunning: true };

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

    /// <summary>Who waits for the player comes back after a battle that wasn't won.</summary>
    void CreateAwaited()
    {
        if (Array.Find(m_ResponseLocations, one => one is { IsAwaited: true, IgnoreCreate: true }) is not { } awaited)
            return;
        Mark(awaited);
        Run(CreateEnemies([awaited]));
    }

    bool IsBeyondLimit(Vector3 place) =>
        m_MoveLimit is { } limit
        && (
            MathF.Abs(place.X - limit.Center.X) > limit.HalfSize || MathF.Abs(place.Z - limit.Center.Z) > limit.HalfSize
        );
}
