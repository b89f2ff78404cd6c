using Brevant;

/// The enemies around the robot.
public interface IMapEnemyListener
{
    IReadOnlyDictionary<string, MapEnemy> AllEnemies { get; }
    MapEnemy? EpisodeEnemy { get; }

    /// Set when the robot shall turn to it; who turns it sets it back to none.
    LatLng? NearestEnemyLatLng { get; set; }
    MapEnemy? GetNearlyEnemy(Vector3 position, Func<MapEnemy, bool>? filter = null);
}
