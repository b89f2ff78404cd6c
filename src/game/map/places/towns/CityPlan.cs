using Brevant;
using Brevant.Net;
using Country;

/// <summary>Where the large houses of a town stand between its streets: its facilities in their order, then its station and what else it has.</summary>
static class CityPlan
{
    /// <summary>For each house its place, in world units from the town's middle, and its turn. Don't call it on the main thread: it takes a while.</summary>
    public static (Vector3 At, Quaternion Turn)?[] Make(City city)
    {
        var middle = Globe.ToSpot(city.Latitude, city.Longitude);
        return
        [
            .. TownSites
                .Find(MapData.Atlas, MapData.Get, middle, city.FacilityIds.Length)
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

    /// <summary>The place before the station's doors, or the town's middle if it has none. This takes a while too.</summary>
    public static LatLng StationDoor(City city)
    {
        var middle = Globe.ToSpot(city.Latitude, city.Longitude);
        var sites = TownSites.Find(MapData.Atlas, MapData.Get, middle, city.FacilityIds.Length);
        var door = sites[city.FacilityIds.Length] is { } station ? TownSites.Door(station, isStation: true) : middle;
        var (latitude, longitude) = Globe.ToDegrees(door);
        return new(latitude, longitude);
    }

    static Vector3 ToWorld(Spot way) => new((float)way.X, 0, (float)-way.Y);
}
