/*
 * Presents the enemy side of the map with no enemies in it. The dictionary starts empty and
 * nothing here fills it, and the methods that take responses, positions or origin moves leave no
 * trace, so their order doesn't matter here. The enums give the keys for events sent and requests
 * received.
 */
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;

public class MapEnemyManager : Component, IMapEntities
{
    public enum Event
    {
        ShootingOpening = 0,
        ShootingOpeningBoss = 1,
        ShootingOpeningContinuous = 2,
        CreateLimitedNamedAreaBossEnemy = 3,
        CreateEpisodeBoss = 4,
        CreateNamedAreaEnemy = 5,
        CreateEnemy = 6,
        RemoveEnemy = 7,
        DestroyAll = 8,
        OnResponse = 9,
    }

    /// <summary>
    /// Numbered apart from Event: CreateEnemy is 0 here and 6 there, so the two can't be exchanged
    /// by number.
    /// </summary>
    public enum ReceiveEvent
    {
        CreateEnemy = 0,
        CreateQuestBoss = 1,
        OnCancel = 2,
    }

    public IReadOnlyDictionary<string, MapEnemy> AllEnemies { get; } = new Dictionary<string, MapEnemy>();

    public void PreInit(IDispatcher dispatcher) { }

    public void Initialize(MapManager map) { }

    public void SetRootActive(bool isActive) { }

    public void OnEntityResponse(LatLng latLng, SpawnLocation[] locations) { }

    public void OnDungeonResponse(NamedAreaEnterResponse response, MapDungeonInside dungeon) { }

    public void OnLimitedDungeonResponse(TimeLimitedNamedAreaEnterResponse response, MapDungeonInside dungeon) { }

    public void LoadEntity(Vector3 pos) { }

    public void ResetAnim() { }

    public void DestroyAll() { }

    public void DestroyAllFarEnemy() { }

    public void MoveFloatOrigin() { }

    /// <summary>
    /// Gives null for both results at any position, so callers have to test before they use either.
    /// </summary>
    public SpawnLocation? NearestSpawnLocation(Vector3 position, out MapEnemy? enemy)
    {
        enemy = null;
        return null;
    }

    public void ChangeRadar(float distance) { }

    public void ForceCheckExpire() { }
}
