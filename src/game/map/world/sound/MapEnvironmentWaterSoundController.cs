/*
 * Turns the water found around the robot into a volume and a pan for the manager's river sound.
 */
namespace Brevant;

/// <summary>Finds the water near the robot.</summary>
class MapEnvironmentWaterSoundController(MapEnvironmentSoundManager manager, IMapPlayerListener player, Camera camera)
{
    const float CHECK_WATER_RADIUS = 15;
    const float LookAgainAfter = 0.5f;

    /// <summary>
    /// Infinitely far away, so the first Check is sure to look.
    /// </summary>
    Vector3 m_CheckedAt = new(float.PositiveInfinity);
    Vector3? m_Water;

    /// <summary>The camera asks with each frame, so the place is looked up only when the robot has moved on.</summary>
    public void Check()
    {
        var robot = player.PlayerPos;
        // A step of 0.4 gives 0.16, below 0.25, and keeps the old result, even if that was no
        // water.
        if (Vector3.DistanceSquared(robot, m_CheckedAt) > LookAgainAfter * LookAgainAfter)
        {
            m_CheckedAt = robot;
            m_Water = Find(robot);
        }
        if (m_Water is not { } water)
        {
            manager.SetRiver(null);
            return;
        }
        var way = water - robot;
        var distance = (way with { Y = 0 }).Length();
        // Water 6 units away gives 1 - 6/15 = 0.6. The pan nears 1 to the camera's right and -1 to
        // its left.
        manager.SetRiver(
            (Math.Max(1 - distance / CHECK_WATER_RADIUS, 0), Vector3.Dot(way.Unit(), camera.Transform.Right))
        );
    }

    static Vector3? Find(Vector3 robot)
    {
        var hits = GoogleMapManager.SphereCastAllTerrain(robot, CHECK_WATER_RADIUS, GoogleMapManager.FootMask);
        var found = hits.FindLastIndex(hit =>
            hit.Collider.Object.Get<MapFeature>() is { Kind: MapFeatureKind.AreaWater }
        );
        return found < 0 ? null : hits[found].Point;
    }
}
