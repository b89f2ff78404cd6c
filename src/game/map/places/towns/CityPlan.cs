using Brevant;
using Brevant.Net;
using Country;

/// Where the large houses of a town stand between its streets: its facilities in their order, then its station and what else it has.
static class CityPlan
{
    static readonly (double HalfWidth, double HalfDepth) Facility = (19, 15.5),
        Station = (35, 17),
        Heliport = (22, 22);

    /// World units from the town's middle and the way that the front looks. It takes a while: not for the main thread.
    public static (Vector3 At, Quaternion Turn)?[] Make(City city)
    {
        var middle = Globe.ToSpot(city.Latitude, city.Longitude);
        var sites = new Sites(MapData.Atlas, MapData.Get, middle);
        return
        [
            .. city
                .FacilityIds.Select(_ => Facility)
                .Append(Station)
                .Append(Heliport)
                .Select(size =>
                    sites.Take(size.HalfWidth, size.HalfDepth) is { } site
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
