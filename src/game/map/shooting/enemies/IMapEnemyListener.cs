using Brevant;

/// <summary>The enemies around the robot.</summary>
public interface IMapEnemyListener
{
    /// <summary>All enemies by the ids of their places.</summary>
    IReadOnlyDictionary<string, MapEnemy> AllEnemies { get; }
    MapEnemy? EpisodeEnemy { get; }

    void RemoveEpisodeEnemy();

    /// <summary>Where the nearest enemy stands, when the robot shall turn to it. Whoever turns it sets this back to none.</summary>
    LatLng? NearestEnemyLatLng { get; set; }

    /// <summary>The nearest enemy, whatever the heights. Those that look like trees don't count.</summary>
    MapEnemy? GetNearlyEnemy(Vector3 position, Func<MapEnemy, bool>? filter = null);

    void DestroyEnemy(string uniqueId);

    /// <summary>The enemy nearest to the robot stands on the map.</summary>
    bool CreatedFirstEnemy { get; }

    /// <summary>All enemies of the dungeon have been made.</summary>
    bool CreateEndDungeonEnemy { get; }

    /// <summary>Sets how near the robot must come to touch the boss of the story.</summary>
    void ApplyUniqueModelRadius(float radius);
}
