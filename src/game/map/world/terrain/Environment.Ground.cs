namespace Brevant.Net;

public partial class Environment
{
    const int GroundMask = GoogleMapManager.TerrainMask | GoogleMapManager.FootMask;

    /// <summary>In which surroundings a battle at this place is fought. `mountainHeight` is in units of the world.</summary>
    public static FieldEnvironmentType GetFieldEnvironmentType(Vector3 position, float mountainHeight)
    {
        if (CheckWater(position))
            return FieldEnvironmentType.Water;
        var hits = GoogleMapManager.RaycastAllTerrain(position, GroundMask);
        foreach (var hit in hits)
            if (hit.Collider.Object.Get<MapFeature>() is { Kind: MapFeatureKind.Region } region)
                return region.Usage == (int)MapRegionUsage.Park
                    ? FieldEnvironmentType.Park
                    : FieldEnvironmentType.Normal;
        // the object's position is the corner of the tile, so the height comes from the hit
        return hits.Exists(hit => hit.Collider.Object.Get<MapTerrain>() is not null && hit.Point.Y > mountainHeight)
            ? FieldEnvironmentType.Mountain
            : FieldEnvironmentType.Normal;
    }

    public static bool CheckWater(Vector3 position) =>
        GoogleMapManager
            .RaycastAllTerrain(position, GoogleMapManager.FootMask)
            .Exists(hit => hit.Collider.Object.Get<MapFeature>() is { Kind: MapFeatureKind.AreaWater });
}
