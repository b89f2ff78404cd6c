using Brevant;

/// <summary>The enemies around the robot.</summary>
public interface IMapEnemyListener
{
    /// <summary>All enemies by the ids of their places.</summary>
    IReadOnlyDictionary<string, MapEnemy> AllEnemies { get; }
    MapEnemy? EpisodeEnemy { get; }

    void RemoveEpisodeEnemy();

    /// <summary>The place of the nearest enemy, set when the robot should turn to it. Whoever turns the robot resets it to null.</summary>
    LatLng? NearestEnemyLatLng { get; set; }

    /// <summary>The nearest enemy, whatever the heights. Those that look like trees don't count.</summary>
    MapEnemy? GetNearlyEnemy(Vector3 position, Func<MapEnemy, bool>? filter = null);

    void DestroyEnemy(string uniqueId);

    /// <summary>True once the enemy nearest to the robot has been made.</summary>
    bool CreatedFirstEnemy { get; }

    /// <summary>All enemies of the dungeon have been made.</summary>
    bool CreateEndDungeonEnemy { get; }

    /// <summary>Sets how near the robot must come to touch the boss of the story.</summary>
    void ApplyUniqueModelRadius(float radius);
}
