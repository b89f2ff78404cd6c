using Brevant.Net;

namespace LocalServers.Tables;

/// <summary>Where the map lies before a flight: a card with the fare hides its lower part.</summary>
static class FlightView
{
    /// <summary>
    /// Metres from the map's middle to the north and to the south, between which a town is seen over the card with the fare
    /// when the whole country is in sight, and from north to south of the longest way that just fits there.
    /// </summary>
    const double SeenNorth = 120_000,
        SeenSouth = -32_000,
        LongestSeen = 179_000;

    /// <summary>
    /// Metres by which the map lies farther south before a flight, so that both towns are seen over the card with the fare;
    /// of a long flight at least its end. A way to the side is shown on a higher piece of the country.
    /// </summary>
    public static float South(Heliport from, Heliport to)
    {
        var way = to.LatLng.ToSpot() - from.LatLng.ToSpot();
        var side = way.Length > 0 ? Math.Asin(Math.Abs(way.X) / way.Length) / (Math.PI / 2) : 0;
        double room = way.Length * double.Lerp(.41, .73, side),
            north = -way.Y / 2,
            half = Math.Abs(north);
        return (float)(
            half * 2 > LongestSeen
                ? Math.Clamp(room, SeenSouth - north, SeenNorth - north)
                : Math.Max(Math.Min(room, SeenNorth - half), SeenSouth + half)
        );
    }
}
