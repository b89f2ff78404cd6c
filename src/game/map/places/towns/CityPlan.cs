using Brevant;
using Brevant.Net;
using Country;

/// Where the large houses of a town stand between its streets: its facilities in their order, then its station and what else it has.
static class CityPlan
{
    /// World units from the town's middle and the way that the front looks. It takes a while: not for the main thread.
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

    static Vector3 ToWorld(Spot way) => new((float)way.X, 0, (float)-way.Y);
}
