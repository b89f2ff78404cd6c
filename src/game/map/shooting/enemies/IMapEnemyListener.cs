using Brevant;

/// The enemies around the robot.
public interface IMapEnemyListener
{
    /// By the ids of their places.
    IReadOnlyDictionary<string, MapEnemy> AllEnemies { get; }
    MapEnemy? EpisodeEnemy { get; }

    void RemoveEpisodeEnemy();

    /// Set when the robot shall turn to it; who turns it sets it back to none.
    LatLng? NearestEnemyLatLng { get; set; }

    /// Level. Trees that are none don't count.
    MapEnemy? GetNearlyEnemy(Vector3 position, Func<MapEnemy, bool>? filter = null);

    void DestroyEnemy(string uniqueId);

    /// The one nearest to the robot stands there.
    bool CreatedFirstEnemy { get; }

    /// All that the dungeon has were made.
    bool CreateEndDungeonEnemy { get; }

    /// So near the robot must come to touch the boss of the story.
    void ApplyUniqueModelRadius(float radius);
}
