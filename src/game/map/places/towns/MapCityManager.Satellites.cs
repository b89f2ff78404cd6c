using Brevant;
using Country;
using Quorix.SimpleEvent;

public partial class MapCityManager
{
    /// <summary>Square units of the map.</summary>
    const float SatelliteSizeMin = 1250;

    /// <summary>Units of the map from any town.</summary>
    const float NearCityDistance = 800;

    /// <summary>Units of the world from one to the next, and to the gate of a dungeon, before which the robot comes out.</summary>
    const float SatelliteNearDistance = 10,
        GateDistance = 12;

    readonly List<MapSatellite> m_SatelliteList = [];

    /// <summary>Outside the towns, special buildings take the place of some large ones, and stay as long as the houses around them.</summary>
    public void OnWillCreateExtrudedStructure(MapBuildingArgs args, Vector3 position, Transform root)
    {
        if (
            MapMathUtil.CalculateBoundSize(args) <= SatelliteSizeMin
            || !IsCheckSatelliteType(args.Usage)
            || IsNearCity(position, NearCityDistance)
            || !IsCheckSatelliteDistance(position)
            || IsAtGate(position)
        )
            return;
        if (GoogleMapManager.GetRayCastPosition(GoogleMapManager.TerrainMask, position, out var ground))
            position = ground;
        var luck = TownPlan.Luck(new Spot(args.Origin.X, args.Origin.Y));
        m_SatelliteList.Add(
            MapSatellite.Create(
                new()
                {
                    Index = luck % MapSatellite.Count,
                    Owner = this,
                    Root = root,
                    Ground = Ground,
                    Position = position,
                    Rotation = Rotations.Around(Vector3.UnitY, luck / MapSatellite.Count % 360),
                    Scale = GoogleMapManager.MapScaleInverse,
                    LatLng = Map.GoogleMapManager.FromVector3ToLatLng(position, true),
                }
            )
        );
    }

    static bool IsCheckSatelliteType(MapBuildingUsage usage) =>
        usage is not (MapBuildingUsage.Unspecified or MapBuildingUsage.Shopping or MapBuildingUsage.School);

    bool IsCheckSatelliteDistance(Vector3 position) =>
        !m_SatelliteList.Exists(other => IsNear(other.Transform.Position, position, SatelliteNearDistance));

    bool IsAtGate(Vector3 position) => Map.PoiManager.DungeonListener?.IsNearDungeon(position, GateDistance) == true;

    /// <summary>The first houses are there before the first gates.</summary>
    [EventHandler(MapDungeonManager.Event.OnCreateDungeonEntrance)]
    void OnGate()
    {
        foreach (var satellite in m_SatelliteList)
            if (IsAtGate(satellite.Transform.Position))
                satellite.Object.Destroy();
    }

    static bool IsNear(Vector3 one, Vector3 other, float distance) =>
        ((one - other) with { Y = 0 }).LengthSquared() < distance * distance;

    public void RemoveSatellite(MapSatellite satellite) => m_SatelliteList.Remove(satellite);
}
