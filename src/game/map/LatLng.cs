using Country;

namespace Brevant;

/// <summary>A place on the earth, in degrees.</summary>
public readonly record struct LatLng(double Lat, double Lng)
{
    /// <summary>The same place on the country's flat map.</summary>
    public Spot ToSpot() => Globe.ToSpot(Lat, Lng);

    public static LatLng Of(Spot at)
    {
        var (latitude, longitude) = Globe.ToDegrees(at);
        return new(latitude, longitude);
    }
}
