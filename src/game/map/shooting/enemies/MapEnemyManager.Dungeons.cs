/*
 * Builds the enemies of a dungeon from the server's answer on entry and tracks when they are all
 * there. `PreGoDungeon` zeroes two counters, a response raises the expected one, and
 * `OnDungeonEnemy` raises the finished one as each enemy is made. The story's enemy, loaded
 * elsewhere in the class, adds to the same counters. Bosses of limited dungeons take their own
 * path and stay out of the count.
 */
using Brevant;
using Brevant.Net;
using Quorix.FutureEx;
using Quorix.SimpleEvent;

// Enemies inside dungeons.
public partial class MapEnemyManager
{
    int m_DungeonSpawnAmount,
        m_DungeonEnemyCreateAmount;

    /// <summary>
    /// False as well while there is no player, since null never equals `DUNGEON`.
    /// </summary>
    public bool IsDungeon => Map.Player?.GetCondition() == MapPlayerManager.Condition.DUNGEON;

    /// <summary>Which bosses wait in a dungeon that is there for some days.</summary>
    public bool HasNormalBoss { get; private set; }
    public bool HasSpecialBoss { get; private set; }
    /// <summary>
    /// With three locations and a story enemy inside, this turns true at the fourth creation. It
    /// also holds while both counters are zero, as right after `PreGoDungeon`.
    /// </summary>
    public bool CreateEndDungeonEnemy => m_DungeonEnemyCreateAmount >= m_DungeonSpawnAmount;

    public void OnDungeonResponse(NamedAreaEnterResponse response, MapDungeonInside dungeon) =>
        CreateDungeonEnemies(response.SpawnLocations, dungeon);

    void CreateDungeonEnemies(SpawnLocation[] locations, MapDungeonInside dungeon)
    {
        // Added before the loop, because normal enemies are counted within it and
        // `CreateEndDungeonEnemy` would otherwise hold too early. It adds rather than assigns, to
        // keep a story enemy already expected.
        m_DungeonSpawnAmount += locations.Length;
        for (var i = 0; i < locations.Length; i++)
        {
            var location = locations[i];
            var point = dungeon.QuestPoint;
            var boss = location.AppearanceType switch
            {
                SpawnLocationAppearanceType.Enemy => m_EnemyCreator.CreateSymbolEnemy(
                    location,
                    point?.Position ?? default,
                    MapEnemy.CreateEnemyType.Dungeon
                ),
                SpawnLocationAppearanceType.Boss => m_EnemyCreator.CreateBoss(
                    location,
                    point?.Position ?? default,
                    MapEnemy.CreateEnemyType.Dungeon,
                    location.QuestId == (int)MasterDataManager.I.GetTmpDataFromKey("QuestIdForTutorial")
                ),
                _ => null,
            };
            // Null means an ordinary enemy, which takes the dungeon's position at its own index in
            // the whole list: after a boss at 0, the next one uses position 1, not 0.
            if (boss is not null)
                Await(location, boss, enemy =>
                {
                    // Turned before the event goes out, so that listeners get the enemy in its
                    // final rotation.
                    enemy.SetRotation(point?.Rotation ?? Quaternion.Identity);
                    OnDungeonEnemy(enemy);
                });
            else if (dungeon.GetEnemyPosition(i) is { } place)
                OnDungeonEnemy(
                    CreateNormalEnemy(Map.Player!.PlayerPos, location, place, MapEnemy.CreateEnemyType.Dungeon)
                );
        }
    }

    /// <summary>Fills a dungeon that is there for some days. Its bosses are everybody's: once they are beaten they stay away.</summary>
    public void OnLimitedDungeonResponse(TimeLimitedNamedAreaEnterResponse response, MapDungeonInside dungeon)
    {
        CreateDungeonEnemies(response.SpawnLocations, dungeon);
        HasNormalBoss = CreateLimitedBoss(response.LimitedEnemyLocationForNormalBoss, dungeon, isSpecial: false);
        HasSpecialBoss = CreateLimitedBoss(response.LimitedEnemyLocationForSpecialBoss, dungeon, isSpecial: true);
    }

    bool CreateLimitedBoss(LimitedEnemyLocation? location, MapDungeonInside dungeon, bool isSpecial)
    {
        // A missing location, a missing remaining number and a count of zero all end here.
        if (location is not { RemainingNumber.Remaining: > 0 })
            return false;
        var battle = new TimeLimitedNamedAreaBattleParam
        {
            PoiName = dungeon.Data.Name,
            IsSpecial = isSpecial,
            TimeLimitedNamedArea = dungeon.Data.TimeLimitedNamedArea,
            LimitedEnemyLocation = location,
        };
        m_EnemyCreator
            .CreateLimitedNamedAreaBossEnemy(
                battle,
                (isSpecial ? dungeon.SpecialBossPoint : dungeon.NormalBossPoint)?.Position ?? default
            )
            .ObserveSuccess(enemy =>
            {
                Register(enemy);
                Dispatcher.Dispatch(Event.CreateLimitedNamedAreaBossEnemy, enemy);
            });
        // Tells that a boss is due, not that it stands there: creation may still be running.
        return true;
    }

    void OnDungeonEnemy(MapEnemy enemy)
    {
        m_DungeonEnemyCreateAmount++;
        Dispatcher.Dispatch(Event.CreateNamedAreaEnemy, enemy);
    }

    [EventHandler(MapDungeonManager.Event.PreGoDungeon)]
    void PreGoDungeon()
    {
        m_DungeonSpawnAmount = m_DungeonEnemyCreateAmount = 0;
        m_CreatingByEntity?.Stop();
    }
}
