using Brevant;
using Brevant.Net;
using Country;

/// <summary>Finds room for the large buildings of a town between its streets: first its facilities, in their order, then the station, the heliport, and the buildings that its model brings along.</summary>
static class CityPlan
{
    /// <summary>Returns each building's position, in world units from the town's middle, and its rotation; null where there is no room. This is slow: don't call it on the main thread.</summary>
    public static (Vector3 At, Quaternion Turn)?[] Make(City city, int buildings)
    {
        var middle = city.LatLng.ToSpot();
        return
        [
            .. TownSites
                .Find(MapData.Atlas, MapData.Get, middle, city.FacilityIds.Length, buildings)
                .Select(found =>
                    found is { } site
                        ? ((Vector3, Quaternion)?)
                            (
                                ToWorld(site.At - middle) * GoogleMapManager.MapScale_x,
                                Rotations.Look(ToWorld(site.Front), Vector3.UnitY)
                            )
                        : null
                ),
        ];
    }

    /// <summary>The place in front of the station's doors, or the town's middle if it has no station. This is slow too.</summary>
    public static LatLng StationDoor(City city)
    {
        var middle = city.LatLng.ToSpot();
        var sites = TownSites.Find(MapData.Atlas, MapData.Get, middle, city.FacilityIds.Length);
        var door = sites[city.FacilityIds.Length] is { } station ? TownSites.Door(station, isStation: true) : middle;
        return LatLng.Of(door);
    }

    static Vector3 ToWorld(Spot way) => new((float)way.X, 0, (float)-way.Y);
}
