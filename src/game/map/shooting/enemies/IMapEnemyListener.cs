using Brevant;

/// The enemies around the robot.
public interface IMapEnemyListener
{
    /// All enemies by the ids of their places.
    IReadOnlyDictionary<string, MapEnemy> AllEnemies { get; }
    MapEnemy? EpisodeEnemy { get; }

    void RemoveEpisodeEnemy();

    /// Where the nearest enemy stands, when the robot shall turn to it. Whoever turns it sets this back to none.
    LatLng? NearestEnemyLatLng { get; set; }

    /// The nearest enemy, whatever the heights. Those that look like trees don't count.
    MapEnemy? GetNearlyEnemy(Vector3 position, Func<MapEnemy, bool>? filter = null);

    void DestroyEnemy(string uniqueId);

    /// The enemy nearest to the robot stands on the map.
    bool CreatedFirstEnemy { get; }

    /// All enemies of the dungeon have been made.
    bool CreateEndDungeonEnemy { get; }

    /// Sets how near the robot must come to touch the boss of the story.
    void ApplyUniqueModelRadius(float radius);
}
